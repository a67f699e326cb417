/** What the app gave to other apps on the phone, newest first, for the page that shows it. */
export interface HandedOver {
  at: number;
  kind: 'link' | 'activity' | 'share';
  target: string;
  details?: unknown;
}

export const HANDED_OVER_KEY = 'phone:handedOver';
const KEPT = 50;

export function handedOver(): HandedOver[] {
  return JSON.parse(localStorage.getItem(HANDED_OVER_KEY) ?? '[]');
}

export function recordHandedOver(item: Omit<HandedOver, 'at'>) {
  const items = [{ at: Date.now(), ...item }, ...handedOver()].slice(0, KEPT);
  localStorage.setItem(HANDED_OVER_KEY, JSON.stringify(items));
}
