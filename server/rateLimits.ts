import { refuseForNow } from './http/Answer';
import type { World } from './world';

export const HOUR_MS = 3_600_000;
export const DAY_MS = 24 * HOUR_MS;

interface Limit {
  times: number;
  withinMs: number;
  code?: string;
}

/** Counts one use of something that may be used so many times within a span, or refuses it. */
export function countUse(world: World, what: string, limit: Limit) {
  const now = world.now();
  const recent = (world.uses.get(what) ?? []).filter((at) => at > now - limit.withinMs);
  const [oldest] = recent;
  if (oldest !== undefined && recent.length >= limit.times) {
    refuseForNow(429, limit.code ?? 'rate_limited', oldest + limit.withinMs - now);
  }
  world.uses.set(what, [...recent, now]);
}
