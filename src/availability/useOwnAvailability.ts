/*
 * Hands out the presence service's snapshot and has the service check for the end of the
 * availability when it is due.
 */
import { useEffect } from 'react';
import { onForeground } from '@/frame/state/onForeground';
import { useSnapshot } from '@/frame/state/useSnapshot';
import { getPresenceService } from '@/services';
import type { PresenceSnapshot } from './service/PresenceState';

/** The member's own availability, gone from the screen the moment it ends. */
export function useOwnAvailability(): PresenceSnapshot {
  const service = getPresenceService();
  const snapshot = useSnapshot(service);
  const expiresAt = snapshot.own?.expiresAt;
  useEffect(() => {
    if (expiresAt === undefined) return;
    service.expireIfDue();
    // The extra millisecond puts the check past the end: with 5000 ms left it waits 5001, with the
    // end already behind it waits 1.
    const wait = Math.max(0, expiresAt - service.serverNow()) + 1;
    const timer = setTimeout(service.expireIfDue, wait);
    // Timers may stand still in the background, so the return checks again.
    const unsubscribe = onForeground(service.expireIfDue);
    return () => {
      clearTimeout(timer);
      unsubscribe();
    };
  }, [service, expiresAt]);
  return snapshot;
}
