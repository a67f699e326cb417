/*
 * Checks the planning of notifications as plain functions: identifiers, what gets scheduled or
 * cancelled, what leaves the display, and how meetings share the room. Items are built by the real
 * builders and passed to the planner with a fixed time and zone, so no phone or engine is needed.
 */
import { describe, expect, it, vi } from 'vitest';
import type { MeetingsCopy } from '@/reminders/records/favoriteMeeting';
import type { ReminderDef } from '@/reminders/records/reminderDef';
import { WARSAW_WINTER } from '@/reminders/testing/createEngine';
import { hashText } from './hashText';
import { buildMeetingTarget } from './meetingItems';
import type { NotificationItem } from './notificationItem';
import { planReconcile, stalePresented } from './planReconcile';
import { buildTarget, fingerprintOf } from './reminderItems';

// The real database needs a phone or a browser.
vi.mock('@/device/database', () => ({}));

/**
 * The offset is written out, so the instants don't depend on the zone of the machine that runs the
 * tests.
 */
const at = (time: string) => Date.parse(`2026-03-04T${time}+01:00`);
const HOUR = 3_600_000;

const MORNING: ReminderDef = {
  id: 'a',
  text: 'Oddech',
  days: 'daily',
  hour: 8,
  minute: 0,
  enabled: true,
};

it('names notifications as earlier versions of the app did', () => {
  // These values are fixed on purpose: a change in the hash, or in the order of what goes into a
  // fingerprint, would rename notifications that phones have already scheduled.
  expect([hashText(''), hashText('ł')]).toEqual(['811c9dc5', 'c70a6885']);
  expect(fingerprintOf(MORNING, false)).toBe('969e8011');
  expect(fingerprintOf({ ...MORNING, kind: 'reading' }, false)).toBe('65c53518');
  expect(buildTarget([{ ...MORNING, days: [1, 5] }], false).map(({ id }) => id)).toEqual([
    expect.stringMatching(/^rem:a:w1:[0-9a-f]{8}$/),
    expect.stringMatching(/^rem:a:w5:[0-9a-f]{8}$/),
  ]);
});

describe('what is scheduled already', () => {
  const [daily] = buildTarget([MORNING], false) as [NotificationItem];
  // Weekday 3 is a Wednesday, the day that 2026-03-04 falls on. The case with weekday 2 rang on
  // Tuesday at 23:00, so at 01:00 it is two hours old and still within the three hours in which it
  // is left alone.
  const monday: NotificationItem = { ...daily, kind: 'weekly', weekday: 3, hour: 23, minute: 0 };
  const date: NotificationItem = { ...daily, kind: 'date', atMs: at('12:00') };
  it.each([
    [daily, '07:54', true],
    [daily, '07:55', false],
    [daily, '10:59', false],
    [daily, '11:00', true],
    [monday, '22:50', true],
    [{ ...monday, weekday: 2 }, '01:00', false],
    [date, '11:54', true],
    [date, '11:56', false],
    [date, '14:00', false],
  ])('%o at %s is scheduled anew: %s', (item, time, isScheduled) => {
    // The item counts as scheduled already, so an empty plan means that it is left to ring, and a
    // filled one that it is scheduled again under the same identifier.
    const plan = planReconcile([item], [item.id], at(time), WARSAW_WINTER, null);
    expect(plan).toEqual(isScheduled ? [{ type: 'schedule', item }] : []);
  });

  it('goes when it is no longer wanted, and only if it is a reminder', () => {
    const readings = { readingsDisabled: false, readingIds: new Set(['a']), reveal: false };
    const ids = [
      'push:1',
      'rem:b:d:1',
      'rem:b:d:1',
      'odl:0314:n:b',
      'odl:0314:p:b',
      'odl:0314:n:o',
    ];
    // The push notification isn't the engine's, and the repeated identifier is cancelled once. Of
    // those put off, only the one marked n and b agrees with reveal and listen both being false.
    const plan = planReconcile([], ids, at('12:00'), WARSAW_WINTER, { ...readings, listen: false });
    expect(plan.map((action) => action.type === 'cancel' && action.id)).toEqual([
      'rem:b:d:1',
      'odl:0314:p:b',
      'odl:0314:n:o',
    ]);
  });
});

it('takes away what shows a text that is now hidden', () => {
  const shown = { id: 'rem:a:d:1', channelId: 'przypomnienia-pelne', reminderId: 'a', date: 1 };
  expect(stalePresented([shown], new Set([shown.id]), false, null)).toEqual([shown.id]);
  expect(stalePresented([shown], new Set([shown.id]), true, null)).toEqual([]);
});

describe('meetings', () => {
  const copyOf = (starts: number[]): MeetingsCopy => ({
    etag: null,
    checkedAt: 0,
    entries: starts.map((startMs, index) => ({
      occurrenceId: index,
      slotId: index,
      startMs,
      endMs: startMs + HOUR,
      status: 'scheduled',
      moved: false,
      groupName: 'Nadzieja',
      timezone: 'Europe/Warsaw',
    })),
  });
  const favorites = Array.from({ length: 30 }, (_, slotId) => ({ slotId, lead: 60 as const }));

  it('say when and where, if the member wants it said', () => {
    // Only slot 0 has an entry in this copy, so thirty favourites still yield one item.
    const target = (reveal: boolean) =>
      buildMeetingTarget(favorites, copyOf([at('18:00')]), at('12:00'), reveal).items;
    expect(target(true)).toMatchObject([
      { title: 'Miting o 18:00 (czas polski)', body: 'Nadzieja', atMs: at('17:00') },
    ]);
    expect(target(false)).toMatchObject([{ title: 'Przypomnienie', body: 'Masz przypomnienie' }]);
  });

  it('leave room for other reminders, and tell which have none', () => {
    const copy = copyOf(Array.from({ length: 25 }, (_, index) => at('14:00') + index * HOUR));
    // Eighty others leave 100 - 80 = 20 places. Reminders ring an hour before their meetings, from
    // 13:00 on, so the last with a place comes 19 hours later and slots 20 to 24 go without.
    const target = buildMeetingTarget(favorites, copy, at('12:00'), false, { otherItems: 80 });
    expect(target).toMatchObject({
      items: { length: 20 },
      truncatedUntilMs: at('13:00') + 19 * HOUR,
      excludedSlots: [20, 21, 22, 23, 24],
    });
    // With no room at all there is no last kept item to take a time from, hence null although
    // meetings were left out.
    const none = buildMeetingTarget(favorites, copy, at('12:00'), false, { otherItems: 100 });
    expect(none).toMatchObject({ items: [], truncatedUntilMs: null });
  });
});
