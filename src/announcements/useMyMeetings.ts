/*
 * Turns the favorite meetings, looked up in the index, into the groups and regions that concern
 * the reader.
 */
import { useFavorites } from '@/meetings/favorites/useFavorites';
import { useMeetingsData } from '@/meetings/view/MeetingsProvider';
import { type MyMeetings, myMeetingsOf } from './selection';

export function useMyMeetings(): MyMeetings {
  const { favorites } = useFavorites();
  return myMeetingsOf(favorites, useMeetingsData().state.index);
}
