/*
 * Fits the member's availability to their own meetings. `plan` runs before a wish is sent and cuts
 * its duration; `reconcile` runs when the meetings, the local record or the app's state change,
 * and shortens or switches off what is already running. Its passes run one after another, and each
 * reads the setting anew, then the meetings and the local record, before it corrects anything.
 * Changes to the snapshot are announced through the shared `PresenceState`, whose `write` also
 * carries the corrections.
 */
import type { AppStateSource } from '@/device/appState.contract';
import type { KvStore } from '@/frame/storage/keyValueStore';
import { presenceMeetingStatusKey } from '@/frame/storage/privateKeys';
import type { RemindersEngine } from '@/reminders/engine/RemindersEngine';
import type { FavoriteOccurrences, MyMeetingOccurrence } from '@/reminders/engine/results';
import type { AvailabilityDuration, OwnAvailability } from '../records';
import type { OwnWrites } from '../service/OwnWrites';
import type { PresenceState } from '../service/PresenceState';
import type { ServerClock } from '../service/ServerClock';
import { StoredSwitch } from '../service/StoredSwitch';
import { newestSkipped, type SwitchedOnHere } from '../service/SwitchedOnHere';
import {
  type EffectiveEnd,
  effectiveEnd,
  MEETING_MARGIN_MS,
  requestedEnd,
  toDuration,
} from './meetingEnd';

export type MeetingContext =
  | { type: 'off' | 'failed' }
  | {
      type: 'ready';
      entries: readonly MyMeetingOccurrence[];
      /**
       * Ids of the occurrences that are left out when an end is worked out.
       */
      skipped: readonly number[];
      /** The plan is so old that the meetings may have moved. */
      stale: boolean;
    };

export type PresenceMeetingNotice =
  | { type: 'read-failed' | 'correction-failed' }
  | { type: 'shortened'; endMs: number }
  | { type: 'disabled'; untilMs: number };

export interface PresenceMeetingState {
  setting: boolean;
  context: MeetingContext;
  notice: PresenceMeetingNotice | null;
}

/** How a wish to be available fits the member's meetings; a null duration: it doesn't. */
interface MeetingPlan {
  duration: AvailabilityDuration | null;
  skipped: number[];
  /**
   * Null also when no time is left at all: only a 'clamped' end sets it.
   */
  clampedByMeetingAt: number | null;
  readFailed: boolean;
}

interface Parts {
  meetings: Pick<RemindersEngine, 'meetingEntries' | 'subscribe'>;
  foreground: AppStateSource;
  store: KvStore;
  /**
   * Only measures the age of the meeting plan; ends and boundaries go by `clock`.
   */
  phoneNow: () => number;
  clock: ServerClock;
  state: PresenceState;
  local: SwitchedOnHere;
  writes: OwnWrites;
}

const STALE_COPY_MS = 7 * 24 * 60 * 60_000;
/**
 * About 23 days. `setTimeout` can't hold more than 2^31 - 1 ms and would fire at once; with this
 * cap it merely wakes early, and that pass sets the next timer.
 */
const LONGEST_TIMER_MS = 2_000_000_000;
/** A correction that moves the end by no more isn't worth a change on the server. */
const NEGLIGIBLE_MS = 60_000;

/**
 * Keeps the member off the list during their own meetings: each wish to be available ends before
 * the next one, and what changes later is put right, once for each cause.
 */
export class MeetingWatch {
  private readonly setting: StoredSwitch;
  private snapshot: PresenceMeetingState = {
    setting: true,
    context: { type: 'off' },
    notice: null,
  };
  /** What has been put right, and what couldn't be, by cause. */
  private readonly done = new Set<string>();
  private readonly failed = new Set<string>();
  /**
   * The loop of passes under way, shared by whoever calls `reconcile` meanwhile; null when idle.
   */
  private running: Promise<void> | null = null;
  /**
   * A call during a pass asks for one more, since that pass may have read its data too early.
   * Several calls still make only one.
   */
  private isAskedAgain = false;
  private boundary: ReturnType<typeof setTimeout> | undefined;

  constructor(private readonly parts: Parts) {
    this.setting = new StoredSwitch(parts.store, presenceMeetingStatusKey());
    // Changed meetings are a reason to try failed corrections again, so this one is forced.
    parts.meetings.subscribe(() => this.reconcile({ force: true }));
    // The meetings that the member stays away from go with it.
    parts.local.subscribe(() => this.reconcile());
    parts.foreground.subscribe((appState) => {
      if (appState === 'active') this.reconcile({ force: true });
      else clearTimeout(this.boundary);
    });
  }

  readonly getSnapshot = () => this.snapshot;

  setNotice(notice: PresenceMeetingNotice | null) {
    // Compared by identity: clearing twice announces nothing, while a new object with the same
    // content does.
    if (this.snapshot.notice !== notice) this.set({ notice });
  }

  /** Another member's meetings are none of the next one's business. */
  forget() {
    this.done.clear();
    this.failed.clear();
    clearTimeout(this.boundary);
    this.setNotice(null);
  }

  /** The member's availability has run out by itself. */
  ended() {
    const type = this.snapshot.notice?.type;
    // 'disabled' and 'correction-failed' stay, though the availability is over.
    if (type === 'shortened' || type === 'read-failed') this.setNotice(null);
  }

  async setSetting(isOn: boolean) {
    const stored = this.setting.set(isOn);
    // The snapshot changes before the write is awaited, so the switch moves at once, and a pass
    // that is still reading finds the setting off and corrects nothing.
    this.set(isOn ? { setting: true } : { setting: false, context: { type: 'off' }, notice: null });
    await stored;
    await this.reconcile({ force: true });
  }

  /** Before each wish is sent. */
  async plan(duration: AvailabilityDuration, skip: readonly number[]): Promise<MeetingPlan> {
    const { clock, local, state } = this.parts;
    const unchanged = { duration, clampedByMeetingAt: null, readFailed: false };
    // With the setting off, the wish goes out as it is and no skips are kept.
    if (!(await this.isOn())) return { ...unchanged, skipped: [] };

    const record = await local.read(state.getSnapshot().accountId);
    const before = record?.skipped ?? [];
    const read = await this.readMeetings();
    if (!read) {
      this.set({ context: { type: 'failed' } });
      // Without the meetings nothing can be cut, and the old skips can't be checked, so they are
      // handed on with the new ones.
      return { ...unchanged, skipped: newestSkipped([...before, ...skip]), readFailed: true };
    }
    const now = clock.now();
    // An old skip is kept only while its meeting is in the plan and hasn't ended. The new ones in
    // `skip` aren't checked.
    const isAhead = (id: number) =>
      read.entries.some(({ occurrenceId, endMs }) => occurrenceId === id && endMs > now);
    const skipped = newestSkipped([...before.filter(isAhead), ...skip]);
    const end = effectiveEnd(read.entries, new Set(skipped), now, requestedEnd(duration, now));
    this.set({ context: this.contextOf(read, skipped) });
    return {
      duration: toDuration(end, duration, now),
      skipped,
      clampedByMeetingAt: end.type === 'clamped' ? end.meetingStartMs : null,
      readFailed: false,
    };
  }

  /** Forced, it also tries again what has failed before. */
  reconcile({ force = false } = {}): Promise<void> {
    if (force) this.failed.clear();
    // Set before the loop is looked at: a running loop then goes round again, and an idle one is
    // started below.
    this.isAskedAgain = true;
    this.running ??= this.runPasses();
    return this.running;
  }

  private async runPasses() {
    while (this.isAskedAgain) {
      this.isAskedAgain = false;
      // A pass that throws mustn't end the loop, or `running` would never be reset and later calls
      // would start nothing.
      await this.pass().catch(() => undefined);
    }
    // Nothing is awaited between the last look at `isAskedAgain` and this line, so no call can get
    // lost in between.
    this.running = null;
  }

  private async pass() {
    const { clock, local, state } = this.parts;
    // Taken before the first wait, to tell afterwards whether the account is still the one that
    // the pass began with.
    const isSameMember = state.sameMember();
    if (!(await this.isOn())) {
      clearTimeout(this.boundary);
      if (this.snapshot.context.type !== 'off') this.set({ context: { type: 'off' } });
      return;
    }
    const read = await this.readMeetings();
    const record = await local.read(state.getSnapshot().accountId);
    // What was read is of no use once another member has come or the setting has been switched
    // off.
    if (!isSameMember() || !this.snapshot.setting) return;
    const skipped = record?.skipped ?? [];
    clearTimeout(this.boundary);
    this.set({ context: read ? this.contextOf(read, skipped) : { type: 'failed' } });
    if (!read) return;

    const now = clock.now();
    this.wakeAtBoundary(read.entries, skipped, now);
    const { status, own } = state.getSnapshot();
    // An availability without a matching generation in the local record is left alone.
    const isOurs = own !== null && record?.generation === own.generation;
    if (status !== 'ready' || !isOurs || state.writing || own.expiresAt <= now) return;
    // The current end takes the place of a wish here, so 'full' means that no meeting cuts into
    // it.
    const end = effectiveEnd(read.entries, new Set(skipped), now, own.expiresAt);
    if (end.type !== 'full') await this.correct(own, end, read.entries, skipped);
  }

  private async correct(
    own: OwnAvailability,
    end: Exclude<EffectiveEnd, { type: 'full' }>,
    entries: readonly MyMeetingOccurrence[],
    skipped: number[],
  ) {
    const duration = toDuration(end, { until: own.expiresAt }, this.parts.clock.now());
    // When `toDuration` gives null for a clamped end, there is nothing to shorten to, and
    // availability is switched off instead.
    const isShortening = end.type === 'clamped' && duration !== null;
    // With an end at 15:00:00, a meeting that asks for 14:59:00 or later changes nothing; 14:58:59
    // does.
    if (isShortening && end.endMs >= own.expiresAt - NEGLIGIBLE_MS) return;
    // The end is part of the first key, so a meeting that moves is corrected anew: occurrence 7
    // gives "clamped:7:1000", then "clamped:7:900". The second key has only the occurrence, so
    // what is switched on again during the same meeting isn't switched off a second time.
    const cause = isShortening
      ? `clamped:${end.occurrenceId}:${end.endMs}`
      : `blocked:${end.occurrenceId}`;
    if (this.done.has(cause) || this.failed.has(cause)) return;

    const isSameMember = this.parts.state.sameMember();
    const outcome = isShortening
      ? await this.shorten(own, duration, skipped, end.meetingStartMs)
      : await this.switchOff(own, freeAgainAt(end, entries));
    // Neither done nor failed: after a change of member the sets belong to somebody else, and
    // "gone" leaves the cause open for a later pass.
    if (!isSameMember() || outcome === 'gone') return;
    if (outcome === 'ok') {
      this.done.add(cause);
    } else {
      this.failed.add(cause);
      this.setNotice({ type: 'correction-failed' });
    }
  }

  /** "gone": the server no longer runs what was to be corrected. */
  private async shorten(
    { generation, kind, visibility, autoStatus }: OwnAvailability,
    duration: AvailabilityDuration,
    skipped: number[],
    meetingStartMs: number,
  ): Promise<'ok' | 'failed' | 'gone'> {
    const { state, writes } = this.parts;
    let isGone = false;
    const result = await state.write(async () => {
      // Asked again inside the write, because switching on would otherwise replace a newer choice
      // with the old kind and visibility.
      const current = await writes.readForChange();
      if (current.kind === 'failed') return current;
      isGone = current.data?.generation !== generation;
      if (isGone) return current;
      return writes.switchOn({ kind, visibility, autoStatus, duration }, skipped, meetingStartMs);
    });
    if (isGone) return 'gone';
    // Without a record there is no end to name in the notice, so this counts as failed too.
    if (result.kind === 'failed' || !result.data) return 'failed';
    this.setNotice({ type: 'shortened', endMs: result.data.expiresAt });
    return 'ok';
  }

  private async switchOff(
    own: OwnAvailability,
    untilMs: number,
  ): Promise<'ok' | 'failed' | 'gone'> {
    const { state, writes } = this.parts;
    let isGone = false;
    const result = await state.write(async () => {
      // The member may have chosen anew while this waited for its turn.
      isGone = state.getSnapshot().own?.generation !== own.generation;
      return isGone ? { kind: 'ok', data: null } : writes.switchOff();
    });
    if (isGone) return 'gone';
    if (result.kind === 'failed') return 'failed';
    this.setNotice({ type: 'disabled', untilMs });
    return 'ok';
  }

  /** The next time at which one of the meetings begins or ends for the member. */
  private wakeAtBoundary(
    entries: readonly MyMeetingOccurrence[],
    skipped: readonly number[],
    now: number,
  ) {
    // No timer is set in the background; becoming active forces a pass, which comes here again.
    if (this.parts.foreground.current() !== 'active') return;
    const boundaries = entries
      .filter(
        ({ status, occurrenceId }) => status === 'scheduled' && !skipped.includes(occurrenceId),
      )
      .flatMap(({ startMs, endMs }) => [startMs - MEETING_MARGIN_MS, endMs])
      .filter((boundary) => boundary > now);
    if (boundaries.length === 0) return;
    // With boundaries 5000 and 9000 ms ahead it waits 5001 ms. The extra millisecond puts the next
    // pass past the boundary, so that the filter above drops it.
    const wait = Math.min(Math.min(...boundaries) - now + 1, LONGEST_TIMER_MS);
    this.boundary = setTimeout(() => this.reconcile(), wait);
  }

  private async isOn(): Promise<boolean> {
    const setting = await this.setting.get();
    // Brings the snapshot, which starts out as on, in line with what is stored.
    if (setting !== this.snapshot.setting) this.set({ setting });
    return setting;
  }

  private readMeetings(): Promise<FavoriteOccurrences | null> {
    // Callers tell a failed read by null, which is not the same as a plan without meetings.
    return this.parts.meetings.meetingEntries().catch(() => null);
  }

  private contextOf(
    { entries, checkedAt }: FavoriteOccurrences,
    skipped: readonly number[],
  ): MeetingContext {
    const age = this.parts.phoneNow() - checkedAt;
    // An empty plan is never stale, as it holds no meeting that could have moved.
    return { type: 'ready', entries, skipped, stale: entries.length > 0 && age > STALE_COPY_MS };
  }

  private set(changes: Partial<PresenceMeetingState>) {
    this.snapshot = { ...this.snapshot, ...changes };
    this.parts.state.tell();
  }
}

/**
 * Works out the time named in the 'disabled' notice. A blocked end brings its own; a clamped one
 * that left too little time gives the end of its meeting, or the start if that meeting isn't among
 * the entries.
 */
function freeAgainAt(
  end: Exclude<EffectiveEnd, { type: 'full' }>,
  entries: readonly MyMeetingOccurrence[],
): number {
  if (end.type === 'blocked') return end.untilMs;
  const meeting = entries.find(({ occurrenceId }) => occurrenceId === end.occurrenceId);
  return meeting?.endMs ?? end.meetingStartMs;
}
