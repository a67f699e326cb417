/*
 * Keeps which kinds of push go to which phone token, in two separate places: `accounts` for
 * signed-in sessions and `phones` for tokens alone. The endpoints write them, and sending reads
 * the first through `liveRegistrations`. `sendingAvailable` is only reported here, so phones can
 * register while sending is off.
 */
import { randomUUID } from 'node:crypto';
import * as v from 'valibot';
import { ACCOUNT_KINDS, DEVICE_KINDS, type PushKind } from '../../src/push/pushKinds';
import { owedConsents } from '../account/consents';
import type { Session } from '../account/records';
import { isLive, signedIn } from '../account/sessions';
import { Refusal } from '../http/Answer';
import { endpoints, read } from '../http/endpoints';
import { countUse, HOUR_MS } from '../rateLimits';
import type { World } from '../world';
import { worldState } from '../worldState';

interface Registration {
  id: string;
  /**
   * Compared with `===`, so a registration is found only through the very same session object.
   */
  session: Session;
  token: string;
  kinds: PushKind[];
}

/** Who gets which push messages. An account's registration lives as long as its session. */
export const pushState = worldState(() => ({
  sendingAvailable: true,
  accounts: [] as Registration[],
  /** By their tokens, without any account. */
  phones: new Map<string, PushKind[]>(),
}));

const CHANGES_AN_HOUR = { times: 60, withinMs: HOUR_MS };

const token = v.pipe(v.string(), v.nonEmpty());
const accountForm = v.object({
  token,
  kinds: v.pipe(v.array(v.picklist(ACCOUNT_KINDS)), v.nonEmpty()),
});
/**
 * An empty list is accepted here and signs the phone off, while an account must name at least one
 * kind and leaves through DELETE.
 */
const phoneForm = v.object({ token, kinds: v.array(v.picklist(DEVICE_KINDS)) });

export const pushEndpoints = endpoints({
  'GET /api/account/push': (call) => accountView(call.world, signedIn(call).session),

  'PUT /api/account/push': (call) => {
    const { world } = call;
    const { account, session } = signedIn(call);
    const { token, kinds } = read(call, accountForm);
    if (owedConsents(world, account).length > 0) throw new Refusal(403, 'consents_required');
    if (!account.profile) throw new Refusal(403, 'profile_required');
    countUse(world, `push of ${account.id}`, CHANGES_AN_HOUR);

    const state = pushState(world);
    // A session keeps its id when its token or kinds change; messages to accounts carry that id.
    const id = registrationOf(world, session)?.id ?? randomUUID();
    // Up to two kinds of entry go: this session's earlier one, and one of another session with the
    // same token. If A holds a token and B registers it, A's entry is dropped.
    state.accounts = state.accounts.filter(
      // A phone gets the messages of whoever has signed in there last.
      (other) => other.id !== id && other.token !== token,
    );
    state.accounts.push({ id, session, token, kinds });
    return accountView(world, session);
  },

  'DELETE /api/account/push': (call) => {
    const { session } = signedIn(call);
    const state = pushState(call.world);
    state.accounts = state.accounts.filter((other) => other.session !== session);
  },

  'PUT /api/push/device': (call) => {
    const { world } = call;
    const { token, kinds } = read(call, phoneForm);
    // Counted by token, as there is no account to count by. Signing off uses up one of the 60 as
    // well.
    countUse(world, `push to ${token}`, CHANGES_AN_HOUR);
    const { phones, sendingAvailable } = pushState(world);
    if (kinds.length > 0) phones.set(token, kinds);
    else phones.delete(token);
    return { registered: kinds.length > 0, kinds, sending_available: sendingAvailable };
  },
});

function accountView(world: World, session: Session) {
  const registration = registrationOf(world, session);
  return {
    registered: registration !== undefined,
    id: registration?.id ?? null,
    kinds: registration?.kinds ?? [],
    sending_available: pushState(world).sendingAvailable,
  };
}

const registrationOf = (world: World, session: Session) =>
  pushState(world).accounts.find((registration) => registration.session === session);

/**
 * Registrations of sessions that are no longer live stay in the list and are passed over here, at
 * reading.
 */
export const liveRegistrations = (world: World) =>
  pushState(world).accounts.filter(({ session }) => isLive(world, session));
