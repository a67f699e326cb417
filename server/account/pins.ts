/*
 * Checks a typed PIN against the account's hash and locks the account for a while after repeated
 * failures. The count and the lock live on the account, so they hold across all its sessions.
 */
import * as v from 'valibot';
import { Refusal, refuseForNow } from '../http/Answer';
import { type Call, read } from '../http/endpoints';
import type { World } from '../world';
import { pinHash } from './newAccount';
import type { Account } from './records';
import { signedIn } from './sessions';

const ATTEMPTS = 5;
const LOCK_MS = 15 * 60_000;

export const pin = v.pipe(v.string(), v.regex(/^\d{4,6}$/));

export function checkPin(world: World, account: Account, typed: string) {
  const now = world.now();
  if (account.pinLockedUntil > now) {
    refuseForNow(423, 'pin_locked', account.pinLockedUntil - now);
  }
  if (pinHash(account.id, typed) === account.pinHash) {
    account.pinFailures = 0;
    return;
  }
  account.pinFailures += 1;
  // Four wrong PINs leave 4, 3, 2 and 1 attempts. The fifth leaves 0: it locks for 15 minutes and
  // clears the count, so five new attempts follow the lock.
  const left = ATTEMPTS - account.pinFailures;
  if (left > 0) throw new Refusal(403, 'pin_wrong', { attempts_left: left });
  account.pinFailures = 0;
  account.pinLockedUntil = now + LOCK_MS;
  refuseForNow(423, 'pin_locked', LOCK_MS);
}

/** Reads the body of a signed-in call that the member's PIN must confirm. */
export function readConfirmed<Schema extends v.GenericSchema<unknown, { pin: string }>>(
  call: Call,
  schema: Schema,
): { account: Account; form: v.InferOutput<Schema> } {
  const { account } = signedIn(call);
  const form = read(call, schema);
  checkPin(call.world, account, form.pin);
  return { account, form };
}
