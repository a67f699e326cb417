import { createContext, type RefObject, useCallback, useContext, useRef } from 'react';
import {
  type NativeScrollEvent,
  type NativeSyntheticEvent,
  type ScrollView,
  useWindowDimensions,
  type View,
} from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { spacing } from './theme';

type Reveal = (view: View) => void;

/** The page around gives it to whatever appears on it. */
export const RevealContext = createContext<Reveal>(() => undefined);

/** Scrolls down to a view that has just appeared below the end of the screen. */
export const useReveal = () => useContext(RevealContext);

/** For the page itself, which has to tell how far it is scrolled. */
export function usePageReveal(page: RefObject<ScrollView | null>) {
  const scrolled = useRef(0);
  const onScroll = useCallback(({ nativeEvent }: NativeSyntheticEvent<NativeScrollEvent>) => {
    scrolled.current = nativeEvent.contentOffset.y;
  }, []);

  const end = useWindowDimensions().height - useSafeAreaInsets().bottom - spacing.lg;
  const reveal = useCallback<Reveal>(
    (view) =>
      view.measureInWindow((_left, top, _width, height) => {
        const hidden = top + height - end;
        if (hidden > 0) page.current?.scrollTo({ y: scrolled.current + hidden });
      }),
    [page, end],
  );
  return { onScroll, reveal };
}
