/*
 * Turns a stored workshop into the texts an admin edits, and those texts back into request bodies.
 * `formOf` leads one way; `contentOf` leads back, checking as it reads, and gives either complete
 * content or errors under the server's names. Creating sends all of that content, patching only
 * what differs from the record. The contact is handled apart from it, because a record only tells
 * whether one is stored.
 */
import { displayDate, parseClock, parseDisplayDate } from '@/admin/kit/dateTexts';
import { isSameContent } from '@/admin/kit/isSameContent';
import type { FieldErrors } from '@/api/reply';
import { pl } from '@/text/pl';
import type { AdminWorkshop, WorkshopAdminOptions } from '../records/adminWorkshop';

const { required, bothTimes } = pl.workshopsAdmin.editor;
const { badDate, badTime } = pl.meetingPanel.common;

/** What the admin sees and types. */
export interface WorkshopForm {
  /** The community's code; empty until one is chosen. */
  community: string;
  title: string;
  organizer: string;
  startsOn: string;
  endsOn: string;
  startTime: string;
  endTime: string;
  timezone: string;
  online: boolean;
  city: string;
  address: string;
  description: string;
  /** A new one only: the stored contact can't be read. */
  contact: string;
  /**
   * Sets a wish to remove the stored contact apart from an empty field, which alone means no
   * change. Typed text wins over it in `patchBody`.
   */
  clearContact: boolean;
  cancelled: boolean;
}

type Content = Pick<
  AdminWorkshop,
  | 'title'
  | 'organizer'
  | 'start_time'
  | 'end_time'
  | 'timezone'
  | 'online'
  | 'city'
  | 'address'
  | 'description'
> & { community: string; starts_on: string; ends_on: string };

export type CreateBody = Content & { client_ref: string; contact?: string };

/** Only what has changed, and the version that it was changed from. */
export type PatchBody = Partial<Content> & {
  version: string;
  cancelled?: boolean;
  contact?: string;
};

type Checked<Body> = { kind: 'ok'; body: Body } | { kind: 'invalid'; errors: FieldErrors };

/**
 * Leaves out the two fields whose starting values depend on the options, so the compiler makes
 * `newForm` supply them.
 */
const EMPTY: Omit<WorkshopForm, 'community' | 'timezone'> = {
  title: '',
  organizer: '',
  startsOn: '',
  endsOn: '',
  startTime: '',
  endTime: '',
  online: false,
  city: '',
  address: '',
  description: '',
  contact: '',
  clearContact: false,
  cancelled: false,
};

/**
 * A single community is chosen in advance. With none or several the code stays empty, and
 * `contentOf` then reports it as required.
 */
export const newForm = ({ communities, default_timezone }: WorkshopAdminOptions): WorkshopForm => ({
  ...EMPTY,
  community: communities.length === 1 ? (communities[0]?.code ?? '') : '',
  timezone: default_timezone,
});

export const formOf = (record: AdminWorkshop): WorkshopForm => ({
  community: record.community.code,
  title: record.title,
  organizer: record.organizer,
  startsOn: displayDate(record.starts_on),
  endsOn: displayDate(record.ends_on),
  startTime: record.start_time ?? '',
  endTime: record.end_time ?? '',
  timezone: record.timezone,
  online: record.online,
  city: record.city,
  address: record.address,
  description: record.description,
  contact: '',
  clearContact: false,
  cancelled: record.cancelled,
});

/**
 * Compares the texts as typed, so "9:05" and "09:05" are different forms even though they lead to
 * the same request.
 */
export const isSameForm = (one: WorkshopForm, other: WorkshopForm) =>
  Object.entries(one).every(([field, value]) => other[field as keyof WorkshopForm] === value);

function contentOf(form: WorkshopForm): Checked<Content> {
  const errors: FieldErrors = {};
  const { startsOn, endsOn, startTime, endTime } = form;
  const { community, title, organizer, timezone, online, city, address, description } = form;
  for (const [field, text] of Object.entries({ community, title, organizer })) {
    if (text.trim() === '') errors[field] = [required];
  }

  // The empty string returned for a bad date never gets into a body, because the error set beside
  // it makes the whole result invalid.
  const day = (field: string, typed: string) => {
    const read = parseDisplayDate(typed);
    if (read.kind === 'date') return read.day;
    errors[field] = [read.kind === 'empty' ? required : badDate];
    return '';
  };
  // An empty time is allowed and gives null. An unreadable one gives null as well, but leaves an
  // error that tells the two apart.
  const time = (field: string, typed: string) => {
    if (typed.trim() === '') return null;
    const read = parseClock(typed);
    if (read === null) errors[field] = [badTime];
    return read;
  };
  const times = {
    starts_on: day('starts_on', startsOn),
    ends_on: day('ends_on', endsOn),
    start_time: time('start_time', startTime),
    end_time: time('end_time', endTime),
  };
  const areReadable = !errors.start_time && !errors.end_time;
  // Both times or neither: "10:00" with an empty end is an error, two empty ones are not. The
  // error stands at the end time whichever is missing. Unreadable times are skipped here, since
  // their null doesn't mean that the field was empty.
  if (areReadable && (times.start_time === null) !== (times.end_time === null)) {
    errors.end_time = [bothTimes];
  }

  if (Object.keys(errors).length > 0) return { kind: 'invalid', errors };
  // Only the body loses the address. The form keeps the typed text, so switching back from online
  // brings it up again.
  const place = { online, city, address: online ? '' : address };
  const body = { community, title, organizer, ...times, timezone, ...place, description };
  return { kind: 'ok', body };
}

export function createBody(form: WorkshopForm, clientRef: string): Checked<CreateBody> {
  const content = contentOf(form);
  if (content.kind === 'invalid') return content;
  const contact = form.contact.trim();
  // Spreading an empty string adds nothing, so a blank contact leaves the key out entirely.
  const body = { ...content.body, client_ref: clientRef, ...(contact && { contact }) };
  return { kind: 'ok', body };
}

export function patchBody(form: WorkshopForm, record: AdminWorkshop): Checked<PatchBody> {
  const content = contentOf(form);
  if (content.kind === 'invalid') return content;
  // The content holds the community as a code. Left as an object in the record, it would never
  // equal that code and would be sent with every patch.
  const stored: Record<string, unknown> = { ...record, community: record.community.code };
  // Compares after parsing, not as typed: "9:05" over a stored "09:05" sends nothing, over "10:00"
  // it sends "09:05".
  const changes: Partial<Content> = Object.fromEntries(
    Object.entries(content.body).filter(([field, value]) => stored[field] !== value),
  );
  const contact = form.contact.trim();
  // An empty `contact` is sent only to remove one that exists. Without this, a blank field would
  // either erase it by accident or never be able to.
  const clearsContact = !contact && form.clearContact && record.contact_set;
  const body: PatchBody = {
    ...changes,
    ...(form.cancelled !== record.cancelled && { cancelled: form.cancelled }),
    ...((contact || clearsContact) && { contact }),
    version: record.version,
  };
  return { kind: 'ok', body };
}

/** Of the contact, a workshop only shows whether there is one. */
export const isMadeBy = (record: AdminWorkshop, form: WorkshopForm) =>
  isSameContent([contentOf(formOf(record)), record.cancelled], [contentOf(form), form.cancelled]) &&
  (!changesContact(form) || record.contact_set === (form.contact.trim() !== ''));

/**
 * Any typed contact counts as a change, even if it repeats the stored one, because there is
 * nothing to compare it with.
 */
export const changesContact = ({ contact, clearContact }: WorkshopForm) =>
  contact.trim() !== '' || clearContact;

export const hasChanges = ({ version, ...changes }: PatchBody) => Object.keys(changes).length > 0;
