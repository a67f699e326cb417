/*
 * Lists the decisions about the member's account, marks them as seen and sends appeals, each
 * through the account's session. Results of listing and appealing are reduced to data or a failure
 * with a reason, so callers needn't know the kinds of session result. Marking as seen returns
 * nothing and refreshes the account on success.
 */
import type { AccountService } from '@/account/AccountService';
import { appealRefusal, type NoticesApi } from '@/account/api/noticesApi';
import type { NoticesFailure } from '@/account/notices/noticesFailureText';
import { callSafely } from '@/account/session/callResults';
import type { SessionCallResult } from '@/account/session/SessionManager';

type NoticesResult<Data> =
  | { kind: 'ok'; data: Data }
  | { kind: 'failed'; reason: NoticesFailure; retryAfterSeconds: number | null };

/** The decisions about the signed-in member's own account. */
export class NoticesService {
  constructor(
    private readonly api: Pick<NoticesApi, 'list' | 'markSeen' | 'appeal'>,
    private readonly account: Pick<AccountService, 'session' | 'refreshAccount'>,
  ) {}

  /**
   * The API's list function is passed on without its object, so it must not rely on `this`.
   */
  readonly list = async () => outcomeOf(await callSafely(this.account.session, this.api.list));

  /** Once the server knows, the account's own count of unseen decisions follows. */
  async markSeen(upTo: number): Promise<void> {
    const result = await callSafely(this.account.session, (access) =>
      this.api.markSeen(access, upTo),
    );
    // A failed call is passed over in silence, and the account is then not refreshed.
    if (result.kind === 'ok') await this.account.refreshAccount();
  }

  readonly appeal = async (noticeId: number, message: string) =>
    outcomeOf(
      await callSafely(this.account.session, (access) =>
        this.api.appeal(access, noticeId, message),
      ),
    );
}

/**
 * A discarded call is treated like a lost connection. Kinds not named here fall to the default and
 * read as signed out.
 */
function outcomeOf<Data>(result: SessionCallResult<Data>): NoticesResult<Data> {
  switch (result.kind) {
    case 'ok':
      return result;
    case 'error':
      // The waiting time is passed on only for a 429. With other errors it is null, even if the
      // reason is a refusal of the appeal.
      return failed(refusalOf(result), result.status === 429 ? result.retryAfterSeconds : null);
    case 'network':
    case 'offline':
    case 'discarded':
      return failed('network');
    default:
      return failed('signed-out');
  }
}

function refusalOf(error: Extract<SessionCallResult<unknown>, { kind: 'error' }>): NoticesFailure {
  // Asked first, so a specific refusal wins over the general meaning of the status. Without one, a
  // 503 becomes 'network', a 404 'unavailable' and a 400 'error'.
  const refusal = appealRefusal(error);
  if (refusal) return refusal;
  if (error.status >= 500) return 'network';
  if (error.status === 429) return 'rate-limited';
  return error.status === 404 ? 'unavailable' : 'error';
}

const failed = (reason: NoticesFailure, retryAfterSeconds: number | null = null) =>
  ({ kind: 'failed', reason, retryAfterSeconds }) as const;
