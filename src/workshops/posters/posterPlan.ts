import type { Workshop, WorkshopPoster } from '../publicSet/workshop';
import { sectionize } from '../workshopTime';

const POSTER_BUDGET_BYTES = 15_728_640;
export const POSTER_MAX_BYTES = 2_097_152;

/** The posters worth keeping: those of workshops to come first, as far as the room goes. */
export function plannedPosters(workshops: readonly Workshop[], now: number): WorkshopPoster[] {
  const { ongoing, upcoming, archived } = sectionize(workshops, now);
  const planned = new Map<string, WorkshopPoster>();
  let total = 0;
  for (const { poster } of [...ongoing, ...upcoming, ...archived]) {
    if (!poster || planned.has(poster.sha256) || poster.bytes > POSTER_MAX_BYTES) continue;
    if (total + poster.bytes > POSTER_BUDGET_BYTES) continue;
    total += poster.bytes;
    planned.set(poster.sha256, poster);
  }
  return [...planned.values()];
}
