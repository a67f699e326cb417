/*
 * Turns a failed account operation into the text that the member reads. Kinds that carry a number
 * get their text from a function, and the others are looked up in a table.
 */
import { pl } from '@/text/pl';
import type { AccountFailure } from './accountFailure';

type Failure = AccountFailure | { kind: 'clearing' | 'not-done' };
/**
 * These are left out of TEXTS, so the lookup in flowMessage compiles only while each of them has a
 * case of its own there.
 */
type CountedKind = 'wrong-pin' | 'wrong-code' | 'pin-locked';

const { clearing, code, login, lost, recover, errors } = pl.account;

/**
 * The Record type asks for an entry for every remaining kind: a kind added to AccountFailure
 * without a text stops the build.
 */
const TEXTS: Readonly<Record<Exclude<Failure['kind'], CountedKind>, string>> = {
  'ticket-exhausted': login.exhausted,
  stale: errors.stale,
  'wrong-kind': errors.wrongKind,
  'code-invalid': recover.invalid,
  'rate-limited': errors.rateLimited,
  network: errors.network,
  unavailable: errors.unavailable,
  clearing,
  'not-done': lost.notDone,
  'ref-taken': code.refTaken,
  'consents-outdated': errors.consentsOutdated,
  'consents-unavailable': errors.consentsUnavailable,
  'consents-required': errors.consentsRequired,
  'handle-code-invalid': errors.handleCodeInvalid,
  'not-verified': errors.notVerified,
  'target-frozen': errors.targetFrozen,
  forbidden: errors.forbidden,
  // Where a block says more to the member, the screen shows that in place of this text.
  blocked: errors.generic,
  error: errors.generic,
};

/** What a member reads when an account operation fails. */
export function flowMessage(failure: Failure): string {
  switch (failure.kind) {
    case 'wrong-pin':
      return login.wrong(failure.attemptsLeft);
    case 'wrong-code':
      return recover.wrong(failure.attemptsLeft);
    case 'pin-locked':
      return login.locked(failure.retryAfterSeconds);
    default:
      return TEXTS[failure.kind];
  }
}
