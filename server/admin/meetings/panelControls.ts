/*
 * Reaches groups and proposals directly, without the rights, version checks and log entries of the
 * endpoints.
 */
import { directoryChanged, directoryOf } from '../../meetings/directory';
import type { Group } from '../../meetings/records';
import type { World } from '../../world';
import { proposals } from './proposalRecords';

export const panelControls = {
  /** As another admin would; the phones hear of it. */
  changeGroup(world: World, groupId: number, changes: Partial<Group>) {
    const group = directoryOf(world).groups.find(({ id }) => id === groupId);
    if (!group) throw new Error(`There is no group ${groupId}`);
    // The stored record is altered in place; the empty list below says that no slots changed with
    // it.
    Object.assign(group, changes);
    directoryChanged(world, []);
  },
  proposals: (world: World) => proposals(world),
};
