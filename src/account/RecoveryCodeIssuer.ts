/*
 * Finds or makes the recovery code that a member is shown, and sends a shown one to the server to
 * take the old one's place. The two steps meet only in the kept list: rotating looks up what an
 * earlier preparation left open for the same owner, and without one it fails before any request.
 * What became of the request is written back to that list.
 */
import type { AccountReader } from './AccountReader';
import type { AccountStatePublisher } from './AccountStatePublisher';
import { type AccountFailure, sessionFailure } from './accountFailure';
import { ticketOwner } from './accountTicket';
import type { AuthApi } from './api/authApi';
import type { PendingCodeKeeper } from './PendingCodeKeeper';
import type { CodeOwner, CodePurpose, PendingCode } from './pendingCodes';
import type { SessionManager } from './session/SessionManager';
import type { TicketKeeper } from './TicketKeeper';

interface Parts {
  api: Pick<AuthApi, 'changeRecoveryCode'>;
  session: SessionManager;
  state: AccountStatePublisher;
  tickets: TicketKeeper;
  codes: PendingCodeKeeper;
  reader: AccountReader;
}

/** Makes the recovery codes that a member writes down, and puts a new one in force. */
export class RecoveryCodeIssuer {
  constructor(private readonly parts: Parts) {}

  async prepare(purpose: CodePurpose, fresh: boolean): Promise<PendingCode> {
    const { codes } = this.parts;
    const owner = this.owner();
    const open = fresh ? undefined : codes.latestOpen(purpose, owner);
    return open ?? codes.create(purpose, owner);
  }

  async rotate(pin: string): Promise<{ kind: 'ok' } | AccountFailure> {
    const { api, session, state, codes, reader } = this.parts;
    const owner = this.owner();
    const code = codes.latestOpen('rotate', owner);
    if (!code) return { kind: 'error' };
    // Rejects when the vault can't store the mark, and then nothing is sent.
    await codes.markSent(code.ref, owner);

    const result = await session.call((access) => api.changeRecoveryCode(access, pin, code));
    if (result.kind === 'ok') {
      state.set({ account: result.data });
      await codes.confirm(result.data, code.ref);
      return { kind: 'ok' };
    }
    const failure = sessionFailure(result);
    // A status of 500 or more maps to "network" and leaves the code at "maybe"; a 403 with
    // pin_wrong settles it as "refused".
    const isRefused = result.kind === 'error' && failure.kind !== 'network';
    await codes.settle(code.ref, isRefused ? 'refused' : 'maybe');
    if (result.kind !== 'network' && result.kind !== 'offline') return failure;

    // The server may hold the new code all the same; its account tells.
    await reader.read();
    const isInForce = state.getSnapshot().account?.recoveryRef === code.ref;
    return isInForce ? { kind: 'ok' } : failure;
  }

  private owner(): CodeOwner {
    const { state, tickets } = this.parts;
    const { account } = state.getSnapshot();
    // A signed-in account goes before a held ticket; with neither, the code belongs to an owner
    // whose fields are all null.
    if (account) return { accountId: account.id, ticketId: null, phoneMasked: account.phoneMasked };
    const ticket = tickets.current;
    return ticket ? ticketOwner(ticket) : { accountId: null, ticketId: null, phoneMasked: null };
  }
}
