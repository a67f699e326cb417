import { createQueue } from '@/frame/state/queue';
import type { DeletionAnswer } from './AccountDeletion';
import type { ExportAnswer } from './AccountReader';
import type { AccountFailure } from './accountFailure';
import { type AccountParts, type AccountServiceOptions, createAccountParts } from './accountParts';
import { INITIAL_ACCOUNT_STATE } from './accountState';
import type { ConsentRef, ConsentVersion } from './api/authApi';
import type { BegunClear } from './ClearBreak';
import type { ClearWish } from './ClearWish';
import type { CodePurpose, PendingCode } from './pendingCodes';
import { readStoredAccount } from './readStoredAccount';
import { parseRecoveryCode } from './recoveryCode';
import type { SignInAnswer, TicketAnswer, TicketRequest } from './SignIn';
import type { LogoutAllAnswer, LogoutAnswer, LogoutOptions, SignOutOptions } from './SignOut';
import type { SessionManager } from './session/SessionManager';

/**
 * The one owner of the member's account on this phone. Its operations run one at a time, in the
 * order in which they were asked for. A sign-out forced by the server and a wipe of the phone's
 * secrets wait for nobody, so an operation looks again after every wait.
 */
export class AccountService {
  private readonly queue = createQueue();
  private readonly parts: AccountParts;
  private waitingRead: Promise<void> | null = null;

  constructor(options: AccountServiceOptions) {
    this.parts = createAccountParts(options);
  }

  readonly getSnapshot = () => this.parts.state.getSnapshot();
  readonly subscribe = (listener: () => void) => this.parts.state.subscribe(listener);

  /** For the signed-in calls of every feature; they do not wait for the account's operations. */
  get session(): SessionManager {
    return this.parts.session;
  }

  /**
   * Reads what the phone has stored. Whatever shows the account asks for it again, down to each row
   * of a long list: those who ask while a read still waits for its turn share it.
   */
  init(): Promise<void> {
    this.waitingRead ??= this.queue.run(() => {
      this.waitingRead = null;
      return readStoredAccount(this.parts);
    });
    return this.waitingRead;
  }

  // Getting into an account

  exchangeTicket(request: TicketRequest): Promise<TicketAnswer> {
    return this.queue.run(async () => {
      const { signIn, blocked } = this.parts;
      const answer = await signIn.exchangeTicket(request);
      if (answer.kind === 'ok' && answer.ticketKind !== 'blocked') blocked.clearDrafts();
      return answer;
    });
  }

  dropTicket(): Promise<void> {
    return this.queue.run(() => this.parts.tickets.drop());
  }

  register(pin: string, consents: ConsentVersion[]): Promise<SignInAnswer> {
    return this.queue.run(() => this.parts.signIn.createAccount('register', pin, consents));
  }

  startFresh(pin: string, consents: ConsentVersion[]): Promise<SignInAnswer> {
    return this.queue.run(() => this.parts.signIn.createAccount('start-fresh', pin, consents));
  }

  async recover(typedCode: string, newPin: string): Promise<SignInAnswer> {
    if (!parseRecoveryCode(typedCode)) return { kind: 'code-invalid' };
    return this.queue.run(() => this.parts.signIn.recover(typedCode, newPin));
  }

  login(pin: string): Promise<SignInAnswer> {
    return this.queue.run(() => this.parts.signIn.login(pin));
  }

  // A blocked account

  blockedNotices(pin: string) {
    return this.queue.run(() => this.parts.blocked.notices(pin));
  }

  blockedAppeal(noticeId: number, pin: string, message: string) {
    return this.queue.run(() => this.parts.blocked.appeal(noticeId, pin, message));
  }

  appealDraft(noticeId: number): string {
    return this.parts.blocked.draft(noticeId);
  }

  setAppealDraft(noticeId: number, text: string) {
    this.parts.blocked.setDraft(noticeId, text);
  }

  clearAppealDrafts() {
    this.parts.blocked.clearDrafts();
  }

  // Recovery codes

  /** The code to show before it is sent: the one in use for the purpose, unless a fresh one is due. */
  preparePendingCode(purpose: CodePurpose, fresh = false): Promise<PendingCode> {
    return this.queue.run(() => this.parts.codeIssuer.prepare(purpose, fresh));
  }

  /** The member has written down a code that is in force. */
  acknowledgePendingCode(ref?: string): Promise<void> {
    return this.queue.run(() => this.parts.codes.acknowledge(ref));
  }

  discardPendingCode(ref: string): Promise<void> {
    return this.queue.run(() => this.parts.codes.keepOnly((code) => code.ref !== ref));
  }

  hasUnresolvedCodes(): boolean {
    return this.parts.codes.hasUnresolved(this.currentAccountId());
  }

  rotateRecoveryCode(pin: string): Promise<{ kind: 'ok' } | AccountFailure> {
    return this.queue.run(() => this.parts.codeIssuer.rotate(pin));
  }

  // The account's data

  /** "applied" when a recovery code that waited for an answer turns out to be in force. */
  refreshAccount(): Promise<'applied' | 'none'> {
    return this.queue.run(async () => {
      const { codeApplied } = await this.parts.reader.read();
      return codeApplied ? 'applied' : 'none';
    });
  }

  refreshAccountChecked(): Promise<'ok' | 'failed'> {
    return this.queue.run(async () => {
      const { answered } = await this.parts.reader.read();
      return answered ? 'ok' : 'failed';
    });
  }

  /** For the start of the app and every return to it. */
  refreshAccountThrottled(): Promise<void> {
    return this.queue.run(async () => {
      await this.parts.deletion.check();
      await this.parts.reader.readWhenDue();
    });
  }

  setConsentsRequired(consentsRequired: ConsentRef[]) {
    this.parts.state.set({ consentsRequired });
  }

  exportData(pin: string): Promise<ExportAnswer> {
    return this.queue.run(() => this.parts.reader.exportData(pin));
  }

  currentAccountId(): string | null {
    return this.parts.reader.currentAccountId();
  }

  // Deletion

  deleteAccount(pin: string): Promise<DeletionAnswer> {
    return this.queue.run(() => this.parts.deletion.request(pin));
  }

  /** Calls off a deletion that the server has scheduled. */
  cancelDeletion(pin: string): Promise<{ kind: 'ok' } | AccountFailure> {
    return this.queue.run(() => this.parts.deletion.cancel(pin));
  }

  dismissDeleted() {
    this.parts.state.set({ deleted: false, deletedContactsLeft: false });
  }

  // Signing out

  logout(options: LogoutOptions = {}): Promise<LogoutAnswer> {
    return this.queue.run(() => this.parts.signOut.thisPhone(options));
  }

  logoutAll(pin: string, options: SignOutOptions = {}): Promise<LogoutAllAnswer> {
    return this.queue.run(() => this.parts.signOut.everywhere(pin, options));
  }

  // Clearing the phone's private data

  get clearWish(): ClearWish {
    return this.parts.clearWish;
  }

  /** Ends the session on the server and holds all operations back until `afterClear`. */
  beforeClear(): Promise<BegunClear> {
    return new Promise((resolve, reject) => {
      this.queue.run(() => this.parts.clearBreak.take(resolve)).catch(reject);
    });
  }

  afterClear(id: number, { failed = false } = {}): Promise<void> {
    return this.parts.clearBreak.end(id, failed);
  }

  /** For whoever begins or ends a clear. */
  async checkClearing(): Promise<void> {
    await this.parts.clearing.check();
  }

  /** The phone's secrets are being wiped at this moment. */
  readonly wipe = () => {
    const { session, state, tickets, codes, deletion, blocked } = this.parts;
    tickets.forget();
    codes.forget();
    deletion.forget();
    blocked.clearDrafts();
    session.forget();
    const { clearing } = state.getSnapshot();
    state.setSignedOut({ ...INITIAL_ACCOUNT_STATE, status: 'signed-out', clearing });
  };
}
