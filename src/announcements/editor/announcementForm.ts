/*
 * Translates between announcement records, the form's typed values and the request bodies. newForm
 * and formOf give the starting form; createBody and patchBody check it and give either errors or a
 * ready body. The moment now is passed in and not read from the clock, so one saving works with a
 * single time throughout. Days are calendar days in Warsaw, which readValidity turns back into
 * instants. Errors carry the request's field names, so the inputs can find theirs.
 */
import { displayDate } from '@/admin/kit/dateTexts';
import type { FieldErrors } from '@/api/reply';
import { clampUnits } from '@/frame/encoding/codePoints';
import { dayKey } from '@/frame/time/zonedTime';
import { pl } from '@/text/pl';
import type { ManagedAnnouncement } from '../records/managed';
import {
  BODY_MAX,
  type Category,
  type Scope,
  TITLE_MAX,
  type Visibility,
} from '../records/vocabulary';
import type { CreateBody, PatchBody } from './requestBodies';
import { readValidity, WARSAW } from './validity';

/**
 * Thirty days, the life proposed for a new announcement: one begun at noon on 1 July gets 31 July
 * as its last day.
 */
const USUAL_MS = 30 * 86_400_000;

const texts = pl.announcements.editor;

export interface AnnouncementForm {
  scope: Scope | null;
  /** Codes; "" while none is chosen. */
  fellowship: string;
  region: string;
  /** Narrows a region to one fellowship. */
  regionFellowship: string;
  groupId: number | null;
  groupName: string;
  category: Category;
  title: string;
  body: string;
  visibility: Visibility;
  pinned: boolean;
  /** Days as typed; no start means at once. */
  startsOn: string;
  expiresOn: string;
}

export interface GroupTarget {
  id: number;
  name: string;
}

/**
 * The day depends on the zone: 22:30 UTC on 1 July is already 2 July in Warsaw.
 */
const warsawDay = (instant: number) => displayDate(dayKey(instant, WARSAW));

export const newForm = (now: number, group: GroupTarget | null): AnnouncementForm => ({
  scope: group ? 'group' : null,
  fellowship: '',
  region: '',
  regionFellowship: '',
  groupId: group?.id ?? null,
  groupName: group?.name ?? '',
  category: 'info',
  title: '',
  body: '',
  visibility: 'all',
  pinned: false,
  startsOn: '',
  expiresOn: warsawDay(now + USUAL_MS),
});

/**
 * The record has one fellowship, but the form has two places for it, and the scope decides which
 * one is filled. The time of day is lost when the dates become days, which is why patchBody
 * compares days and leaves untouched dates out.
 */
export function formOf(record: ManagedAnnouncement): AnnouncementForm {
  const { scope, category, title, body, visibility, pinned } = record;
  const fellowship = record.fellowship?.code ?? '';
  return {
    scope,
    category,
    title,
    body,
    visibility,
    pinned,
    fellowship: scope === 'fellowship' ? fellowship : '',
    region: record.region?.code ?? '',
    regionFellowship: scope === 'region' ? fellowship : '',
    groupId: record.group?.id ?? null,
    groupName: record.group?.name ?? '',
    startsOn: warsawDay(Date.parse(record.starts_at)),
    expiresOn: warsawDay(Date.parse(record.expires_at)),
  };
}

type Prepared<Body> = { kind: 'invalid'; errors: FieldErrors } | { kind: 'ready'; body: Body };

export function createBody(form: AnnouncementForm, now: number): Prepared<CreateBody> {
  // Validity, target and texts are all checked before any answer, so the author sees every problem
  // at once and not one per attempt. Checks that pass spread nothing into errors.
  const validity = readValidity(form, now);
  const target = targetOf(form);
  const errors = {
    ...missingTexts(form),
    ...(validity.kind === 'invalid' && validity.errors),
    ...(target.kind === 'invalid' && target.errors),
  };
  // The two kind checks also tell TypeScript that the validity's instants and target.body exist
  // below; hasAny adds the missing texts.
  if (validity.kind === 'invalid' || target.kind === 'invalid' || hasAny(errors)) {
    return { kind: 'invalid', errors };
  }
  // A null start means at once, and starts_at is then left out of the request.
  const { startsAt, expiresAt } = validity;
  const { category, visibility, pinned } = form;
  return {
    kind: 'ready',
    body: {
      ...target.body,
      ...sentTexts(form),
      category,
      visibility,
      pinned,
      expires_at: iso(expiresAt),
      ...(startsAt !== null && { starts_at: iso(startsAt) }),
    },
  };
}

type TargetBody = Pick<CreateBody, 'scope' | 'fellowship' | 'region' | 'group_id'>;

/**
 * Takes only the fields of the chosen scope, so leftovers from another never reach the request.
 * Region pomorskie narrowed to AH gives { scope: 'region', region: 'pomorskie', fellowship: 'AH'
 * }; without the narrowing the fellowship key is absent.
 */
function targetOf(form: AnnouncementForm): Prepared<TargetBody> {
  const { scope, fellowship, region, regionFellowship, groupId } = form;
  // The error's text is simply the label of the field that is still to be filled in.
  const missing = (field: string, name: string): Prepared<TargetBody> => ({
    kind: 'invalid',
    errors: { [field]: [name] },
  });
  const ready = (body: TargetBody): Prepared<TargetBody> => ({ kind: 'ready', body });
  switch (scope) {
    case null:
      return missing('scope', texts.target);
    case 'global':
      return ready({ scope });
    case 'fellowship':
      return fellowship ? ready({ scope, fellowship }) : missing('fellowship', texts.fellowship);
    case 'region':
      if (!region) return missing('region', texts.region);
      return ready({ scope, region, ...(regionFellowship && { fellowship: regionFellowship }) });
    case 'group':
      return groupId === null
        ? missing('group_id', texts.group)
        : ready({ scope, group_id: groupId });
  }
}

/** What has changed since the form was made from the record. */
export function patchBody(
  form: AnnouncementForm,
  record: ManagedAnnouncement,
  now: number,
): Prepared<PatchBody> {
  // The record is put through the same conversion as the form, so equal days compare as equal
  // whatever their time of day.
  const before = formOf(record);
  const startChanged = form.startsOn !== before.startsOn;
  const expiryChanged = form.expiresOn !== before.expiresOn;
  // When only the end was changed, the start keeps its exact instant from the record, and the new
  // end is read against that and not against a rounded day.
  const keptStart = startChanged ? null : Date.parse(record.starts_at);
  // With both days untouched there is no date check at all, so correcting a title doesn't depend
  // on how the old dates stand at this moment.
  const validity = startChanged || expiryChanged ? readValidity(form, now, keptStart) : null;
  const errors = {
    ...missingTexts(form),
    ...(validity?.kind === 'invalid' && validity.errors),
  };
  if (validity?.kind === 'invalid' || hasAny(errors)) return { kind: 'invalid', errors };

  const { category, visibility, pinned } = form;
  const { title, body } = sentTexts(form);
  // Only what differs is sent, always with the version the edit was based on: a new title alone
  // gives { version, title }. The title is compared after trimming, so added outer spaces are no
  // change. A start day that was cleared is sent as now, because leaving it out would keep the old
  // one. The target is never part of a patch.
  return {
    kind: 'ready',
    body: {
      version: record.version,
      ...(category !== record.category && { category }),
      ...(title !== record.title && { title }),
      ...(body !== record.body && { body }),
      ...(visibility !== record.visibility && { visibility }),
      ...(pinned !== record.pinned && { pinned }),
      ...(validity && startChanged && { starts_at: iso(validity.startsAt ?? now) }),
      ...(validity && expiryChanged && { expires_at: iso(validity.expiresAt) }),
    },
  };
}

/**
 * Texts of nothing but spaces count as missing.
 */
const missingTexts = ({ title, body }: AnnouncementForm): FieldErrors => ({
  ...(title.trim() === '' && { title: [texts.title] }),
  ...(body.trim() === '' && { body: [texts.body] }),
});

/**
 * The title is trimmed before it is cut, so outer spaces don't use up its limit. The body keeps
 * its spaces, which can carry meaning in Markdown.
 */
const sentTexts = ({ title, body }: AnnouncementForm) => ({
  title: clampUnits(title.trim(), TITLE_MAX),
  body: clampUnits(body, BODY_MAX),
});

const hasAny = (errors: FieldErrors) => Object.keys(errors).length > 0;

const iso = (instant: number) => new Date(instant).toISOString();
