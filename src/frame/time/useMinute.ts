import { useEffect, useState } from 'react';
import { clock } from '@/device/clock';
import { onForeground } from '../state/onForeground';

const MINUTE_MS = 60_000;

/** The current time in epoch milliseconds: moves on every minute and when the app comes back. */
export function useMinute(tickMs = MINUTE_MS): number {
  const [now, setNow] = useState(clock.now);
  useEffect(() => {
    const follow = () => setNow(clock.now());
    const timer = setInterval(follow, tickMs);
    const unsubscribe = onForeground(follow);
    return () => {
      clearInterval(timer);
      unsubscribe();
    };
  }, [tickMs]);
  return now;
}
