import { useEffect, useState } from 'react';
import { getAppLockService } from '@/services';
import { useAppLockSnapshot } from '../useAppLock';

/** Counts a wait down and ends it; 0 without one. */
export function useSecondsLeft(): number {
  const { waitUntil, waitSeconds } = useAppLockSnapshot();
  const [counted, setCounted] = useState<number | null>(null);

  useEffect(() => {
    if (waitUntil === null || waitSeconds === null) return;
    const lock = getAppLockService();
    const count = () => {
      const seconds = Math.ceil((waitUntil - lock.now()) / 1000);
      // More than there ever were: somebody set the clock back. The next try measures anew.
      if (seconds <= 0 || seconds > waitSeconds) lock.clearWait();
      else setCounted(seconds);
    };
    count();
    const timer = setInterval(count, 1000);
    return () => {
      clearInterval(timer);
      setCounted(null);
    };
  }, [waitUntil, waitSeconds]);

  return counted ?? waitSeconds ?? 0;
}
