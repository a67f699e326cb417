/*
 * Computes which notifications the phone should have from the stored settings, the favourites and
 * the feature flags, then schedules, cancels and dismisses until the phone agrees. The work runs
 * as steps of the caller's pass, so one failure does not stop the rest, and a fresh look at the
 * phone at the end decides the answer. The flags and the signed-in account are set from outside
 * and must be up to date before a reconcile, since they decide which items are wanted. A reconcile
 * that gets as far as planning also leaves behind how far the room for meetings reached.
 */
import type { ModuleFlagState } from '@/frame/config/moduleFlagState';
import type { Zone } from '@/frame/time/wallClock';
import { buildAnniversaryTarget } from '@/reminders/planning/anniversaryItems';
import { buildMeetingTarget } from '@/reminders/planning/meetingItems';
import { isEngineId, type NotificationItem } from '@/reminders/planning/notificationItem';
import {
  isAhead,
  isStrayScheduled,
  planReconcile,
  stalePresented,
} from '@/reminders/planning/planReconcile';
import { buildTarget } from '@/reminders/planning/reminderItems';
import type { SnoozeContext } from '@/reminders/planning/snoozed';
import type { FavoriteMeeting, MeetingsCopy } from '@/reminders/records/favoriteMeeting';
import type { ReminderDef } from '@/reminders/records/reminderDef';
import type { EngineStore } from './EngineStore';
import type { NotificationPort } from './NotificationPort';
import type { Pass } from './Pass';

/** Which features have reminders at present. */
export interface ReminderFlags {
  reminders: ModuleFlagState;
  meetings: ModuleFlagState;
  gratitude: ModuleFlagState;
  readings: ModuleFlagState;
  listen: ModuleFlagState;
  daycounter: ModuleFlagState;
  presenceSchedule: ModuleFlagState;
}

/** Undefined while nobody knows who is signed in; null when nobody is. */
export type PresenceAccount = string | null | undefined;

/** How far the room for notifications of meetings reaches. */
export interface MeetingRoom {
  /** Later ones have none; null when there is room for all. */
  truncatedUntilMs: number | null;
  /**
   * By slot id, the time in milliseconds of the last planned reminder that is still ahead; a slot
   * with none has no entry.
   */
  lastReminderBySlot: ReadonlyMap<number, number>;
  excludedByBudgetSlots: readonly number[];
}

/** All that should be on the phone, and what of it may be shown. */
interface Wanted {
  items: readonly NotificationItem[];
  reveal: boolean;
  snooze: SnoozeContext | null;
}

const NOTHING: Wanted = { items: [], reveal: false, snooze: null };

interface ReconcilerOptions {
  store: EngineStore;
  port: NotificationPort;
  now: () => number;
  zone: Zone;
}

/** Brings the phone's notifications in line with what the member wants, and looks whether they are. */
export class Reconciler {
  /**
   * Unknown is not the same as disabled: the features that own reminders lose them only when
   * disabled, so a start that has not yet heard the flags takes nothing away. Listening is the
   * other way round and is offered only when enabled.
   */
  flags: ReminderFlags = {
    reminders: 'unknown',
    meetings: 'unknown',
    gratitude: 'unknown',
    readings: 'unknown',
    listen: 'unknown',
    daycounter: 'unknown',
    presenceSchedule: 'unknown',
  };
  presenceAccount: PresenceAccount;
  meetingRoom: MeetingRoom = {
    truncatedUntilMs: null,
    lastReminderBySlot: new Map(),
    excludedByBudgetSlots: [],
  };

  constructor(private readonly options: ReconcilerOptions) {}

  /** Takes everything away; true when the phone then has nothing left. */
  async purge(pass: Pass): Promise<boolean> {
    const { port } = this.options;
    // An unreadable list counts as empty here and cancels nothing; the failure stays noted in the
    // pass, and the look at the end reads the list anew.
    const scheduled = (await pass.step(port.scheduledIds)) ?? [];
    for (const id of scheduled.filter(isEngineId)) await pass.step(() => port.cancel(id));
    await pass.step(() => port.dismissAll());
    return this.isInStep(pass, NOTHING);
  }

  /** True when the phone then has exactly what it should. */
  async reconcile(
    pass: Pass,
    favorites: readonly FavoriteMeeting[],
    copy: MeetingsCopy | null,
  ): Promise<boolean> {
    const { port, now, zone } = this.options;
    await pass.step(port.ensureChannels);
    const settings = await pass.step(() => this.readSettings());
    const scheduled = await pass.step(port.scheduledIds);
    // Without the settings or the scheduled ids there is nothing to compare, so it stops before
    // any notification is touched. An unreadable list of shown ones is less grave: planning goes
    // on as if none were shown.
    if (!settings || !scheduled) return false;
    const presented = (await pass.step(port.presented)) ?? [];

    const nowMs = now();
    // What is already on the phone, waiting or shown. It lets the reminders of an account that is
    // not yet known stay without adding new ones.
    const seenIds = new Set([...scheduled, ...presented.map(({ id }) => id)]);
    // The other reminders come before meetings because their number is an input to the planning of
    // meetings.
    const others = this.otherItems(settings, nowMs, seenIds);
    const items = [
      ...others,
      ...this.meetingItems(favorites, copy, nowMs, settings.reveal, {
        scheduledIds: new Set(scheduled),
        seenIds,
        otherItems: others.length,
      }),
    ];
    const wanted = { items, reveal: settings.reveal, snooze: this.snoozeContext(settings) };

    // A step for each action: when the second of three fails, the third is still tried, and the
    // pass remembers the failure.
    for (const action of planReconcile(items, scheduled, nowMs, zone, wanted.snooze)) {
      await pass.step(() =>
        action.type === 'cancel' ? port.cancel(action.id) : port.schedule(action.item),
      );
    }
    // The shown notifications are read again, as some may have appeared or gone while the actions
    // ran.
    await pass.step(async () => port.dismiss(staleOf(await port.presented(), wanted)));
    return this.isInStep(pass, wanted);
  }

  private async readSettings() {
    const { store } = this.options;
    const [defs, reveal, snooze, counter] = await Promise.all([
      store.defs.load(),
      store.reveal.load(),
      store.snooze.load(),
      store.dayCounter.load(),
    ]);
    return { defs, reveal, snooze, counter };
  }

  private otherItems(
    { defs, reveal, snooze, counter }: Settings,
    nowMs: number,
    seenIds: ReadonlySet<string>,
  ): NotificationItem[] {
    const options = { listen: this.flags.listen === 'enabled', snooze };
    const items = defs
      .filter((def) => this.isWanted(def))
      .flatMap((def) => {
        // Built one definition at a time, so that the filter below can hold back a single presence
        // reminder without touching the others.
        const own = buildTarget([def], reveal, options);
        // Who is signed in may be another than before: nothing new until that is known, and
        // nothing of before is lost.
        const isUncertain = def.kind === 'presence' && this.presenceAccount === undefined;
        return isUncertain ? own.filter(({ id }) => seenIds.has(id)) : own;
      });
    // Anniversaries are added while the flag is still unknown; only a disabled day counter drops
    // them.
    if (this.flags.daycounter === 'disabled') return items;
    return [...items, ...buildAnniversaryTarget(counter, nowMs, this.options.zone, reveal)];
  }

  /**
   * Kinds without a feature of their own are wanted. A presence reminder needs the account that it
   * was saved for: one of 'me' passes while the account is undefined or 'me', and falls away when
   * it is null or another.
   */
  private isWanted({ kind, presence }: ReminderDef): boolean {
    const { gratitude, readings, presenceSchedule } = this.flags;
    if (kind === 'gratitude') return gratitude !== 'disabled';
    if (kind === 'reading') return readings !== 'disabled';
    if (kind !== 'presence') return true;
    if (presenceSchedule === 'disabled') return false;
    return this.presenceAccount === undefined || presence?.accountId === this.presenceAccount;
  }

  private snoozeContext({ defs, reveal }: Settings): SnoozeContext {
    // A reading that is switched off is missing from the ids, just like one that was deleted.
    const readings = defs.filter(({ kind, enabled }) => kind === 'reading' && enabled);
    return {
      readingsDisabled: this.flags.readings === 'disabled',
      readingIds: new Set(readings.map(({ id }) => id)),
      reveal,
      listen: this.flags.listen === 'enabled',
    };
  }

  private meetingItems(
    favorites: readonly FavoriteMeeting[],
    copy: MeetingsCopy | null,
    nowMs: number,
    reveal: boolean,
    surroundings: Parameters<typeof buildMeetingTarget>[4],
  ): NotificationItem[] {
    // With meetings disabled the planning still runs, on no favourites, so that the room below is
    // replaced and does not keep old values.
    const wantedFavorites = this.flags.meetings === 'disabled' ? [] : favorites;
    const target = buildMeetingTarget(wantedFavorites, copy, nowMs, reveal, surroundings);
    const lastReminderBySlot = new Map<number, number>();
    for (const { atMs, meeting } of target.items) {
      // Reminders whose time has come do not count. At 11:00, a slot with reminders at 10:00,
      // 12:00 and 15:00 gets 15:00.
      if (!meeting || atMs <= nowMs) continue;
      const last = lastReminderBySlot.get(meeting.slotId) ?? 0;
      lastReminderBySlot.set(meeting.slotId, Math.max(last, atMs));
    }
    this.meetingRoom = {
      truncatedUntilMs: target.truncatedUntilMs,
      lastReminderBySlot,
      excludedByBudgetSlots: target.excludedSlots,
    };
    return target.items;
  }

  /**
   * Checks three things against fresh lists: nothing scheduled that should not be, nothing missing
   * that is still ahead, and nothing stale on show. A list that cannot be read means false, since
   * agreement cannot be shown.
   */
  private async isInStep(pass: Pass, wanted: Wanted): Promise<boolean> {
    const { port, now } = this.options;
    const scheduled = await pass.step(port.scheduledIds);
    const presented = await pass.step(port.presented);
    if (!scheduled || !presented) return false;
    const targetIds = idsOf(wanted);
    // The clock is read again because the steps before took time; items are judged by the moment
    // of this look, not by that of planning.
    const nowMs = now();
    const isMissing = (item: NotificationItem) =>
      isAhead(item, nowMs) && !scheduled.includes(item.id);
    return (
      !scheduled.some((id) => isStrayScheduled(id, targetIds, wanted.snooze)) &&
      !wanted.items.some(isMissing) &&
      staleOf(presented, wanted).length === 0
    );
  }
}

type Settings = Awaited<ReturnType<Reconciler['readSettings']>>;

const idsOf = ({ items }: Wanted) => new Set(items.map(({ id }) => id));

const staleOf = (
  presented: Awaited<ReturnType<NotificationPort['presented']>>,
  wanted: Wanted,
): string[] => stalePresented(presented, idsOf(wanted), wanted.reveal, wanted.snooze);
