/*
 * Describes with valibot what may be sent to create or change a workshop. The schemas judge one
 * field at a time, and checkWhole then compares dates, times and place with each other. It needs
 * all six of its values, so a partial change has to be joined with the stored workshop before it
 * is checked.
 */
import * as v from 'valibot';
import { isKnownTimeZone } from '../../src/frame/time/zonedTime';
import { day } from '../admin/meetings/formFields';
import { refuseFields } from '../http/readForm';
import { DAY_MS } from '../rateLimits';
import type { WorkshopRecord } from './records';

export const limits = {
  max_days: 31,
  title: 120,
  organizer: 120,
  city: 80,
  address: 160,
  description: 4000,
  contact: 200,
};

/** Each by a name that older phones know too. */
export const timezones = [
  'Europe/Warsaw',
  'Europe/London',
  'Europe/Dublin',
  'Europe/Berlin',
  'Europe/Kiev',
  'America/New_York',
  'America/Chicago',
];

const text = (max: number) => v.pipe(v.string(), v.maxLength(max, 'To za długi tekst.'));
/**
 * The length is measured before trimming, so spaces at the ends count towards the limit. A text of
 * spaces alone is trimmed to nothing and refused.
 */
const needed = (max: number) => v.pipe(text(max), v.trim(), v.nonEmpty('To pole jest wymagane.'));
const time = () => v.nullable(v.pipe(v.string(), v.regex(/^([01]\d|2[0-3]):[0-5]\d$/)));

const content = {
  community: v.string(),
  title: needed(limits.title),
  organizer: needed(limits.organizer),
  starts_on: day(),
  ends_on: day(),
  start_time: time(),
  end_time: time(),
  timezone: v.pipe(v.string(), v.check(isKnownTimeZone)),
  online: v.boolean(),
  city: text(limits.city),
  address: text(limits.address),
  description: text(limits.description),
};

/**
 * A contact left out at creation becomes an empty text, which adminView reports as not set.
 */
export const creationForm = v.object({
  ...content,
  client_ref: v.pipe(v.string(), v.uuid()),
  contact: v.optional(text(limits.contact), ''),
});

/**
 * Here a missing contact gets no default, so leaving it out can be told apart from emptying it.
 * The version is required, as text, because requireVersion compares it as text.
 */
export const changeForm = v.object({
  ...v.partial(v.object(content)).entries,
  contact: v.optional(text(limits.contact)),
  cancelled: v.optional(v.boolean()),
  version: v.string(),
});

/** What no field can tell alone. */
export function checkWhole({
  starts_on,
  ends_on,
  start_time,
  end_time,
  online,
  city,
}: Pick<WorkshopRecord, 'starts_on' | 'ends_on' | 'start_time' | 'end_time' | 'online' | 'city'>) {
  // ISO dates without a time are read as UTC midnights, so no clock change bends the division. One
  // is added because both ends count: the 1st to the 3rd gives 2 + 1 = 3, and an end one day too
  // early gives 0.
  const days = (Date.parse(ends_on) - Date.parse(starts_on)) / DAY_MS + 1;
  if (days < 1) refuseFields({ ends_on: ['Ostatni dzień nie może być przed pierwszym.'] });
  if (days > limits.max_days) {
    refuseFields({ ends_on: [`Warsztat może trwać najwyżej ${limits.max_days} dni.`] });
  }
  // True when exactly one of the two is null; both or neither is fine.
  if ((start_time === null) !== (end_time === null)) refuseFields({ end_time: ['Podaj obie.'] });
  // Zero-padded times sort as text in the order of the clock, so '09:30' comes before '10:00'.
  // Over several days an earlier closing hour is valid, so only a single day is compared.
  if (days === 1 && start_time && end_time && end_time <= start_time) {
    refuseFields({ end_time: ['Koniec musi być po początku.'] });
  }
  if (!online && city.trim() === '') refuseFields({ city: ['Podaj miasto.'] });
}
