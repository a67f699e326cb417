import { createContext, type RefObject, useCallback, useContext, useRef } from 'react';
import type { NativeScrollEvent, NativeSyntheticEvent, ScrollView, View } from 'react-native';
import { spacing } from './theme';

type Reveal = (view: View) => void;

/** The page around gives it to whatever appears on it. */
export const RevealContext = createContext<Reveal>(() => undefined);

/** Scrolls down to a view that has just appeared below the end of the page. */
export const useReveal = () => useContext(RevealContext);

/** For the page itself, which has to tell how far it is scrolled. */
export function usePageReveal(page: RefObject<ScrollView | null>) {
  const scrolled = useRef(0);
  const onScroll = useCallback(({ nativeEvent }: NativeSyntheticEvent<NativeScrollEvent>) => {
    scrolled.current = nativeEvent.contentOffset.y;
  }, []);

  const reveal = useCallback<Reveal>(
    (view) =>
      // The page ends above the keyboard and the tab bar, the window behind them.
      page.current?.getNativeScrollRef()?.measureInWindow((_pageLeft, pageTop, _, pageHeight) =>
        view.measureInWindow((_left, top, _width, height) => {
          const hidden = top + height + spacing.lg - (pageTop + pageHeight);
          if (hidden > 0) page.current?.scrollTo({ y: scrolled.current + hidden });
        }),
      ),
    [page],
  );
  return { onScroll, reveal };
}
