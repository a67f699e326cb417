import { createContext, type RefObject, useContext, useEffect, useRef, useState } from 'react';
import type { NativeScrollEvent, NativeSyntheticEvent, ScrollView, View } from 'react-native';
import type { TextRef } from '@/device/text.contract';
import { spacing } from './theme';

/** What takes longer than that shows that it is at work. */
const AT_ONCE_MS = 1000;

type Shown = View | TextRef;

interface Page {
  /** Scrolls until the view can be seen. */
  reveal(view: Shown): void;
  /** The same, for what may also have come without anybody waiting for it. */
  revealAnswer(view: Shown): void;
}

const nothing = () => undefined;

/** The page around gives it to whatever appears on it. */
export const PageContext = createContext<Page>({ reveal: nothing, revealAnswer: nothing });

let awaitedSince = Number.NEGATIVE_INFINITY;
let worksUnderWay = 0;

/** Since the last press. */
let isTyping = false;

/** Told of every press: what appears next may be the answer to it. */
export function notePress() {
  awaitedSince = performance.now();
  isTyping = false;
}

/** Told of every letter: until the next press, nothing scrolls the field away. */
export function noteTyping() {
  isTyping = true;
}

/** For the keyboard's own button, which is as good as a press. */
export const asPress = (handler?: () => void) => () => {
  notePress();
  handler?.();
};

const isJustAwaited = () => performance.now() - awaitedSince < AT_ONCE_MS;

/** Told of work that may have been begun by a press: its answer comes by its end. */
export function useAwaitedWork(isWorking: boolean) {
  useEffect(() => {
    if (!isWorking || !isJustAwaited()) return;
    worksUnderWay += 1;
    return () => {
      worksUnderWay -= 1;
      awaitedSince = performance.now();
    };
  }, [isWorking]);
}

/** For what answers a press far from where it appears: it comes into view with each new `answer`. */
export function useRevealed(answer: unknown): RefObject<View | null> {
  const { reveal } = useContext(PageContext);
  const view = useRef<View>(null);
  const before = useRef(answer);
  useEffect(() => {
    if (answer && answer !== before.current && view.current) reveal(view.current);
    before.current = answer;
  }, [answer, reveal]);
  return view;
}

/** For the page itself, which has to tell how far it is scrolled. */
export function usePage(page: RefObject<ScrollView | null>) {
  const scrolled = useRef(0);
  const onScroll = ({ nativeEvent }: NativeSyntheticEvent<NativeScrollEvent>) => {
    scrolled.current = nativeEvent.contentOffset.y;
  };
  const [value] = useState((): Page => {
    const openedAt = performance.now();
    const reveal = (view: Shown) => {
      if (isTyping) return;
      // The page ends above the keyboard and the tab bar, the window behind them.
      page.current?.getNativeScrollRef()?.measureInWindow((_pageLeft, pageTop, _, pageHeight) =>
        view.measureInWindow((_left, top, _width, height) => {
          const fromTop = top - spacing.lg - pageTop;
          const beyondEnd = top + height + spacing.lg - (pageTop + pageHeight);
          // Of what is higher than the page, its beginning.
          const distance = Math.min(fromTop, Math.max(beyondEnd, 0));
          if (distance !== 0) page.current?.scrollTo({ y: scrolled.current + distance });
        }),
      );
    };
    return {
      reveal,
      revealAnswer(view) {
        if (awaitedSince > openedAt && (worksUnderWay > 0 || isJustAwaited())) reveal(view);
      },
    };
  });
  return { onScroll, value };
}
