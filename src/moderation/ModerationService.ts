/*
 * Makes each moderation call with the member's session and reduces its result to data or one
 * reason for failure. All public members go through `run`, which gets the access token by way of
 * `callSafely` and hands it to the call. They are arrow functions, so they can be passed around
 * without losing `this`. What differs between them is how an unanswered call and a rate limit are
 * named.
 */
import type { AccountService } from '@/account/AccountService';
import { callSafely } from '@/account/session/callResults';
import type { ApiResult } from '@/api/call';
import type { ContentReport, ModerationApi, PersonReport, QueueItem } from './moderationApi';
import { type ModerationFailure, refusalOf } from './moderationFailure';
import type { Decision, Reason } from './vocabulary';

type ModerationResult<Data> =
  { kind: 'ok'; data: Data } | { kind: 'failed'; reason: ModerationFailure };

/** Repeating a decision could punish twice; everything else may simply be tried again. */
type CallKind = 'repeatable' | 'decision';

/** Reports, blocks and decisions of the member who is signed in. */
export class ModerationService {
  constructor(
    private readonly api: ModerationApi,
    private readonly account: Pick<AccountService, 'session' | 'refreshAccount'>,
  ) {}

  /**
   * The API's function is passed on unbound here, as in `myReports`, so it must not rely on
   * `this`.
   */
  readonly blocks = () => this.run(this.api.listBlocks);

  readonly block = (personId: string) => this.run((access) => this.api.block(access, personId));

  readonly unblock = (personId: string) => this.run((access) => this.api.unblock(access, personId));

  readonly myReports = () => this.run(this.api.myReports);

  readonly report = (request: PersonReport) =>
    this.run((access) => this.api.report(access, request), 'repeatable', 'daily-limit');

  readonly reportContent = (request: ContentReport) =>
    this.run((access) => this.api.reportContent(access, request), 'repeatable', 'daily-limit');

  readonly reportAvatar = (personId: string, reason: Reason, message: string) =>
    this.run(
      (access) => this.api.reportAvatar(access, personId, reason, message),
      'repeatable',
      'daily-limit',
    );

  readonly queue = (status: QueueItem['status'], before: number | null = null) =>
    this.run((access) => this.api.adminReports(access, status, before));

  /**
   * The only call marked as a decision: if its outcome is unknown, the caller hears `uncertain`
   * and not an invitation to repeat it.
   */
  readonly decide = (reportId: number, decision: Decision, note: string) =>
    this.run((access) => this.api.decide(access, reportId, decision, note), 'decision');

  private async run<Data>(
    call: (access: string) => Promise<ApiResult<Data>>,
    kind: CallKind = 'repeatable',
    limit: 'rate-limited' | 'daily-limit' = 'rate-limited',
  ): Promise<ModerationResult<Data>> {
    // For a status of 503, `block` gives `network` but `decide` gives `uncertain`.
    const unanswered = kind === 'decision' ? 'uncertain' : 'network';
    const result = await callSafely(this.account.session, call);
    switch (result.kind) {
      case 'ok':
        return result;
      case 'error': {
        // A server error doesn't tell whether the request took effect, so it is treated like no
        // answer.
        if (result.status >= 500) return failed(unanswered);
        // Lower statuses are real refusals, for which `limit` names the rate limit. The account
        // refresh below is not awaited and its failure is swallowed, so neither changes the
        // result.
        const reason = refusalOf(result, limit);
        // So that the account screen knows which consents to ask for.
        if (reason === 'consents') this.account.refreshAccount().catch(() => undefined);
        return failed(reason);
      }
      case 'network':
      case 'offline':
        return failed(unanswered);
      case 'discarded':
        // A discarded decision may already have reached the server, so it is not reported as
        // merely signed out.
        return failed(kind === 'decision' ? 'uncertain' : 'signed-out');
      default:
        return failed('signed-out');
    }
  }
}

const failed = (reason: ModerationFailure) => ({ kind: 'failed', reason }) as const;
