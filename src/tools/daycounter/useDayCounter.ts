/*
 * Gives components the stored day counter, kept current through the service's subscription.
 */
import { getDayCounterService } from '@/services';
import { usePrivateRecord } from '../usePrivateRecord';

export function useDayCounter() {
  const { load, subscribe } = getDayCounterService();
  return usePrivateRecord(load, subscribe);
}
