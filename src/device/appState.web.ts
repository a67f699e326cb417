/*
 * Derives the app's state from the tab's visibility and the phone controls, and calls the
 * listeners only when the derived value differs from the last one.
 */
import { Listeners } from '@/frame/state/Listeners';
import type { AppState, AppStateSource } from './appState.contract';
import { phoneControls, subscribePhoneControls } from './phone/controls';

/**
 * A hidden tab wins over whatever the controls say.
 */
const current = (): AppState => (document.hidden ? 'background' : phoneControls().appState);

let last = current();
const listeners = new Listeners<[AppState]>();

function check() {
  const state = current();
  if (state === last) return;
  last = state;
  listeners.call(state);
}

document.addEventListener('visibilitychange', check);
subscribePhoneControls(check);

export const appState = {
  current: () => last,
  subscribe: listeners.add,
} satisfies AppStateSource;
