/*
 * Runs the whole engine against a phone and a store kept in memory, and checks what is scheduled
 * and shown after each change. Each test begins with a fresh phone and engine and with reminders
 * enabled; the other flags and the account have not been told. A restart builds a new engine over
 * the same phone and the same stored rows, so what it still knows must have come from one of the
 * two. Switches on the phone make single calls fail, to show what is kept and repaired.
 */
import { beforeEach, describe, expect, it, vi } from 'vitest';
import { dayCounterKey } from '@/frame/storage/privateKeys';
import { privateQueueFor } from '@/frame/storage/privateWrites';
import type { MeetingsOffer } from '@/reminders/records/favoriteMeeting';
import { MAX_REMINDERS } from '@/reminders/records/reminderDef';
import { createEngine, memoryNotifications } from '@/reminders/testing/createEngine';

// The real database needs a phone or a browser.
vi.mock('@/device/database', () => ({}));

const HOUR = 3_600_000;
const MORNING = { text: 'Oddech', days: 'daily', hour: 8, minute: 0, enabled: true } as const;
const SLOT = 4;

let phone: ReturnType<typeof memoryNotifications>;
let app: ReturnType<typeof createEngine>;

beforeEach(async () => {
  phone = memoryNotifications();
  app = createEngine(phone);
  // Without this the engine would leave the phone alone, as the second test shows.
  await app.engine.setFlags({ reminders: 'enabled' });
});

const scheduled = () => [...phone.scheduled.values()];

/** The next start of the app. */
const restart = () => {
  // The flags, the account and the meetings on offer are lost with the old engine, so a test has
  // to tell them again where it needs them.
  app = createEngine(phone, { rows: app.store.rows });
};

/**
 * Puts one-hour meetings at the given starts into a single slot. The change overrides the etag,
 * the time of the check or the source, which decide whether an offer replaces the one before.
 */
function offerOf(starts: number[], change: Partial<MeetingsOffer> = {}): MeetingsOffer {
  const entries = starts.map((startMs, index) => ({
    startMs,
    endMs: startMs + HOUR,
    occurrence: { id: index + 1, status: 'scheduled' as const, moved: false },
    group: { name: 'Nadzieja' },
    slot: { timezone: 'Europe/Warsaw' },
  }));
  const index = { entriesBySlot: new Map([[SLOT, entries]]) };
  return { index, etag: 'a', checkedAt: 1, fromServer: false, ...change };
}

describe('the phone', () => {
  it('rings what is switched on, and shows the text only when the member wants it', async () => {
    // Day 1 becomes the phone's weekday 2 and day 7 its weekday 1, so the two days give two weekly
    // notifications. The body is neutral until the texts are revealed.
    const added = await app.engine.upsert({ ...MORNING, days: [7, 1] });
    expect(scheduled()).toMatchObject([
      { channelId: 'przypomnienia', body: 'Masz przypomnienie', trigger: { weekday: 2 } },
      { trigger: { kind: 'weekly', weekday: 1, hour: 8, minute: 0 } },
    ]);
    await app.engine.setReveal(true);
    expect(scheduled()).toMatchObject([{ body: 'Oddech' }, { body: 'Oddech' }]);

    const [rung] = scheduled();
    // One of the two is now on show as well, so switching the reminder off has to clear both the
    // schedule and the screen.
    if (rung) phone.show(rung, app.clock.now);
    const def = added.ok && added.def;
    if (!def) throw new Error('Not saved');
    await app.engine.upsert({ ...def, enabled: false });
    expect([phone.scheduled.size, phone.shown.size]).toEqual([0, 0]);
  });

  it('is left alone until the features are known, and cleaned when reminders are off', async () => {
    await app.engine.upsert(MORNING);
    restart();
    // If the engine looked at the phone now, the list would fail; the skipped status shows that it
    // does not even try before the flags are known.
    phone.failing.list = true;
    expect(await app.engine.reconcile()).toEqual({ status: 'skipped' });
    phone.failing.list = false;
    expect(phone.scheduled.size).toBe(1);
    await app.engine.setFlags({ reminders: 'disabled' });
    expect(phone.scheduled.size).toBe(0);
    // The definition outlived the time when reminders were off, so the notification comes back
    // without being saved again.
    await app.engine.setFlags({ reminders: 'enabled' });
    expect(phone.scheduled.size).toBe(1);
  });

  it('is looked at once for all that a start tells, after what the member waits for', async () => {
    await app.engine.upsert(MORNING);
    restart();
    phone.schedule.mockClear();
    const ended: string[] = [];
    const { engine, store } = app;
    // All four are started at once. The card is queued last but ends before the flags are
    // answered, and the single schedule call shows that the three engine calls shared one look at
    // the phone.
    await Promise.all([
      engine.setFlags({ reminders: 'enabled' }).then(() => ended.push('the phone')),
      engine.setPresenceAccount(null),
      engine.offerMeetingsSet(offerOf([])),
      privateQueueFor(store).run(async () => ended.push('a card')),
    ]);
    expect(ended).toEqual(['a card', 'the phone']);
    expect(phone.schedule).toHaveBeenCalledTimes(1);
  });

  it('is repaired at the next reconcile when it failed', async () => {
    phone.failing.schedule = true;
    // The reminder itself is saved although the phone refused it. The need for a repair is stored
    // too, so it is still known after the restart.
    expect(await app.engine.upsert(MORNING)).toMatchObject({ ok: true, systemOk: false });
    restart();
    expect(await app.engine.snapshot()).toMatchObject({ needsRepair: true, defs: [MORNING] });
    phone.failing.schedule = false;
    expect(await app.engine.setFlags({ reminders: 'enabled' })).toEqual({ status: 'done' });
    expect((await app.engine.snapshot()).needsRepair).toBe(false);
  });

  it('rings anniversaries of the day counter', async () => {
    const anniversary = { enabled: true, hour: 9, minute: 0 };
    const counter = { enabled: true, startDate: '2024-02-29', anniversary };
    // Written past the engine, which therefore has to be asked for a reconcile.
    await app.store.set(dayCounterKey(), JSON.stringify(counter));
    await app.engine.reconcile();
    // A start on 29 February is kept on the 28th in 2027, which has no such day, and on the 29th
    // in the leap year 2028.
    expect(scheduled().map(({ trigger }) => trigger.kind === 'date' && trigger.atMs)).toEqual([
      Date.parse('2027-02-28T09:00+01:00'),
      Date.parse('2028-02-29T09:00+01:00'),
    ]);
  });
});

describe('meetings', () => {
  it('ring before each date that is known, also after a start without the directory', async () => {
    // With a lead of 60 minutes the first reminder comes at start - 1 h, and the second, for the
    // meeting a day later, at start + 24 h - 1 h = start + 23 h.
    const start = app.clock.now + 5 * HOUR;
    await app.engine.applyStarterSet({ defaultLead: { lead: 60 } });
    // No lead is given, so the favourite takes the default that the starter set has just saved.
    expect(await app.engine.addFavorite(SLOT)).toEqual({ ok: true, systemOk: true, lead: 60 });
    await app.engine.offerMeetingsSet(offerOf([start, start + 24 * HOUR]));
    const dates = [start - HOUR, start + 23 * HOUR].map((atMs) => ({ trigger: { atMs } }));
    expect(scheduled()).toMatchObject(dates);

    restart();
    // No offer has been made since the restart; the dates come from the stored copy.
    await app.engine.setFlags({ reminders: 'enabled' });
    expect(scheduled()).toMatchObject(dates);
    expect(await app.engine.meetingEntries()).toMatchObject({
      checkedAt: 1,
      entries: [{ startMs: start }, {}],
    });
    expect((await app.engine.snapshot()).lastReminderBySlot.get(SLOT)).toBe(start + 23 * HOUR);

    // Checked at 0, before the stored copy's 1, so this offer is passed over and both reminders
    // stay. The next one has the same early time but comes from the server, and is taken: its
    // empty list clears them.
    await app.engine.offerMeetingsSet(offerOf([], { checkedAt: 0, etag: 'older' }));
    expect(phone.scheduled.size).toBe(2);
    await app.engine.offerMeetingsSet(offerOf([], { checkedAt: 0, etag: 'b', fromServer: true }));
    expect(phone.scheduled.size).toBe(0);
  });

  it('are limited, and tell who follows them', async () => {
    const heard = vi.fn();
    await app.engine.setFavoritesListener(heard);
    for (let slotId = 1; slotId <= 20; slotId++) await app.engine.addFavorite(slotId);
    // Twenty is the limit, yet adding one that is already a favourite succeeds, because it takes
    // no new place.
    expect(await app.engine.addFavorite(1)).toEqual({ ok: true, systemOk: true });
    expect(await app.engine.addFavorite(21)).toEqual({ ok: false, reason: 'limit' });
    expect(await app.engine.setFavoriteReminder(21, 30)).toEqual({
      ok: false,
      reason: 'not-found',
    });
    await app.engine.removeFavorite(1);
    // One call on registering, twenty for the new favourites, one for the repeated one and one for
    // the removal make 23; the two refused changes tell the listener nothing.
    expect(heard).toHaveBeenCalledTimes(1 + 20 + 1 + 1);
    expect(heard).toHaveBeenLastCalledWith(expect.not.arrayContaining([1]));
  });
});

describe('reminders of other features', () => {
  it('never become two, however quickly they are saved', async () => {
    const { text, ...time } = MORNING;
    const presence = { ...time, untilHour: 12, visibility: 'members' } as const;
    // Started together on purpose: if each save read the definitions before the other had written,
    // there would be two of a kind. The later call wins, hence 21 o'clock and the text with 10:00.
    await Promise.all([
      app.engine.setGratitudeReminder({ ...time, text }),
      app.engine.setGratitudeReminder({ ...time, text, hour: 21 }),
      app.engine.setPresenceSchedule(presence, 'me'),
      app.engine.setPresenceSchedule({ ...presence, untilHour: 10 }, 'me'),
    ]);
    const { defs } = await app.engine.snapshot();
    expect(defs).toMatchObject([
      { kind: 'gratitude', hour: 21 },
      { kind: 'presence', text: 'Włączyć dostępność do 10:00?' },
    ]);
    // A plain save may not take over the presence reminder, as it brings none of the presence
    // details.
    expect(await app.engine.upsert({ ...MORNING, id: defs[1]?.id })).toEqual({
      ok: false,
      reason: 'presence-invalid',
    });
  });

  it('ring only for the account that they belong to', async () => {
    const presence = { ...MORNING, untilHour: 12, visibility: 'members' } as const;
    await app.engine.setPresenceSchedule(presence, 'me');
    // The account is still unknown and the reminder was never on the phone, so it has to wait.
    expect(phone.scheduled.size).toBe(0);
    await app.engine.setPresenceAccount('me');
    expect(phone.scheduled.size).toBe(1);
    restart();
    // The account is unknown again after the restart, but the notification is already on the phone
    // and stays. Only the news that nobody is signed in removes it.
    await app.engine.setFlags({ reminders: 'enabled' });
    expect(phone.scheduled.size).toBe(1);
    await app.engine.setPresenceAccount(null);
    expect(phone.scheduled.size).toBe(0);
    // The account is named in the call, so its schedule can be removed while nobody is signed in.
    expect(await app.engine.setPresenceSchedule(null, 'me')).toMatchObject({ ok: true, def: null });
    expect((await app.engine.snapshot()).defs).toEqual([]);
  });
});

describe('the starter set', () => {
  const startcall = { enabled: true, hour: 18, minute: 0, people: 2 } as const;

  it('follows the goal of calls until the member writes a text of their own', async () => {
    await app.engine.applyStarterSet({ startcall });
    // The text still was the one made for 2 people, so it is rewritten for 3.
    expect(await app.engine.setStartcallPeople(3)).toMatchObject({ changed: true });
    const { defs } = await app.engine.snapshot();
    const [def] = defs;
    expect(def?.text).toBe('Zadzwoń dziś do 3 osób ze wspólnoty');
    await app.engine.upsert({ ...MORNING, id: 'startcall', text: 'Zadzwoń do Marka' });
    // The goal is saved, but the member's own text stays. Applying the set again does not bring
    // back its text or its 18 o'clock either: the hour remains 8.
    expect(await app.engine.setStartcallPeople(1)).toMatchObject({ saved: true, changed: false });
    await app.engine.applyStarterSet({ startcall });
    expect(await app.engine.readStarterSet()).toMatchObject({
      wizard: 'done',
      startcall: { text: 'Zadzwoń do Marka', hour: 8 },
    });
  });

  it('says what has no room, and saves the rest', async () => {
    // Fills every place for the member's own reminders. The call reminder then finds no room,
    // while the reading is saved and is not part of the custom count.
    for (let count = 0; count < MAX_REMINDERS; count++) await app.engine.upsert(MORNING);
    expect(await app.engine.upsert(MORNING)).toEqual({ ok: false, reason: 'limit' });
    const reading = { enabled: true, hour: 8, minute: 0 };
    expect(await app.engine.applyStarterSet({ startcall, reading })).toEqual({
      ok: true,
      systemOk: true,
      rejected: [{ item: 'startcall', reason: 'limit' }],
    });
    expect(await app.engine.readStarterSet()).toMatchObject({
      reading: { text: 'Czas na czytankę' },
      customCount: MAX_REMINDERS,
    });
  });
});
