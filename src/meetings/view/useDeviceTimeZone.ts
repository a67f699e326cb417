import { useEffect, useState } from 'react';
import { onForeground } from '@/frame/state/onForeground';
import { deviceTimeZone } from '@/frame/time/zonedTime';

/** The phone's zone, also after a journey; null when the phone doesn't tell one. */
export function useDeviceTimeZone(): string | null {
  const [zone, setZone] = useState(deviceTimeZone);
  useEffect(() => onForeground(() => setZone(deviceTimeZone())), []);
  return zone;
}
