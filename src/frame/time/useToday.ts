import { useEffect, useState } from 'react';
import { clock } from '@/device/clock';
import { onForeground } from '@/frame/state/onForeground';
import { deviceZone, instantFromWall, wallClock } from './wallClock';

/** Phones wake timers a little early at times; a second past midnight is surely the next day. */
const AFTER_MIDNIGHT_MS = 1000;

function nextDayStart(now: number): number {
  const { year, month, day } = wallClock(now, deviceZone);
  return instantFromWall(year, month, day + 1, 0, 0, deviceZone) + AFTER_MIDNIGHT_MS;
}

/** Now, as far as the day goes: moves on after each local midnight and whenever the app comes back. */
export function useToday(): number {
  const [now, setNow] = useState(clock.now);
  useEffect(() => {
    let timer: ReturnType<typeof setTimeout>;
    const follow = () => {
      const current = clock.now();
      setNow(current);
      clearTimeout(timer);
      timer = setTimeout(follow, nextDayStart(current) - current);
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
