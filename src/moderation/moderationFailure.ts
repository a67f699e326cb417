/*
 * Turns a server's refusal into one of a fixed set of reasons, and a reason into the text to show.
 * The reasons are the keys of the text table, so none can exist without a text.
 */
import type { ApiError } from '@/api/call';
import { pl } from '@/text/pl';

const { errors } = pl.moderation;

/** Why a report, a block or a decision failed, with what there is to say about it. */
const TEXTS = {
  'not-found': errors.notFound,
  'daily-limit': errors.dailyLimit,
  'pair-limit': errors.pairLimit,
  'target-unbound': errors.targetUnbound,
  'rate-limited': errors.rateLimited,
  'block-limit': errors.blockLimit,
  consents: errors.consents,
  forbidden: errors.forbidden,
  'already-decided': errors.alreadyDecided,
  'self-involved': errors.selfInvolved,
  'target-main-admin': errors.targetMainAdmin,
  invalid: errors.invalid,
  network: errors.network,
  uncertain: pl.moderation.admin.uncertain,
  'signed-out': errors.signedOut,
  error: errors.generic,
} as const;

export type ModerationFailure = keyof typeof TEXTS;

export const failureText = (reason: ModerationFailure) => TEXTS[reason];

/**
 * Looked up only for a 409. The same code with another status has no effect.
 */
const CONFLICTS: Record<string, ModerationFailure> = {
  block_limit: 'block-limit',
  already_decided: 'already-decided',
  self_involved: 'self-involved',
  target_is_main_admin: 'target-main-admin',
  target_unbound: 'target-unbound',
  report_limit_pair: 'pair-limit',
};

/** What the server's refusal means; `limit` is what a 429 stands for at this endpoint. */
export function refusalOf(
  { status, code }: ApiError,
  limit: 'rate-limited' | 'daily-limit',
): ModerationFailure {
  // Comes first, so a 429 gives the endpoint's limit whatever its code says.
  if (status === 429) return limit;
  // Must stand before the switch, where a 403 with this code would end as 'forbidden'.
  if (code === 'consents_required') return 'consents';
  switch (status) {
    case 409:
      // The index type hides that an unknown code gives undefined, so the fallback is needed:
      // 'something_new' becomes 'error'.
      return CONFLICTS[code] ?? 'error';
    case 404:
      return 'not-found';
    case 403:
      return 'forbidden';
    case 400:
      return 'invalid';
    default:
      // A 503 ends here too, so 'network' and 'uncertain' have to be chosen by the caller.
      return 'error';
  }
}
