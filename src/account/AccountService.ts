import { createQueue } from '@/frame/state/queue';
import type { SaveOutcome } from '@/reminders/engine/PrivateDataClear';
import { AccountDeletion, type DeletionAnswer } from './AccountDeletion';
import { AccountReader } from './AccountReader';
import { AccountStatePublisher } from './AccountStatePublisher';
import { type AccountFailure, sessionFailure } from './accountFailure';
import { INITIAL_ACCOUNT_STATE, NOTHING_KNOWN } from './accountState';
import { ticketOwner } from './accountTicket';
import type { AuthApi, ConsentRef, ConsentVersion } from './api/authApi';
import type { NoticesApi } from './api/noticesApi';
import { BlockedAccount } from './BlockedAccount';
import { ClearHold } from './ClearHold';
import { ClearingWatch } from './ClearingWatch';
import { PendingCodeKeeper } from './PendingCodeKeeper';
import type { CodeOwner, CodePurpose, PendingCode } from './pendingCodes';
import { parseRecoveryCode } from './recoveryCode';
import { SignIn, type SignInAnswer, type TicketAnswer, type TicketRequest } from './SignIn';
import {
  type LogoutAllAnswer,
  type LogoutAnswer,
  type LogoutOptions,
  SignOut,
  type SignOutOptions,
  type SignOutOutcome,
  type VisibleUntil,
} from './SignOut';
import { SessionManager } from './session/SessionManager';
import { TicketKeeper } from './TicketKeeper';
import { DELETION_OP_KEY, PENDING_CODE_KEY, TICKET_KEY } from './vault/secretKeys';
import type { SecureVault } from './vault/secureVault';

export interface AccountServiceOptions {
  api: AuthApi;
  notices: Pick<NoticesApi, 'blockedList' | 'blockedAppeal'>;
  vault: SecureVault;
  randomBytes: (count: number) => Uint8Array;
  randomId: () => string;
  now: () => number;
  /** Whether a clearing of the phone's private data has begun and not ended. */
  isClearing: () => Promise<boolean>;
  clearPrivateData: () => Promise<SaveOutcome>;
  /** Run in this order at every sign-out, and once at a start without a session. */
  signOutHooks?: readonly (() => unknown)[];
  /** Hides the member from others; answers until when that did not work. */
  beforeLogout?: () => Promise<VisibleUntil>;
  /** Removes what the phone holds for a deleted account; fails when something is left. */
  onAccountDeleted?: (accountId: string) => Promise<unknown>;
}

/**
 * The one owner of the member's account on this phone. Its operations run one at a time, in the
 * order in which they were asked for. A sign-out forced by the server and a wipe of the phone's
 * secrets wait for nobody, so an operation looks again after every wait.
 */
export class AccountService {
  /** For the signed-in calls of every feature; they do not wait for the account's operations. */
  readonly session: SessionManager;

  private readonly queue = createQueue();
  private readonly state: AccountStatePublisher;
  private readonly tickets: TicketKeeper;
  private readonly codes: PendingCodeKeeper;
  private readonly clearing: ClearingWatch;
  private readonly clearHold = new ClearHold();
  private readonly reader: AccountReader;
  private readonly signIn: SignIn;
  private readonly signOut: SignOut;
  private readonly deletion: AccountDeletion;
  private readonly blocked: BlockedAccount;

  constructor(private readonly options: AccountServiceOptions) {
    const { api, vault, now } = options;
    const state = new AccountStatePublisher(options.signOutHooks ?? []);
    const session = new SessionManager({
      api,
      vault,
      now,
      onForcedSignOut: (notice) => state.setSignedOut({ notice }),
    });
    const tickets = new TicketKeeper(vault, state);
    const codes = new PendingCodeKeeper(vault, state, options.randomBytes);
    const clearing = new ClearingWatch(state, options.isClearing);
    const parts = { ...options, session, state, tickets, codes, clearing };

    this.session = session;
    this.state = state;
    this.tickets = tickets;
    this.codes = codes;
    this.clearing = clearing;
    this.reader = new AccountReader(parts);
    this.signIn = new SignIn(parts);
    this.signOut = new SignOut({
      ...parts,
      beforeLogout: options.beforeLogout ?? (async () => null),
    });
    this.deletion = new AccountDeletion({
      ...parts,
      currentAccountId: () => this.currentAccountId(),
      forgetAccount: options.onAccountDeleted ?? (async () => undefined),
    });
    this.blocked = new BlockedAccount(options.notices, tickets);
  }

  readonly getSnapshot = () => this.state.getSnapshot();
  readonly subscribe = (listener: () => void) => this.state.subscribe(listener);

  /** Reads what the phone has stored. Every screen that shows the account asks for it again. */
  init(): Promise<void> {
    return this.queue.run(async () => {
      const { vault } = this.options;
      const generation = vault.generation();
      const [ticket, codes, deletion] = await Promise.all([
        vault.get(TICKET_KEY),
        vault.get(PENDING_CODE_KEY),
        vault.get(DELETION_OP_KEY),
        this.session.load(),
      ]);
      if (vault.generation() !== generation) return;

      this.tickets.load(ticket);
      this.codes.load(codes);
      this.deletion.load(deletion);
      // The server may have ended the session that was read a moment ago.
      const status = this.session.get() ? { status: 'signed-in' as const } : SIGNED_OUT;
      this.state.set({ ...status, ticket: this.tickets.summary, pendingCodes: this.codes.list });

      if (await this.clearing.check()) await this.endServerSession();
      else await this.deletion.check();
    });
  }

  // Getting into an account

  exchangeTicket(request: TicketRequest): Promise<TicketAnswer> {
    return this.queue.run(async () => {
      const answer = await this.signIn.exchangeTicket(request);
      if (answer.kind === 'ok' && answer.ticketKind !== 'blocked') this.blocked.clearDrafts();
      return answer;
    });
  }

  dropTicket(): Promise<void> {
    return this.queue.run(() => this.tickets.drop());
  }

  register(pin: string, consents: ConsentVersion[]): Promise<SignInAnswer> {
    return this.queue.run(() => this.signIn.createAccount('register', pin, consents));
  }

  startFresh(pin: string, consents: ConsentVersion[]): Promise<SignInAnswer> {
    return this.queue.run(() => this.signIn.createAccount('start-fresh', pin, consents));
  }

  async recover(typedCode: string, newPin: string): Promise<SignInAnswer> {
    if (!parseRecoveryCode(typedCode)) return { kind: 'code-invalid' };
    return this.queue.run(() => this.signIn.recover(typedCode, newPin));
  }

  login(pin: string): Promise<SignInAnswer> {
    return this.queue.run(() => this.signIn.login(pin));
  }

  // A blocked account

  blockedNotices(pin: string) {
    return this.queue.run(() => this.blocked.notices(pin));
  }

  blockedAppeal(noticeId: number, pin: string, message: string) {
    return this.queue.run(() => this.blocked.appeal(noticeId, pin, message));
  }

  appealDraft(noticeId: number): string {
    return this.blocked.draft(noticeId);
  }

  setAppealDraft(noticeId: number, text: string) {
    this.blocked.setDraft(noticeId, text);
  }

  clearAppealDrafts() {
    this.blocked.clearDrafts();
  }

  // Recovery codes

  /** The code to show before it is sent: the one in use for the purpose, unless a fresh one is due. */
  preparePendingCode(purpose: CodePurpose, fresh = false): Promise<PendingCode> {
    return this.queue.run(async () => {
      const owner = this.codeOwner();
      const open = fresh ? undefined : this.codes.latestOpen(purpose, owner);
      return open ?? this.codes.create(purpose, owner);
    });
  }

  /** The member has written down a code that is in force. */
  acknowledgePendingCode(ref?: string): Promise<void> {
    return this.queue.run(() => this.codes.acknowledge(ref));
  }

  discardPendingCode(ref: string): Promise<void> {
    return this.queue.run(() => this.codes.keepOnly((code) => code.ref !== ref));
  }

  hasUnresolvedCodes(): boolean {
    return this.codes.hasUnresolved();
  }

  rotateRecoveryCode(pin: string): Promise<{ kind: 'ok' } | AccountFailure> {
    return this.queue.run(async () => {
      const { api } = this.options;
      const owner = this.codeOwner();
      const code = this.codes.latestOpen('rotate', owner);
      if (!code) return { kind: 'error' };
      await this.codes.markSent(code.ref, owner);

      const result = await this.session.call((access) => api.changeRecoveryCode(access, pin, code));
      if (result.kind === 'ok') {
        this.state.set({ account: result.data });
        await this.codes.confirm(result.data, code.ref);
        return { kind: 'ok' };
      }
      const failure = sessionFailure(result);
      const isRefused = result.kind === 'error' && failure.kind !== 'network';
      await this.codes.settle(code.ref, isRefused ? 'refused' : 'maybe');
      if (result.kind !== 'network' && result.kind !== 'offline') return failure;

      // The server may hold the new code all the same; its account tells.
      await this.reader.read();
      const isInForce = this.getSnapshot().account?.recoveryRef === code.ref;
      return isInForce ? { kind: 'ok' } : failure;
    });
  }

  // The account's data

  /** "applied" when a recovery code that waited for an answer turns out to be in force. */
  refreshAccount(): Promise<'applied' | 'none'> {
    return this.queue.run(async () => {
      const { codeApplied } = await this.reader.read();
      return codeApplied ? 'applied' : 'none';
    });
  }

  refreshAccountChecked(): Promise<'ok' | 'failed'> {
    return this.queue.run(async () => {
      const { answered } = await this.reader.read();
      return answered ? 'ok' : 'failed';
    });
  }

  /** For the start of the app and every return to it. */
  refreshAccountThrottled(): Promise<void> {
    return this.queue.run(async () => {
      await this.deletion.check();
      const { status, clearing } = this.getSnapshot();
      if (status !== 'signed-in' || !this.session.get() || clearing) return;
      if (this.reader.isDue()) await this.reader.read({ quiet: true });
    });
  }

  setConsentsRequired(consentsRequired: ConsentRef[]) {
    this.state.set({ consentsRequired });
  }

  exportData(pin: string): Promise<{ kind: 'exported'; json: string } | AccountFailure> {
    return this.queue.run(async () => {
      const { api } = this.options;
      const result = await this.session.call((access) => api.exportData(access, pin));
      return result.kind === 'ok'
        ? { kind: 'exported', json: result.data }
        : sessionFailure(result);
    });
  }

  currentAccountId(): string | null {
    const { status, account } = this.getSnapshot();
    if (status !== 'signed-in') return null;
    return this.session.get()?.accountId ?? account?.id ?? null;
  }

  // Deletion

  deleteAccount(pin: string): Promise<DeletionAnswer> {
    return this.queue.run(() => this.deletion.request(pin));
  }

  /** Calls off a deletion that the server has scheduled. */
  cancelDeletion(pin: string): Promise<{ kind: 'ok' } | AccountFailure> {
    return this.queue.run(async () => {
      const { api } = this.options;
      const result = await this.session.call((access) => api.cancelDeletion(access, pin));
      if (result.kind !== 'ok') return sessionFailure(result);
      this.reader.publish(result.data);
      return { kind: 'ok' };
    });
  }

  clearPrivateAfterDeletion(): Promise<SignOutOutcome> {
    return this.queue.run(async () => {
      const outcome = await this.signOut.finish({ clearPrivate: true });
      const deletedContactsLeft = this.getSnapshot().deletedContactsLeft && !outcome.privateCleared;
      this.state.set({ deleted: false, deletedContactsLeft });
      return outcome;
    });
  }

  dismissDeleted() {
    this.state.set({ deleted: false, deletedContactsLeft: false });
  }

  // Signing out

  logout(options: LogoutOptions = {}): Promise<LogoutAnswer> {
    return this.queue.run(() => this.signOut.thisPhone(options));
  }

  logoutAll(pin: string, options: SignOutOptions = {}): Promise<LogoutAllAnswer> {
    return this.queue.run(() => this.signOut.everywhere(pin, options));
  }

  // Clearing the phone's private data

  /** Ends the session on the server and holds all operations back until `afterClear`. */
  beforeClear(): Promise<number> {
    return new Promise((resolve, reject) => {
      this.queue
        .run(async () => {
          this.clearing.begin();
          await this.endServerSession();
          const ended = await this.clearHold.wait(resolve);
          if (!ended) await this.clearing.end();
        })
        .catch(reject);
    });
  }

  async afterClear(id: number, { failed = false } = {}): Promise<void> {
    if (!this.clearHold.holds(id)) {
      await this.clearing.check();
      return;
    }
    if (failed) await this.signOut.locally();
    await this.clearing.end();
    this.clearHold.release();
  }

  /** For whoever ends a clear that this service did not ask for. */
  async checkClearing(): Promise<void> {
    await this.clearing.check();
  }

  /** The phone's secrets are being wiped at this moment. */
  readonly wipe = () => {
    this.tickets.forget();
    this.codes.forget();
    this.deletion.forget();
    this.blocked.clearDrafts();
    this.session.forget();
    const { clearing } = this.getSnapshot();
    this.state.setSignedOut({ ...INITIAL_ACCOUNT_STATE, status: 'signed-out', clearing });
  };

  private codeOwner(): CodeOwner {
    const { account } = this.getSnapshot();
    if (account) return { accountId: account.id, ticketId: null, phoneMasked: account.phoneMasked };
    const ticket = this.tickets.current;
    return ticket ? ticketOwner(ticket) : { accountId: null, ticketId: null, phoneMasked: null };
  }

  private async endServerSession() {
    try {
      if (!this.session.get()) await this.session.load();
      await this.session.call(this.options.api.logout);
    } catch {
      // The session's secrets are about to go in any case.
    }
  }
}

const SIGNED_OUT = { ...NOTHING_KNOWN, status: 'signed-out' } as const;
