import { getGratitudeService } from '@/services';
import { usePrivateRecord } from '../usePrivateRecord';

/** The member's entries, the newest day first. */
export function useGratitude() {
  const { list, subscribe } = getGratitudeService();
  return usePrivateRecord(list, subscribe);
}
