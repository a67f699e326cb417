import * as v from 'valibot';
import type { ApiResult } from '@/api/call';
import { finiteNumber, parserOf, readJson } from '@/api/parser';
import type { AuthApi } from '../api/authApi';
import { SESSION_KEY } from '../vault/secretKeys';
import type { SecureVault } from '../vault/secureVault';

export interface StoredSession {
  /** This phone's own name for the sign-in: two sessions are the same one when it agrees. */
  sessionId: string;
  access: string;
  refresh: string;
  accessExpiresAt: number;
  accountId?: string;
}

export type ForcedSignOut = 'frozen' | 'blocked' | 'revoked';

/** Why a call ended without an answer of its own. */
type SessionFailure =
  | { kind: 'offline'; retryAfterMs: number }
  | { kind: 'signed-out' }
  | { kind: 'frozen' }
  | { kind: 'blocked' }
  /** The session changed while the call ran: its answer belongs to nobody. */
  | { kind: 'discarded' };

export type SessionCallResult<Data> = ApiResult<Data> | SessionFailure;

type RefreshResult = { kind: 'ok'; access: string } | SessionFailure;

interface SessionManagerOptions {
  api: Pick<AuthApi, 'refresh' | 'logout'>;
  vault: SecureVault;
  /** The wall clock, in epoch milliseconds. */
  now: () => number;
  onChange?: () => void;
  onForcedSignOut: (notice: ForcedSignOut) => void;
}

const REFRESH_BACKOFF_MIN_MS = 2000;
const REFRESH_BACKOFF_MAX_MS = 60_000;

const parseSession = parserOf<StoredSession>(() =>
  v.object({
    sessionId: v.string(),
    access: v.string(),
    refresh: v.string(),
    accessExpiresAt: finiteNumber(),
    accountId: v.fallback(v.optional(v.string()), undefined),
  }),
);

/**
 * Holds the member's sign-in and runs every signed-in call of the app. After every wait it looks
 * again whether the session is still the one it began with.
 */
export class SessionManager {
  private held: StoredSession | null = null;
  /** Signed out here; the phone may have failed to delete what it stored of it. */
  private endedId: string | null = null;
  /** Counts the changes of the held session. */
  private changes = 0;
  private sharedRefresh: { sessionId: string; result: Promise<RefreshResult> } | null = null;
  private backoffMs = 0;
  private pause = { from: 0, ms: 0 };

  constructor(private readonly options: SessionManagerOptions) {}

  get(): StoredSession | null {
    return this.held;
  }

  async load(): Promise<StoredSession | null> {
    const { vault } = this.options;
    const generation = vault.generation();
    const changes = this.changes;
    const stored = readJson(await vault.get(SESSION_KEY), parseSession);
    // What was read may be older than what is held by now.
    if (vault.generation() !== generation || this.changes !== changes) return this.held;
    const hasEnded = stored !== null && stored.sessionId === this.endedId;
    this.hold(hasEnded ? null : stored);
    if (hasEnded) await this.removeStored();
    return this.held;
  }

  /** False when a wipe came in between: the member is not signed in then. */
  async start(session: StoredSession, generation: number): Promise<boolean> {
    if (!(await this.store(session, generation))) return false;
    this.resetBackoff();
    this.hold(session);
    return true;
  }

  /** Forgets the session in memory only, for when the stored one is being wiped anyway. */
  forget() {
    this.resetBackoff();
    this.end();
  }

  async signOutLocal(sessionId?: string): Promise<void> {
    if (sessionId !== undefined && !this.holds(sessionId)) return;
    this.end();
    await this.removeStored();
  }

  /** Runs a signed-in call; a token that the server no longer takes is renewed once. */
  async call<Data>(
    request: (access: string) => Promise<ApiResult<Data>>,
  ): Promise<SessionCallResult<Data>> {
    if (!this.held) return { kind: 'signed-out' };
    const { sessionId } = this.held;
    let { access } = this.held;
    for (let retried = false; ; retried = true) {
      const result = await request(access);
      if (!this.held || !this.holds(sessionId)) return { kind: 'discarded' };
      if (result.kind !== 'error' || result.status !== 401) return result;

      const notice = forcedSignOut(result.code);
      if (notice) return this.forceSignOut(sessionId, notice);
      if (retried) return result;

      // Another call may have renewed the token meanwhile.
      if (this.held.access === access) {
        const refreshed = await this.refreshOnce(this.held);
        if (refreshed.kind !== 'ok') return refreshed;
        access = refreshed.access;
      } else {
        access = this.held.access;
      }
    }
  }

  /** Everyone who needs a new token for this session waits for the same request. */
  refreshOnce(session: StoredSession): Promise<RefreshResult> {
    const { sessionId } = session;
    if (this.sharedRefresh?.sessionId === sessionId) return this.sharedRefresh.result;
    const result = this.refresh(session).finally(() => {
      if (this.sharedRefresh?.result === result) this.sharedRefresh = null;
    });
    this.sharedRefresh = { sessionId, result };
    return result;
  }

  private async refresh(session: StoredSession): Promise<RefreshResult> {
    const { api, vault } = this.options;
    const { sessionId } = session;
    const pauseLeftMs = this.pauseLeftMs();
    if (pauseLeftMs > 0) return { kind: 'offline', retryAfterMs: pauseLeftMs };

    const generation = vault.generation();
    const result = await api.refresh(session.refresh);
    if (!this.holds(sessionId)) return { kind: 'discarded' };
    if (result.kind === 'network') return this.backOff(null);
    if (result.kind === 'error') {
      const notice = result.code === 'refresh_invalid' ? 'revoked' : forcedSignOut(result.code);
      return notice ? this.forceSignOut(sessionId, notice) : this.backOff(result.retryAfterSeconds);
    }

    const renewed = { ...session, ...result.data };
    if (!(await this.store(renewed, generation))) {
      // A wipe came in between. Nobody will use the new token, so the server may forget it.
      api.logout(renewed.access).catch(() => undefined);
      return this.held ? { kind: 'discarded' } : { kind: 'signed-out' };
    }
    if (!this.holds(sessionId)) return { kind: 'discarded' };
    this.resetBackoff();
    this.hold(renewed);
    return { kind: 'ok', access: renewed.access };
  }

  private hold(session: StoredSession | null) {
    this.held = session;
    this.changes += 1;
    this.options.onChange?.();
  }

  private holds(sessionId: string): boolean {
    return this.held?.sessionId === sessionId;
  }

  private end() {
    this.endedId = this.held?.sessionId ?? this.endedId;
    this.sharedRefresh = null;
    this.hold(null);
  }

  private async removeStored() {
    await this.options.vault.remove(SESSION_KEY).catch(() => undefined);
  }

  private async store(session: StoredSession, generation: number): Promise<boolean> {
    const { vault } = this.options;
    const stored = await vault.set(SESSION_KEY, JSON.stringify(session), generation);
    return stored && vault.generation() === generation;
  }

  private async forceSignOut(sessionId: string, notice: ForcedSignOut): Promise<SessionFailure> {
    const removed = this.signOutLocal(sessionId);
    // Told at once: after a wait this could hit a sign-in that came meanwhile.
    this.options.onForcedSignOut(notice);
    await removed;
    return { kind: notice === 'revoked' ? 'signed-out' : notice };
  }

  private backOff(serverWaitSeconds: number | null): SessionFailure {
    this.backoffMs = Math.min(
      Math.max(this.backoffMs * 2, REFRESH_BACKOFF_MIN_MS),
      REFRESH_BACKOFF_MAX_MS,
    );
    const ms =
      serverWaitSeconds === null
        ? this.backoffMs
        : Math.max(serverWaitSeconds * 1000, REFRESH_BACKOFF_MIN_MS);
    this.pause = { from: this.options.now(), ms };
    return { kind: 'offline', retryAfterMs: ms };
  }

  private pauseLeftMs(): number {
    const passedMs = this.options.now() - this.pause.from;
    // A clock that was set back must not keep the member offline until it has caught up.
    return passedMs < 0 ? 0 : Math.max(this.pause.ms - passedMs, 0);
  }

  private resetBackoff() {
    this.backoffMs = 0;
    this.pause = { from: 0, ms: 0 };
  }
}

/** How the server tells that a sign-in is over for good. */
function forcedSignOut(code: string): ForcedSignOut | null {
  switch (code) {
    case 'account_frozen':
      return 'frozen';
    case 'account_blocked':
      return 'blocked';
    case 'session_revoked':
      return 'revoked';
    default:
      return null;
  }
}
