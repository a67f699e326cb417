/*
 * Pins down how the slot, group and proposal forms become request bodies, and how stored records
 * are compared with what was sent. The forms start from fixtures passed through slotFormOf and
 * groupFormOf, or from NEW_SLOT, so the cases also cover the way from a record to a form and back.
 * The functions are called directly, with no screen or service in between.
 */
import { expect, test } from 'vitest';
import type { PanelGroup, PanelSlot } from '../records/editorState';
import { describeGroupChanges, groupChanges, groupFormOf } from './groupForm';
import { newProposalForm, proposalBody, stepOfErrors } from './proposalForm';
import { isSlotMadeBy, slotPatchBody } from './slotBody';
import { NEW_SLOT, type SlotFormValue, slotFormOf, slotSummary } from './slotForm';

/**
 * The cases lean on these values: a weekly rule, no location, and a link and a meeting id that are
 * there while passcode and phone are not. Changing one of them changes what counts as new or as
 * already stored.
 */
const slot: PanelSlot = {
  id: 1,
  version: 'v1',
  form: 'online',
  recurrence_simple: { pattern: 'weekly', weekday: 'SU' },
  recurrence_text: 'co tydzień',
  start_time: '08:00:00',
  duration_minutes: 90,
  ends_on: null,
  timezone: 'Europe/Warsaw',
  availability: 'open',
  meeting_type: 'steps',
  language: 'pl',
  platform: 'zoom',
  description: '',
  status: 'active',
  location: null,
  shared_location: false,
  access: {
    join_url_host: 'zoom.us',
    has_meeting_id: true,
    has_passcode: false,
    has_contact_phone: false,
  },
  rules: [],
  exceptions: [],
  upcoming: [],
};
/**
 * With no simple rule, slotFormOf gives a null pattern, so read leaves the recurrence out of the
 * body.
 */
const custom: PanelSlot = { ...slot, recurrence_simple: null };

/**
 * The untouched form serves twice, as the base of the edits and as the state to compare with, so
 * the patch can differ only by the changes passed in.
 */
function patch(changes: Partial<SlotFormValue>, { of = slot, replacesRule = false } = {}) {
  const shown = slotFormOf(of);
  return slotPatchBody({ ...shown, ...changes }, shown, of, replacesRule);
}

const REPLACED = { kind: 'replace', value: '123' } as const;
/**
 * Starts with "keep" for all four keys, so a case names just the ones it touches.
 */
const access = (changes: Partial<SlotFormValue['access']>) => ({ ...NEW_SLOT.access, ...changes });

// The third column lists the expected fields apart from version and replace_custom_rule, which are
// in the body even when nothing has changed. In the last case the blank meeting id counts as
// untouched and is not sent.
test.each<[string, Partial<SlotFormValue>, object]>([
  ['the same time typed shorter', { startTime: '8:00' }, {}],
  ['a description', { description: 'x' }, { description: 'x' }],
  ['no duration', { duration: ' ' }, { duration_minutes: null }],
  [
    'a place for a slot that had none',
    { form: 'hybrid' },
    {
      form: 'hybrid',
      location: NEW_SLOT.location,
    },
  ],
  [
    'a passcode that reads "remove", and a value taken away',
    {
      access: access({
        passcode: { kind: 'replace', value: ' remove ' },
        join_url: { kind: 'remove' },
        meeting_id: { kind: 'replace', value: ' ' },
      }),
    },
    { access: { join_url: '', passcode: 'remove' } },
  ],
])('a patch holds the changes only: %s', (_, changes, sent) => {
  expect(patch(changes)).toEqual({
    body: { version: 'v1', replace_custom_rule: false, ...sent },
    errors: {},
    isEmpty: Object.keys(sent).length === 0,
  });
});

// Only presence can be compared: the value 123 for a meeting id passes because has_meeting_id is
// true, whatever id is stored.
test.each<[string, Partial<SlotFormValue>, boolean]>([
  ['nothing else', {}, true],
  ['a meeting id that is there', { access: access({ meeting_id: REPLACED }) }, true],
  ['a passcode that is not', { access: access({ passcode: REPLACED }) }, false],
  ['a link taken away that is there', { access: access({ join_url: { kind: 'remove' } }) }, false],
  ['a description', { description: 'x' }, false],
])('a slot is what was sent, as far as it shows: %s', (_, changes, isMade) => {
  expect(isSlotMadeBy(slot, { ...slotFormOf(slot), ...changes })).toBe(isMade);
});

test('a rule without a simple form stays until the member replaces it', () => {
  expect(patch({ description: 'x' }, { of: custom }).body).toEqual({
    version: 'v1',
    replace_custom_rule: false,
    description: 'x',
  });
  // The weekday MO was not chosen here: it is what slotFormOf fills in when there is no simple
  // rule.
  expect(patch({ pattern: 'weekly' }, { of: custom, replacesRule: true }).body).toEqual({
    version: 'v1',
    replace_custom_rule: true,
    recurrence: { pattern: 'weekly', weekday: 'MO' },
  });
});

test('what nobody can read is not sent', () => {
  // Three fields are wrong as typed. The fourth error comes from the biweekly pattern, because the
  // weekly fixture leaves the first date empty.
  const typed = { startTime: '25:00', duration: '1,5', endsOn: '31.04.2026' };
  const { body, errors } = patch({ ...typed, pattern: 'biweekly' });
  expect(body).toBeNull();
  expect(Object.keys(errors).sort()).toEqual([
    'duration_minutes',
    'ends_on',
    'recurrence.first_date',
    'start_time',
  ]);
});

test('a group sends what differs, and tells what would be lost', () => {
  // Holds just the fields that groupFormOf and groupChanges read, hence the cast.
  const group = { name: 'A', description: '', email: 'a@b.pl', founded_on: '2012-10-11' };
  const base = group as PanelGroup;
  const form = groupFormOf(base);
  expect(groupChanges({ ...form, email: ' a@b.pl ' }, base).changes).toEqual({});
  const { changes } = groupChanges({ ...form, name: 'B', foundedOn: '' }, base);
  // An emptied date is sent as null, which is a change, not a missing field.
  expect(changes).toEqual({ name: 'B', founded_on: null });
  expect(describeGroupChanges(changes)).toBe('Nazwa: B\nData założenia (DD.MM.RRRR): -');
  expect(groupChanges({ ...form, foundedOn: '31.02.2012' }, base).errors).toHaveProperty(
    'founded_on',
  );
});

test('a proposal leads to the step of its first error', () => {
  const form = newProposalForm('AH');
  // The second slot has no start time, so the error key is slots.1.start_time.
  const wrong = { ...form, slots: [NEW_SLOT, { ...NEW_SLOT, startTime: '' }] };
  const { body, errors } = proposalBody(wrong, 'ref');
  expect(body).toBeNull();
  // The note's error is listed first, yet the slots win: the order of the steps decides, not the
  // order of the keys.
  expect(stepOfErrors({ note_for_reviewer: [''], ...errors })).toEqual({ step: 'slots', slot: 1 });
  expect(stepOfErrors({ ...errors, 'group.name': [''] })).toEqual({ step: 'group', slot: 0 });
  // A key that belongs to no step falls to the note.
  expect(stepOfErrors({ other: [''] })).toEqual({ step: 'note', slot: 0 });
  expect(stepOfErrors({})).toBeNull();
  expect(proposalBody(form, 'ref').body?.slots[0]).not.toHaveProperty('status');
});

test('a slot in one line', () => {
  const last = { ...NEW_SLOT, pattern: 'monthly_nth', weekday: 'FR', nth: -1 } as const;
  expect(slotSummary(last)).toBe('ostatni w miesiącu, piątek, 18:00, stacjonarny');
});
