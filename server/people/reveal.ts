/*
 * Hands out a telephone number or the access to a meeting on request, and limits how many new ones
 * a member can see in a day. The provider in the request picks a source, which decides whether
 * this member finds anything under the target. Only a successful lookup is counted, and what was
 * counted once is remembered for the world, so asking again costs nothing.
 */
import * as v from 'valibot';
import { signedInWithConsents } from '../account/consents';
import type { Account } from '../account/records';
import { meetingAdminPhone } from '../admin/meetings/meetingAdmins';
import { Refusal } from '../http/Answer';
import { endpoints, read } from '../http/endpoints';
import { directoryOf } from '../meetings/directory';
import type { Access } from '../meetings/records';
import { availablePhone } from '../presence/presence';
import { countUse, DAY_MS } from '../rateLimits';
import type { World } from '../world';
import { worldState } from '../worldState';
import { sponsorPhone } from './sponsorship/offers';

interface RevealedPerson {
  phone: string;
}

/** Null when the asking member finds nothing under the target, or nothing any more. */
type Source<Data> = (world: World, target: string, asker: Account) => Data | null;

/** Each feature that lists people or meetings tells here what it shows of them on demand. */
const sources: {
  available: Source<RevealedPerson>;
  sponsor: Source<RevealedPerson>;
  meeting_admin: Source<RevealedPerson>;
  slot_access: Source<Access>;
} = {
  available: availablePhone,
  sponsor: sponsorPhone,
  meeting_admin: meetingAdminPhone,
  // Compared as text, since the target arrives as a string. An unknown slot and one without access
  // both give null, and so 404.
  slot_access: (world, slotId) =>
    directoryOf(world).slots.find(({ id }) => String(id) === slotId)?.access ?? null,
};

/**
 * The limit is part of the state so that setRevealLimit changes it for one world. Nothing here
 * empties seen, so a target stays free after its day is over.
 */
const reveals = worldState(() => ({ timesADay: 20, seen: new Set<string>() }));

const revealForm = v.object({
  provider: v.picklist(['available', 'sponsor', 'meeting_admin', 'slot_access']),
  target: v.pipe(v.string(), v.nonEmpty()),
});

export const revealEndpoints = endpoints({
  'POST /api/account/reveal': (call) => {
    const { world } = call;
    const account = signedInWithConsents(call);
    const { provider, target } = read(call, revealForm);
    // Asked on every request, even for what was seen before: once the source no longer finds the
    // target, the member gets 404. It also comes before the counting, so a failed lookup uses up
    // nothing.
    const data = sources[provider](world, target, account);
    if (!data) throw new Refusal(404, 'not_found');

    // People and meetings are counted apart: at the starting limit, 20 of each in a day. The same
    // person reached through two providers counts twice, because the provider is part of the key.
    const kind = provider === 'slot_access' ? 'meeting' : 'person';
    countReveal(world, account, kind, `${provider}:${target}`);
    return { provider, kind, data };
  },
});

/** What a member has seen already doesn't count again. */
function countReveal(world: World, account: Account, kind: string, what: string) {
  const { seen, timesADay } = reveals(world);
  const reveal = `${account.id} ${what}`;
  if (seen.has(reveal)) return;
  countUse(world, `${kind} reveals of ${account.id}`, {
    times: timesADay,
    withinMs: DAY_MS,
    code: 'reveal_limit',
  });
  // Must follow countUse. Marked earlier, a reveal refused at the limit would be free on the next
  // try.
  seen.add(reveal);
}

export const revealControls = {
  setRevealLimit(world: World, timesADay: number) {
    reveals(world).timesADay = timesADay;
  },
};
