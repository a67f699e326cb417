/*
 * Checks an event's content in two steps. The schemas look at each field by itself, for creating
 * and for patching; `checkedContent` then takes the whole content, stored fields included, and
 * applies what depends on the kind. Wrong fields from either step are refused through
 * `refuseFields`, each with its message.
 */
import * as v from 'valibot';
import { KINDS, VISIBILITIES } from '../../src/meetingEvents/records/vocabulary';
import { day, publicNote } from '../admin/meetings/formFields';
import { refuseFields } from '../http/readForm';
import type { Group } from '../meetings/records';
import { DAY_MS } from '../rateLimits';
import type { EventContent } from './records';

/**
 * The average length of a calendar year, leap days included.
 */
const YEAR_MS = 365.2425 * DAY_MS;
const YEARS_MAX = 80;

const publicText = (max: number) =>
  v.pipe(
    v.string(),
    v.maxLength(max, 'Ten tekst jest za długi.'),
    publicNote(),
    v.check((text) => !/\S@\S/.test(text), 'Usuń adresy e-mail.'),
  );

/**
 * Optional when creating as well, since which of them is needed depends on the kind;
 * `checkedContent` decides.
 */
const given = v.object({
  years: v.optional(v.pipe(v.number(), v.integer(), v.minValue(1), v.maxValue(YEARS_MAX))),
  first_name: v.optional(publicText(30)),
  title: v.optional(publicText(80)),
  member_consent: v.optional(v.boolean()),
});

const always = v.object({
  slot_id: v.number(),
  original_date: day(),
  kind: v.picklist(KINDS),
  visibility: v.picklist(VISIBILITIES),
  note: publicText(300),
});

export const createForm = v.object({ ...always.entries, ...given.entries });

export const patchForm = v.object({
  version: v.string(),
  ...v.partial(always).entries,
  ...given.entries,
});

export const NO_CONTENT = { years: null, first_name: '', title: '', member_consent: false };

/** The event as it will be kept, without what only its former kind had a use for. */
export function checkedContent(group: Group, content: EventContent): EventContent {
  const { kind, first_name, title, visibility, member_consent } = content;
  const isAboutMember = kind === 'member_anniversary';
  const years = yearsOf(group, content);
  // Each entry is a message or false, and all are gathered before refusing, so the person sees
  // these problems at once. Zero years, as for a group founded less than half a year before, is
  // refused like null.
  const problems: Record<string, string | false> = {
    years: kind.endsWith('anniversary') && !(years && years <= YEARS_MAX) && 'Wpisz liczbę.',
    first_name: isAboutMember && first_name === '' && 'Wpisz imię.',
    title: kind === 'other' && title === '' && 'Wpisz tytuł.',
    visibility: isAboutMember && visibility === 'all' && 'Rocznicę członka widzą tylko zalogowani.',
    member_consent: isAboutMember && !member_consent && 'Potwierdź zgodę tej osoby.',
  };
  const errors = Object.entries(problems).flatMap(([field, text]) =>
    text ? [[field, [text]]] : [],
  );
  if (errors.length > 0) refuseFields(Object.fromEntries(errors));
  return {
    ...content,
    years,
    first_name: isAboutMember || kind === 'speaker' ? first_name : '',
    title: kind === 'speaker' || kind === 'other' ? title : '',
    member_consent: isAboutMember,
  };
}

/**
 * A group's founding date wins over the years typed in. From 2004-03-10 to a meeting on 2024-03-07
 * it is 7302 days, or 19.99 years, which rounds to 20.
 */
function yearsOf({ founded_on }: Group, { kind, years, original_date }: EventContent) {
  if (kind === 'member_anniversary') return years;
  if (kind !== 'group_anniversary') return null;
  // The meeting may be a few days before or after the day itself.
  return founded_on
    ? Math.round((Date.parse(original_date) - Date.parse(founded_on)) / YEAR_MS)
    : years;
}
