import { useEffect, useState } from 'react';
import { clock } from '@/device/clock';

const SECOND_MS = 1000;

/** The milliseconds until then by the phone's clock, looked up every second until they are over. */
export function useTimeLeft(until: number | null): number {
  const [now, setNow] = useState(clock.now);
  useEffect(() => {
    if (until === null) return;
    const look = () => {
      setNow(clock.now());
      if (clock.now() >= until) clearInterval(timer);
    };
    const timer = setInterval(look, SECOND_MS);
    look();
    return () => clearInterval(timer);
  }, [until]);
  return until === null ? 0 : until - now;
}
