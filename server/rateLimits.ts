import { refuseForNow } from './http/Answer';
import type { World } from './world';
import { worldState } from './worldState';

export const HOUR_MS = 3_600_000;
export const DAY_MS = 24 * HOUR_MS;

/** When things of which there may be only so many were done. */
const uses = worldState(() => new Map<string, number[]>());

interface Limit {
  times: number;
  withinMs: number;
  code?: string;
}

/** Counts one use of something that may be used so many times within a span, or refuses it. */
export function countUse(world: World, what: string, limit: Limit) {
  const now = world.now();
  const recent = (uses(world).get(what) ?? []).filter((at) => at > now - limit.withinMs);
  const [oldest] = recent;
  if (oldest !== undefined && recent.length >= limit.times) {
    refuseForNow(429, limit.code ?? 'rate_limited', oldest + limit.withinMs - now);
  }
  uses(world).set(what, [...recent, now]);
}
