/*
 * Fills the meetings tab with `MeetingsScreen`, which gets no props from here.
 */
import { MeetingsScreen } from '@/meetings/list/MeetingsScreen';

export default function Route() {
  return <MeetingsScreen />;
}
