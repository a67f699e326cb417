/*
 * Fetches the member's account through the session and puts it into the published state. A
 * successful read goes through publish, which also notes the time and the session, and readWhenDue
 * uses that note to leave the server alone for six hours. Others that receive fresh account data,
 * such as AccountDeletion after a cancellation, call publish directly, and that counts as a read
 * too.
 */
import type { AccountStatePublisher } from './AccountStatePublisher';
import { type AccountFailure, sessionFailure } from './accountFailure';
import { knownFrom } from './accountState';
import type { AccountMe, AuthApi } from './api/authApi';
import type { PendingCodeKeeper } from './PendingCodeKeeper';
import type { SessionManager } from './session/SessionManager';

const ACCOUNT_CHECK_INTERVAL_MS = 6 * 60 * 60 * 1000;

export type ExportAnswer = { kind: 'exported'; json: string } | AccountFailure;

interface Parts {
  api: Pick<AuthApi, 'me' | 'exportData'>;
  session: SessionManager;
  state: AccountStatePublisher;
  codes: PendingCodeKeeper;
  now: () => number;
}

/** Reads the member's account from the server into the published state. */
export class AccountReader {
  /**
   * Tied to the session id, so a new sign-in is due for a read at once, however recent the last
   * one was.
   */
  private lastRead: { sessionId: string; at: number } | null = null;

  constructor(private readonly parts: Parts) {}

  /** A quiet read does not tell the member that the server is out of reach. */
  async read({ quiet = false } = {}): Promise<{ answered: boolean; codeApplied: boolean }> {
    const { api, session, state, codes } = this.parts;
    const result = await session.call(api.me);
    if (result.kind !== 'ok') {
      // Only a failure to reach the server may set the offline flag. A refusal leaves it alone,
      // for then the server did answer.
      const unreached = result.kind === 'network' || result.kind === 'offline';
      if (unreached && !quiet) state.set({ offline: true });
      return { answered: false, codeApplied: false };
    }
    this.publish(result.data);
    state.set({ offline: false });
    // The fresh account tells which recovery code is in force, so codes waiting for that answer
    // are settled here.
    return { answered: true, codeApplied: await codes.confirm(result.data) };
  }

  /**
   * Without a session the state is still updated, but no read is noted, so the next one stays due.
   */
  publish(me: AccountMe) {
    const { session, state, now } = this.parts;
    const sessionId = session.get()?.sessionId;
    if (sessionId !== undefined) this.lastRead = { sessionId, at: now() };
    state.set(knownFrom(me));
  }

  async exportData(pin: string): Promise<ExportAnswer> {
    const { api, session } = this.parts;
    const result = await session.call((access) => api.exportData(access, pin));
    return result.kind === 'ok' ? { kind: 'exported', json: result.data } : sessionFailure(result);
  }

  async readWhenDue() {
    const { session, state } = this.parts;
    const { status, clearing } = state.getSnapshot();
    // During a clear nothing is read, nor without a session to read with.
    if (status !== 'signed-in' || !session.get() || clearing) return;
    if (this.isDue()) await this.read({ quiet: true });
  }

  /** Null also while it is not known whose session this is. */
  currentAccountId(): string | null {
    const { session, state } = this.parts;
    const { status, account } = state.getSnapshot();
    if (status !== 'signed-in') return null;
    // The session's own account id goes first; the published account only fills in when the
    // session does not know it.
    return session.get()?.accountId ?? account?.id ?? null;
  }

  private isDue(): boolean {
    const { session, now } = this.parts;
    if (!this.lastRead || this.lastRead.sessionId !== session.get()?.sessionId) return true;
    // Exactly six hours after the last read counts as due.
    return now() - this.lastRead.at >= ACCOUNT_CHECK_INTERVAL_MS;
  }
}
