import type { AppState, AppStateSource } from './appState.contract';
import { phoneControls, subscribePhoneControls } from './phone/controls';

const current = (): AppState => (document.hidden ? 'background' : phoneControls().appState);

let last = current();
const listeners = new Set<(state: AppState) => void>();

function check() {
  const state = current();
  if (state === last) return;
  last = state;
  for (const listener of [...listeners]) listener(state);
}

document.addEventListener('visibilitychange', check);
subscribePhoneControls(check);

export const appState = {
  current: () => last,
  subscribe: (listener) => {
    listeners.add(listener);
    return () => {
      listeners.delete(listener);
    };
  },
} satisfies AppStateSource;
