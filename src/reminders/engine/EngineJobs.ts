import type { NotificationPermission } from '@/device/notifications.contract';
import { Listeners } from '@/frame/state/Listeners';
import { sharedWhileWaiting } from '@/frame/state/sharedWhileWaiting';
import type { KvStore } from '@/frame/storage/keyValueStore';
import {
  isClearingActive,
  isStale,
  privateQueueFor,
  takeTicket,
} from '@/frame/storage/privateWrites';
import type { Zone } from '@/frame/time/wallClock';
import type { MeetingsOffer } from '@/reminders/records/favoriteMeeting';
import { createEngineStore, type EngineStore } from './EngineStore';
import { MeetingDates } from './MeetingDates';
import type { NotificationPort } from './NotificationPort';
import { Pass } from './Pass';
import { PrivateDataClear, type SaveOutcome } from './PrivateDataClear';
import { type PresenceAccount, Reconciler, type ReminderFlags } from './Reconciler';
import type { EngineSnapshot, FavoriteOccurrences, ReconcileResult, Refusal } from './results';

interface EngineOptions {
  store: KvStore;
  port: NotificationPort;
  clearAccountSecrets: () => Promise<void>;
  accountSecretsEmpty: () => Promise<boolean>;
  now: () => number;
  zone: Zone;
}

/**
 * Keeps the phone's notifications equal to the member's reminders and favourite meetings. All jobs
 * run on the queue of private writes, one after the other, so none may wait for another. Jobs don't
 * fail: they answer what became of them.
 */
export abstract class EngineJobs {
  private readonly kv: KvStore;
  protected readonly store: EngineStore;
  protected readonly port: NotificationPort;
  private readonly reconciler: Reconciler;
  private readonly meetingDates: MeetingDates;
  private readonly clear: PrivateDataClear;
  private readonly listeners = new Listeners();
  /** The wanted repair flag, when the database didn't take it. */
  private repairFallback: boolean | null = null;

  constructor(options: EngineOptions) {
    const { store, port, now, zone } = options;
    this.kv = store;
    this.port = port;
    this.store = createEngineStore(store);
    this.reconciler = new Reconciler({ store: this.store, port, now, zone });
    this.meetingDates = new MeetingDates(this.store);
    this.clear = new PrivateDataClear({
      ...options,
      clearNotifications: (pass) => this.reconciler.purge(pass),
      started: () => this.listeners.call(),
    });
  }

  /** Called after every job, and when a private-data clear starts. */
  readonly subscribe = this.listeners.add;

  /** Grows with each completed clear; forms keyed on it forget what they held. */
  get clearGeneration(): number {
    return this.clear.completed;
  }

  isClearingNow(): boolean {
    return isClearingActive(this.kv);
  }

  remindersFlag() {
    return this.reconciler.flags.reminders;
  }

  /**
   * Lets those go first who already wait, which are the cards that the member is looking for. A
   * start of the app asks for this several times at once; one look at the phone serves them all.
   */
  readonly reconcile = sharedWhileWaiting<ReconcileResult>(
    async (work) => {
      await this.read(async () => undefined);
      return this.job(work);
    },
    () => this.bringInStep(),
  );

  async setFlags(changes: Partial<ReminderFlags>): Promise<ReconcileResult> {
    const before = this.reconciler.flags;
    const flags = { ...before, ...changes };
    if (JSON.stringify(flags) === JSON.stringify(before)) return { status: 'skipped' };
    this.reconciler.flags = flags;
    return this.follow();
  }

  async setPresenceAccount(account: PresenceAccount): Promise<ReconcileResult> {
    if (account === this.reconciler.presenceAccount) return { status: 'skipped' };
    this.reconciler.presenceAccount = account;
    return this.follow();
  }

  async offerMeetingsSet(offer: MeetingsOffer): Promise<ReconcileResult> {
    this.meetingDates.offer(offer);
    return this.follow();
  }

  /** Until it is known whether there are reminders at all, what else the app learns can wait. */
  private async follow(): Promise<ReconcileResult> {
    return this.remindersFlag() === 'unknown' ? { status: 'skipped' } : this.reconcile();
  }

  /** Fails when the database does. */
  readonly snapshot = sharedWhileWaiting<EngineSnapshot>(
    (work) => this.read(work),
    async () => {
      const { store } = this;
      const [isUnfinished, isRepairStored, defs, reveal, snooze, permissionAsked, favorites] =
        await Promise.all([
          store.clearing.load(),
          store.repair.load(),
          store.defs.load(),
          store.reveal.load(),
          store.snooze.load(),
          store.permissionAsked.load(),
          store.favorites.load(),
        ]);
      const isClearing = this.isClearingNow();
      return {
        defs,
        reveal,
        snooze,
        needsRepair:
          isRepairStored || this.repairFallback === true || (isUnfinished && !isClearing),
        clearing: isClearing || isUnfinished,
        permissionAsked,
        favorites,
        ...this.reconciler.meetingRoom,
      };
    },
  );

  /** The dates of the favourite meetings, whether or not they have reminders; null on a failure. */
  meetingEntries(): Promise<FavoriteOccurrences | null> {
    const none = { entries: [], checkedAt: 0 };
    return this.read(async () => {
      if (this.reconciler.flags.meetings === 'disabled' || this.isClearingNow()) return none;
      if (await this.store.clearing.load()) return none;
      const copy = await this.meetingDates.current();
      if (!copy) return none;
      const entries = copy.entries.map(({ occurrenceId, slotId, startMs, endMs, status }) => ({
        occurrenceId,
        slotId,
        startMs,
        endMs,
        status,
      }));
      return { entries, checkedAt: copy.checkedAt };
    }).catch(() => null);
  }

  getPermission(): Promise<NotificationPermission> {
    return this.port.permission().catch(() => 'denied');
  }

  /** Asks the member when the phone may. Waits for them, so it never holds up the queue. */
  async ensurePermission(): Promise<NotificationPermission> {
    try {
      await this.port.ensureChannels();
      const permission = await this.port.permission();
      if (permission === 'granted') return permission;
      await this.store.permissionAsked.save(true).catch(() => undefined);
      return await this.port.requestPermission();
    } catch {
      return 'denied';
    }
  }

  /**
   * The first step of a clear whose next one, `clearAll`, may have to wait for the server, and tries
   * again what fails here. True when the clear is sure to be gone through with.
   */
  beginClear(): Promise<boolean> {
    return this.job(() => this.clear.begin()).then(
      () => true,
      () => false,
    );
  }

  clearAll(): Promise<SaveOutcome> {
    return this.job(async () => {
      const outcome = await this.clear.start();
      const hasBegun = outcome.saved || !outcome.systemOk;
      if (!hasBegun) return outcome;
      const pass = new Pass();
      pass.failed = !outcome.systemOk;
      await this.noteRepair(pass);
      return outcome;
    });
  }

  protected read<Result>(work: () => Promise<Result>): Promise<Result> {
    return privateQueueFor(this.kv).read(work);
  }

  private queued<Result>(work: () => Promise<Result>): Promise<Result> {
    return privateQueueFor(this.kv).run(work);
  }

  private job<Result>(work: () => Promise<Result>): Promise<Result> {
    return this.queued(work).finally(() => this.listeners.call());
  }

  /** A change that is refused when the private data was cleared after it was asked for. */
  protected async write<Result>(
    refuse: (reason: Refusal) => Result,
    work: (pass: Pass) => Promise<Result>,
  ): Promise<Result> {
    const ticket = await takeTicket(this.kv).catch(() => null);
    return this.job(async () => {
      try {
        if (!ticket) return refuse('error');
        if (await isStale(this.kv, ticket)) return refuse('stale');
        const obstacle = await this.clearInTheWay();
        if (obstacle) return refuse(obstacle);
        return await work(new Pass());
      } catch {
        return refuse('error');
      }
    });
  }

  /** Finishes a clear that was interrupted; "error" when nobody can tell whether there is one. */
  private async clearInTheWay(): Promise<'clearing' | 'error' | null> {
    // Whoever has begun it goes on with it.
    if (this.isClearingNow()) return 'clearing';
    const pass = new Pass();
    const isUnfinished = await pass.step(() => this.store.clearing.load());
    if (isUnfinished === false) return null;
    if (isUnfinished && (await pass.step(() => this.clear.resume()))) return null;
    pass.failed = true;
    await this.noteRepair(pass);
    return isUnfinished ? 'clearing' : 'error';
  }

  private async bringInStep(pass = new Pass()): Promise<ReconcileResult> {
    if (await this.clearInTheWay()) return { status: 'error' };
    const { reminders } = this.reconciler.flags;
    // Whoever opens the app waits for none of the rest.
    if (reminders === 'unknown' && !pass.failed) return { status: 'skipped' };
    const dates = await this.meetingDates.sync(pass);
    const isInStep =
      reminders === 'disabled'
        ? await this.reconciler.purge(pass)
        : reminders === 'enabled' &&
          dates !== undefined &&
          (await this.reconciler.reconcile(pass, dates.favorites, dates.copy));
    if (!isInStep) pass.failed = true;
    await this.noteRepair(pass);
    return { status: pass.failed ? 'error' : 'done' };
  }

  protected async isBroughtInStep(pass: Pass): Promise<boolean> {
    return (await this.bringInStep(pass)).status !== 'error';
  }

  /** What failed is tried again when the member next comes back. */
  private async noteRepair({ failed }: Pass): Promise<void> {
    try {
      const { repair } = this.store;
      if (failed || (await repair.load())) await repair.save(failed);
      this.repairFallback = null;
    } catch {
      this.repairFallback = failed;
    }
  }
}
