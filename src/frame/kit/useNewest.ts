import { useCallback, useEffect, useRef } from 'react';

/**
 * For requests of which only the newest counts, and none once the screen has closed. Call what this
 * answers as a request begins: it answers whether that request is still the newest.
 */
export function useNewest(): () => () => boolean {
  const newest = useRef(0);
  const begin = useCallback(() => {
    newest.current += 1;
    const request = newest.current;
    return () => request === newest.current;
  }, []);
  useEffect(
    () => () => {
      begin();
    },
    [begin],
  );
  return begin;
}
