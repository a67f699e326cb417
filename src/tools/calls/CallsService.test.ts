/*
 * Runs the real service on a store in memory, with a clock that the tests move by hand. Each test
 * acts through the public methods and then looks at the view, the notice or the raw stored record.
 * Together they cover the goal taken from a reminder, the change of day, the time limits for a
 * dialled call, undoing, clearing and malformed records.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { callsStateKey } from '@/frame/storage/privateKeys';
import { bumpGeneration } from '@/frame/storage/privateWrites';
import { memoryStore } from '@/frame/testing/memoryStore';
import { createEngineStore } from '@/reminders/engine/EngineStore';
import { STARTCALL_ID, startcallText } from '@/reminders/records/starterSet';
import { CallsService } from './CallsService';

// An empty module replaces the phone's database, as memoryStore does the storing here.
vi.mock('@/device/database', () => ({}));

const SECOND = 1000;
const HOUR = 3600 * SECOND;

let store: ReturnType<typeof memoryStore>;
let calls: CallsService;
/**
 * The service reads this through a closure, so assigning to it moves the service's clock as well.
 */
let now = 0;
const setStartcallPeople = vi.fn(async () => {});

/**
 * A missing row becomes null, which lets tests tell no record from a record with zero calls.
 */
const stored = () => JSON.parse(store.rows[callsStateKey()] ?? 'null');
/**
 * Month 2 is March, as Date counts from zero. The time is local, so the days in the records match
 * in any time zone: at(10, 10) falls on '2026-03-10'.
 */
const at = (day: number, hour: number) => new Date(2026, 2, day, hour).getTime();

beforeEach(() => {
  now = at(10, 10);
  store = memoryStore();
  calls = new CallsService({ store, now: () => now, setStartcallPeople });
});

/**
 * Saves through the reminder engine on the same store, which is where the service looks for the
 * reminder.
 */
const remind = (text: string, enabled = true) =>
  createEngineStore(store).defs.save([
    { id: STARTCALL_ID, text, days: 'daily', hour: 18, minute: 0, enabled },
  ]);

// The goal comes from the wording of the reminder: the standard text for 2 people gives 2, and the
// member's own words give 1. A disabled reminder for 3 also falls back to 1. The last line proves
// that reading alone stores nothing.
test('without a goal of its own, the count follows the reminder to call somebody', async () => {
  expect(await calls.read()).toEqual({ enabled: false, goal: 1, count: 0 });
  await remind(startcallText(2));
  expect(await calls.read()).toEqual({ enabled: true, goal: 2, count: 0 });
  await remind('Zadzwoń do Marka');
  expect(await calls.read()).toEqual({ enabled: true, goal: 1, count: 0 });
  await remind(startcallText(3), false);
  expect(await calls.read()).toEqual({ enabled: false, goal: 1, count: 0 });
  expect(stored()).toBeNull();
});

test('a new day begins without calls, and its first change writes it down', async () => {
  await calls.setGoal({ goal: 2, enabled: true });
  expect(setStartcallPeople).toHaveBeenCalledWith(2);
  await calls.tick();
  await calls.tick();
  // Midnight is the first moment of the next day.
  now = at(11, 0);
  expect(await calls.read()).toEqual({ enabled: true, goal: 2, count: 0 });
  // The view already shows 0, yet the record still belongs to the day before.
  expect(stored().day).toBe('2026-03-10');
  // The count stays at 0 instead of going below it, so the tick that follows makes 1.
  await calls.untick();
  await calls.tick();
  expect(stored()).toEqual({
    goal: 2,
    enabled: true,
    day: '2026-03-11',
    count: 1,
    pendingDial: null,
  });
});

// The limits are inclusive: exactly 20 seconds and exactly 2 hours both count, and one millisecond
// outside either doesn't. A clock that was turned back gives -1, which leaves no notice.
test.each([
  [20 * SECOND - 1, 0, { kind: 'too-short' }],
  [20 * SECOND, 1, { kind: 'ticked', count: 1, goal: 1 }],
  [2 * HOUR, 1, { kind: 'ticked', count: 1, goal: 1 }],
  [2 * HOUR + 1, 0, null],
  [-1, 0, null],
])('back %i ms after dialling, %i calls are counted', async (away, count, notice) => {
  // No goal is named, so it is 1, as the notices above expect.
  await calls.setGoal({ enabled: true });
  await calls.noteDial();
  now += away;
  await calls.resolvePending();
  expect(calls.getNotice()).toEqual(notice);
  expect(stored()).toMatchObject({ count, pendingDial: null });
  // The pending dial is gone after the first return, so a second one can't count the same call
  // again.
  await calls.resolvePending();
  expect(await calls.read()).toMatchObject({ count });
});

// An hour away lies between the two limits, so each call here is counted.
test('a call that was counted by itself is taken back once, and only on its day', async () => {
  const call = async () => {
    await calls.noteDial();
    now += HOUR;
    await calls.resolvePending();
  };
  await calls.setGoal({ enabled: true });
  await call();
  // The first undo removes the notice, which leaves the second with nothing to take back.
  await calls.undoAuto();
  await calls.undoAuto();
  expect(stored().count).toBe(0);

  await call();
  // A day later the undo only removes the notice; the count of the old day stays at 1.
  now = at(11, 10);
  await calls.undoAuto();
  expect(stored()).toMatchObject({ day: '2026-03-10', count: 1 });
  expect(calls.getNotice()).toBeNull();
});

test('nothing is tracked while the goal is hidden, nor through a clear', async () => {
  // Without a record or a reminder the goal is off, so the dial isn't even written down.
  await calls.noteDial();
  expect(stored()).toBeNull();
  await calls.setGoal({ enabled: true });
  await calls.noteDial();
  // Hiding the goal drops a dial that was waiting for the member's return.
  await calls.setGoal({ enabled: false });
  expect(stored().pendingDial).toBeNull();

  await calls.setGoal({ enabled: true });
  await calls.noteDial();
  now += HOUR;
  await calls.resolvePending();
  // Deliberately not awaited: the clear has to arrive while this change is still under way.
  const late = calls.tick();
  await bumpGeneration(store);
  expect(calls.getNotice()).toBeNull();
  expect(await late).toEqual({ ok: false, reason: 'stale' });
  // The 1 comes from the call counted before the clear; the late tick added nothing.
  expect(stored().count).toBe(1);
});

// Each fault is laid over a record that parses, so the fault alone explains the rejection. Unknown
// fields count as faults at both levels, which keeps a person's name from being accepted as part
// of a record.
test.each([
  { goal: 4 },
  { count: 21 },
  { count: 2.5 },
  { day: '2026-02-30' },
  { person: 'Marek' },
  { pendingDial: { at: 1, day: '2026-03-10', person: 'Marek' } },
])('a record with %j is no record', async (fault) => {
  const sound = { goal: 3, enabled: true, day: '2026-03-10', count: 2, pendingDial: null };
  store.rows[callsStateKey()] = JSON.stringify(sound);
  expect(await calls.read()).toMatchObject({ goal: 3, count: 2 });
  store.rows[callsStateKey()] = JSON.stringify({ ...sound, ...fault });
  expect(await calls.read()).toEqual({ enabled: false, goal: 1, count: 0 });
});
