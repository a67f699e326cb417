import type { NotificationPermission } from '@/device/notifications.contract';
import { Listeners } from '@/frame/state/Listeners';
import type { KvStore } from '@/frame/storage/keyValueStore';
import type { ReminderLead } from '@/frame/storage/privateKeys';
import {
  isClearingActive,
  isStale,
  privateQueueFor,
  takeTicket,
} from '@/frame/storage/privateWrites';
import type { Zone } from '@/frame/time/wallClock';
import { reminderPrefix } from '@/reminders/planning/notificationItem';
import type { SnoozeSetting } from '@/reminders/planning/snoozeSetting';
import {
  type FavoriteMeeting,
  MAX_FAVORITES,
  type MeetingsOffer,
} from '@/reminders/records/favoriteMeeting';
import {
  countCustom,
  countsTowardLimit,
  MAX_REMINDERS,
  newReminderId,
  type PresenceSetting,
  type ReminderDef,
  type ReminderInput,
  validateInput,
} from '@/reminders/records/reminderDef';
import {
  type PeopleCount,
  STARTCALL_ID,
  startcallPeople,
  startcallText,
} from '@/reminders/records/starterSet';
import { pl } from '@/text/pl';
import { createEngineStore, type EngineStore } from './EngineStore';
import { MeetingDates } from './MeetingDates';
import type { NotificationPort } from './NotificationPort';
import { Pass } from './Pass';
import { PrivateDataClear, type SaveOutcome } from './PrivateDataClear';
import { type PresenceAccount, Reconciler, type ReminderFlags } from './Reconciler';
import type {
  DefRefusal,
  DefResult,
  EngineSnapshot,
  FavoriteOccurrences,
  FavoriteResult,
  ReconcileResult,
  Refusal,
  StarterResult,
  StarterSnapshot,
  WriteOutcome,
} from './results';
import { applyStarterChanges, type StarterChanges, withDef } from './starterSetDefs';

interface EngineOptions {
  store: KvStore;
  port: NotificationPort;
  clearAccountSecrets: () => Promise<void>;
  accountSecretsEmpty: () => Promise<boolean>;
  now: () => number;
  zone: Zone;
}

type PresenceInput = Pick<ReminderDef, 'days' | 'hour' | 'minute' | 'enabled'> &
  Omit<PresenceSetting, 'accountId'>;

type GratitudeInput = Pick<ReminderDef, 'text' | 'days' | 'hour' | 'minute' | 'enabled'>;

const refused = <Reason extends DefRefusal>(reason: Reason) => ({ ok: false, reason }) as const;
const unsaved = (reason: Refusal): WriteOutcome => ({ saved: false, systemOk: true, reason });

/**
 * Owns the member's reminders and favourite meetings, and keeps the phone's notifications equal to
 * them. All its jobs run on the queue of private writes, one after the other, so none may wait for
 * another. Jobs don't fail: they answer what became of them.
 */
export class RemindersEngine {
  private readonly kv: KvStore;
  private readonly store: EngineStore;
  private readonly port: NotificationPort;
  private readonly reconciler: Reconciler;
  private readonly meetingDates: MeetingDates;
  private readonly clear: PrivateDataClear;
  private readonly listeners = new Listeners();
  private favoritesListener: ((slotIds: number[]) => void) | null = null;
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

  reconcile(): Promise<ReconcileResult> {
    return this.job(() => this.bringInStep());
  }

  setFlags(flags: Partial<ReminderFlags>): Promise<ReconcileResult> {
    return this.job(() => {
      this.reconciler.flags = { ...this.reconciler.flags, ...flags };
      return this.bringInStep();
    });
  }

  setPresenceAccount(account: PresenceAccount): Promise<ReconcileResult> {
    return this.job(async () => {
      if (account === this.reconciler.presenceAccount) return { status: 'skipped' };
      this.reconciler.presenceAccount = account;
      return this.bringInStep();
    });
  }

  offerMeetingsSet(offer: MeetingsOffer): Promise<ReconcileResult> {
    return this.job(() => {
      this.meetingDates.offer(offer);
      return this.bringInStep();
    });
  }

  /** Fails when the database does. */
  snapshot(): Promise<EngineSnapshot> {
    return this.queued(async () => {
      const { store } = this;
      const isUnfinished = await store.clearing.load();
      const isRepairStored = await store.repair.load();
      return {
        defs: await store.defs.load(),
        reveal: await store.reveal.load(),
        snooze: await store.snooze.load(),
        needsRepair: isRepairStored || this.repairFallback === true || isUnfinished,
        clearing: this.isClearingNow() || isUnfinished,
        permissionAsked: await store.permissionAsked.load(),
        favorites: await store.favorites.load(),
        ...this.reconciler.meetingRoom,
      };
    });
  }

  /** The dates of the favourite meetings, whether or not they have reminders; null on a failure. */
  meetingEntries(): Promise<FavoriteOccurrences | null> {
    const none = { entries: [], checkedAt: 0 };
    return this.queued(async () => {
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

  addFavorite(slotId: number): Promise<FavoriteResult> {
    return this.changeFavorites(async (favorites) => {
      if (favorites.some((favorite) => favorite.slotId === slotId)) return { favorites };
      if (favorites.length >= MAX_FAVORITES) return 'limit';
      const { lead } = await this.store.defaultLead.load();
      return { favorites: [...favorites, { slotId, lead }], lead };
    });
  }

  removeFavorite(slotId: number): Promise<FavoriteResult> {
    return this.changeFavorites(async (favorites) => ({
      favorites: favorites.filter((favorite) => favorite.slotId !== slotId),
    }));
  }

  setFavoriteReminder(slotId: number, lead: ReminderLead | null): Promise<FavoriteResult> {
    return this.changeFavorites(async (favorites) => {
      if (!favorites.some((favorite) => favorite.slotId === slotId)) return 'not-found';
      return {
        favorites: favorites.map((other) => (other.slotId === slotId ? { slotId, lead } : other)),
      };
    });
  }

  /** Called now and after each change of the favourites, with their slots. */
  async setFavoritesListener(listener: ((slotIds: number[]) => void) | null): Promise<void> {
    this.favoritesListener = listener;
    if (!listener) return;
    await this.queued(async () => {
      const favorites = await this.store.favorites.load();
      if (this.favoritesListener === listener) this.tellFavorites(favorites);
    }).catch(() => undefined);
  }

  /** Saves a new reminder, or with an id the changed one. */
  upsert({ id, ...input }: ReminderInput & { id?: string }): Promise<DefResult> {
    return this.write<DefResult>(refused, async (pass) => {
      const defs = await this.store.defs.load();
      const existing = defs.find((def) => def.id === id);
      if (id !== undefined && !existing) return refused('not-found');
      // The availability reminder has rules of its own; see `setPresenceSchedule`.
      const isPresence = input.kind === 'presence' || existing?.kind === 'presence';
      if (isPresence) return refused('presence-invalid');
      return this.saveDef(pass, defs, existing, input);
    });
  }

  /** The account's one reminder to be available; null removes it. */
  setPresenceSchedule(input: PresenceInput | null, accountId: string): Promise<DefResult> {
    return this.write<DefResult>(refused, async (pass) => {
      const defs = await this.store.defs.load();
      const existing = defs.find(({ presence }) => presence?.accountId === accountId);
      if (input) {
        const { untilHour, visibility, ...schedule } = input;
        return this.saveDef(pass, defs, existing, {
          ...schedule,
          kind: 'presence',
          text: pl.presenceSchedule.notificationText(untilHour),
          presence: { untilHour, visibility, accountId },
        });
      }
      if (!existing) return { ok: true, def: null, systemOk: true };
      const systemOk = await this.saveDefs(pass, defs, without(defs, existing.id));
      return { ok: true, def: null, systemOk };
    });
  }

  setGratitudeReminder(input: GratitudeInput): Promise<DefResult> {
    return this.write<DefResult>(refused, async (pass) => {
      const defs = await this.store.defs.load();
      const existing = defs.find(({ kind }) => kind === 'gratitude');
      return this.saveDef(pass, defs, existing, { ...input, kind: 'gratitude' });
    });
  }

  /** Follows a new goal of calls, unless the member has written the reminder's text themselves. */
  setStartcallPeople(people: PeopleCount): Promise<WriteOutcome> {
    return this.write(unsaved, async (pass) => {
      const defs = await this.store.defs.load();
      const existing = defs.find(({ id }) => id === STARTCALL_ID);
      const before = existing && startcallPeople(existing);
      if (!existing || !before || before === people) {
        return { saved: true, systemOk: true, changed: false };
      }
      const changed = withDef(defs, { ...existing, text: startcallText(people) });
      return { saved: true, systemOk: await this.saveDefs(pass, defs, changed), changed: true };
    });
  }

  remove(id: string): Promise<WriteOutcome> {
    return this.write(unsaved, async (pass) => {
      const defs = await this.store.defs.load();
      return { saved: true, systemOk: await this.saveDefs(pass, defs, without(defs, id)) };
    });
  }

  readStarterSet(): Promise<StarterSnapshot> {
    return this.queued<StarterSnapshot>(async () => {
      const defs = await this.store.defs.load();
      return {
        ok: true,
        wizard: await this.store.wizard.load(),
        defaultLead: await this.store.defaultLead.load(),
        reading: defs.find(({ kind }) => kind === 'reading') ?? null,
        gratitude: defs.find(({ kind }) => kind === 'gratitude') ?? null,
        startcall: defs.find(({ id }) => id === STARTCALL_ID) ?? null,
        customCount: countCustom(defs),
      };
    }).catch(() => ({ ok: false }));
  }

  dismissStarter(): Promise<WriteOutcome> {
    return this.write(unsaved, async () => {
      const { wizard } = this.store;
      if ((await wizard.load()) === 'new') await wizard.save('dismissed');
      return { saved: true, systemOk: true };
    });
  }

  /** All of it or, when the database fails, nothing. */
  applyStarterSet(changes: StarterChanges): Promise<StarterResult> {
    return this.write<StarterResult>(refused, async (pass) => {
      const { store } = this;
      const before = await store.defs.load();
      const leadBefore = await store.defaultLead.load();
      const { defs, rejected } = applyStarterChanges(before, changes);
      try {
        await store.defs.save([...defs]);
        if (changes.defaultLead)
          await store.defaultLead.save({ set: true, ...changes.defaultLead });
        await store.wizard.save('done');
      } catch {
        await store.defs.save(before).catch(() => undefined);
        await store.defaultLead.save(leadBefore).catch(() => undefined);
        return refused('error');
      }
      await this.dismissSilenced(pass, before, defs);
      return { ok: true, systemOk: await this.isBroughtInStep(pass), rejected };
    });
  }

  /** Whether notifications show the member's own texts. */
  setReveal(reveal: boolean): Promise<WriteOutcome> {
    return this.write(unsaved, async (pass) => {
      const wasRevealed = await this.store.reveal.load();
      await this.store.reveal.save(reveal);
      if (wasRevealed && !reveal) await pass.step(() => this.port.dismissAll());
      return { saved: true, systemOk: await this.isBroughtInStep(pass) };
    });
  }

  setSnooze(setting: SnoozeSetting): Promise<WriteOutcome> {
    return this.write(unsaved, async (pass) => {
      await this.store.snooze.save(setting);
      return { saved: true, systemOk: await this.isBroughtInStep(pass) };
    });
  }

  private queued<Result>(work: () => Promise<Result>): Promise<Result> {
    return privateQueueFor(this.kv).run(work);
  }

  private job<Result>(work: () => Promise<Result>): Promise<Result> {
    return this.queued(work).finally(() => this.listeners.call());
  }

  /** A change that is refused when the private data was cleared after it was asked for. */
  private async write<Result>(
    refuse: (reason: Refusal) => Result,
    work: (pass: Pass) => Promise<Result>,
  ): Promise<Result> {
    const ticket = await takeTicket(this.kv).catch(() => null);
    return this.job(async () => {
      try {
        if (!ticket) return refuse('error');
        if (await isStale(this.kv, ticket)) return refuse('stale');
        if (!(await this.isClearFinished())) return refuse('clearing');
        return await work(new Pass());
      } catch {
        return refuse('error');
      }
    });
  }

  /** Finishes a clear that was interrupted; false when that fails, or when nobody can tell. */
  private async isClearFinished(): Promise<boolean> {
    const pass = new Pass();
    const isUnfinished = await pass.step(() => this.store.clearing.load());
    if (isUnfinished === false) return true;
    if (isUnfinished && (await pass.step(() => this.clear.resume()))) return true;
    pass.failed = true;
    await this.noteRepair(pass);
    return false;
  }

  private async bringInStep(pass = new Pass()): Promise<ReconcileResult> {
    if (!(await this.isClearFinished())) return { status: 'error' };
    const dates = await this.meetingDates.sync(pass);
    const { reminders } = this.reconciler.flags;
    if (reminders === 'unknown' && !pass.failed) return { status: 'skipped' };
    const isInStep =
      reminders === 'disabled'
        ? await this.reconciler.purge(pass)
        : reminders === 'enabled' &&
          dates !== undefined &&
          (await this.reconciler.reconcile(pass, dates.favorites, dates.copy));
    if (!isInStep || this.meetingDates.hasPending) pass.failed = true;
    await this.noteRepair(pass);
    return { status: pass.failed ? 'error' : 'done' };
  }

  private async isBroughtInStep(pass: Pass): Promise<boolean> {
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

  private changeFavorites(
    change: (
      favorites: FavoriteMeeting[],
    ) => Promise<
      { favorites: FavoriteMeeting[]; lead?: ReminderLead | null } | 'limit' | 'not-found'
    >,
  ): Promise<FavoriteResult> {
    return this.write<FavoriteResult>(refused, async (pass) => {
      const changed = await change(await this.store.favorites.load());
      if (typeof changed === 'string') return refused(changed);
      const { favorites, lead } = changed;
      await this.store.favorites.save(favorites);
      this.tellFavorites(favorites);
      const systemOk = await this.isBroughtInStep(pass);
      return { ok: true, systemOk, ...(lead && { lead }) };
    });
  }

  private tellFavorites(favorites: readonly FavoriteMeeting[]) {
    try {
      this.favoritesListener?.(favorites.map(({ slotId }) => slotId));
    } catch {
      // The favourites are saved, whatever the listener makes of them.
    }
  }

  private async saveDef(
    pass: Pass,
    defs: ReminderDef[],
    existing: ReminderDef | undefined,
    input: ReminderInput,
  ): Promise<DefResult> {
    const isOneTooMany = countsTowardLimit(input) && countCustom(defs) >= MAX_REMINDERS;
    if (!existing && isOneTooMany) return refused('limit');
    const kind = existing?.kind ?? input.kind;
    const def = validateInput({ ...input, kind }, existing?.id ?? newReminderId());
    if (typeof def === 'string') return refused(def);
    return { ok: true, def, systemOk: await this.saveDefs(pass, defs, withDef(defs, def)) };
  }

  /** True when the phone follows. */
  private async saveDefs(
    pass: Pass,
    before: readonly ReminderDef[],
    after: ReminderDef[],
  ): Promise<boolean> {
    await this.store.defs.save(after);
    await this.dismissSilenced(pass, before, after);
    return this.isBroughtInStep(pass);
  }

  /** Takes away what is on display of reminders that were switched off or removed. */
  private async dismissSilenced(
    pass: Pass,
    before: readonly ReminderDef[],
    after: readonly ReminderDef[],
  ): Promise<void> {
    const rings = (id: string) => after.some((def) => def.id === id && def.enabled);
    const silenced = before.filter(({ id, enabled }) => enabled && !rings(id));
    for (const { id } of silenced) {
      await pass.step(() => this.port.dismissAll(reminderPrefix(id)));
    }
  }
}

const without = (defs: readonly ReminderDef[], id: string) => defs.filter((def) => def.id !== id);
