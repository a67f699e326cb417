import type { AccountService } from '@/account/AccountService';
import { callSafely } from '@/account/session/callResults';
import type { SessionCallResult } from '@/account/session/SessionManager';
import type { ApiError, ApiResult } from '@/api/call';
import type { PersonPhone, PersonProvider, RevealApi, SlotAccess } from './revealApi';

export type RevealFailure =
  /** The server shows this account nothing new for today. */
  | 'limit'
  | 'rate-limited'
  | 'consents'
  /** The person or the meeting's access is no longer there. */
  | 'unavailable'
  | 'network'
  | 'signed-out'
  | 'error';

export type RevealResult<Data> = { kind: 'ok'; data: Data } | { kind: RevealFailure };

/** The server counts people and meetings apart. */
type LimitGroup = 'person' | 'meeting';

interface Guard {
  accountId: string | null;
  /** Until when it is useless to ask for anything new. */
  blockedUntil: Record<LimitGroup, number>;
  /** What this account has seen already may be fetched again in spite of the limit. */
  seen: Set<string>;
}

const DEFAULT_BLOCK_SECONDS = 3600;

/** Asks for a number or a meeting's access, one at a time and only on demand; keeps none of them. */
export class RevealService {
  private guard = newGuard(null);

  constructor(
    private readonly api: RevealApi,
    private readonly account: Pick<
      AccountService,
      'currentAccountId' | 'session' | 'refreshAccount'
    >,
    private readonly now: () => number,
  ) {}

  slotAccess(slotId: number): Promise<RevealResult<SlotAccess>> {
    return this.reveal('meeting', `slot_access:${slotId}`, (access) =>
      this.api.slotAccess(access, slotId),
    );
  }

  /** Such a number can be had again in spite of the limit, and doesn't count again. */
  hasShown(provider: PersonProvider, target: string): boolean {
    return this.currentGuard().seen.has(personKey(provider, target));
  }

  personPhone(provider: PersonProvider, target: string): Promise<RevealResult<PersonPhone>> {
    return this.reveal('person', personKey(provider, target), (access) =>
      this.api.personPhone(access, provider, target),
    );
  }

  private async reveal<Data>(
    group: LimitGroup,
    key: string,
    request: (access: string) => Promise<ApiResult<Data>>,
  ): Promise<RevealResult<Data>> {
    const { seen, blockedUntil } = this.currentGuard();
    if (!seen.has(key) && this.now() < blockedUntil[group]) return { kind: 'limit' };

    const result = await callSafely(this.account.session, request);
    if (result.kind !== 'ok') return { kind: this.failureOf(result, group) };
    this.currentGuard().seen.add(key);
    return result;
  }

  private failureOf(
    result: Exclude<SessionCallResult<unknown>, { kind: 'ok' }>,
    group: LimitGroup,
  ): RevealFailure {
    switch (result.kind) {
      case 'error':
        return this.refusal(result, group);
      case 'network':
      case 'offline':
        return 'network';
      default:
        return 'signed-out';
    }
  }

  private refusal({ status, code, retryAfterSeconds }: ApiError, group: LimitGroup): RevealFailure {
    if (status >= 500) return 'network';
    if (status === 429 && code === 'reveal_limit') {
      const seconds = retryAfterSeconds ?? DEFAULT_BLOCK_SECONDS;
      this.currentGuard().blockedUntil[group] = this.now() + seconds * 1000;
      return 'limit';
    }
    if (status === 429) return 'rate-limited';
    if (code === 'consents_required') {
      // So that the account screen knows which ones.
      this.account.refreshAccount().catch(() => undefined);
      return 'consents';
    }
    return status === 404 ? 'unavailable' : 'error';
  }

  private currentGuard(): Guard {
    const accountId = this.account.currentAccountId();
    if (this.guard.accountId !== accountId) this.guard = newGuard(accountId);
    return this.guard;
  }
}

const personKey = (provider: PersonProvider, target: string) => `${provider}:${target}`;

const newGuard = (accountId: string | null): Guard => ({
  accountId,
  blockedUntil: { person: 0, meeting: 0 },
  seen: new Set(),
});
