/*
 * Lets a member prove who they are to an admin with a short code that works for ten minutes.
 * Issuing stores only the code's hash under the member's account, and a typed code is hashed the
 * same way and searched for among those still valid. Looking somebody up leaves the code in place,
 * while a change goes through `personByCode`, which removes it.
 */
import { randomInt } from 'node:crypto';
import * as v from 'valibot';
import { accountById, isBlocked, isoTime } from '../account/accounts';
import { profileView } from '../account/profile';
import type { Account } from '../account/records';
import { Answer, Refusal } from '../http/Answer';
import { endpoints, read } from '../http/endpoints';
import { countUse, HOUR_MS } from '../rateLimits';
import { hashOf } from '../secrets';
import type { World } from '../world';
import { worldState } from '../worldState';
import { anyAdmin } from './groupRights';
import { signedInWithProfile } from './rights';

const VALID_MS = 10 * 60_000;
/** Without the characters that sound or look alike. */
const ALPHABET = 'ABCDEFGHJKMNPQRTUVWXY2346789';

interface HandleCode {
  codeHash: string;
  expiresAt: number;
}

/** Each member's newest code, by their account. */
const codes = worldState(() => new Map<string, HandleCode>());

export const handleCode = v.object({ code: v.string() });

/**
 * Brings a typed code to the form in which it was issued, so `abcd-ef gh` and `ABCDEFGH` give the
 * same hash.
 */
const hashOfTyped = (typed: string) => hashOf(typed.replace(/[\s-]/g, '').toUpperCase());

export function issueCode(world: World, account: Account) {
  // Eight draws from 28 characters give about 378 billion codes.
  const code = Array.from({ length: 8 }, () => ALPHABET[randomInt(ALPHABET.length)]).join('');
  const expiresAt = world.now() + VALID_MS;
  // Replaces the member's earlier code, which stops working at once even if its time isn't up.
  codes(world).set(account.id, { codeHash: hashOf(code), expiresAt });
  return { code, expires_at: isoTime(expiresAt) };
}

/** Who shows this code. Only wrong ones count, so that nobody can go through them all. */
function personOf(world: World, admin: Account, typed: string): Account {
  const codeHash = hashOfTyped(typed);
  // Expired codes stay in the map until replaced, so the time has to be checked here. Without a
  // match the id is null.
  const [id = null] =
    [...codes(world)].find(
      ([, held]) => held.codeHash === codeHash && held.expiresAt > world.now(),
    ) ?? [];
  const person = accountById(world, id);
  if (person) return person;
  countUse(world, `wrong handle codes of ${admin.id}`, { times: 20, withinMs: HOUR_MS });
  throw new Refusal(404, 'handle_code_invalid');
}

/** For a change: whatever comes of it, the code has served. */
export function personByCode(world: World, admin: Account, typed: string): Account {
  const person = personOf(world, admin, typed);
  codes(world).delete(person.id);
  return person;
}

/** Why this person can be given nothing; null when they can. */
export function obstacleOf(person: Account) {
  // The order decides which reason is given when several apply: a block comes before a pending
  // deletion, and that before a missing profile.
  if (isBlocked(person)) return 'target_frozen';
  if (person.deletion) return 'target_deleting';
  return person.profile ? null : 'profile_required';
}

export function refuseUnfit(admin: Account, person: Account) {
  // An admin's own code gives `self_target`, whatever else stands in the way.
  const obstacle = person.id === admin.id ? 'self_target' : obstacleOf(person);
  if (obstacle) throw new Refusal(409, obstacle);
}

export const handleCodeEndpoints = endpoints({
  'POST /api/account/handle-code': (call) =>
    new Answer(201, issueCode(call.world, signedInWithProfile(call))),

  'POST /api/admin/handle-codes/resolve': (call) => {
    // Comes before the lookup, so a caller without a role can't try out codes.
    const admin = anyAdmin(call);
    const person = personOf(call.world, admin, read(call, handleCode).code);
    return {
      handle: person.id,
      display_name: profileView(person).display_name,
      verified: person.verifiedAt !== null,
    };
  },
});
