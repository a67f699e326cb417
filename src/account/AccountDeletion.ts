/*
 * Carries a deletion of the account from the request to the cleaning of the phone. The operation
 * is stored before the request goes out and stays until its fate is known, so a lost answer can be
 * settled at once by resolve or later by check. Both ask the server by operation id and, when it
 * knows of no finished deletion, try to read the account instead. A confirmed deletion ends in
 * complete, which signs out only when the deleted account is the one in session. The stored
 * operation has to be loaded before check can find it after a restart.
 */
import type { AccountReader } from './AccountReader';
import type { AccountStatePublisher } from './AccountStatePublisher';
import { type AccountFailure, mapError, sessionFailure } from './accountFailure';
import type { AuthApi } from './api/authApi';
import { DELETION_OP_TTL_MS, type DeletionOp, parseDeletionOp } from './deletionOperation';
import type { PendingCodeKeeper } from './PendingCodeKeeper';
import type { SessionManager } from './session/SessionManager';
import type { TicketKeeper } from './TicketKeeper';
import { DELETION_OP_KEY } from './vault/secretKeys';
import type { SecureVault } from './vault/secureVault';

/**
 * 'undetermined' means that the server knows no finished deletion and the account could not be
 * read either.
 */
export type DeletionAnswer = { kind: 'deleted' | 'not-deleted' | 'undetermined' } | AccountFailure;

interface Parts {
  api: Pick<AuthApi, 'deleteAccount' | 'cancelDeletion' | 'deletionStatus' | 'me'>;
  vault: SecureVault;
  session: SessionManager;
  state: AccountStatePublisher;
  tickets: TicketKeeper;
  codes: PendingCodeKeeper;
  reader: AccountReader;
  /** Removes what the phone holds for the account; fails when something is left. */
  forgetAccount: (accountId: string) => Promise<unknown>;
  randomId: () => string;
  now: () => number;
}

/**
 * Deletes the account. A request whose answer was lost is never taken for done or failed: its
 * operation id stays on the phone, and the server can be asked about it without a session.
 */
export class AccountDeletion {
  /**
   * The copy in memory of what the vault holds. It may belong to another account than the one
   * signed in now.
   */
  private pending: DeletionOp | null = null;

  constructor(private readonly parts: Parts) {}

  load(stored: string | null) {
    this.pending = parseDeletionOp(stored);
  }

  /**
   * Clears the copy in memory only; the vault is left as it is.
   */
  forget() {
    this.pending = null;
  }

  /**
   * Resolves to an answer the member can be shown. Whenever the outcome is in doubt, the server is
   * asked before anything is said.
   */
  async request(pin: string): Promise<DeletionAnswer> {
    const { api, session, state, randomId, now } = this.parts;
    const { status, account, clearing } = state.getSnapshot();
    if (status !== 'signed-in' || !account || clearing) return { kind: 'error' };

    // Kept so that a refused repeat can put it back. A repeat for the same account reuses its id,
    // so the server can recognise the operation; one left by another account gets no such reuse.
    const earlier = this.pending;
    const operation: DeletionOp = {
      operationId: earlier?.accountId === account.id ? earlier.operationId : randomId(),
      accountId: account.id,
      sentAt: now(),
    };
    // Stored before the call, so the id survives if the app ends while the request is on its way.
    await this.save(operation);
    const result = await session.call((access) =>
      api.deleteAccount(access, pin, operation.operationId),
    );
    switch (result.kind) {
      case 'ok':
        await this.complete(operation);
        return { kind: 'deleted' };
      case 'discarded':
        return { kind: 'error' };
      case 'error': {
        const failure = mapError(result);
        // The deletion itself may be what ended the session.
        if (result.status === 401 || failure.kind === 'network') return this.resolve(operation);
        // A clear refusal settles this request but not the one before it, so the earlier operation
        // returns with its first sentAt. With no earlier one, this removes the entry.
        await this.save(earlier);
        return failure;
      }
      default:
        return this.resolve(operation);
    }
  }

  /** Calls off what the server has scheduled. */
  async cancel(pin: string): Promise<{ kind: 'ok' } | AccountFailure> {
    const { api, session, reader } = this.parts;
    const result = await session.call((access) => api.cancelDeletion(access, pin));
    if (result.kind !== 'ok') return sessionFailure(result);
    // The answer carries the account, so the published state is up to date without another read.
    reader.publish(result.data);
    return { kind: 'ok' };
  }

  /** Asks what became of an earlier request. */
  async check() {
    // Does nothing without a pending operation. 'no-answer' leaves everything in place for the
    // next check.
    const operation = this.pending;
    if (!operation) return;
    const outcome = await this.askServer(operation);
    if (outcome === 'deleted') await this.complete(operation);
    if (outcome !== 'unknown-to-server') return;
    // At exactly the limit the operation is still kept; one millisecond later it is dropped, and
    // the doubt that was shown goes with it.
    if (this.parts.now() - operation.sentAt > DELETION_OP_TTL_MS) {
      await this.save(null);
      this.parts.state.set({ deletionCheck: null });
    } else {
      await this.publishWhetherAccountExists(operation);
    }
  }

  /**
   * Used right after a request, while the member waits. It keeps the operation unless the deletion
   * is confirmed, so check can ask again.
   */
  private async resolve(operation: DeletionOp): Promise<DeletionAnswer> {
    const outcome = await this.askServer(operation);
    if (outcome === 'no-answer') return { kind: 'network' };
    if (outcome === 'deleted') {
      await this.complete(operation);
      return { kind: 'deleted' };
    }
    const exists = await this.publishWhetherAccountExists(operation);
    return { kind: exists ? 'not-deleted' : 'undetermined' };
  }

  /**
   * Only a 404 means that the server does not know the operation. Other errors and a missing
   * network prove nothing and become 'no-answer'.
   */
  private async askServer({ operationId }: DeletionOp) {
    const result = await this.parts.api.deletionStatus(operationId);
    if (result.kind === 'ok') return 'deleted';
    return result.kind === 'error' && result.status === 404 ? 'unknown-to-server' : 'no-answer';
  }

  /** The server knows no finished deletion; an account that can be read is certainly not deleted. */
  private async publishWhetherAccountExists(operation: DeletionOp): Promise<boolean> {
    const { api, session, state } = this.parts;
    // When the session belongs to someone else, no account is read, since that would tell nothing
    // about this one.
    const exists = this.isOfSession(operation) && (await session.call(api.me)).kind === 'ok';
    state.set({ deletionCheck: exists ? 'not-deleted' : 'unknown' });
    return exists;
  }

  /**
   * While it is not yet known whose session this is, it is taken to be the operation's own.
   */
  private isOfSession({ accountId }: DeletionOp): boolean {
    const { state, reader } = this.parts;
    return (
      state.getSnapshot().status === 'signed-in' &&
      (reader.currentAccountId() ?? accountId) === accountId
    );
  }

  private async complete(operation: DeletionOp) {
    const { session, state, tickets, codes, forgetAccount } = this.parts;
    // Has to be taken before signOutLocal, because the check looks at the very session that is
    // ended there.
    const isCurrent = this.isOfSession(operation);
    await this.save(null);
    if (isCurrent) {
      await session.signOutLocal();
      tickets.forget();
      await tickets.removeStored();
    }
    // Codes of other accounts stay, because they may still be needed there.
    await codes.keepOnly((code) => code.accountId !== operation.accountId);
    // What could not be removed becomes a flag in the state; the account is deleted all the same.
    const deletedContactsLeft = await forgetAccount(operation.accountId).then(
      () => false,
      () => true,
    );

    const outcome = { notice: null, deleted: true, deletedContactsLeft, deletionCheck: null };
    // Somebody else may be signed in by now, so the second branch publishes the outcome without
    // signing anybody out.
    if (isCurrent) state.setSignedOut({ ...outcome, ticket: null });
    else state.set({ ...outcome, offline: false });
  }

  /**
   * Memory changes first, and a failing vault is ignored: the operation still works until the app
   * ends, but is then not found after a restart. Null removes the entry.
   */
  private async save(operation: DeletionOp | null) {
    const { vault } = this.parts;
    this.pending = operation;
    const stored = operation
      ? vault.set(DELETION_OP_KEY, JSON.stringify(operation))
      : vault.remove(DELETION_OP_KEY);
    await stored.catch(() => undefined);
  }
}
