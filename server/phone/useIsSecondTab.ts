import { useEffect, useState } from 'react';

/** The browser lets one tab at a time open the app's databases. The first holds this lock. */
const LOCK = 'the app';

export function useIsSecondTab(): boolean {
  const [isSecond, setIsSecond] = useState(false);
  useEffect(() => {
    navigator.locks.request(LOCK, { ifAvailable: true }, (lock) => {
      if (lock) return new Promise(() => {});
      setIsSecond(true);
    });
  }, []);
  return isSecond;
}
