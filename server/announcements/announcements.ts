/*
 * Holds the announcements of each world and shapes them for two audiences: readers, and those who
 * manage them. Both views show the same stored record, but the managed one also works out its
 * state by the world's clock and what this viewer may do with it. State is never stored, so moving
 * the clock is enough to start or end an announcement.
 */
import { isoTime } from '../account/accounts';
import type { Account } from '../account/records';
import { directoryOf } from '../meetings/directory';
import type { World } from '../world';
import { worldState } from '../worldState';
import { fellowships } from '../worlds/fellowships';
import { covers, mayWithdraw } from './announcementRights';
import type { AnnouncementRecord, Target } from './records';
import { startingAnnouncements } from './startingAnnouncements';

export const announcements = worldState(startingAnnouncements);

export function stateOf({ withdrawn, startsAt, expiresAt }: AnnouncementRecord, now: number) {
  // Withdrawal goes first, so a withdrawn announcement stays withdrawn after its dates have
  // passed. At the very millisecond of expiresAt it is already expired, and at startsAt it is
  // already current.
  if (withdrawn) return 'withdrawn';
  if (expiresAt <= now) return 'expired';
  return startsAt > now ? 'scheduled' : 'current';
}

/** What every reader may know: nothing of the author, nor of who else sees it. */
export const readerView = (world: World, record: AnnouncementRecord) => ({
  id: record.id,
  scope: record.scope,
  fellowship_code: record.fellowship,
  region_code: record.region,
  region_name: record.region,
  group_id: record.groupId,
  group_name: groupNameOf(world, record),
  category: record.category,
  title: record.title,
  body: record.body,
  pinned: record.pinned,
  starts_at: isoTime(record.startsAt),
  expires_at: isoTime(record.expiresAt),
  updated_at: isoTime(record.updatedAt),
  reportable: false,
});

/**
 * The can_ flags are answers for this viewer at this moment, so a view made for one account must
 * not be given to another.
 */
export function managedView(world: World, viewer: Account, record: AnnouncementRecord) {
  const { withdrawn, fellowship, region, groupId } = record;
  const state = stateOf(record, world.now());
  const isMine = record.authorId === viewer.id;
  // Scheduled announcements are not ended, so they can still be withdrawn before they start.
  const isEnded = state === 'expired' || state === 'withdrawn';
  // Status tells only whether the record was withdrawn, while state also follows the dates: an
  // expired announcement is still "published". Editing stays open after expiry, but not after
  // withdrawal. Authors are offered deletion of their own announcement instead of withdrawal. A
  // null fellowship, region or group passes through && as null.
  return {
    id: record.id,
    version: String(record.version),
    scope: record.scope,
    category: record.category,
    visibility: record.visibility,
    fellowship: fellowship && {
      code: fellowship,
      name: fellowships.find(({ code }) => code === fellowship)?.name ?? fellowship,
    },
    region: region && { code: region, name: region },
    group: groupId && { id: groupId, name: groupNameOf(world, record) },
    title: record.title,
    body: record.body,
    pinned: record.pinned,
    starts_at: isoTime(record.startsAt),
    expires_at: isoTime(record.expiresAt),
    status: withdrawn ? 'withdrawn' : 'published',
    state,
    withdrawn_reason: withdrawn?.reason ?? '',
    withdrawn_at: withdrawn && isoTime(withdrawn.at),
    can_edit: !withdrawn && covers(world, viewer, record),
    can_withdraw: !isMine && !isEnded && mayWithdraw(world, viewer, record),
    can_restore: withdrawn !== null && mayWithdraw(world, viewer, record),
    can_delete: isMine,
    author_is_me: isMine,
    created_at: isoTime(record.createdAt),
    updated_at: isoTime(record.updatedAt),
  };
}

/**
 * Gives null both for a target without a group and for a group that the directory doesn't have.
 */
const groupNameOf = (world: World, { groupId }: Target) =>
  directoryOf(world).groups.find(({ id }) => id === groupId)?.name ?? null;
