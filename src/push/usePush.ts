/*
 * Gives a component the push service together with its current snapshot.
 */
import { useSnapshot } from '@/frame/state/useSnapshot';
import { getPushService } from '@/services';

export function usePush() {
  const service = getPushService();
  return { snapshot: useSnapshot(service), service };
}
