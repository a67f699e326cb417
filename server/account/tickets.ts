import * as v from 'valibot';
import { Refusal } from '../http/Answer';
import { endpoints, read } from '../http/endpoints';
import { hashOf, newToken } from '../secrets';
import type { World } from '../world';
import { worldState } from '../worldState';
import { accountById, accountOfPhone, isBlocked, isoTime } from './accounts';
import { pinHash } from './newAccount';
import { provenChallenge } from './phoneChallenges';
import { checkPin } from './pins';
import type { Account, Ticket } from './records';

const tickets = worldState((): Ticket[] => []);

const LIFETIME_MS = 30 * 60_000;
const PIN_ATTEMPTS = 10;

const exchangeForm = v.object({
  challenge_id: v.string(),
  secret: v.string(),
  ticket_hash: v.pipe(v.string(), v.regex(/^[0-9a-f]{64}$/)),
});

export const ticketEndpoints = endpoints({
  'POST /api/auth/tickets': (call) => {
    const { world } = call;
    const form = read(call, exchangeForm);
    const challenge = provenChallenge(call, form.challenge_id, form.secret);
    // The phone asks again with the same hash when the first answer was lost.
    const earlier = tickets(world).find(({ challengeId }) => challengeId === challenge.id);
    if (earlier) {
      if (earlier.secretHash !== form.ticket_hash) throw new Refusal(409, 'challenge_consumed');
      return ticketView(earlier);
    }
    if (challenge.status !== 'verified' || !challenge.phone) {
      throw new Refusal(409, 'challenge_not_verified');
    }
    const account = accountOfPhone(world, challenge.phone);
    const ticket: Ticket = {
      id: newToken(),
      challengeId: challenge.id,
      secretHash: form.ticket_hash,
      kind: account ? (isBlocked(account) ? 'blocked' : 'login') : 'register',
      phone: challenge.phone,
      accountId: account?.id ?? null,
      spent: false,
      expiresAt: world.now() + LIFETIME_MS,
      pinFailures: 0,
      codeFailures: 0,
    };
    tickets(world).push(ticket);
    challenge.status = 'consumed';
    return ticketView(ticket);
  },
});

const ticketView = ({ kind, id, expiresAt }: Ticket) => ({
  kind,
  ticket: id,
  expires_at: isoTime(expiresAt),
});

interface HeldTicket {
  ticket: Ticket;
  /** The account that its number opens, if any. */
  account: Account | null;
}

export function heldTicket(world: World, secret: string): HeldTicket {
  const secretHash = hashOf(secret);
  const ticket = tickets(world).find((other) => other.secretHash === secretHash);
  if (!ticket) throw new Refusal(409, 'ticket_invalid');
  if (ticket.expiresAt <= world.now()) throw new Refusal(409, 'ticket_expired');
  const account = accountOfPhone(world, ticket.phone) ?? null;
  // Meanwhile the number has got another account, or lost the one it had.
  if ((account?.id ?? null) !== ticket.accountId) throw new Refusal(409, 'ticket_stale');
  return { ticket, account };
}

/** A ticket for signing in or for an account operation: no blocked account is behind it. */
export function unblockedTicket(world: World, secret: string): HeldTicket {
  const held = heldTicket(world, secret);
  if (held.account && isBlocked(held.account)) throw new Refusal(409, 'account_blocked');
  return held;
}

/** A ticket that hasn't led to an account yet. */
export function unspentTicket(world: World, secret: string): HeldTicket {
  const held = unblockedTicket(world, secret);
  if (held.ticket.spent) throw new Refusal(409, 'ticket_wrong_kind');
  return held;
}

export function checkTicketPin(world: World, { ticket, account }: HeldTicket, typed: string) {
  if (!account) throw new Refusal(409, 'ticket_wrong_kind');
  if (ticket.pinFailures >= PIN_ATTEMPTS) throw new Refusal(409, 'ticket_pin_exhausted');
  if (pinHash(account.id, typed) !== account.pinHash) ticket.pinFailures += 1;
  checkPin(world, account, typed);
  return account;
}

/** The number now opens this account; one that it opened before stays, for its recovery code. */
export function moveNumber(world: World, ticket: Ticket, account: Account) {
  const earlier = accountById(world, ticket.accountId);
  if (earlier && earlier !== account) earlier.standing = 'replaced';
  account.phone = ticket.phone;
  account.standing = 'active';
  ticket.accountId = account.id;
  ticket.spent = true;
}
