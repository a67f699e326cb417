import { useState } from 'react';
import type { Position } from '@/device/location.contract';
import { useNewest } from '@/frame/kit/useNewest';
import { getApproximatePosition } from './approximatePosition';

export type Target = { kind: 'position'; position: Position } | { kind: 'city'; city: string };

/** Where to look for meetings: around the phone, once it has been asked, or in a chosen city. */
export function usePlaceChoice() {
  const [target, setTarget] = useState<Target | null>(null);
  const [status, setStatus] = useState<'none' | 'locating' | 'denied' | 'error'>('none');
  const [areCitiesShown, setCitiesShown] = useState(false);
  /** Only what was asked for last may still change the panel. */
  const begin = useNewest();

  const locate = async () => {
    const isNewest = begin();
    setStatus('locating');
    const result = await getApproximatePosition();
    if (!isNewest()) return;
    setCitiesShown(result.status !== 'ok');
    if (result.status === 'ok') {
      setTarget({ kind: 'position', position: result.position });
      setStatus('none');
    } else {
      setStatus(result.status);
    }
  };

  const chooseCity = (city: string) => {
    begin();
    // A warning stays: it says why there is a list of cities.
    setStatus((before) => (before === 'locating' ? 'none' : before));
    setTarget({ kind: 'city', city });
  };

  return {
    target,
    status,
    areCitiesShown,
    locate,
    chooseCity,
    toggleCities: () => setCitiesShown(!areCitiesShown),
  };
}

export type PlaceChoice = ReturnType<typeof usePlaceChoice>;
