/*
 * Changes the stored reminders, favourite meetings and their settings inside the inherited
 * `write`, and looks them up inside `read`. A reminder change loads the whole list, builds a new
 * one and goes through `saveDefs`, which stores it, dismisses what was silenced and then brings
 * the phone in step. Favourites follow a like path through `changeFavorites`, which also tells the
 * listener. Results keep two things apart: whether the change was saved, and whether the phone's
 * notifications already follow it (`systemOk`).
 */
import { reminderPrefix } from '@/reminders/planning/notificationItem';
import type { SnoozeSetting } from '@/reminders/planning/snoozeSetting';
import { type FavoriteMeeting, MAX_FAVORITES } from '@/reminders/records/favoriteMeeting';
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
import type { ReminderLead } from '@/reminders/records/reminderLead';
import {
  type PeopleCount,
  STARTCALL_ID,
  startcallPeople,
  startcallText,
} from '@/reminders/records/starterSet';
import { pl } from '@/text/pl';
import { EngineJobs } from './EngineJobs';
import type { Pass } from './Pass';
import type {
  DefRefusal,
  DefResult,
  FavoriteResult,
  Refusal,
  StarterResult,
  StarterSnapshot,
  WriteOutcome,
} from './results';
import { applyStarterChanges, type StarterChanges, withDef } from './starterSetDefs';

/**
 * The account comes as a separate argument and the text is built from `untilHour`, so neither is
 * part of the input.
 */
type PresenceInput = Pick<ReminderDef, 'days' | 'hour' | 'minute' | 'enabled'> &
  Omit<PresenceSetting, 'accountId'>;

type GratitudeInput = Pick<ReminderDef, 'text' | 'days' | 'hour' | 'minute' | 'enabled'>;

/**
 * `as const` keeps `ok` as the literal false and `reason` as narrow as it was given, so one helper
 * fits several result unions.
 */
const refused = <Reason extends DefRefusal>(reason: Reason) => ({ ok: false, reason }) as const;
/**
 * With nothing stored there is nothing for the phone to follow, hence `systemOk: true`. Callers
 * have to look at `saved` first.
 */
const unsaved = (reason: Refusal): WriteOutcome => ({ saved: false, systemOk: true, reason });

/** Owns the member's reminders and favourite meetings: whoever changes them does so here. */
export class RemindersEngine extends EngineJobs {
  /**
   * Holds a single listener: setting another one replaces it.
   */
  private favoritesListener: ((slotIds: number[]) => void) | null = null;

  addFavorite(slotId: number): Promise<FavoriteResult> {
    return this.changeFavorites(async (favorites) => {
      // Checked before the limit, so adding a meeting that is already a favourite succeeds even
      // when the list is full. Its own lead stays, and the result names no lead.
      if (favorites.some((favorite) => favorite.slotId === slotId)) return { favorites };
      if (favorites.length >= MAX_FAVORITES) return 'limit';
      // A new favourite starts with the member's default lead, which may be null: it is then a
      // favourite without a lead.
      const { lead } = await this.store.defaultLead.load();
      return { favorites: [...favorites, { slotId, lead }], lead };
    });
  }

  /**
   * A slot that isn't a favourite leaves the same entries, and that counts as success.
   */
  removeFavorite(slotId: number): Promise<FavoriteResult> {
    return this.changeFavorites(async (favorites) => ({
      favorites: favorites.filter((favorite) => favorite.slotId !== slotId),
    }));
  }

  /**
   * A null lead keeps the meeting among the favourites; taking it out is the work of
   * `removeFavorite`.
   */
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
    // A failed read is swallowed: the listener stays set and hears of the favourites at the next
    // change.
    await this.read(async () => {
      const favorites = await this.store.favorites.load();
      // Another call may have replaced the listener while the favourites loaded. Without this
      // check the new listener would be told by the old call as well as by its own.
      if (this.favoritesListener === listener) this.tellFavorites(favorites);
    }).catch(() => undefined);
  }

  /** Saves a new reminder, or with an id the changed one. */
  upsert({ id, ...input }: ReminderInput & { id?: string }): Promise<DefResult> {
    return this.write<DefResult>(refused, async (pass) => {
      const defs = await this.store.defs.load();
      const existing = defs.find((def) => def.id === id);
      // An id that is no longer stored is refused. Otherwise `saveDef` would take the change for a
      // new reminder and give it a fresh id.
      if (id !== undefined && !existing) return refused('not-found');
      // The availability reminder has rules of its own; see `setPresenceSchedule`.
      const isPresence = input.kind === 'presence' || existing?.kind === 'presence';
      // Both kinds count, because `saveDef` keeps the stored kind: an input that leaves out its
      // kind could otherwise still rewrite the stored availability reminder.
      if (isPresence) return refused('presence-invalid');
      return this.saveDef(pass, defs, existing, input);
    });
  }

  /** The account's one reminder to be available; null removes it. */
  setPresenceSchedule(input: PresenceInput | null, accountId: string): Promise<DefResult> {
    return this.write<DefResult>(refused, async (pass) => {
      const defs = await this.store.defs.load();
      // Matched by account, so a reminder that belongs to another account is neither changed nor
      // removed here.
      const existing = defs.find(({ presence }) => presence?.accountId === accountId);
      if (input) {
        // `untilHour` and `visibility` move into the nested `presence`; what remains is the plain
        // schedule. The text is built anew at each save, so it follows a changed end hour.
        const { untilHour, visibility, ...schedule } = input;
        return this.saveDef(pass, defs, existing, {
          ...schedule,
          kind: 'presence',
          text: pl.presenceSchedule.notificationText(untilHour),
          presence: { untilHour, visibility, accountId },
        });
      }
      // Removing what isn't there is a success, with no save and no work on the phone.
      if (!existing) return { ok: true, def: null, systemOk: true };
      const systemOk = await this.saveDefs(pass, defs, without(defs, existing.id));
      return { ok: true, def: null, systemOk };
    });
  }

  /**
   * Found by its kind, so a second call changes the stored reminder under the same id instead of
   * adding another.
   */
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
      // `before` is undefined without a reminder and null when the text is the member's own. In
      // both cases, and when the goal is the same already, nothing is saved and `changed` is
      // false.
      const before = existing && startcallPeople(existing);
      if (!existing || !before || before === people) {
        return { saved: true, systemOk: true, changed: false };
      }
      const changed = withDef(defs, { ...existing, text: startcallText(people) });
      return { saved: true, systemOk: await this.saveDefs(pass, defs, changed), changed: true };
    });
  }

  /**
   * An unknown id is no error: the list is saved with the same entries and the outcome says saved.
   */
  remove(id: string): Promise<WriteOutcome> {
    return this.write(unsaved, async (pass) => {
      const defs = await this.store.defs.load();
      return { saved: true, systemOk: await this.saveDefs(pass, defs, without(defs, id)) };
    });
  }

  readStarterSet(): Promise<StarterSnapshot> {
    return this.read<StarterSnapshot>(async () => {
      const { store } = this;
      // One failed load fails them all, and the catch below turns that into `ok: false`, so the
      // caller gets no half-filled snapshot.
      const [defs, wizard, defaultLead] = await Promise.all([
        store.defs.load(),
        store.wizard.load(),
        store.defaultLead.load(),
      ]);
      return {
        ok: true,
        wizard,
        defaultLead,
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
      // Moves on from "new" and from no other state, so a finished starter set isn't marked as
      // dismissed later.
      if ((await wizard.load()) === 'new') await wizard.save('dismissed');
      return { saved: true, systemOk: true };
    });
  }

  /** All of it or, when the database fails, nothing. */
  applyStarterSet(changes: StarterChanges): Promise<StarterResult> {
    return this.write<StarterResult>(refused, async (pass) => {
      const { store } = this;
      const before = await store.defs.load();
      // Loaded before the first save, as the catch below needs the old lead to put it back.
      const leadBefore = await store.defaultLead.load();
      // A rejected item doesn't stop the others: the accepted ones are saved and the rest is
      // reported in `rejected`.
      const { defs, rejected } = applyStarterChanges(before, changes);
      try {
        await store.defs.save([...defs]);
        if (changes.defaultLead)
          await store.defaultLead.save({ set: true, ...changes.defaultLead });
        // Saved last, so the set counts as done after the reminders and the lead are stored, and
        // the catch has just those two to restore.
        await store.wizard.save('done');
      } catch {
        // Each restore has its own catch, so that a failure of the first doesn't keep the second
        // from being tried, and the caller gets "error" either way.
        await store.defs.save(before).catch(() => undefined);
        await store.defaultLead.save(leadBefore).catch(() => undefined);
        return refused('error');
      }
      // Comes after the try block: trouble with the phone's notifications doesn't undo what was
      // saved.
      await this.dismissSilenced(pass, before, defs);
      return { ok: true, systemOk: await this.isBroughtInStep(pass), rejected };
    });
  }

  /** Whether notifications show the member's own texts. */
  setReveal(reveal: boolean): Promise<WriteOutcome> {
    return this.write(unsaved, async (pass) => {
      const wasRevealed = await this.store.reveal.load();
      await this.store.reveal.save(reveal);
      // Notifications on display may still show the member's texts, so they go when reveal turns
      // from on to off. No prefix is passed here, unlike in `dismissSilenced`, since this isn't
      // about one reminder.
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

  /**
   * `change` gets the stored favourites and returns either the new list or a refusal as a string.
   * It doesn't save anything itself.
   */
  private changeFavorites(
    change: (
      favorites: FavoriteMeeting[],
    ) => Promise<
      { favorites: FavoriteMeeting[]; lead?: ReminderLead | null } | 'limit' | 'not-found'
    >,
  ): Promise<FavoriteResult> {
    return this.write<FavoriteResult>(refused, async (pass) => {
      const changed = await change(await this.store.favorites.load());
      // A refusal leaves before the save, so neither the store nor the listener nor the phone is
      // touched.
      if (typeof changed === 'string') return refused(changed);
      const { favorites, lead } = changed;
      await this.store.favorites.save(favorites);
      // Told after the save, so the listener doesn't hear of favourites that failed to be stored.
      this.tellFavorites(favorites);
      const systemOk = await this.isBroughtInStep(pass);
      // A null or absent lead is left out of the result, whose type has no null for it.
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

  /**
   * Creates when `existing` is undefined, otherwise changes that reminder under its old id. Limit
   * and validation come before the save, so a refusal leaves the stored list as it was.
   */
  private async saveDef(
    pass: Pass,
    defs: ReminderDef[],
    existing: ReminderDef | undefined,
    input: ReminderInput,
  ): Promise<DefResult> {
    const isOneTooMany = countsTowardLimit(input) && countCustom(defs) >= MAX_REMINDERS;
    // The limit holds for new reminders: with a full list the existing ones can still be edited.
    if (!existing && isOneTooMany) return refused('limit');
    // The stored kind wins over the one in the input, so an edit can't turn a reminder into one of
    // another kind.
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
    // Stored first: if this fails, no notification has been dismissed for a change that didn't
    // happen.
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
    // With A and B on and C off before, and A off, B gone and C still off after, A and B are
    // silenced. C was off already and needs nothing.
    const silenced = before.filter(({ id, enabled }) => enabled && !rings(id));
    for (const { id } of silenced) {
      await pass.step(() => this.port.dismissAll(reminderPrefix(id)));
    }
  }
}

const without = (defs: readonly ReminderDef[], id: string) => defs.filter((def) => def.id !== id);
