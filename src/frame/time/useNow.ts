import { useEffect, useState } from 'react';
import { clock } from '@/device/clock';
import { onForeground } from '@/frame/state/onForeground';

/** Phones wake timers a little early at times; a second past midnight is surely the next day. */
const AFTER_MIDNIGHT_MS = 1000;

function msUntilNextDay(now: Date): number {
  const midnight = new Date(now.getFullYear(), now.getMonth(), now.getDate() + 1);
  return midnight.getTime() - now.getTime() + AFTER_MIDNIGHT_MS;
}

/** The current day: moves on after each local midnight and whenever the app comes back. */
export function useNow(): Date {
  const [now, setNow] = useState(() => new Date(clock.now()));
  useEffect(() => {
    let timer: ReturnType<typeof setTimeout>;
    const follow = () => {
      const current = new Date(clock.now());
      setNow(current);
      clearTimeout(timer);
      timer = setTimeout(follow, msUntilNextDay(current));
    };
    follow();
    const unsubscribe = onForeground(follow);
    return () => {
      unsubscribe();
      clearTimeout(timer);
    };
  }, []);
  return now;
}
