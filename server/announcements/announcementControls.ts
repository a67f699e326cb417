/*
 * Lists a world's announcements for a caller outside the endpoints and changes one by its id; the
 * change itself is left to changeRecord, and an unknown id throws.
 */
import type { World } from '../world';
import { changeRecord } from './administration';
import { announcements } from './announcements';
import type { AnnouncementRecord } from './records';

export const announcementControls = {
  announcements: (world: World) => announcements(world),
  /** As another administrator would. */
  changeAnnouncement(world: World, id: string, changes: Partial<AnnouncementRecord>) {
    const record = announcements(world).find((one) => one.id === id);
    if (!record) throw new Error(`There is no announcement ${id}`);
    changeRecord(world, record, changes);
  },
};
