import { useSyncExternalStore } from 'react';

/** A record that the app keeps in the browser's storage; follows the app's changes to it. */
export function useStoredText(key: string): string | null {
  return useSyncExternalStore(subscribe, () => localStorage.getItem(key));
}

function subscribe(listener: () => void) {
  window.addEventListener('storage', listener);
  return () => window.removeEventListener('storage', listener);
}
