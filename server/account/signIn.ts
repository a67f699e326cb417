/*
 * Turns a ticket, the proof of a phone number, into a session. A number without an account
 * registers; one that has an account logs in with its PIN or starts fresh with a new account.
 * Recovery instead finds the account by its recovery code, whatever number it had, and gives it
 * the ticket's number. Each way ends in startSession, and the refusals come before an account is
 * added or changed.
 */
import { randomUUID } from 'node:crypto';
import * as v from 'valibot';
import { Refusal } from '../http/Answer';
import { type Call, endpoints, read } from '../http/endpoints';
import type { World } from '../world';
import { accounts, isBlocked, refuseTakenReference } from './accounts';
import { acceptConsents, consentDocuments, consentList } from './consents';
import { newAccount, pinHash } from './newAccount';
import { pin } from './pins';
import type { Account, Ticket } from './records';
import { readRecoveryCode } from './recoveryCode';
import { revokeSessions, startSession } from './sessions';
import { checkTicketPin, moveNumber, unblockedTicket, unspentTicket } from './tickets';

const CODE_ATTEMPTS = 5;

const ticketSecret = v.string();
const recoveryRef = v.pipe(v.string(), v.length(10));
/**
 * The recovery code itself isn't part of the form. This must be the hash that readRecoveryCode
 * computes from the reference and the secret, or the code will never match later.
 */
const recoverySecretHash = v.pipe(v.string(), v.regex(/^[0-9a-f]{64}$/));

const newAccountForm = v.object({
  ticket_secret: ticketSecret,
  pin,
  recovery_ref: recoveryRef,
  recovery_secret_hash: recoverySecretHash,
  consents: consentList,
});

const recoverForm = v.object({
  ticket_secret: ticketSecret,
  recovery_code: v.string(),
  pin,
  new_recovery_ref: recoveryRef,
  new_recovery_secret_hash: recoverySecretHash,
});

export const signInEndpoints = endpoints({
  'POST /api/auth/register': (call) => {
    const form = read(call, newAccountForm);
    const { ticket, account } = unspentTicket(call.world, form.ticket_secret);
    // An account here means that the number is already in use; only start-fresh, with its explicit
    // confirm, goes on from there.
    if (account) throw new Refusal(409, 'ticket_wrong_kind');
    return openAccount(call, ticket, form);
  },

  'POST /api/auth/start-fresh': (call) => {
    const form = read(call, v.object({ ...newAccountForm.entries, confirm: v.literal(true) }));
    const { ticket, account } = unspentTicket(call.world, form.ticket_secret);
    if (!account) throw new Refusal(409, 'ticket_wrong_kind');
    return openAccount(call, ticket, form);
  },

  'POST /api/auth/login': (call) => {
    const form = read(call, v.object({ ticket_secret: ticketSecret, pin }));
    const held = unblockedTicket(call.world, form.ticket_secret);
    return startSession(call.world, checkTicketPin(call.world, held, form.pin));
  },

  'POST /api/auth/recover': (call) => {
    const { world } = call;
    const form = read(call, recoverForm);
    const { ticket } = unspentTicket(world, form.ticket_secret);
    const account = accountOfCode(world, ticket, form.recovery_code);
    if (isBlocked(account)) throw new Refusal(409, 'account_blocked');
    refuseTakenReference(world, form.new_recovery_ref, form.new_recovery_secret_hash);
    // From here on the account changes, so whatever can refuse the request belongs above. Clearing
    // the failures and the lock lets the new PIN work at once.
    account.pinHash = pinHash(account.id, form.pin);
    account.pinFailures = 0;
    account.pinLockedUntil = 0;
    account.recoveryRef = form.new_recovery_ref;
    account.recoverySecretHash = form.new_recovery_secret_hash;
    // Whoever holds the lost phone is signed out.
    revokeSessions(world, account);
    moveNumber(world, ticket, account);
    // Must follow revokeSessions, which would otherwise revoke this session too.
    return startSession(world, account);
  },
});

function openAccount({ world }: Call, ticket: Ticket, form: v.InferOutput<typeof newAccountForm>) {
  if (consentDocuments(world).length === 0) throw new Refusal(409, 'consents_unavailable');
  refuseTakenReference(world, form.recovery_ref, form.recovery_secret_hash);
  const account = newAccount({
    id: randomUUID(),
    phone: ticket.phone,
    pin: form.pin,
    recoveryRef: form.recovery_ref,
    recoverySecretHash: form.recovery_secret_hash,
    createdAt: world.now(),
  });
  const owed = acceptConsents(world, account, form.consents);
  // The account isn't in the list yet, so a refusal leaves no half-opened account behind.
  if (owed.length > 0) throw new Refusal(409, 'consents_required');
  accounts(world).push(account);
  moveNumber(world, ticket, account);
  return startSession(world, account);
}

function accountOfCode(world: World, ticket: Ticket, typed: string): Account {
  const code = readRecoveryCode(typed);
  // A code of the wrong shape, such as one with a letter missing, is refused without using up an
  // attempt.
  if (!code) throw new Refusal(400, 'recovery_code_invalid');
  // Tested before the search: after five wrong codes even the right one is refused on this ticket.
  if (ticket.codeFailures >= CODE_ATTEMPTS) throw new Refusal(409, 'ticket_exhausted');
  const account = accounts(world).find(
    ({ recoveryRef, recoverySecretHash }) =>
      recoveryRef === code.reference && recoverySecretHash === code.secretHash,
  );
  if (account) return account;
  ticket.codeFailures += 1;
  const left = CODE_ATTEMPTS - ticket.codeFailures;
  // The fifth wrong code answers ticket_exhausted at once, not "0 left".
  if (left === 0) throw new Refusal(409, 'ticket_exhausted');
  throw new Refusal(403, 'recovery_code_wrong', { attempts_left: left });
}
