import type { AccountReader } from './AccountReader';
import type { AccountStatePublisher } from './AccountStatePublisher';
import { type AccountFailure, mapError } from './accountFailure';
import type { AuthApi } from './api/authApi';
import type { ClearWish } from './ClearWish';
import type { PendingCodeKeeper } from './PendingCodeKeeper';
import type { SessionManager } from './session/SessionManager';
import type { TicketKeeper } from './TicketKeeper';

/** Until when others may still see the member as ready to talk; a null time is not known. */
export type VisibleUntil = { until: number | null } | null;

export interface SignOutOptions {
  discardPendingCode?: boolean;
}

export interface LogoutOptions extends SignOutOptions {
  keepVisible?: boolean;
  /** Also what another phone may have switched on. */
  hideAll?: boolean;
}

/** Except for "ok" the member is still signed in, and has to decide first. */
export type LogoutAnswer =
  | { kind: 'ok' | 'pending-code' }
  | { kind: 'still-visible'; stillVisible: NonNullable<VisibleUntil> };

export type LogoutAllAnswer =
  | { kind: 'ok'; stillVisible: VisibleUntil }
  /** The server ended the session for its own reason, and the member has been told. */
  | { kind: 'ended' }
  | { kind: 'pending-code' }
  | AccountFailure;

interface Parts {
  api: Pick<AuthApi, 'logout' | 'logoutAll'>;
  session: SessionManager;
  state: AccountStatePublisher;
  tickets: TicketKeeper;
  codes: PendingCodeKeeper;
  clearWish: ClearWish;
  reader: AccountReader;
  beforeLogout: (options?: { all: boolean }) => Promise<VisibleUntil>;
}

export class SignOut {
  constructor(private readonly parts: Parts) {}

  async thisPhone(options: LogoutOptions): Promise<LogoutAnswer> {
    const { api, session, clearWish } = this.parts;
    if (this.wouldLoseCode(options)) return { kind: 'pending-code' };
    if (!options.keepVisible) {
      const stillVisible = await this.hide({ all: options.hideAll ?? false });
      // Without a session there is nothing left to decide.
      if (stillVisible && session.get()) return { kind: 'still-visible', stillVisible };
    }
    await session.call(api.logout).catch(() => undefined);
    // The data is to stay by now.
    await clearWish.drop();
    await this.forgetMember(options);
    return { kind: 'ok' };
  }

  async everywhere(pin: string, options: SignOutOptions): Promise<LogoutAllAnswer> {
    const { api, session } = this.parts;
    if (this.wouldLoseCode(options)) return { kind: 'pending-code' };
    // Only this session can do it. Should the PIN be wrong, the member is hidden all the same.
    const stillVisible = await this.hide({ all: true });
    const result = await session.call((access) => api.logoutAll(access, pin));
    switch (result.kind) {
      case 'error':
        return mapError(result);
      case 'network':
      case 'offline':
        return { kind: 'network' };
      case 'ok':
      case 'signed-out':
        await this.forgetMember(options);
        return { kind: 'ok', stillVisible };
      default:
        return { kind: 'ended' };
    }
  }

  /** Before a clear takes the session's secrets: the server hears of it as far as it can be reached. */
  async atServer(): Promise<VisibleUntil> {
    const { api, session } = this.parts;
    if (!session.get()) await session.load().catch(() => undefined);
    // Nobody can be asked any more afterwards.
    const stillVisible = await this.hide({ all: true });
    await session.call(api.logout).catch(() => undefined);
    return stillVisible;
  }

  async locally() {
    const { session, state } = this.parts;
    await session.signOutLocal();
    state.setSignedOut();
  }

  private async forgetMember({ discardPendingCode }: SignOutOptions) {
    const { session, state, tickets, codes, reader } = this.parts;
    const accountId = reader.currentAccountId();
    await session.signOutLocal();
    tickets.forget();
    await tickets.removeStored();
    if (discardPendingCode) await codes.discardSent(accountId);
    state.setSignedOut({ ticket: null, notice: null });
  }

  private hide(options: { all: boolean }): Promise<VisibleUntil> {
    return this.parts.beforeLogout(options).catch(() => null);
  }

  private wouldLoseCode({ discardPendingCode }: SignOutOptions): boolean {
    const { codes, reader } = this.parts;
    return !discardPendingCode && codes.hasUnresolved(reader.currentAccountId());
  }
}
