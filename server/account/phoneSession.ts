/*
 * Starts a real session and packs its tokens as a named JSON record; the key and the naming
 * function are the app's own, so both sides agree on them.
 */
import { SESSION_KEY } from '../../src/account/vault/secretKeys';
import { secureRecord } from '../../src/device/phone/secureRecord';
import { newToken } from '../secrets';
import type { World } from '../world';
import type { Account } from './records';
import { startSession } from './sessions';

/** A record for the browser's storage, with which the app starts signed in. */
export function phoneSession(world: World, account: Account) {
  const { access, refresh, access_expires_at } = startSession(world, account);
  // The expiry goes back from text to milliseconds.
  const session = {
    sessionId: newToken(),
    access,
    refresh,
    accessExpiresAt: Date.parse(access_expires_at),
    accountId: account.id,
  };
  return { name: secureRecord(SESSION_KEY), value: JSON.stringify(session) };
}
