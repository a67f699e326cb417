/** How many seconds the app may stay in the background and still come back unlocked. */
export const TIMEOUT_OPTIONS = [0, 60, 300] as const;
export type LockTimeout = (typeof TIMEOUT_OPTIONS)[number];
export const DEFAULT_TIMEOUT: LockTimeout = 60;

/** One instant on both clocks, in milliseconds: the wall clock can be moved, the other cannot. */
export interface Moment {
  wall: number;
  mono: number;
}

export function shouldLockOnActive(
  timeout: LockTimeout,
  hiddenAt: Moment | null,
  now: Moment,
): boolean {
  if (timeout === 0 || hiddenAt === null) return true;
  const limit = timeout * 1000;
  const awayByWall = now.wall - hiddenAt.wall;
  const awayByMono = now.mono - hiddenAt.mono;
  return awayByWall < 0 || awayByWall >= limit || awayByMono >= limit;
}
