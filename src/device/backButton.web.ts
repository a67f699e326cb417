/*
 * Turns the Escape key into a back press, offers it to the listeners and goes back in the
 * browser's history when none of them answers true.
 */
import type { OnBackButton } from './backButton.contract';

let listeners: (() => boolean)[] = [];

/** Escape stands for the phone's back button, as in Android's emulator. */
window.addEventListener('keydown', (event) => {
  const isDialogs = document.querySelector('dialog[open]') !== null;
  if (event.key !== 'Escape' || event.defaultPrevented || isDialogs) return;
  // Reversing a copy leaves the list itself in order of adding, and some() stops at the first
  // true.
  const isHandled = [...listeners].reverse().some((listener) => listener());
  if (!isHandled) history.back();
});

export const onBackButton: OnBackButton = (listener) => {
  listeners = [...listeners, listener];
  return () => {
    listeners = listeners.filter((other) => other !== listener);
  };
};
