/*
 * Makes the town's weekly, monthly and daily slots and, in a separate step, gives four of them one
 * unusual date each. `townSlots` needs no clock, as it holds only rules of recurrence.
 * `withTownExceptions` takes those slots and `now`, since an exception must name a real coming
 * day. The three builders all end in `newSlot`, and at each level what is passed in wins over the
 * defaults.
 */
import { dayKey } from '../../../src/frame/time/zonedTime';
import { DAY_MS } from '../../rateLimits';
import { datesBetween } from '../dates';
import type { Access, Exception, Slot, Weekday } from '../records';

const WARSAW = 'Europe/Warsaw';

/** No telephone rings at this number, and no meeting waits behind this address. */
const access = (id: number): Access => ({
  join_url: `https://spotkania.example/j/${880_000 + id}`,
  meeting_id: `880 ${String(id).padStart(4, '0')}`,
  passcode: 'pogoda',
  contact_phone: '+48 000 000 200',
});

/**
 * `given` is spread last, so it can replace any default, the daily recurrence included. Each call
 * makes its own `exceptions` array.
 */
const newSlot = (id: number, groupId: number, start: string, given: Partial<Slot>): Slot => ({
  id,
  group_id: groupId,
  location_id: null,
  form: 'in_person',
  recurrence: { pattern: 'daily' },
  start_time: start,
  duration_minutes: 90,
  ends_on: null,
  timezone: WARSAW,
  availability: 'closed',
  meeting_type: 'discussion',
  language: 'pl',
  platform: '',
  description: '',
  status: 'active',
  status_note: '',
  access: null,
  exceptions: [],
  ...given,
});

/** Such as "MO 18:00", at the group's own place, which has the group's id. */
function weekly(id: number, when: `${Weekday} ${string}`, given: Partial<Slot> = {}): Slot {
  const [weekday, start = ''] = when.split(' ') as [Weekday, string?];
  // Slot 1102 gives 11, and 101 gives 1. This holds only while a group has at most 99 slots,
  // numbered from 01.
  const groupId = Math.floor(id / 100);
  // A slot can meet elsewhere by passing its own `location_id`, as 5101 does with 12. Passing a
  // `recurrence` replaces the weekly one whole, so for 1301 the weekday is stated again.
  return newSlot(id, groupId, start, {
    location_id: groupId,
    recurrence: { pattern: 'weekly', weekday },
    ...given,
  });
}

/**
 * The null place is needed because `weekly` would otherwise set the group's id: slot 4301 would
 * point to place 43, which doesn't exist.
 */
const online = (id: number, when: `${Weekday} ${string}`, given: Partial<Slot> = {}): Slot =>
  weekly(id, when, {
    form: 'online',
    location_id: null,
    platform: 'zoom',
    access: access(id),
    ...given,
  });

/**
 * The slots of the town. A slot's id is its group's id and two more digits. One or more dates of
 * some are different: `townExceptions` tells which.
 */
export const townSlots = (): Slot[] => [
  weekly(101, 'MO 18:00', { availability: 'open', meeting_type: 'newcomers' }),
  weekly(102, 'TH 18:00', { meeting_type: 'steps' }),
  weekly(201, 'WE 19:00', { availability: 'open' }),
  weekly(202, 'SU 17:00', { availability: 'open_family', meeting_type: 'speaker' }),
  weekly(301, 'TU 18:30'),
  weekly(302, 'SA 10:00', { meeting_type: 'topic' }),
  weekly(401, 'FR 23:00', { availability: 'open', description: 'Kończymy po północy.' }),
  weekly(402, 'SA 23:00', { availability: 'open', description: 'Kończymy po północy.' }),
  weekly(501, 'WE 18:00', { form: 'hybrid', platform: 'zoom', access: access(501) }),
  weekly(601, 'TH 19:30', { meeting_type: 'literature' }),
  weekly(701, 'TU 18:00', { availability: 'open' }),
  weekly(801, 'SA 16:00'),
  weekly(901, 'WE 18:00', { availability: 'open' }),
  weekly(902, 'SU 16:00'),
  weekly(1001, 'FR 18:00'),
  weekly(1101, 'MO 18:00', { availability: 'open' }),
  weekly(1102, 'TH 18:00', {
    form: 'hybrid',
    platform: 'zoom',
    access: access(1102),
    meeting_type: 'steps',
  }),
  weekly(1201, 'WE 18:30'),
  weekly(1301, 'SA 11:00', {
    recurrence: { pattern: 'monthly_nth', weekday: 'SA', nth: 1 },
    availability: 'open_family',
    meeting_type: 'speaker',
    description: 'W pierwszą sobotę miesiąca.',
  }),
  weekly(1401, 'TU 17:00'),
  weekly(1501, 'TU 18:00', { availability: 'open' }),
  weekly(1502, 'FR 19:00', { meeting_type: 'literature' }),
  weekly(1601, 'TH 17:30'),
  weekly(1602, 'SU 10:00', { meeting_type: 'other', description: 'Medytacja i cisza.' }),
  weekly(1701, 'MO 17:00'),
  weekly(1801, 'SA 18:00', { availability: 'open' }),
  weekly(1901, 'MO 18:00', { availability: 'open' }),
  weekly(1902, 'SA 12:00', { meeting_type: 'steps' }),
  weekly(2001, 'WE 18:00'),
  weekly(2101, 'SU 15:00'),
  weekly(2201, 'TU 18:30', { availability: 'open' }),
  weekly(2202, 'FR 18:00'),
  weekly(2301, 'SU 10:30', { meeting_type: 'topic' }),
  weekly(2401, 'TH 17:00'),
  weekly(2501, 'MO 19:00'),
  weekly(2502, 'TH 18:00', { availability: 'open' }),
  weekly(2601, 'SA 17:00', { meeting_type: 'anniversary', availability: 'open_family' }),
  weekly(2701, 'WE 17:30'),
  weekly(2801, 'WE 18:00', { availability: 'open' }),
  weekly(2901, 'FR 17:00'),
  weekly(3001, 'TU 17:30'),
  weekly(3101, 'FR 18:00', { availability: 'open' }),
  weekly(3201, 'MO 18:00'),
  weekly(3301, 'TH 18:00'),
  weekly(3401, 'WE 18:00', { availability: 'open' }),
  weekly(3402, 'SU 18:00', { meeting_type: 'steps' }),
  weekly(3501, 'SA 15:00'),
  weekly(3601, 'TU 18:00'),
  weekly(3701, 'FR 17:30'),
  weekly(3801, 'WE 17:00', { availability: 'open' }),
  weekly(3901, 'MO 17:30'),
  weekly(4001, 'TH 18:00'),
  weekly(4101, 'FR 19:00', { timezone: 'Europe/London', availability: 'open' }),
  weekly(4201, 'SU 17:00', { timezone: 'Europe/Berlin' }),
  online(4301, 'SA 19:00', { timezone: 'America/New_York', platform: 'meet' }),
  ...everyTwoHours(44),
  online(4501, 'SU 19:00', { language: 'en', availability: 'open' }),
  online(4601, 'TU 20:00', { language: 'uk', availability: 'open' }),

  weekly(5101, 'TH 18:00', { location_id: 12 }),
  weekly(5201, 'TU 18:30', { location_id: 3 }),
  weekly(5301, 'WE 17:00', { location_id: 20 }),
  weekly(303, 'FR 17:00', {
    status: 'suspended',
    status_note: 'Na razie spotykamy się tylko we wtorki i soboty.',
  }),
  weekly(2203, 'MO 16:00', { status: 'cancelled', status_note: 'Przychodziło za mało osób.' }),
];

/** So that one runs, or is about to, whenever somebody needs it. */
function everyTwoHours(groupId: number): Slot[] {
  // Counts 0 to 11 give slots 4401 at 00:00 to 4412 at 22:00.
  return Array.from({ length: 12 }, (_, count) => {
    const id = groupId * 100 + count + 1;
    // Calls `newSlot` and not `online`, which would make the slots weekly; here the daily default
    // is kept. At 60 minutes each, every other hour is free.
    return newSlot(id, groupId, `${String(count * 2).padStart(2, '0')}:00`, {
      form: 'online',
      platform: 'zoom',
      access: access(id),
      duration_minutes: 60,
      availability: 'open',
    });
  });
}

/** What is different about some of the coming dates, by slot. */
export function withTownExceptions(slots: Slot[], now: number): Slot[] {
  /** The nth date of the slot from tomorrow on. */
  const dateOf = (slot: Slot, nth: number) =>
    datesBetween(slot, now + DAY_MS, now + 60 * DAY_MS)[nth - 1]?.regularDay ?? '';
  const inDays = (days: number) => dayKey(now + days * DAY_MS, WARSAW);

  // Functions, so that a date is worked out from the very slot passed in and only for ids found in
  // the list. These four slots are weekly, so the 59 days searched hold the first and second date
  // that are asked for.
  const exceptions: Record<number, (slot: Slot) => Exception> = {
    201: (slot) => ({
      date: dateOf(slot, 1),
      kind: 'cancelled',
      note: 'Biblioteka jest zamknięta.',
    }),
    // `date` stays the regular Friday, by which the exception is matched, while the new day is
    // counted from today. On a Tuesday both are the same Friday, and only the hour changes from
    // 19:00 to 17:00.
    1502: (slot) => ({
      date: dateOf(slot, 1),
      kind: 'moved',
      note: 'Tym razem o innej porze.',
      new_date: inDays(3),
      new_time: '17:00',
    }),
    // Place 23 stands in for the slot's usual 22 on this date alone. The kind "changed" is
    // published as scheduled and not moved.
    2202: (slot) => ({
      date: dateOf(slot, 1),
      kind: 'changed',
      note: 'Wyjątkowo na Ostrowie Tumskim.',
      location_id: 23,
    }),
    // The second date, so that an ordinary Monday comes before the anniversary.
    1101: (slot) => ({
      date: dateOf(slot, 2),
      kind: 'changed',
      note: 'Rocznica grupy. Zapraszamy z bliskimi, będzie ciasto.',
      meeting_type: 'anniversary',
      availability: 'open_family',
    }),
  };
  return slots.map((slot) => {
    // For an id without an entry, `?.` gives undefined and the slot is passed on as it is.
    const exception = exceptions[slot.id]?.(slot);
    // A copy is made, so the slots passed in stay unchanged. The new list replaces exceptions that
    // the slot already had.
    return exception ? { ...slot, exceptions: [exception] } : slot;
  });
}
