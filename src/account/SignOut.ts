import type { SaveOutcome } from '@/reminders/engine/PrivateDataClear';
import type { AccountStatePublisher } from './AccountStatePublisher';
import { type AccountFailure, mapError } from './accountFailure';
import type { AuthApi } from './api/authApi';
import type { ClearingWatch } from './ClearingWatch';
import type { PendingCodeKeeper } from './PendingCodeKeeper';
import type { SessionManager } from './session/SessionManager';
import type { TicketKeeper } from './TicketKeeper';

/** Until when others may still see the member as ready to talk; a null time is not known. */
export type VisibleUntil = { until: number | null } | null;

export interface SignOutOptions {
  clearPrivate?: boolean;
  discardPendingCode?: boolean;
}

export interface LogoutOptions extends SignOutOptions {
  keepVisible?: boolean;
}

/** `privateCleared` is null when the private data was left alone. */
export interface SignOutOutcome {
  privateCleared: boolean | null;
}

/** With `pendingCode` or `stillVisible` the member is still signed in and has to decide first. */
export interface LogoutAnswer extends SignOutOutcome {
  pendingCode?: true;
  stillVisible?: NonNullable<VisibleUntil>;
}

export type LogoutAllAnswer =
  ({ kind: 'ok' } & SignOutOutcome) | { kind: 'pending-code' } | AccountFailure;

interface Parts {
  api: Pick<AuthApi, 'logout' | 'logoutAll'>;
  session: SessionManager;
  state: AccountStatePublisher;
  tickets: TicketKeeper;
  codes: PendingCodeKeeper;
  clearing: ClearingWatch;
  clearPrivateData: () => Promise<SaveOutcome>;
  beforeLogout: () => Promise<VisibleUntil>;
}

export class SignOut {
  constructor(private readonly parts: Parts) {}

  async thisPhone(options: LogoutOptions): Promise<LogoutAnswer> {
    const { api, session } = this.parts;
    if (this.wouldLoseCode(options)) return { privateCleared: null, pendingCode: true };
    if (!options.keepVisible) {
      const stillVisible = await this.hide();
      if (stillVisible) return { privateCleared: null, stillVisible };
    }
    return this.finish(options, () => session.call(api.logout));
  }

  async everywhere(pin: string, options: SignOutOptions): Promise<LogoutAllAnswer> {
    const { api, session } = this.parts;
    if (this.wouldLoseCode(options)) return { kind: 'pending-code' };
    // Only this session can do it. Should the PIN be wrong, the member is hidden all the same.
    await this.hide();
    const result = await session.call((access) => api.logoutAll(access, pin));
    switch (result.kind) {
      case 'error':
        return mapError(result);
      case 'network':
      case 'offline':
        return { kind: 'network' };
      case 'ok':
      case 'signed-out':
        return { kind: 'ok', ...(await this.finish(options)) };
      default:
        // The server ended the session for its own reason, and the member has been told.
        return { kind: 'ok', privateCleared: null };
    }
  }

  async finish(
    { clearPrivate, discardPendingCode }: SignOutOptions,
    tellServer: () => Promise<unknown> = async () => undefined,
  ): Promise<SignOutOutcome> {
    const { session, state, tickets, codes, clearing } = this.parts;
    if (clearPrivate) clearing.begin();
    try {
      await tellServer().catch(() => undefined);
      if (clearPrivate) return { privateCleared: await this.clearPrivate() };

      await session.signOutLocal();
      tickets.forget();
      await tickets.removeStored();
      if (discardPendingCode) await codes.keepOnly((code) => code.status === 'prepared');
      state.setSignedOut({ ticket: null, notice: null });
      return { privateCleared: null };
    } finally {
      await clearing.end();
    }
  }

  async atServer() {
    const { api, session } = this.parts;
    try {
      if (!session.get()) await session.load();
      await this.hide();
      await session.call(api.logout);
    } catch {
      // The session's secrets are about to go in any case.
    }
  }

  async locally() {
    const { session, state } = this.parts;
    await session.signOutLocal();
    state.setSignedOut();
  }

  private hide(): Promise<VisibleUntil> {
    return this.parts.beforeLogout().catch(() => null);
  }

  private wouldLoseCode({ discardPendingCode }: SignOutOptions): boolean {
    return !discardPendingCode && this.parts.codes.hasUnresolved();
  }

  /** The clear wipes the account's secrets too, and with them the session. */
  private async clearPrivate(): Promise<boolean> {
    const outcome = await this.parts
      .clearPrivateData()
      .catch(() => ({ saved: false, systemOk: false }));
    const cleared = outcome.saved && outcome.systemOk;
    if (!cleared) await this.locally();
    return cleared;
  }
}
