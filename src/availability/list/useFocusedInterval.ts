/*
 * Runs a timer only while the screen has focus and the app is active. Focus calls `enter` and its
 * loss `leave`; in between, `pause` and `resume` follow the app into the background and back. The
 * first `tick` comes a full interval after each start, so anything needed at once is up to `enter`
 * and `resume`.
 */
import { useFocusEffect } from 'expo-router';
import { useCallback, useEffect, useRef } from 'react';
import { appState } from '@/device/appState';

interface FocusedIntervalHandlers {
  /** The screen is in front; the app itself may still be in the background. */
  enter: () => void;
  tick: () => void;
  resume: () => void;
  pause: () => void;
  leave: () => void;
}

/** Calls `tick` again and again while somebody looks at the screen. */
export function useFocusedInterval(
  enabled: boolean,
  intervalMs: number,
  handlers: FocusedIntervalHandlers,
) {
  // Gives the effect below the newest handlers without depending on them; otherwise new functions
  // at a drawing would make it leave and enter again.
  const latest = useRef(handlers);
  useEffect(() => {
    latest.current = handlers;
  });

  useFocusEffect(
    useCallback(() => {
      if (!enabled) return;
      let timer: ReturnType<typeof setInterval> | null = null;
      const start = () => {
        timer = setInterval(() => latest.current.tick(), intervalMs);
      };
      const stop = () => {
        if (timer !== null) clearInterval(timer);
        timer = null;
      };
      latest.current.enter();
      if (appState.current() === 'active') start();
      const unsubscribe = appState.subscribe((state) => {
        const isActive = state === 'active';
        // A running timer stands for "active", so a change between two inactive states calls
        // nothing.
        if (isActive === (timer !== null)) return;
        if (isActive) {
          latest.current.resume();
          start();
        } else {
          stop();
          latest.current.pause();
        }
      });
      return () => {
        unsubscribe();
        stop();
        latest.current.leave();
      };
    }, [enabled, intervalMs]),
  );
}
