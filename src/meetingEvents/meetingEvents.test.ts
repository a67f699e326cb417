/*
 * Checks the rules of meeting events without a screen or a server: which records the parsers
 * accept, which events are selected and in what order, how an event reads, and what the admin's
 * form sends. Two builders supply complete valid records, one as readers get them and one as
 * admins do, and each case overrides only the fields it is about. Times are offsets from one fixed
 * moment, so no result depends on the clock.
 */
import { expect, test } from 'vitest';
import { eventBody, eventPatch } from './editor/eventBody';
import { formOf, prefillForm, withFirstName, withKind } from './editor/eventForm';
import { eventText } from './eventText';
import { type AdminMeetingEvent, parseAdminList } from './records/adminEvent';
import { type MeetingEvent, parseEventsSet, parseViewerList } from './records/meetingEvent';
import { eventsForSlot, eventsForToday, hasPrivate } from './selection';

const HOUR = 3_600_000;
const DAY = 24 * HOUR;
const NOW = Date.parse('2026-03-02T17:00:00Z');
const at = (ms: number) => new Date(NOW + ms).toISOString();
/**
 * The last character is the digit itself, which lets the selection test name events by number.
 */
const id = (digit: number) => `E0000000-0000-4000-8000-00000000000${digit}`;

/**
 * Lasts an hour from its start and is reportable, so that a parser which clears the flag can be
 * told from one which keeps it.
 */
const speaker = (digit: number, startMs = 0, given: Partial<MeetingEvent> = {}): MeetingEvent => ({
  id: id(digit),
  group_id: 1,
  slot_id: 101,
  original_date: '2026-03-02',
  starts_at: at(startMs),
  ends_at: at(startMs + HOUR),
  kind: 'speaker',
  years: null,
  first_name: '',
  title: '',
  note: '',
  reportable: true,
  ...given,
});

const setOf = (event: object) => ({ events: [event], window_from: at(0), window_to: at(DAY) });

// Each case overrides a valid speaker event and says whether it should pass. The limits are
// inclusive: an event may end the moment it begins, and 80 years pass where 81 don't.
test.each<[string, object, boolean]>([
  ['as it should be', {}, true],
  ['as long as it began', { ends_at: at(0) }, true],
  ['over before it begins', { ends_at: at(-1000) }, false],
  ['without a zone in its time', { starts_at: '2026-03-02T17:00:00' }, false],
  ['that tells who may see it', { visibility: null }, false],
  ['that tells who wrote it', { created_by: 'a' }, false],
  ['of a speaker with years', { years: 3 }, false],
  ['of an anniversary without years', { kind: 'group_anniversary' }, false],
  ['of an anniversary', { kind: 'group_anniversary', years: 80 }, true],
  ['of too many years', { kind: 'group_anniversary', years: 81 }, false],
  ['of a nameless member', { kind: 'member_anniversary', years: 3 }, false],
  ['without a title', { kind: 'other' }, false],
])('an event %s', (_, given, isAccepted) => {
  const event = { ...speaker(1), ...given };
  const published = parseEventsSet(setOf(event))?.events;
  // A refused set parses to null, so the mapped value is undefined. An accepted one comes out with
  // the flag turned to false, though the event went in with true.
  expect(published?.map(({ reportable }) => reportable)).toEqual(isAccepted ? [false] : undefined);
  // Readers' own lists keep the flag as it was sent, and one bad event refuses the whole list.
  expect(parseViewerList({ results: [event] })).toEqual(isAccepted ? [event] : null);
});

test('Today has the next three events of my meetings', () => {
  // Deliberately out of order. Event 1 ends exactly now and is over, 2 has a millisecond left, 3
  // and 4 start together, 5 starts at the very edge of the 14 days, 6 a millisecond past it, and 7
  // belongs to another slot.
  const events = [
    speaker(6, 14 * DAY + 1),
    speaker(5, 14 * DAY),
    speaker(4, DAY),
    speaker(3, DAY),
    speaker(1, -HOUR),
    speaker(2, -HOUR + 1),
    speaker(7, 0, { slot_id: 102 }),
  ];
  const today = (from = events) =>
    eventsForToday(from, new Set([101]), NOW).map((event) => Number(event.id.at(-1)));
  // Event 5 qualifies too but is the fourth, so the limit cuts it; 3 comes before 4 only by id.
  expect(today()).toEqual([2, 3, 4]);
  // With just 6, 5 and 4 given, the limit isn't reached and it is the 14-day edge that drops 6.
  expect(today(events.slice(0, 3))).toEqual([4, 5]);
  // One slot's list has neither the limit nor the horizon: 2, 3, 4, 5 and 6 remain.
  expect(eventsForSlot(events, 101, NOW)).toHaveLength(5);
});

test('a card is private only for what the public set does not say', () => {
  const published = parseEventsSet(setOf(speaker(1)))?.events ?? [];
  // The two copies differ in the reportable flag, which must not count as something private.
  expect(hasPrivate([speaker(1)], published)).toBe(false);
  expect(hasPrivate([speaker(1, 0, { first_name: 'Jan' })], published)).toBe(true);
  expect(hasPrivate([speaker(2)], published)).toBe(true);
});

test.each<[string, Partial<MeetingEvent>]>([
  ['14. rocznica mitingu', { kind: 'group_anniversary', years: 14 }],
  ['Rocznica: Ewa - 22 lata', { kind: 'member_anniversary', first_name: ' Ewa ', years: 22 }],
  ['Spikerka - Jan: Krok czwarty', { first_name: 'Jan', title: 'Krok czwarty' }],
  ['Spikerka - Jan', { first_name: 'Jan', title: ' ' }],
  ['Spikerka', { first_name: '  ' }],
  ['Ognisko', { kind: 'other', title: 'Ognisko', first_name: 'Jan' }],
])('an event reads "%s"', (text, given) => {
  expect(eventText(speaker(1, 0, given))).toBe(text);
});

const saved = (given: Partial<AdminMeetingEvent> = {}): AdminMeetingEvent => ({
  id: 'e1',
  version: 'v7',
  group_id: 1,
  slot_id: 101,
  original_date: '2026-03-02',
  starts_at: null,
  ends_at: null,
  occurrence_state: 'missing',
  is_past: false,
  kind: 'speaker',
  years: null,
  first_name: 'Jan',
  title: 'Krok',
  note: '',
  visibility: 'all',
  member_consent: false,
  created_at: at(0),
  updated_at: at(0),
  ...given,
});

test('the admins’ list may come without a suggestion, but not with half of one', () => {
  const list = { results: [saved()], founded_on_missing: false };
  // A missing suggestion becomes null, while an empty object lacks required fields and fails the
  // whole list.
  expect(parseAdminList(list)?.suggestion).toBeNull();
  expect(parseAdminList({ ...list, suggestion: {} })).toBeNull();
});

test('a name makes an event less public, and asks for a new consent', () => {
  const fresh = prefillForm(null);
  expect(withFirstName(fresh, 'J').visibility).toBe('logged_in');
  const chosen = { ...withFirstName(fresh, 'J'), visibility: 'all' as const };
  // The first letter of a name narrows the audience, but a choice made after that survives further
  // typing.
  expect(withFirstName(chosen, 'Ja').visibility).toBe('all');
  // The narrower audience of a member's anniversary stays when the kind changes back.
  expect(withKind(withKind(fresh, 'member_anniversary'), 'speaker').visibility).toBe('verified');
  // The name J is still in the form, so returning to a kind that shows it narrows the audience
  // again.
  expect(withKind({ ...withKind(chosen, 'other') }, 'speaker').visibility).toBe('logged_in');

  const agreed = { ...withKind(chosen, 'member_anniversary'), consent: true };
  // Consent was given for J; another name withdraws it.
  expect(withFirstName(agreed, 'Jan').consent).toBe(false);
});

test('a form is sent once it is complete', () => {
  const fresh = prefillForm({
    kind: 'member_anniversary',
    slotId: 5,
    date: '2026-03-02',
    years: 7,
  });
  // Gives the names of the refused fields, or an empty list when the body is ready.
  const errorsOf = (given: object) => {
    const prepared = eventBody({ ...fresh, consent: true, ...given }, false);
    return prepared.kind === 'invalid' ? Object.keys(prepared.errors) : [];
  };
  expect(errorsOf({ years: ' 7 ' })).toEqual([]);
  for (const years of ['0', '81', '1.5', '100', 'x'])
    expect(errorsOf({ years })).toEqual(['years']);
  expect(errorsOf({ occurrence: '', consent: false })).toEqual(['occurrence', 'member_consent']);
  // The second argument decides about a group anniversary with its years left empty: true makes
  // that an error, false lets the body go without them.
  const ofGroup = { kind: 'group_anniversary', years: '' } as const;
  expect(eventBody({ ...fresh, ...ofGroup }, true).kind).toBe('invalid');
  expect(eventBody({ ...fresh, ...ofGroup }, false)).not.toHaveProperty('body.years');
});

// Each case holds the saved fields, what is typed over them, and what should be sent besides the
// version. Changing the kind to other sends the title along although it is the same, and a new
// name goes trimmed and with its consent, even if consent was already saved as true.
test.each<[string, Partial<AdminMeetingEvent>, object, object]>([
  ['nothing changed', {}, {}, {}],
  ['another kind', {}, { kind: 'other' }, { kind: 'other', title: 'Krok' }],
  [
    'no consent yet',
    { kind: 'member_anniversary', years: 3 },
    { consent: true },
    { member_consent: true },
  ],
  [
    'another name',
    { kind: 'member_anniversary', years: 3, member_consent: true },
    { firstName: 'Ewa ' },
    { first_name: 'Ewa', member_consent: true },
  ],
])('a change sends what differs: %s', (_, given, typed, sent) => {
  const base = saved(given);
  // The form starts from the saved event itself, so only the typed fields can differ.
  const prepared = eventPatch({ ...formOf(base), ...typed }, base, false);
  expect(prepared).toEqual({ kind: 'ready', body: { version: 'v7', ...sent } });
});
