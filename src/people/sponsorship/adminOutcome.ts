/*
 * Turns the result of a session call into what an admin can be shown: the data, a refusal whose
 * code has a text in TEXTS, or an uncertain end. Reads go through readOutcome, which knows only
 * the data and the refusals. writeOutcome starts from that same answer and sets apart the cases in
 * which the change may have gone through.
 */
import type { SessionCallResult } from '@/account/session/SessionManager';
import { pl } from '@/text/pl';

const { errors } = pl.sponsorship.admin;

/** What the server refuses for a reason that the admin can act on. */
const REFUSALS = {
  handle_code_invalid: errors.handleCodeInvalid,
  not_verified: errors.notVerified,
  already_sponsor: errors.alreadySponsor,
  self_target: errors.selfTarget,
  target_frozen: errors.targetFrozen,
  target_deleting: errors.targetDeleting,
  profile_required: errors.profileRequired,
  not_found: errors.notFound,
  forbidden: errors.forbidden,
};

const TEXTS = {
  ...REFUSALS,
  rate_limited: errors.rateLimited,
  network: errors.network,
  signed_out: errors.signedOut,
  error: errors.generic,
};

type RefusalCode = keyof typeof TEXTS;

export type AdminOutcome<Data> =
  | { kind: 'ok'; data: Data }
  /** The change may have been made or not: it must not be sent again without a look. */
  | { kind: 'uncertain' }
  | { kind: 'refused'; code: RefusalCode };

export const adminMessage = (code: RefusalCode): string => TEXTS[code];

export function readOutcome<Data>(result: SessionCallResult<Data>): AdminOutcome<Data> {
  return result.kind === 'ok' ? result : { kind: 'refused', code: refusalOf(result) };
}

/**
 * A status of 503 becomes 'network' in refusalOf and so 'uncertain' here. A 'discarded' result has
 * to be tested on the raw result, because refusalOf would make it 'signed_out'.
 */
export function writeOutcome<Data>(result: SessionCallResult<Data>): AdminOutcome<Data> {
  const outcome = readOutcome(result);
  const isUncertain =
    result.kind === 'discarded' || (outcome.kind === 'refused' && outcome.code === 'network');
  return isUncertain ? { kind: 'uncertain' } : outcome;
}

function refusalOf(result: Exclude<SessionCallResult<unknown>, { kind: 'ok' }>): RefusalCode {
  switch (result.kind) {
    case 'error': {
      const { status, code } = result;
      if (status >= 500) return 'network';
      if (status === 429) return 'rate_limited';
      return isRefusal(code) ? code : 'error';
    }
    case 'network':
    case 'offline':
      return 'network';
    default:
      return 'signed_out';
  }
}

/**
 * Own keys only, so a code such as 'toString' ends as 'error'.
 */
const isRefusal = (code: string): code is keyof typeof REFUSALS => Object.hasOwn(REFUSALS, code);
