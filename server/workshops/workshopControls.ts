/*
 * Lets a caller that holds the world change its workshops directly, with no rights or form checks,
 * and look at them.
 */
import type { World } from '../world';
import { changed, type WorkshopRecord } from './records';
import { workshops } from './workshops';

export const workshopControls = {
  /** As another admin would. */
  changeWorkshop(world: World, workshopId: number, changes: Partial<WorkshopRecord>) {
    const workshop = workshops(world).find(({ id }) => id === workshopId);
    if (!workshop) throw new Error(`There is no workshop ${workshopId}`);
    // The version goes up too, so a form that holds the old one then meets version_conflict.
    changed(world, workshop, changes);
  },
  // Copies without the poster, so image bytes stay out of what is returned.
  workshops: (world: World) => workshops(world).map(({ poster, ...workshop }) => workshop),
};
