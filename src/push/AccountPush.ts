/*
 * Registers this phone for the signed-in account's messages and keeps phone, server and store in
 * agreement. What the member asks for goes through `change`, which reports a problem; background
 * work goes through `quietly`, which swallows errors. `register` sends and stores a list of kinds,
 * `withdraw` ends the registration. The record is tied to an account id, and a `belongs` check
 * made at the time of asking is repeated after slow steps, so that work begun under one sign-in
 * doesn't write into the next.
 */
import type { AccountService } from '@/account/AccountService';
import { accountIdentity } from '@/account/accountViews';
import { type FailureReason, sessionRead } from '@/account/session/callResults';
import type { Queue } from '@/frame/state/queue';
import { changeAsked } from './changeAsked';
import type { PushPhone } from './PushPhone';
import type { PushProblem, PushStatus } from './PushStatus';
import type { PushApi } from './pushApi';
import type { AccountPushKind } from './pushKinds';
import type { PushRegistration, PushStore } from './pushStores';
import { dismissAccountPush, type Tray } from './pushTray';
import { isFresh, recordOf, withKind, withoutKind } from './registrationRecord';
import { StoredRecord } from './StoredRecord';

export type PushAccount = Pick<
  AccountService,
  'currentAccountId' | 'getSnapshot' | 'subscribe' | 'refreshAccount' | 'session'
>;

interface Parts {
  api: Pick<PushApi, 'get' | 'put' | 'clear'>;
  account: PushAccount;
  accountStore: PushStore;
  phone: PushPhone;
  tray: Tray;
  status: PushStatus;
  queue: Queue;
  now: () => number;
}

/** Whether a change still belongs to the sign-in for which it was asked. */
type Belongs = () => boolean;

/** What the server sends to the signed-in account on this phone. */
export class AccountPush {
  private readonly record: StoredRecord<PushRegistration>;
  /**
   * Tells a member who signed out and in again from one who stayed: the account id is equal in
   * both cases, this count isn't.
   */
  private signOuts = 0;

  constructor(private readonly parts: Parts) {
    this.record = new StoredRecord(parts.accountStore.load);
  }

  /**
   * A phone that gives no token ends the change with its problem before the server hears of it.
   * The new kind is added to those already registered, because `register` sends the full list and
   * not a difference.
   */
  enable(kind: AccountPushKind): Promise<void> {
    return this.change(async (belongs) => {
      const asked = await this.parts.phone.askForToken();
      if ('problem' in asked) return asked.problem;
      const registration = await this.current();
      return this.register(withKind(registration?.kinds ?? [], kind), asked.token, belongs);
    });
  }

  /**
   * Without an own registration there is nothing to turn off, which counts as success. Of two
   * kinds, one remains and is registered anew, which takes a token; of one kind, none remains, and
   * `withdraw` needs no token.
   */
  disable(kind: AccountPushKind): Promise<void> {
    return this.change(async (belongs) => {
      const registration = await this.current();
      if (!registration) return null;
      const kinds = withoutKind(registration.kinds, kind);
      if (kinds.length === 0) return this.withdraw(belongs);
      const token = await this.parts.phone.token();
      return token === null ? 'unavailable' : this.register(kinds, token, belongs);
    });
  }

  /** Tells the server of a new token, and once a day that the phone is still there. */
  refresh(newToken?: string): Promise<void> {
    return this.quietly((belongs) => this.renew(belongs, { newToken }));
  }

  /** Makes the server agree with what the member sees: an earlier answer may have been lost. */
  sync(): Promise<void> {
    // Compares the server's registration with the local one by id and kinds. The kinds are
    // compared as joined text, so their order matters: the local list was sorted in `register`,
    // and the server's is sorted here, so ['b', 'a'] matches a stored 'a,b'. On a difference the
    // local list wins and is sent again, with `force` because a fresh record would otherwise be
    // skipped.
    return this.quietly(async (belongs) => {
      const { account, api, status } = this.parts;
      const registration = await this.current();
      if (!registration) return;
      const result = await sessionRead(account, api.get);
      if (result.kind !== 'ok' || !belongs()) return;
      const { id, kinds, sendingAvailable } = result.data;
      status.set({ sendingAvailable });
      const agrees = id === registration.id && `${[...kinds].sort()}` === `${registration.kinds}`;
      if (!agrees) await this.renew(belongs, { force: true });
    });
  }

  /** The server's name for the registration whose messages this phone takes. */
  async registrationId(): Promise<string | null> {
    // Until it is known who is signed in, that of the last one: messages must not go for nothing.
    const isLoading = accountIdentity(this.parts.account).kind === 'loading';
    // While the account is loading, `current` might find no matching id and report no
    // registration, so the record is read without that comparison.
    const registration = isLoading ? await this.record.get() : await this.current();
    return registration?.id ?? null;
  }

  /**
   * Count, record and status change at once, ahead of the queue, so work that is still running
   * sees `belongs` turn false at its next check. The store is cleared in the queue; if that fails,
   * the account's messages are dismissed all the same.
   */
  signedOut() {
    const { accountStore, queue, status, tray } = this.parts;
    this.signOuts += 1;
    this.record.set(null);
    status.set({ kinds: [], sendingAvailable: null, busy: false, problem: null });
    return queue.run(async () => {
      await accountStore.clear().catch(() => undefined);
      await dismissAccountPush(tray);
    });
  }

  /**
   * Reads the record and publishes its kinds, so each read also brings the status up to date.
   * Another account's record counts as none, though it isn't deleted here.
   */
  private async current(): Promise<PushRegistration | null> {
    const { account, status } = this.parts;
    const registration = await this.record.get();
    const isOwn = registration !== null && registration.accountId === account.currentAccountId();
    status.set({ kinds: isOwn ? registration.kinds : [] });
    return isOwn ? registration : null;
  }

  /**
   * Remembers the account id and the count of sign-outs now, for comparison later. Asked at count
   * 2 and checked at count 3, the answer is false even for the same account; with nobody signed in
   * it is false from the start.
   */
  private belongs(): Belongs {
    const { account } = this.parts;
    const { signOuts } = this;
    const accountId = account.currentAccountId();
    return () =>
      accountId !== null && signOuts === this.signOuts && accountId === account.currentAccountId();
  }

  /**
   * `belongs` is taken at the press and not inside the task, so a sign-out before the task starts
   * ends it with 'signed-out' and nothing is sent.
   */
  private change(task: (belongs: Belongs) => Promise<PushProblem | null>): Promise<void> {
    const belongs = this.belongs();
    const { signOuts } = this;
    return changeAsked(this.parts, {
      task: async () => (belongs() ? task(belongs) : 'signed-out'),
      // Signing out has already made a clean start.
      isShown: () => signOuts === this.signOuts,
    });
  }

  /**
   * For work that the member didn't ask for: a task whose sign-in is over is skipped, and a
   * failure stays without a word.
   */
  private quietly(task: (belongs: Belongs) => Promise<unknown>): Promise<void> {
    const belongs = this.belongs();
    return this.parts.queue.run(async () => {
      if (belongs()) await task(belongs).catch(() => undefined);
    });
  }

  /**
   * Does nothing without an own registration or a token. A given `newToken` spares asking the
   * phone, and `force` skips the test of freshness but not those two conditions.
   */
  private async renew(
    belongs: Belongs,
    { newToken, force = false }: { newToken?: string; force?: boolean },
  ) {
    const { phone, now } = this.parts;
    const registration = await this.current();
    const token = registration && (newToken ?? (await phone.token()));
    if (!token || (!force && isFresh(registration, token, now()))) return;
    await this.register(registration.kinds, token, belongs);
  }

  private async register(
    kinds: string[],
    token: string,
    belongs: Belongs,
  ): Promise<PushProblem | null> {
    const { account, api, accountStore, now, status } = this.parts;
    const accountId = account.currentAccountId();
    if (!belongs() || accountId === null) return 'signed-out';
    const result = await sessionRead(account, (access) => api.put(access, { token, kinds }));
    // The sign-in may have ended during the call, so the answer is used only if it still belongs;
    // the same question returns after the save.
    if (!belongs()) return 'signed-out';
    if (result.kind === 'failed') return this.problemOf(result.reason);

    const { id, kinds: accepted, sendingAvailable } = result.data;
    if (id === null) return 'error';
    // Stores the kinds that the server accepted, not those asked for, and sorts them for the
    // comparison in `sync`.
    const registration = { id, accountId, ...recordOf([...accepted].sort(), token, now()) };
    if (!(await accountStore.save(registration))) return 'error';
    if (!belongs()) return 'signed-out';
    // Memory and status come last: had the save failed, both would still hold what they held
    // before.
    this.record.set(registration);
    status.set({ kinds: registration.kinds, sendingAvailable });
    return null;
  }

  /**
   * The server goes first. If it can't be reached or refuses, record and status stay as they are,
   * and the switch keeps showing a registration that may still stand.
   */
  private async withdraw(belongs: Belongs): Promise<PushProblem | null> {
    const { account, accountStore, api, status } = this.parts;
    const result = await sessionRead(account, api.clear);
    if (!belongs()) return 'signed-out';
    if (result.kind === 'failed') return this.problemOf(result.reason);
    this.record.set(null);
    status.set({ kinds: [] });
    await accountStore.clear().catch(() => undefined);
    return null;
  }

  /**
   * The refresh isn't awaited, and its failure is ignored, since the problem is returned either
   * way.
   */
  private problemOf(reason: FailureReason): PushProblem {
    // The screens then show which consents are owed.
    if (reason === 'consents') this.parts.account.refreshAccount().catch(() => undefined);
    return reason === 'forbidden' ? 'error' : reason === 'not-found' ? 'unavailable' : reason;
  }
}
