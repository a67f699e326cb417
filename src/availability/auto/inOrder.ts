import type { CallState } from '@/device/callState.contract';
import { createQueue } from '@/frame/state/queue';

/**
 * The same phone, told one thing after the other: Android ends an app whose service is stopped
 * while it is still starting, and a late stop must not meet the next start.
 */
export function inOrder(phone: CallState): CallState {
  const { run } = createQueue();
  return {
    ...phone,
    startWatching: () => run(phone.startWatching),
    stopWatching: () => run(phone.stopWatching),
    startService: (texts) => run(() => phone.startService(texts)),
    updateService: (texts) => run(() => phone.updateService(texts)),
    stopService: () => run(phone.stopService),
  };
}
