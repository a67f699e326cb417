const HOUR_MS = 3_600_000;

/** How long a notification on display stays wanted after its time; phones may also ring this late. */
export const DATE_KEEP_MS = 3 * HOUR_MS;

export function datePlacement(atMs: number, nowMs: number): 'future' | 'past' | 'drop' {
  if (atMs > nowMs) return 'future';
  return atMs > nowMs - DATE_KEEP_MS ? 'past' : 'drop';
}
