/** How long to wait, in the largest fitting unit; rounded up, so nobody comes back too early. */
export function waitingTime(seconds: number): string {
  if (seconds < 60) return `${Math.max(1, Math.ceil(seconds))} s`;
  return waitingTimeFromMinutes(seconds);
}

/** The same for waits that are not worth counting in seconds: never less than a minute. */
export function waitingTimeFromMinutes(seconds: number): string {
  if (seconds >= 3600) return `${Math.ceil(seconds / 3600)} h`;
  return `${Math.max(1, Math.ceil(seconds / 60))} min`;
}
