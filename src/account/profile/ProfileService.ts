/*
 * Runs the profile and consent requests and turns their outcomes into a ProfileResult that a
 * screen can switch on. Requests for the signed-in member go through the session, which supplies
 * the access token, while the public ones go straight to the API; both end in outcomeOf, where
 * refusal sorts the server's errors. The service also keeps two things in memory: one draft held
 * while consents are settled, and the accounts that dismissed the prompt. The draft lives no
 * longer than its account stays the signed-in one.
 */
import type { ApiError, ApiResult } from '@/api/call';
import type { AccountService } from '../AccountService';
import type { ConsentKind, ConsentVersion } from '../api/authApi';
import type { SessionCallResult } from '../session/SessionManager';
import type {
  City,
  ConsentDocument,
  ConsentHistoryEntry,
  Profile,
  ProfileApi,
  ProfileDraft,
} from './profileApi';

export type ProfileFailure =
  | { kind: 'network' }
  | { kind: 'signed-out' }
  | { kind: 'rate-limited'; retryAfterSeconds: number | null }
  | { kind: 'consents-required' }
  | { kind: 'consents-outdated' }
  | { kind: 'tag-exhausted' }
  | { kind: 'invalid'; field: 'first_name' | 'city' | 'fellowships' | 'other' }
  | { kind: 'error' };

type ProfileResult<Data> = { kind: 'ok'; data: Data } | ProfileFailure;

/** What the member was saving when changed consents came in between. */
export interface HeldDraft {
  accountId: string;
  draft: ProfileDraft;
  /** Lets a screen show the city's name again. */
  city: City | null;
}

type ProfileAccount = Pick<
  AccountService,
  'getSnapshot' | 'subscribe' | 'session' | 'setConsentsRequired' | 'refreshAccount'
>;

export class ProfileService {
  /**
   * One slot: holding another draft replaces this one, and taking it empties the slot.
   */
  private held: HeldDraft | null = null;
  /**
   * Kept by account, so one member's choice doesn't count for another who signs in later.
   */
  private readonly dismissed = new Set<string>();

  constructor(
    private readonly api: ProfileApi,
    private readonly account: ProfileAccount,
  ) {
    account.subscribe(() => {
      // A change that leaves the same member signed in must not cost them the draft, so it is
      // dropped only when its account is no longer current.
      if (this.held && !this.isCurrent(this.held.accountId)) this.held = null;
    });
  }

  currentConsents(): Promise<ProfileResult<ConsentDocument[]>> {
    return outcomeOf(this.api.currentConsents());
  }

  consentVersion(kind: ConsentKind, version: number): Promise<ProfileResult<ConsentDocument>> {
    return outcomeOf(this.api.consentVersion(kind, version));
  }

  searchCities(text: string): Promise<ProfileResult<City[]>> {
    return outcomeOf(this.api.searchCities(text));
  }

  history(): Promise<ProfileResult<ConsentHistoryEntry[]>> {
    return this.signedIn((access) => this.api.consentHistory(access));
  }

  loadProfile(): Promise<ProfileResult<Profile>> {
    return this.signedIn((access) => this.api.getProfile(access));
  }

  saveProfile(draft: ProfileDraft): Promise<ProfileResult<Profile>> {
    return this.signedIn((access) => this.api.saveProfile(access, draft));
  }

  async acceptConsents(consents: ConsentVersion[]): Promise<ProfileResult<null>> {
    const result = await this.signedIn((access) => this.api.acceptConsents(access, consents));
    if (result.kind !== 'ok') return result;
    // What is still owed goes into the account rather than to the caller, who gets null as data. A
    // refusal has returned before this, so it leaves the account's list alone.
    this.account.setConsentsRequired(result.data);
    return { kind: 'ok', data: null };
  }

  /** Brings the consents that the member owes up to date, when the server can be reached. */
  async refreshRequired(): Promise<void> {
    // Both the outcome and a rejection are dropped, so a caller can't tell from this promise
    // whether the refresh worked.
    await this.account.refreshAccount().catch(() => undefined);
  }

  isCurrent(accountId: string): boolean {
    const { status, account } = this.account.getSnapshot();
    return status === 'signed-in' && account?.id === accountId;
  }

  holdDraft(accountId: string, draft: ProfileDraft, city: City | null) {
    // A save may end after the member has signed out or someone else has signed in. Nothing is
    // held then, and a draft from before is cleared too.
    this.held = this.isCurrent(accountId) ? { accountId, draft, city } : null;
  }

  takeDraft(accountId: string): Pick<HeldDraft, 'draft' | 'city'> | null {
    const { held } = this;
    // Emptied before the check of whose draft it is, so a draft is handed out at most once and a
    // request for another account discards it.
    this.held = null;
    return held?.accountId === accountId && this.isCurrent(accountId) ? held : null;
  }

  /** Whether the member put off filling in a first profile, until the app starts anew. */
  promptDismissed(accountId: string): boolean {
    return this.dismissed.has(accountId);
  }

  dismissPrompt(accountId: string) {
    this.dismissed.add(accountId);
  }

  /**
   * The request receives the token as an argument instead of capturing one, since the session may
   * run it a second time with a renewed token.
   */
  private signedIn<Data>(
    request: (access: string) => Promise<ApiResult<Data>>,
  ): Promise<ProfileResult<Data>> {
    return outcomeOf(this.account.session.call(request));
  }
}

async function outcomeOf<Data>(
  call: Promise<SessionCallResult<Data>>,
): Promise<ProfileResult<Data>> {
  // A call fails as a whole when the phone can't keep the renewed token.
  const result = await call.catch(() => null);
  // A rejected call has become null, which makes the kind undefined and leads to the first case.
  switch (result?.kind) {
    case undefined:
      return { kind: 'error' };
    case 'ok':
      return result;
    case 'error':
      return refusal(result);
    // 'offline' means that the session is waiting before it renews again; its waiting time is not
    // passed on.
    case 'network':
    case 'offline':
      return { kind: 'network' };
    // Takes the answers that come when the session has ended or changed, such as 'discarded',
    // 'frozen' and 'blocked'.
    default:
      return { kind: 'signed-out' };
  }
}

/**
 * The order matters: 429 wins over any code, and the three named codes count whatever the status.
 * After those, a status other than 400 says nothing about a field.
 */
function refusal({ status, code, retryAfterSeconds }: ApiError): ProfileFailure {
  if (status === 429) return { kind: 'rate-limited', retryAfterSeconds };
  if (code === 'consents_required') return { kind: 'consents-required' };
  if (code === 'consents_outdated') return { kind: 'consents-outdated' };
  if (code === 'tag_space_exhausted') return { kind: 'tag-exhausted' };
  if (status !== 400) return { kind: 'error' };
  // 'invalid_city' becomes 'city', a bare 'first_name' stays as it is, and something like
  // 'http_400' ends up as 'other'.
  const field = code.replace('invalid_', '');
  return {
    kind: 'invalid',
    field: field === 'first_name' || field === 'city' || field === 'fellowships' ? field : 'other',
  };
}
