import { appState } from '@/device/appState';

/** Calls the listener whenever the member comes back to the app. */
export function onForeground(listener: () => void): () => void {
  return appState.subscribe((state) => {
    if (state === 'active') listener();
  });
}
