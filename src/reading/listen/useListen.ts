import { useEffect, useState } from 'react';
import { onForeground } from '@/frame/state/onForeground';
import { useSnapshot } from '@/frame/state/useSnapshot';
import { getListenService } from '@/services';

/** A speech engine that was asleep is awake by then. */
const SECOND_LOOK_MS = 6000;

/** Reading aloud, and whether this screen has found out for itself what the phone can speak. */
export function useListen() {
  const service = getListenService();
  const snapshot = useSnapshot(service);
  const [hasLooked, setLooked] = useState(false);

  useEffect(() => {
    let timer: ReturnType<typeof setTimeout> | undefined;
    let isShown = true;
    const endLook = () => {
      if (isShown) setLooked(true);
    };
    service.refreshAvailability().then(() => {
      const { availability } = service.getSnapshot();
      const isAsleep = availability.kind === 'unavailable' && availability.reason === 'no_engine';
      if (!isShown || !isAsleep) return endLook();
      timer = setTimeout(() => service.refreshAvailability().then(endLook), SECOND_LOOK_MS);
    });
    const unsubscribe = onForeground(service.refreshAvailability);
    return () => {
      isShown = false;
      clearTimeout(timer);
      unsubscribe();
    };
  }, [service]);

  return { ...snapshot, service, hasLooked };
}
