/*
 * Maps each reason for a failed presence call to the text shown for it; the `Record` type makes
 * the compiler demand a text whenever a reason is added.
 */
import { pl } from '@/text/pl';
import type { PresenceFailure } from './service/presenceFailure';

const texts = pl.people.errors;

const byReason: Record<PresenceFailure, string> = {
  profile: texts.profile,
  consents: texts.consents,
  'rate-limited': texts.rateLimited,
  'invalid-time': texts.invalidTime,
  unavailable: texts.unavailable,
  network: texts.network,
  'signed-out': texts.signedOut,
  error: texts.generic,
  'in-meeting': texts.inMeeting,
  'auto-unavailable': texts.autoUnavailable,
};

export const failureText = (reason: PresenceFailure): string => byReason[reason];
