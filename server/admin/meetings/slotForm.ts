/*
 * Builds the checks for slots as the panel sends them, from one set of fields. A proposal leaves
 * out the status, a new slot adds it, and a change may hold any part of the set. Rules that join
 * two fields, such as a place for a slot that isn't online, are left to the endpoints.
 */
import * as v from 'valibot';
import type { Availability, MeetingForm, MeetingType } from '../../../src/meetings/records';
import { countries } from '../../meetings/countries';
import { platforms } from '../../meetings/platforms';
import { day, description } from './formFields';
import { DURATION, panelOptions } from './options';

const weekday = v.picklist(['MO', 'TU', 'WE', 'TH', 'FR', 'SA', 'SU']);
const text = () => v.pipe(v.string(), v.maxLength(500));
/**
 * The codes are gathered at run time, so the checked value has the plain type string.
 */
const oneOfCodes = (codes: string[]) => v.picklist(codes);

/**
 * An empty string passes and stands for no link. canParse goes first because new URL throws on
 * text that isn't an address; one with http: is refused.
 */
const httpsAddress = () =>
  v.pipe(
    text(),
    v.check(
      (link) => link === '' || (URL.canParse(link) && new URL(link).protocol === 'https:'),
      'Wpisz adres, który zaczyna się od https://.',
    ),
  );

/**
 * The pattern chooses which other fields are required. "daily" isn't among them, so a form can't
 * set that rule, though stored slots may have it.
 */
const recurrence = v.variant('pattern', [
  v.object({ pattern: v.literal('weekly'), weekday }),
  v.object({ pattern: v.literal('biweekly'), weekday, first_date: day() }),
  v.object({ pattern: v.literal('monthly_nth'), weekday, nth: v.picklist([1, 2, 3, 4, -1]) }),
]);

/**
 * Trimming precedes the check, so a city of spaces is refused. A location is sent whole, even in a
 * change, since its fields aren't optional.
 */
const location = v.object({
  city: v.pipe(text(), v.trim(), v.nonEmpty('Wpisz miasto.')),
  country: oneOfCodes(countries.map(({ code }) => code)),
  voivodeship: text(),
  address: text(),
  district: text(),
  directions: text(),
  parking: text(),
  map_url: httpsAddress(),
  accessible: v.picklist(['unknown', 'yes', 'no']),
});

/** Every field of a slot as it is sent, to create one or to change some of them. */
const slotFields = {
  form: v.picklist<MeetingForm[]>(['in_person', 'online', 'hybrid']),
  start_time: v.pipe(v.string(), v.regex(/^([01]\d|2[0-3]):[0-5]\d$/)),
  duration_minutes: v.nullable(
    v.pipe(
      v.number(),
      v.integer(),
      v.minValue(DURATION.min, `Co najmniej ${DURATION.min} minut.`),
      v.maxValue(DURATION.max, `Najwyżej ${DURATION.max} minut.`),
    ),
  ),
  ends_on: v.nullable(day()),
  availability: v.picklist<Availability[]>(['closed', 'open', 'open_family']),
  meeting_type: v.picklist<MeetingType[]>([
    'discussion',
    'speaker',
    'steps',
    'literature',
    'topic',
    'newcomers',
    'anniversary',
    'other',
  ]),
  language: oneOfCodes(panelOptions.languages.map(({ code }) => code)),
  platform: oneOfCodes(['', ...Object.keys(platforms)]),
  description: description(),
  status: v.picklist(['active', 'suspended', 'cancelled']),
  recurrence,
  location,
  access: v.partial(
    v.object({
      join_url: httpsAddress(),
      meeting_id: text(),
      passcode: text(),
      contact_phone: text(),
    }),
  ),
};

/**
 * Sets apart the three fields that the forms treat differently; location gets another name because
 * the schema above already has it.
 */
const { access, location: place, status, ...always } = slotFields;

/**
 * The location may be missing because an online slot needs none.
 */
export const proposedSlot = v.object({
  ...always,
  location: v.optional(place),
  access: v.optional(access),
});
export type ProposedSlot = v.InferOutput<typeof proposedSlot>;

export const newSlotForm = v.object({ ...proposedSlot.entries, status });

/**
 * Makes the outer fields optional. The fields of access are optional too, so a passcode can be
 * sent alone.
 */
export const slotChanges = v.partial(v.object(slotFields));
export type SlotChanges = v.InferOutput<typeof slotChanges>;
