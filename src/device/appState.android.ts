/*
 * Passes the phone's foreground and background changes on to listeners, after reducing React
 * Native's states to the three of the contract.
 */
import { AppState as PhoneAppState } from 'react-native';
import type { AppState, AppStateSource } from './appState.contract';

/**
 * Other states, such as "unknown" or "extension", count as active.
 */
const known = (state: string): AppState =>
  state === 'background' || state === 'inactive' ? state : 'active';

export const appState = {
  current: () => known(PhoneAppState.currentState),
  subscribe: (listener) => {
    const subscription = PhoneAppState.addEventListener('change', (state) =>
      listener(known(state)),
    );
    return () => subscription.remove();
  },
} satisfies AppStateSource;
