/*
 * Keeps today's count of calls, the goal and a dial that waits for the member's return. Every
 * change goes through one private method, which loads the record, lets the caller decide, writes
 * the outcome and tells the listeners. A dial is stored by noteDial and judged by resolvePending,
 * which counts it, finds it too short or lets it expire. The notice about that outcome lives in
 * memory only, while the count survives a restart. Without a stored record, the goal is derived
 * from the reminder to call somebody.
 */
import { Listeners } from '@/frame/state/Listeners';
import type { KvStore } from '@/frame/storage/keyValueStore';
import { callsStateKey } from '@/frame/storage/privateKeys';
import { onGenerationBump, privateQueueFor } from '@/frame/storage/privateWrites';
import { writePrivately } from '@/frame/storage/writePrivately';
import { localDay } from '@/frame/time/dayString';
import { createEngineStore, type EngineStore } from '@/reminders/engine/EngineStore';
import { type PeopleCount, STARTCALL_ID } from '@/reminders/records/starterSet';
import {
  type CallsState,
  type CallsView,
  effectiveState,
  parseCallsState,
  resolveReturn,
  tick,
  toStored,
  untick,
} from './callsState';

/** An old notice is gone when the member next comes back to the app. */
const NOTICE_MS = 10 * 60_000;

/** What the app made of the last call that was dialled in it. */
type CallsNotice = { kind: 'ticked'; count: number; goal: number } | { kind: 'too-short' };

/**
 * These are the kinds that writePrivately reports besides 'ok', passed on unchanged.
 */
type CallsFailure = 'error' | 'stale' | 'clearing';
export type CallsResult = { ok: true; view: CallsView } | { ok: false; reason: CallsFailure };

/**
 * What a change can base its decision on, all read within one job.
 */
interface Loaded {
  /**
   * Null for a missing or malformed record; the view is then derived from the reminder.
   */
  stored: CallsState | null;
  view: CallsView;
  /**
   * Taken once per load, so a change that runs across midnight works with a single day.
   */
  today: string;
}

/**
 * Both fields are optional and independent: a change may write without touching the notice, or
 * clear the notice without writing.
 */
interface Change {
  /** Absent when there is nothing to write. */
  next?: CallsState;
  /** Absent when the notice stays as it is. */
  notice?: CallsNotice | null;
}

interface CallsServiceOptions {
  store: KvStore;
  now: () => number;
  /** Has the reminder to call somebody follow the goal. */
  setStartcallPeople: (people: PeopleCount) => Promise<unknown>;
}

/** The only writer of the calls goal. Counts the calls of today, and never whom they went to. */
export class CallsService {
  private readonly listeners = new Listeners();
  private readonly store: KvStore;
  private readonly now: () => number;
  private readonly setStartcallPeople: CallsServiceOptions['setStartcallPeople'];
  private readonly reminders: EngineStore['defs'];
  private notice: CallsNotice | null = null;
  /**
   * Set whenever the notice is replaced, even by null. It dates the notice for undoAuto and for
   * ageing.
   */
  private noticeAt = 0;

  constructor({ store, now, setStartcallPeople }: CallsServiceOptions) {
    this.store = store;
    this.now = now;
    this.setStartcallPeople = setStartcallPeople;
    this.reminders = createEngineStore(store).defs;
    // A notice speaks of private data, so it goes as soon as that data is cleared. Listeners are
    // called only if there was one to remove.
    onGenerationBump(store, () => {
      if (!this.notice) return;
      this.notice = null;
      this.listeners.call();
    });
  }

  /**
   * Field initialisers run in order, so this has to stay below listeners.
   */
  readonly subscribe = this.listeners.add;

  readonly getNotice = (): CallsNotice | null => this.notice;

  /**
   * Goes through the private queue, and derives the view without storing it.
   */
  readonly read = (): Promise<CallsView> =>
    privateQueueFor(this.store).read(async () => (await this.load()).view);

  /**
   * The goal is stored first, and the reminder follows only if that worked and the change names a
   * goal. A failure to update the reminder is swallowed, so the result speaks for the stored goal
   * alone.
   */
  async setGoal(change: Partial<Pick<CallsState, 'goal' | 'enabled'>>): Promise<CallsResult> {
    const result = await this.change(({ stored, view, today }) => {
      const next = { ...toStored(stored, view, today), ...change };
      // Switching the goal off also drops the waiting dial and the notice, or a later return would
      // still be counted.
      return next.enabled ? { next } : { next: { ...next, pendingDial: null }, notice: null };
    });
    // A job of its own on the same queue, so it can't be part of the change.
    if (result.ok && change.goal) await this.setStartcallPeople(change.goal).catch(() => undefined);
    return result;
  }

  /**
   * A change by hand clears the notice, so the undo can't take back a call that the notice no
   * longer describes.
   */
  readonly tick = () => this.change((loaded) => ({ next: tick(asOfToday(loaded)), notice: null }));

  readonly untick = () =>
    this.change((loaded) => ({ next: untick(asOfToday(loaded)), notice: null }));

  /** Takes back the call that was counted by itself. */
  readonly undoAuto = (): Promise<CallsResult> => {
    // The notice must be from today. After an undo it is null, so the day is null as well and a
    // repeated undo changes no count.
    const day = this.notice?.kind === 'ticked' ? localDay(this.noticeAt) : null;
    return this.change((loaded) =>
      day === loaded.today ? { next: untick(asOfToday(loaded)), notice: null } : { notice: null },
    );
  };

  noteDial(): Promise<CallsResult> {
    // Taken before the job waits in the queue, so the wait doesn't shorten the measured time away.
    const at = this.now();
    return this.change((loaded) => {
      // An empty change writes nothing and leaves the notice alone.
      if (!loaded.view.enabled) return {};
      const pendingDial = { at, day: loaded.today };
      return { next: { ...asOfToday(loaded), pendingDial }, notice: null };
    });
  }

  /** The member is back in the app: was there a call meanwhile? */
  resolvePending(): Promise<CallsResult> {
    return this.change((loaded) => {
      const { stored, today } = loaded;
      // With no dial waiting, a return can only age the notice.
      if (!stored?.pendingDial) return this.isNoticeOld(today) ? { notice: null } : {};
      const outcome = resolveReturn(stored.pendingDial, this.now(), today);
      // Whatever the outcome, the dial is used up, so the next return can't judge it again. An
      // expired or short call keeps the stored day and count as they were.
      const next = { ...stored, pendingDial: null };
      if (outcome === 'expired') return { next, notice: null };
      if (outcome === 'too-short') return { next, notice: { kind: 'too-short' } };
      // Only a counted call moves the record on to today, so the first call of a new day makes 1
      // and not yesterday's count plus one.
      const ticked = tick({ ...asOfToday(loaded), pendingDial: null });
      return { next: ticked, notice: { kind: 'ticked', count: ticked.count, goal: ticked.goal } };
    });
  }

  private isNoticeOld(today: string): boolean {
    // A notice from 23:58 is old at 00:01, although only three minutes have passed. Within a day
    // it lasts ten minutes, inclusive.
    return localDay(this.noticeAt) !== today || this.now() - this.noticeAt > NOTICE_MS;
  }

  /**
   * The decision is made inside the write job, on freshly loaded data, so two changes in a row
   * build on each other.
   */
  private async change(decide: (loaded: Loaded) => Change): Promise<CallsResult> {
    const result = await writePrivately(this.store, async () => {
      const loaded = await this.load();
      const { next, notice } = decide(loaded);
      // Written before the notice changes, so a failed write never announces a call that wasn't
      // saved.
      if (next) await this.store.set(callsStateKey(), JSON.stringify(next));
      // Undefined leaves the notice as it is, while null removes it.
      if (notice !== undefined) {
        this.notice = notice;
        this.noticeAt = this.now();
      }
      this.listeners.call();
      // A written record outranks the reminder, so none is passed in here.
      return next ? effectiveState(next, null, loaded.today) : loaded.view;
    });
    return result.kind === 'ok'
      ? { ok: true, view: result.value }
      : { ok: false, reason: result.kind };
  }

  private async load(): Promise<Loaded> {
    // A record that doesn't parse counts as none, and the next write replaces it.
    const stored = parseCallsState(await this.store.get(callsStateKey()));
    const today = localDay(this.now());
    // The reminders are read only while there is no record. Once a goal is stored, editing the
    // reminder no longer changes it.
    const startcall = stored
      ? null
      : ((await this.reminders.load()).find(({ id }) => id === STARTCALL_ID) ?? null);
    return { stored, view: effectiveState(stored, startcall, today), today };
  }
}

/**
 * Changes start from this instead of the raw record, which may be missing or belong to an earlier
 * day.
 */
const asOfToday = ({ stored, view, today }: Loaded) => toStored(stored, view, today);
