/*
 * Turns failed sponsorship calls into a fixed set of reasons, and these into the texts that the
 * member reads. The keys of `TEXTS` form the `SponsorshipFailure` type, so a reason can't exist
 * without a text.
 */
import { failureOf } from '@/account/session/callResults';
import type { SessionCallResult } from '@/account/session/SessionManager';
import { pl } from '@/text/pl';

const { errors } = pl.sponsorship;

const TEXTS = {
  network: errors.network,
  'rate-limited': errors.rateLimited,
  profile: errors.profile,
  consents: errors.consents,
  permission: errors.permission,
  'note-contact': errors.noteContact,
  'not-found': errors.notFound,
  invalid: errors.invalid,
  unavailable: errors.unavailable,
  error: errors.generic,
  'signed-out': errors.signedOut,
};

export type SponsorshipFailure = keyof typeof TEXTS;

export type SponsorshipResult<Data> =
  { kind: 'ok'; data: Data } | { kind: 'failed'; reason: SponsorshipFailure };

export const failureText = (reason: SponsorshipFailure): string => TEXTS[reason];

export function sponsorshipFailure(
  result: Exclude<SessionCallResult<unknown>, { kind: 'ok' }>,
): SponsorshipFailure {
  const reason = failureOf(result);
  // Specific reasons pass unchanged. The two vague ones are looked at again, because the server's
  // code may say more.
  if (reason !== 'error' && reason !== 'forbidden') return reason;
  if (result.kind !== 'error') return 'error';
  // Codes come before the status: a 400 with `note_contact` gives 'note-contact', a 400 with
  // another code 'invalid'.
  if (result.code === 'sponsor_permission_required') return 'permission';
  if (result.code === 'note_contact') return 'note-contact';
  return result.status === 400 ? 'invalid' : 'error';
}
