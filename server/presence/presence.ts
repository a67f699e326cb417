/*
 * Keeps who is available to talk, and answers who can be seen. A member's availability lies in
 * `own` under the account's id; `runningOf` ignores it once its time is over, and `isShown` hides
 * an automatic one whose phone is busy or silent. `listed` joins the members who pass these checks
 * with the neighbours, and the people list, the count and the phone lookup all build on it.
 * Generations that end through the endpoints go to `ended`, and enabling one of them again changes
 * nothing.
 */
import * as v from 'valibot';
import { accountById, accountOfPhone, isoTime } from '../account/accounts';
import { owedConsents } from '../account/consents';
import { profileView } from '../account/profile';
import type { Account } from '../account/records';
import { signedIn } from '../account/sessions';
import { remoteConfig } from '../frame/config';
import { Refusal } from '../http/Answer';
import { type Call, endpoints, read } from '../http/endpoints';
import { areApart } from '../moderation/blocks';
import { avatarField } from '../people/avatars';
import { countUse, HOUR_MS } from '../rateLimits';
import { seededPage } from '../seededPage';
import type { World } from '../world';
import { worldState } from '../worldState';
import { crowd, type Neighbour, startingNeighbours } from './neighbours';

interface Availability {
  /**
   * Named by the phone when it switches on; signals and switching off must name the same one to
   * take effect.
   */
  generation: string;
  kind: Neighbour['kind'];
  visibility: Neighbour['visibility'];
  expiresAt: number;
  autoStatus: boolean;
  busy: boolean;
  seq: number;
  /** When the phone last said that no call is on. */
  freeAt: number;
}

interface Listed {
  person_id: string;
  display: string;
  tag: string;
  kind: Neighbour['kind'];
  visibility: Neighbour['visibility'];
  expiresAt: number;
}

const MINUTE_MS = 60_000;
/** A phone that falls silent may be in a call. */
const FREE_SIGNAL_LASTS_MS = 150_000;
/** Fewer could be recognised. */
const SMALLEST_COUNT = 3;

const state = worldState(() => ({
  own: new Map<string, Availability>(),
  /** Switched off or replaced: a late request must not bring one back. */
  ended: new Set<string>(),
  neighbours: startingNeighbours(),
}));

const enableForm = v.object({
  generation: v.pipe(v.string(), v.nonEmpty()),
  kind: v.picklist(['can_talk', 'need_talk']),
  visibility: v.picklist(['members', 'everyone']),
  auto_status: v.boolean(),
  minutes: v.optional(v.picklist([15, 30, 60])),
  until: v.optional(v.pipe(v.string(), v.isoTimestamp())),
});

const signalForm = v.object({
  generation: v.string(),
  seq: v.pipe(v.number(), v.safeInteger(), v.minValue(0)),
  busy: v.boolean(),
});

export const presenceEndpoints = endpoints({
  'GET /api/account/availability': (call) => ownView(call.world, participant(call)),

  'PUT /api/account/availability': (call) => {
    const { world } = call;
    const account = participant(call);
    const { own, ended } = state(world);
    const form = read(call, enableForm);
    const before = own.get(account.id);
    // This comes before the checks of time and rate, so a repeated request costs no use and isn't
    // refused because its `until` has passed meanwhile.
    if (ended.has(form.generation) || before?.generation === form.generation) {
      return ownView(world, account);
    }
    const expiresAt = endOf(world, form);
    const { kind, visibility, generation, auto_status: autoStatus } = form;
    if (autoStatus && !remoteConfig(world).modules.presence_auto) {
      throw new Refusal(409, 'auto_status_unavailable');
    }
    countUse(world, `availabilities of ${account.id}`, { times: 60, withinMs: HOUR_MS });
    if (before) ended.add(before.generation);
    // With `freeAt` at 0 an automatic availability stays hidden until the phone first reports that
    // it is free. A signal must exceed `seq`, so the first that counts is numbered 1 or higher.
    const signals = { autoStatus, busy: false, seq: 0, freeAt: 0 };
    own.set(account.id, { generation, kind, visibility, expiresAt, ...signals });
    return ownView(world, account);
  },

  'DELETE /api/account/availability': (call) => {
    // `participant` isn't used here: a member who owes a consent or has no profile can still
    // switch off.
    refuseWhileOff(call.world);
    const { account } = signedIn(call);
    switchOff(call.world, account, call.query.get('generation') ?? '');
  },

  'POST /api/account/availability/signal': (call) => {
    const { world } = call;
    const account = participant(call);
    const { generation, seq, busy } = read(call, signalForm);
    const own = runningOf(world, account.id);
    // With `seq` at 5, a repeated 5 or a late 4 changes nothing, so an old “free” can't overwrite
    // a newer “busy”. The phone gets the current view either way.
    if (own?.generation === generation && own.autoStatus && seq > own.seq) {
      Object.assign(own, { seq, busy, freeAt: busy ? 0 : world.now() });
    }
    return ownView(world, account);
  },

  'GET /api/people/available': (call) => {
    const { world, query } = call;
    const account = participant(call);
    const others = listedFor(world, account).filter(({ kind }) => kind === query.get('kind'));
    const { items, next_cursor } = seededPage(query, others, ({ person_id }) => person_id);
    return {
      server_time: isoTime(world.now()),
      items: items.map((person) => personView(world, person)),
      next_cursor,
    };
  },

  'GET /api/people/available/count': ({ world }) => {
    // Nobody has to sign in for this, so only those visible to everyone are counted. Two people
    // are answered as 0, three as 3.
    refuseWhileOff(world);
    const count = listed(world).filter(
      ({ kind, visibility }) => kind === 'can_talk' && visibility === 'everyone',
    ).length;
    return { can_talk: count < SMALLEST_COUNT ? 0 : count };
  },
});

/** The number of somebody who is on the list now. */
export function availablePhone(
  world: World,
  personId: string,
  asker: Account,
): { phone: string } | null {
  // A number is given out under the same conditions as a place on the list: once somebody's time
  // is over or their phone falls silent, the answer is null.
  if (!listedFor(world, asker).some(({ person_id }) => person_id === personId)) return null;
  const neighbour = state(world).neighbours.find(({ id }) => id === personId);
  const phone = neighbour?.phone ?? accountById(world, personId)?.phone;
  return phone ? { phone } : null;
}

function refuseWhileOff(world: World) {
  if (!remoteConfig(world).modules.presence) throw new Refusal(404, 'not_found');
}

/**
 * The order decides which refusal a caller gets: presence switched off, then the sign-in, then
 * owed consents, then a missing profile.
 */
function participant(call: Call): Account {
  refuseWhileOff(call.world);
  const { account } = signedIn(call);
  if (owedConsents(call.world, account).length > 0) throw new Refusal(403, 'consents_required');
  if (!account.profile) throw new Refusal(403, 'profile_required');
  return account;
}

/**
 * `minutes` wins if both are given. With neither, the end is 0 and is refused as past. An `until`
 * exactly 12 hours ahead is still accepted.
 */
function endOf(world: World, { minutes, until }: v.InferOutput<typeof enableForm>): number {
  const now = world.now();
  if (minutes) return now + minutes * MINUTE_MS;
  const end = until ? Date.parse(until) : 0;
  if (end <= now || end > now + 12 * HOUR_MS) throw new Refusal(400, 'invalid_time');
  return end;
}

function switchOff(world: World, account: Account, generation: string) {
  const { own, ended } = state(world);
  // Noted even if this generation isn't running: when switching off overtakes switching on, the
  // late request then finds it ended. A newer availability stays untouched, as only the named one
  // is deleted.
  ended.add(generation);
  if (own.get(account.id)?.generation === generation) own.delete(account.id);
}

/**
 * An availability that is over stays in the map, so readers that care about time must come through
 * here. One that ends exactly now counts as over.
 */
function runningOf(world: World, accountId: string): Availability | null {
  const own = state(world).own.get(accountId);
  return own && own.expiresAt > world.now() ? own : null;
}

/**
 * Without automatic status it is shown until it ends. With it, a free signal 149 seconds old still
 * shows the member, one of 150 seconds doesn't; a busy signal sets `freeAt` to 0 and hides them at
 * once.
 */
const isShown = (world: World, { autoStatus, freeAt }: Availability) =>
  !autoStatus || freeAt > world.now() - FREE_SIGNAL_LASTS_MS;

function ownView(world: World, { id }: Account) {
  const server_time = isoTime(world.now());
  const own = runningOf(world, id);
  if (!own) return { server_time, active: false };
  const { kind, visibility, generation, busy, seq } = own;
  // `active` and `visible` can differ: during a call an automatic availability goes on running,
  // but others don't see it.
  return {
    server_time,
    active: true,
    kind,
    visibility,
    expires_at: isoTime(own.expiresAt),
    generation,
    visible: isShown(world, own),
    auto_status: own.autoStatus,
    busy,
    seq,
  };
}

/** Everybody whom others can see at this moment. */
function listed(world: World): Listed[] {
  const members = [...state(world).own.keys()].flatMap((id): Listed[] => {
    const account = accountById(world, id);
    const own = runningOf(world, id);
    if (!own || !account?.profile || account.standing !== 'active') return [];
    if (!isShown(world, own) || owedConsents(world, account).length > 0) return [];
    const { display_name: display, tag } = profileView(account);
    return [{ person_id: id, display, tag, ...own }];
  });
  // The spread brings the phone number along, beyond what `Listed` names. It stays inside because
  // `personView` and `availablePeople` pick their fields one by one.
  const neighbours = state(world).neighbours.map((neighbour) => ({
    ...neighbour,
    person_id: neighbour.id,
    display: neighbour.name,
    expiresAt: endOfNeighbour(world, neighbour),
  }));
  return [...members, ...neighbours];
}

const listedFor = (world: World, { id }: Account) =>
  listed(world).filter(({ person_id }) => person_id !== id && !areApart(world, id, person_id));

/** They become available again whenever their time is over, so that the list is never empty. */
function endOfNeighbour(world: World, { firstMinutes, thenMinutes }: Neighbour): number {
  const first = world.startedAt + firstMinutes * MINUTE_MS;
  const length = thenMinutes * MINUTE_MS;
  // With a first end at minute 2 and 30 minutes after that, minute 40 gives floor(38 / 30) + 1 = 2
  // renewals, so the end is minute 62. At minute 2 exactly there is already one renewal, and the
  // end is never now. A first span of 95 with further ones of 60 would give -1 at the start, hence
  // the `Math.max`.
  const renewals = Math.max(0, Math.floor((world.now() - first) / length) + 1);
  return first + renewals * length;
}

const personView = (world: World, { person_id, display, tag, kind, expiresAt }: Listed) => ({
  person_id,
  display,
  tag,
  kind,
  expires_at: isoTime(expiresAt),
  avatar: avatarField(world, person_id),
});

export const presenceControls = {
  /** Who can be seen by others, for example to find out whether somebody still is. */
  availablePeople: (world: World) =>
    listed(world).map(({ display, tag, kind }) => ({ display, tag, kind })),
  fillAvailable(world: World, count: number) {
    state(world).neighbours.push(...crowd(count));
  },
  /** One of the neighbours leaves the list, by their name; without a name all of them do. */
  leaveAvailable(world: World, name?: string) {
    const here = state(world);
    here.neighbours = here.neighbours.filter((one) => name !== undefined && one.name !== name);
  },
  /** As when the member switches on anew with another phone. */
  takeOverAvailability(world: World, phone: string, minutes = 60) {
    const account = accountOfPhone(world, phone);
    if (!account) throw new Error(`No account has the number ${phone}`);
    // The order of the spread matters: an earlier availability keeps its kind and visibility over
    // the defaults, while generation and end are new in any case. Signals from the first phone
    // then no longer match.
    const before = state(world).own.get(account.id);
    state(world).own.set(account.id, {
      kind: 'can_talk',
      visibility: 'members',
      autoStatus: false,
      busy: false,
      seq: 0,
      freeAt: 0,
      ...before,
      generation: `other phone ${world.now()}`,
      expiresAt: world.now() + minutes * MINUTE_MS,
    });
  },
};
