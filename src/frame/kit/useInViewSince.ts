import { NavigationContext } from 'expo-router/react-navigation';
import { type RefObject, use, useEffect, useRef } from 'react';

/** When the component last came into view with its screen, as `performance.now` counts. */
export function useInViewSince(): RefObject<number> {
  const navigation = use(NavigationContext);
  const since = useRef(Number.POSITIVE_INFINITY);
  useEffect(() => {
    const note = () => {
      since.current = performance.now();
    };
    note();
    return navigation?.addListener('focus', note);
  }, [navigation]);
  return since;
}
