import type { OngoingTexts } from '../callState.contract';

/** What the phone shows while the app works in the background; null when it doesn't. */
export const ONGOING_KEY = 'phone:ongoing';

export function ongoing(): OngoingTexts | null {
  return JSON.parse(localStorage.getItem(ONGOING_KEY) ?? 'null');
}

export function showOngoing(texts: OngoingTexts | null) {
  localStorage.setItem(ONGOING_KEY, JSON.stringify(texts));
}
