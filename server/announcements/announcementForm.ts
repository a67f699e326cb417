/*
 * Turns the JSON of a new or changed announcement into typed values, with timestamps parsed to
 * epoch milliseconds, or throws a 400 refusal that lists messages by field. Both schemas are built
 * from the same content fields. The limits that depend on the current time are kept apart in
 * checkDates, which takes the parsed numbers.
 */
import * as v from 'valibot';
import {
  BODY_MAX,
  CATEGORIES,
  SCOPES,
  TITLE_MAX,
  VISIBILITIES,
} from '../../src/announcements/records/vocabulary';
import { Refusal } from '../http/Answer';
import { DAY_MS } from '../rateLimits';

/**
 * Seven digits count as a telephone number even with a space or hyphen after each, so "600 700
 * 800" is refused and "18:30" passes. Without a g flag, test() keeps no position between calls.
 */
const CONTACT = /https?:|www\.|\S@\S|(\d[ -]?){7}/i;
const START_MAX_MS = 60 * DAY_MS;
const LONGEST_MS = 90 * DAY_MS;

const publicText = (max: number) =>
  v.pipe(
    v.string(),
    v.check((text) => text.trim() !== '', 'Wpisz tekst.'),
    v.maxLength(max, 'Ten tekst jest za długi.'),
    v.check((text) => !CONTACT.test(text), 'Usuń numery telefonów, adresy e-mail i linki.'),
  );

const instant = () =>
  v.pipe(
    v.string(),
    v.isoTimestamp(),
    v.transform((text) => Date.parse(text)),
  );

const content = {
  category: v.picklist(CATEGORIES),
  title: publicText(TITLE_MAX),
  body: publicText(BODY_MAX),
  visibility: v.picklist(VISIBILITIES),
  pinned: v.boolean(),
  expires_at: instant(),
};

export const createForm = v.object({
  ...content,
  starts_at: v.optional(instant()),
  scope: v.picklist(SCOPES),
  fellowship: v.optional(v.string()),
  region: v.optional(v.string()),
  group_id: v.optional(v.number()),
});

/**
 * Each content field may be left out of a change, but the version may not.
 */
export const patchForm = v.object({
  ...v.partial(v.object({ ...content, starts_at: instant() })).entries,
  version: v.string(),
});

/** A form is refused with what is wrong about each field. */
export function readForm<Schema extends v.GenericSchema>(
  { body }: { body: Buffer },
  schema: Schema,
): v.InferOutput<Schema> {
  const result = v.safeParse(schema, JSON.parse(body.toString()));
  if (result.success) return result.output;
  const errors: Record<string, string[]> = {};
  for (const issue of result.issues) {
    const field = String(issue.path?.[0]?.key ?? 'body');
    // One text can break several rules, so messages add up under its field. An issue without a
    // path, as when the JSON is not an object, goes under "body".
    errors[field] = [...(errors[field] ?? []), issue.message];
  }
  throw invalid(errors);
}

const invalid = (errors: Record<string, string[]>) =>
  new Refusal(400, 'invalid', { detail: '', errors });

export function checkDates(startsAt: number, expiresAt: number, now: number) {
  const errors: Record<string, string[]> = {};
  if (startsAt > now + START_MAX_MS) {
    errors.starts_at = ['Początek może być najwyżej za 60 dni.'];
  }
  // The term counts from the later of start and now: a start in 10 days allows an end up to day
  // 100, while one that began 10 days ago may still end 90 days from now.
  if (expiresAt <= Math.max(startsAt, now)) {
    errors.expires_at = ['Ogłoszenie musi być ważne po swoim początku.'];
  } else if (expiresAt > Math.max(startsAt, now) + LONGEST_MS) {
    errors.expires_at = ['Ogłoszenie może być ważne najwyżej 90 dni.'];
  }
  if (Object.keys(errors).length > 0) throw invalid(errors);
}
