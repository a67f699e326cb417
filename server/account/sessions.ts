/*
 * Keeps the sessions of signed-in phones and tells whose call a request is. startSession hands out
 * an access and a refresh token and stores only their hashes; signedIn finds the session by the
 * first, and the refresh endpoint finds it by the second to issue a new access token. Both then
 * pass accountInGoodStanding, so a blocked account can neither call nor renew.
 */
import * as v from 'valibot';
import { Refusal } from '../http/Answer';
import { type Call, endpoints, read } from '../http/endpoints';
import { hashOf, newToken } from '../secrets';
import type { World } from '../world';
import { worldState } from '../worldState';
import { accountById, accountView, isBlocked, isoTime } from './accounts';
import type { Account, Session } from './records';

export const sessions = worldState((): Session[] => []);

const ACCESS_MS = 15 * 60_000;

export function startSession(world: World, account: Account) {
  const refresh = newToken();
  const session: Session = {
    accountId: account.id,
    accessHash: '',
    accessExpiresAt: 0,
    refreshHash: hashOf(refresh),
    revoked: false,
  };
  sessions(world).push(session);
  // renewAccess fills in the access hash and expiry that were left blank above.
  return { ...renewAccess(world, session), refresh, account: accountView(account) };
}

function renewAccess(world: World, session: Session) {
  const access = newToken();
  // There is one hash per session, so the previous access token stops working at once. The refresh
  // token stays the same.
  session.accessHash = hashOf(access);
  session.accessExpiresAt = world.now() + ACCESS_MS;
  return { access, access_expires_at: isoTime(session.accessExpiresAt) };
}

export function revokeSessions(world: World, account: Account) {
  for (const session of sessions(world)) {
    // Marked, not removed: the phone's next call still finds its session and learns
    // session_revoked instead of access_invalid.
    if (session.accountId === account.id) session.revoked = true;
  }
}

/** Somebody is signed in with it, and may be. */
export function isLive(world: World, session: Session): boolean {
  const account = accountById(world, session.accountId);
  // Logging out removes the session without marking it, so one that a caller still holds must also
  // be looked for in the list.
  return account?.standing === 'active' && !session.revoked && sessions(world).includes(session);
}

/** Whose call this is. Only trouble with the session itself is a 401: the phone acts on it. */
export function signedIn({ world, headers }: Call): { account: Account; session: Session } {
  const access = headers.authorization?.replace(/^Bearer /, '') ?? '';
  const session = sessions(world).find(({ accessHash }) => accessHash === hashOf(access));
  if (!session) throw new Refusal(401, 'access_invalid');
  // Comes before the expiry, so a blocked member with an old token hears account_blocked and not
  // access_expired.
  const account = accountInGoodStanding(world, session);
  if (session.accessExpiresAt <= world.now()) throw new Refusal(401, 'access_expired');
  return { account, session };
}

function accountInGoodStanding(world: World, session: Session): Account {
  const account = accountById(world, session.accountId);
  // The account's standing is told before the revocation: a revoked session of a replaced account
  // answers account_frozen.
  if (account?.standing === 'replaced') throw new Refusal(401, 'account_frozen');
  if (account && isBlocked(account)) throw new Refusal(401, 'account_blocked');
  if (!account || session.revoked) throw new Refusal(401, 'session_revoked');
  return account;
}

export const sessionEndpoints = endpoints({
  'POST /api/auth/refresh': (call) => {
    const { refresh } = read(call, v.object({ refresh: v.string() }));
    const session = sessions(call.world).find(({ refreshHash }) => refreshHash === hashOf(refresh));
    if (!session) throw new Refusal(401, 'refresh_invalid');
    accountInGoodStanding(call.world, session);
    return renewAccess(call.world, session);
  },
  'POST /api/auth/logout': (call) => {
    const { session } = signedIn(call);
    sessions(call.world).splice(sessions(call.world).indexOf(session), 1);
  },
});
