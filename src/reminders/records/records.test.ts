/*
 * Exercises the parsers and validators of the stored reminder records without a phone or database.
 * Two attitudes are checked throughout: input from a form is refused with a named reason, while
 * stored text is read as far as possible and falls back to a default. Most tables pair a small
 * change to a valid base value with the result expected of it, so that a failing row points to one
 * rule.
 */
import { describe, expect, it, vi } from 'vitest';
import { anniversaryDates, parseStoredCounter, validateCounter } from './dayCounter';
import { parseMeetingsCopy, parseStoredFavorites } from './favoriteMeeting';
import { newReminderId, parseStoredDefs, type ReminderDef, validateInput } from './reminderDef';
import { parseStoredLead } from './reminderLead';
import { parseWizardState, startcallPeople, startcallText } from './starterSet';

// The real database needs a phone or a browser.
vi.mock('@/device/database', () => ({}));

/**
 * A valid base for the rows below. The spaces around the text are there to show that it is
 * trimmed, and 8:00 is the start from which the presence hours are measured.
 */
const INPUT = { text: ' Oddech ', days: 'daily', hour: 8, minute: 0, enabled: true } as const;
const PRESENCE = { untilHour: 12, visibility: 'members', accountId: 'me' } as const;

describe('a reminder', () => {
  // A string in the second column is the exact error expected; an object lists only the fields
  // that must match. From 8:00, a presence until 9 lasts 60 minutes and until 20 exactly the
  // permitted 720, whereas until 8 gives 0 and until 21 gives 780. The date 0229 is accepted
  // because MMDD carries no year, but 0230 exists in no year.
  it.each([
    [{}, { text: 'Oddech', days: 'daily' }],
    [{ days: [3, 1, 3] }, { days: [1, 3] }],
    [{ days: [7, 6, 5, 4, 3, 2, 1] }, { days: 'daily' }],
    [{ text: ' ' }, 'text-empty'],
    [{ text: 'a'.repeat(121) }, 'text-too-long'],
    [{ hour: 24 }, 'time-invalid'],
    [{ minute: Number.NaN }, 'time-invalid'],
    [{ days: [] }, 'days-empty'],
    [{ days: [0] }, 'days-invalid'],
    [{ kind: 'presence', presence: { ...PRESENCE, untilHour: 9 } }, { kind: 'presence' }],
    [{ kind: 'presence', presence: { ...PRESENCE, untilHour: 20 } }, { kind: 'presence' }],
    [{ kind: 'presence', presence: { ...PRESENCE, untilHour: 8 } }, 'presence-invalid'],
    [{ kind: 'presence', presence: { ...PRESENCE, untilHour: 21 } }, 'presence-invalid'],
    [{ presence: PRESENCE }, 'presence-invalid'],
    [{ link: { type: 'reading', sourceSlug: 'dzien', mmdd: '0229' } }, { link: { mmdd: '0229' } }],
    [{ link: { type: 'reading', sourceSlug: 'dzien', mmdd: '0230' } }, 'link-invalid'],
    [{ kind: 'gratitude', link: { type: 'screen', screen: 'calls' } }, 'link-invalid'],
  ] as const)('%o gives %o', (change, expected) => {
    // The cast lets rows pass values that the input type forbids, such as a weekday of 0.
    const result = validateInput({ ...INPUT, ...change } as never, 'a');
    if (typeof expected === 'string') expect(result).toBe(expected);
    else expect(result).toMatchObject(expected);
  });

  it('is read back as far as it makes sense', () => {
    const stored = (change: object, id: string) => ({ ...INPUT, id, ...change });
    const read = (list: unknown[]) => parseStoredDefs(JSON.stringify(list));
    // The long text is cut to 120 characters, and the second 'long' is dropped for its repeated
    // id. 'unlinked' loses just its bad link, while 'never' has no days and 'whose' has no
    // presence setting, so both go. 'again' repeats the account of 'mine', but 'other' has an
    // account of its own and stays.
    expect(
      read([
        stored({ text: 'a'.repeat(130) }, 'long'),
        stored({ hour: 9 }, 'long'),
        stored({ kind: 'custom', link: { type: 'article', articleId: 0 } }, 'unlinked'),
        stored({ days: [] }, 'never'),
        stored({ kind: 'presence' }, 'whose'),
        stored({ kind: 'presence', presence: PRESENCE }, 'mine'),
        stored({ kind: 'presence', presence: PRESENCE }, 'again'),
        stored({ kind: 'presence', presence: { ...PRESENCE, accountId: 'other' } }, 'other'),
        null,
      ]).map(({ id, text, link }: ReminderDef) => [id, text.length, link]),
    ).toEqual([
      ['long', 120, undefined],
      ['unlinked', 6, undefined],
      ['mine', 6, undefined],
      ['other', 6, undefined],
    ]);
    // Eleven valid reminders with different ids leave ten, the limit for the member's own.
    expect(read(Array.from({ length: 11 }, (_, index) => stored({}, `r${index}`)))).toHaveLength(
      10,
    );
    // Nothing stored, broken JSON and JSON that isn't a list all read as an empty list.
    expect([null, '{', '{}'].map(parseStoredDefs)).toEqual([[], [], []]);
  });

  it('gets an identifier of its own', () => {
    // The time 36 is '10' in base 36, and a random value of 0 is padded to six zeros. With the
    // present time the first part has eight digits, which makes 14 in all.
    expect(newReminderId(() => 0, 36)).toBe('10000000');
    expect(newReminderId()).toMatch(/^[a-z0-9]{14}$/);
  });
});

it('favourites and their dates are read back as far as they make sense', () => {
  const favorites = [
    { slotId: 1, lead: 45 },
    { slotId: 1, lead: 30 },
    { slotId: 'x' },
    { slotId: 2 },
  ];
  // The lead of 45 isn't an option and becomes null. The second entry for slot 1 is ignored
  // although its lead is valid, because the first one has already taken the slot.
  expect(parseStoredFavorites(JSON.stringify(favorites))).toEqual([
    { slotId: 1, lead: null },
    { slotId: 2, lead: null },
  ]);
  const entry = {
    occurrenceId: 1,
    slotId: 1,
    startMs: 1,
    endMs: 2,
    status: 'scheduled',
    moved: false,
    groupName: 'Nadzieja',
    timezone: 'Europe/Warsaw',
  };
  // The numeric etag falls back to null, and the second entry goes because 'moved' is a separate
  // flag and not a status.
  const copy = { etag: 5, checkedAt: 3, entries: [entry, { ...entry, status: 'moved' }] };
  expect(parseMeetingsCopy(JSON.stringify(copy))).toEqual({
    etag: null,
    checkedAt: 3,
    entries: [entry],
  });
  // Without the time of the last confirmation the copy is unusable, even if its list of entries is
  // fine.
  expect(parseMeetingsCopy('{"entries":[]}')).toBeNull();
});

describe('the day counter', () => {
  it('is read back with the number hidden', () => {
    // The missing fields are filled in, with the number hidden until the member's choice is known
    // to be otherwise.
    expect(parseStoredCounter('{"enabled":true,"startDate":"2024-02-29"}')).toEqual({
      enabled: true,
      startDate: '2024-02-29',
      label: '',
      hideNumber: true,
      anniversary: { enabled: false, hour: 9, minute: 0 },
    });
    // 2023 wasn't a leap year, so the start date doesn't exist and the counter reads as switched
    // off.
    expect(parseStoredCounter('{"enabled":true,"startDate":"2023-02-29"}').enabled).toBe(false);
  });

  it.each([
    [{ label: 'a'.repeat(41) }, 'label-too-long'],
    [{ startDate: '2023-02-29' }, 'date-invalid'],
    [{ startDate: '2026-03-05' }, 'date-future'],
    [{ anniversary: { enabled: true, hour: 24, minute: 0 } }, 'anniversary-time-invalid'],
    [{ label: ' Spokój ' }, expect.objectContaining({ label: 'Spokój' })],
  ])('%o gives %o', (change, expected) => {
    // The start date equals the day passed as today, which is allowed; the row with the following
    // day is the nearest one that counts as future.
    const input = { enabled: true, startDate: '2026-03-04', label: '', hideNumber: false };
    expect(validateCounter({ ...input, ...change }, '2026-03-04')).toEqual(expected);
  });

  // A start on 29 February is marked on the 28th in common years and on the 29th again in 2028.
  // The day from which the search runs is included, as 2024-03-10 shows, but the start date itself
  // is no anniversary, as the last row shows.
  it.each([
    ['2024-02-29', '2024-03-01', ['2025-02-28', '2026-02-28', '2027-02-28', '2028-02-29']],
    ['2020-03-10', '2024-03-10', ['2024-03-10', '2025-03-10', '2026-03-10', '2027-03-10']],
    ['2020-03-10', '2024-05-01', ['2025-03-10', '2026-03-10', '2027-03-10', '2028-03-10']],
    ['2024-05-01', '2024-05-01', ['2025-05-01', '2026-05-01', '2027-05-01', '2028-05-01']],
  ])('that began on %s has, from %s on, the anniversaries %j', (start, from, dates) => {
    expect(anniversaryDates(start, from, 4)).toEqual(dates);
  });
});

it('knows the reminder to call somebody by its words', () => {
  expect(startcallPeople({ text: startcallText(2), days: 'daily' })).toBe(2);
  expect(startcallPeople({ text: startcallText(2), days: [1] })).toBeNull();
  // One added full stop is enough to make the text the member's own.
  expect(startcallPeople({ text: `${startcallText(2)}.`, days: 'daily' })).toBeNull();
});

it('reads the stored choices of the starter set strictly', () => {
  // The match is on the exact text: '060' isn't '60', and 'null' is a choice while a missing or
  // empty value is none.
  const leads = [null, '', 'null', '60', '45', '060'].map((stored) => parseStoredLead(stored));
  expect(leads).toEqual([
    { set: false, lead: null },
    { set: false, lead: null },
    { set: true, lead: null },
    { set: true, lead: 60 },
    { set: false, lead: null },
    { set: false, lead: null },
  ]);
  expect([null, '', 'New', 'done'].map(parseWizardState)).toEqual(['new', 'new', 'new', 'done']);
});
