/*
 * Serves the admins' side of announcements: writing, listing, editing, deleting, withdrawing and
 * restoring them. Handlers first settle who is calling and whether their rights cover the
 * announcement's target, then check its state and the limits, and change the shared list last, so
 * a refusal leaves it untouched. Edits, withdrawals and restorations go through one function that
 * raises the version, which lets an edit based on an old copy be refused. Deleting is left to the
 * author, withdrawing to other admins with the right to do so.
 */
import { randomUUID } from 'node:crypto';
import * as v from 'valibot';
import { REASON_MAX, REASON_MIN } from '../../src/announcements/records/vocabulary';
import type { Account } from '../account/records';
import { signedIn } from '../account/sessions';
import { anyAdmin } from '../admin/groupRights';
import { signedInWithProfile } from '../admin/rights';
import { Answer, Refusal } from '../http/Answer';
import { type Call, endpoints } from '../http/endpoints';
import type { World } from '../world';
import { checkDates, createForm, patchForm, readForm } from './announcementForm';
import { covers, mayWithdraw, targetsOf } from './announcementRights';
import { announcements, managedView, stateOf } from './announcements';
import type { AnnouncementRecord, Target } from './records';

const PER_PAGE = 5;
const PINNED_PER_TARGET = 2;
const VALID_PER_AUTHOR = 20;

const reasonForm = v.object({
  reason: v.pipe(v.string(), v.trim(), v.minLength(REASON_MIN), v.maxLength(REASON_MAX)),
});

const ONE = '/api/admin/announcements/{id}';

export const announcementAdminEndpoints = endpoints({
  'GET /api/admin/announcements/options': (call) => ({
    targets: targetsOf(call.world, signedInWithProfile(call)),
  }),

  'GET /api/admin/announcements/mine': (call) => {
    // Being signed in is enough here, so authors still see their announcements after losing their
    // admin role.
    const { account } = signedIn(call);
    const own = announcements(call.world).filter(({ authorId }) => authorId === account.id);
    return { results: latestFirst(own).map((record) => managedView(call.world, account, record)) };
  },

  'GET /api/admin/announcements': (call) => {
    const { world, query } = call;
    const admin = anyAdmin(call);
    // A missing scope or group is replaced by the record's own value, so that filter lets
    // everything through. Any state other than 'ended' selects those that haven't ended.
    const found = latestFirst(announcements(world)).filter(
      (record) =>
        covers(world, admin, record) &&
        isEnded(world, record) === (query.get('state') === 'ended') &&
        record.scope === (query.get('scope') ?? record.scope) &&
        String(record.groupId) === (query.get('group') ?? String(record.groupId)),
    );
    const before = query.get('before');
    // The cursor is the id of the last announcement shown, and the page starts right after it.
    // With 12 found, pages start at 0, 5 and 10, and the last holds 2. An unknown id gives -1 + 1
    // = 0, the first page again.
    const from = before === null ? 0 : found.findIndex(({ id }) => id === before) + 1;
    const page = found.slice(from, from + PER_PAGE);
    return {
      results: page.map((record) => managedView(world, admin, record)),
      next_before: found.length > from + PER_PAGE ? (page.at(-1)?.id ?? null) : null,
    };
  },

  'POST /api/admin/announcements': (call) => {
    const { world } = call;
    const author = anyAdmin(call);
    const {
      fellowship = null,
      region = null,
      group_id = null,
      ...form
    } = readForm(call, createForm);
    const now = world.now();
    const target: Target = { scope: form.scope, fellowship, region, groupId: group_id };
    // The shape is checked before the rights, so covers isn't asked about a target whose fields
    // contradict its scope. Both failures give the same answer.
    if (!isWhole(target) || !covers(world, author, target)) {
      throw new Refusal(403, 'forbidden_target');
    }
    const startsAt = form.starts_at ?? now;
    checkDates(startsAt, form.expires_at, now);
    refuseTooMany(world, author);
    const record: AnnouncementRecord = {
      ...target,
      id: randomUUID(),
      version: 1,
      authorId: author.id,
      category: form.category,
      visibility: form.visibility,
      title: form.title,
      body: form.body,
      pinned: form.pinned,
      startsAt,
      expiresAt: form.expires_at,
      withdrawn: null,
      createdAt: now,
      updatedAt: now,
    };
    // Needs the finished record, since it compares the target fields and the id with those of the
    // pinned ones.
    refuseThirdPin(world, record);
    announcements(world).push(record);
    return new Answer(201, managedView(world, author, record));
  },

  [`PATCH ${ONE}`]: (call: Call<'id'>) => {
    const { world } = call;
    const admin = anyAdmin(call);
    const record = found(call);
    if (!covers(world, admin, record)) throw new Refusal(403, 'forbidden_target');
    const { version, starts_at, expires_at, ...changes } = readForm(call, patchForm);
    if (record.withdrawn) throw new Refusal(409, 'withdrawn');
    // The caller sends back the version they edited. If somebody saved in between, the refusal
    // carries the current state, so the caller can go on from there.
    if (version !== String(record.version)) {
      const state = managedView(world, admin, record);
      throw new Refusal(409, 'version_conflict', { detail: '', errors: {}, state });
    }
    const startsAt = starts_at ?? record.startsAt;
    const expiresAt = expires_at ?? record.expiresAt;
    // Dates already stored aren't checked again when just the text changes. If one date is sent,
    // it's checked together with the stored other one.
    if (starts_at !== undefined || expires_at !== undefined) {
      checkDates(startsAt, expiresAt, world.now());
    }
    // A copy, so the pin check sees the wanted result while the stored record stays as it was if
    // the check refuses.
    const changed = { ...record, ...changes, startsAt, expiresAt };
    refuseThirdPin(world, changed);
    return saved(call, admin, record, changed);
  },

  [`DELETE ${ONE}`]: (call: Call<'id'>) => {
    const { account } = signedIn(call);
    const record = found(call);
    // Admin rights don't count here: the author may delete without them, and other admins have to
    // withdraw instead.
    if (record.authorId !== account.id) throw new Refusal(403, 'forbidden');
    const all = announcements(call.world);
    all.splice(all.indexOf(record), 1);
  },

  [`POST ${ONE}/withdraw`]: (call: Call<'id'>) => {
    const admin = anyAdmin(call);
    const record = found(call);
    // Authors are turned away even if they have the right to withdraw; they can delete their
    // announcement.
    if (record.authorId === admin.id) throw new Refusal(409, 'own_announcement');
    if (!mayWithdraw(call.world, admin, record)) throw new Refusal(403, 'forbidden');
    const { reason } = readForm(call, reasonForm);
    if (record.withdrawn) throw new Refusal(409, 'already_withdrawn');
    return saved(call, admin, record, { withdrawn: { reason, at: call.world.now() } });
  },

  [`POST ${ONE}/restore`]: (call: Call<'id'>) => {
    const admin = anyAdmin(call);
    const record = found(call);
    if (!mayWithdraw(call.world, admin, record)) throw new Refusal(403, 'forbidden');
    if (!record.withdrawn) throw new Refusal(409, 'not_withdrawn');
    const restored = { ...record, withdrawn: null };
    // Ended announcements don't count towards the pins, so others may have taken the places in the
    // meantime.
    refuseThirdPin(call.world, restored);
    return saved(call, admin, record, restored);
  },
});

function found({ world, path }: Call<'id'>): AnnouncementRecord {
  const record = announcements(world).find(({ id }) => id === path.id);
  if (!record) throw new Refusal(404, 'not_found');
  return record;
}

function saved(
  { world }: Call<'id'>,
  admin: Account,
  record: AnnouncementRecord,
  changes: Partial<AnnouncementRecord>,
) {
  changeRecord(world, record, changes);
  return managedView(world, admin, record);
}

export function changeRecord(
  world: World,
  record: AnnouncementRecord,
  changes: Partial<AnnouncementRecord>,
) {
  // The version comes last and is worked out before the copying starts, so a full record passed as
  // changes can't reset it: version 3 becomes 4. The record changes in place and keeps its
  // position in the list.
  Object.assign(record, changes, { version: record.version + 1, updatedAt: world.now() });
}

/**
 * Equal start times are ordered by id, so the order stays the same between calls and the cursor
 * finds its place. Sorting makes a new array and leaves the stored one alone.
 */
const latestFirst = (records: AnnouncementRecord[]) =>
  records.toSorted((a, b) => b.startsAt - a.startsAt || a.id.localeCompare(b.id));

const isEnded = (world: World, record: AnnouncementRecord) =>
  ['expired', 'withdrawn'].includes(stateOf(record, world.now()));

/**
 * Tells whether the fields fit the scope. A region may come with or without a fellowship, and for
 * a group just the group id matters.
 */
const isWhole = ({ scope, fellowship, region, groupId }: Target) =>
  ({
    global: fellowship === null && region === null,
    fellowship: fellowship !== null && region === null,
    region: region !== null,
    group: groupId !== null,
  })[scope];

function refuseTooMany(world: World, author: Account) {
  const valid = announcements(world).filter(
    (record) => record.authorId === author.id && !isEnded(world, record),
  );
  // Counts what is there before the new one joins: with 19 valid ones the 20th is accepted, with
  // 20 the next is refused. Scheduled announcements count as well, as they haven't ended.
  if (valid.length >= VALID_PER_AUTHOR) throw new Refusal(409, 'announcement_limit');
}

function refuseThirdPin(world: World, wanted: AnnouncementRecord) {
  if (!wanted.pinned) return;
  // Competes just with pins for exactly the same target, so a region's pins don't use up those of
  // a group. Leaving out its own id lets a pinned announcement be edited when both places are
  // taken.
  const others = announcements(world).filter(
    (record) =>
      record.pinned &&
      record.id !== wanted.id &&
      !isEnded(world, record) &&
      (['scope', 'fellowship', 'region', 'groupId'] as const).every(
        (field) => record[field] === wanted[field],
      ),
  );
  if (others.length >= PINNED_PER_TARGET) throw new Refusal(409, 'pin_limit');
}
