/*
 * Defines reminders and decides which of them may be saved or read back. New input passes through
 * a strict check that returns either a definition or the first error. Stored lists take a lenient
 * path, which shortens text, drops a bad link and skips what can't be repaired. Both paths share
 * the same parsers for days, presence and links, so a rule changed there affects saving and
 * loading alike. The limits on number and kind are applied here only when a stored list is read.
 */
import * as v from 'valibot';
import { parserOf, readJson } from '@/api/parser';
import { parseMmdd } from '@/frame/time/mmdd';

/** The member's own reminders, with the one to call somebody. Other features' don't count. */
export const MAX_REMINDERS = 10;
export const MAX_TEXT_LENGTH = 120;

/**
 * Both limits are inclusive and measure from the reminder's own time to the hour at which the
 * presence ends.
 */
export const PRESENCE_UNTIL_MIN_MINUTES = 30;
export const PRESENCE_UNTIL_MAX_MINUTES = 720;

/**
 * The ascending order matters: normalizing the days filters this list, so its order becomes the
 * order of the result.
 */
export const ALL_WEEKDAYS = [1, 2, 3, 4, 5, 6, 7] as const;

/** Screens that one's own reminder may open when it is tapped. */
export const LINK_SCREENS = [
  'meetings',
  'readings',
  'gratitude',
  'calls',
  'materials',
  'bookmarks',
  'safety',
] as const;

export type LinkScreen = (typeof LINK_SCREENS)[number];

/** ISO weekdays in ascending order, never all seven of them. */
export type ReminderDays = 'daily' | readonly number[];

export type ReminderKind = 'gratitude' | 'reading' | 'presence';

/** A question whether to be available to others until a full hour of the same day. */
export interface PresenceSetting {
  untilHour: number;
  visibility: 'members' | 'everyone';
  accountId: string;
}

export type ReminderLink =
  | { type: 'screen'; screen: LinkScreen }
  | { type: 'article'; articleId: number }
  | { type: 'reading'; sourceSlug: string; mmdd: string };

/** A notification at a fixed time of the phone's clock. */
export interface ReminderDef {
  id: string;
  text: string;
  days: ReminderDays;
  hour: number;
  minute: number;
  enabled: boolean;
  /** Absent on the member's own reminders. */
  kind?: ReminderKind;
  presence?: PresenceSetting;
  /** What a tap opens in place of the reminder. */
  link?: ReminderLink;
}

export interface ReminderInput {
  text: string;
  days: ReminderDays;
  hour: number;
  minute: number;
  enabled: boolean;
  kind?: ReminderKind | 'custom';
  presence?: PresenceSetting;
  link?: ReminderLink;
}

export type ReminderInputError =
  | 'text-empty'
  | 'text-too-long'
  | 'time-invalid'
  | 'days-empty'
  | 'days-invalid'
  | 'presence-invalid'
  | 'link-invalid';

/**
 * Input marks the member's own reminder as 'custom', and a definition by having no kind; both have
 * to count.
 */
export const countsTowardLimit = ({ kind }: Pick<ReminderInput, 'kind'>): boolean =>
  kind === undefined || kind === 'custom';

export const countCustom = (defs: readonly ReminderDef[]): number =>
  defs.filter(countsTowardLimit).length;

const ID_RANDOM = 36 ** 6;

export function newReminderId(random = Math.random, now = Date.now()): string {
  // The random part stays below 36 to the sixth power, so it never needs more than six digits.
  // Padding keeps its length fixed.
  const suffix = Math.floor(random() * ID_RANDOM).toString(36);
  return now.toString(36) + suffix.padStart(6, '0');
}

/**
 * The pattern covers generated ids and fixed ones such as 'startcall', but no capitals or
 * separators.
 */
const REMINDER_ID = /^[a-z0-9]{1,32}$/;

export const isReminderId = (value: unknown): value is string =>
  typeof value === 'string' && REMINDER_ID.test(value);

const integerBetween = (min: number, max: number) =>
  v.pipe(v.number(), v.integer(), v.minValue(min), v.maxValue(max));

const parseClock = parserOf(() =>
  v.object({ hour: integerBetween(0, 23), minute: integerBetween(0, 59) }),
);

const parseLink = parserOf<ReminderLink>(() =>
  v.variant('type', [
    v.object({ type: v.literal('screen'), screen: v.picklist(LINK_SCREENS) }),
    v.object({
      type: v.literal('article'),
      articleId: v.pipe(v.number(), v.safeInteger(), v.minValue(1)),
    }),
    v.object({
      type: v.literal('reading'),
      sourceSlug: v.pipe(v.string(), v.regex(/^[a-z0-9_-]{1,50}$/)),
      mmdd: v.pipe(
        v.string(),
        v.check((text) => parseMmdd(text) !== null),
      ),
    }),
  ]),
);

const parsePresenceShape = parserOf<PresenceSetting>(() =>
  v.object({
    untilHour: integerBetween(1, 23),
    visibility: v.picklist(['members', 'everyone']),
    accountId: v.pipe(v.string(), v.regex(/\S/), v.maxLength(64)),
  }),
);

function parsePresence(value: unknown, hour: number, minute: number): PresenceSetting | null {
  const presence = parsePresenceShape(value);
  if (!presence) return null;
  // Both times are minutes of the same day, so an end before the start is negative and fails the
  // lower limit. For a reminder at 8:45, until 9 gives 15 minutes and is refused, while until 10
  // gives 75 and passes.
  const length = presence.untilHour * 60 - (hour * 60 + minute);
  const isLongEnough = length >= PRESENCE_UNTIL_MIN_MINUTES;
  return isLongEnough && length <= PRESENCE_UNTIL_MAX_MINUTES ? presence : null;
}

function normalizeDays(days: ReminderDays): ReminderDays | 'days-empty' | 'days-invalid' {
  if (days === 'daily') return days;
  if (days.length === 0) return 'days-empty';
  if (!days.every((day) => Number.isInteger(day) && day >= 1 && day <= 7)) return 'days-invalid';
  // Filtering the full week sorts and removes repeats in one step: [3, 1, 3] becomes [1, 3]. All
  // seven days become 'daily', so that one schedule has one form.
  const distinct = ALL_WEEKDAYS.filter((day) => days.includes(day));
  return distinct.length === ALL_WEEKDAYS.length ? 'daily' : distinct;
}

/** The definition to save, or the first thing that is wrong with the input. */
export function validateInput(input: ReminderInput, id: string): ReminderDef | ReminderInputError {
  // The length is checked after trimming, so outer spaces don't count towards the limit.
  const text = input.text.trim();
  if (text === '') return 'text-empty';
  if (text.length > MAX_TEXT_LENGTH) return 'text-too-long';
  // Used just as a check of ranges; the hour and minute are taken from the input afterwards. It
  // must come before the presence check, which calculates with both.
  if (!parseClock(input)) return 'time-invalid';
  const days = normalizeDays(input.days);
  if (days === 'days-empty' || days === 'days-invalid') return days;

  const { hour, minute, enabled } = input;
  const kind = input.kind === 'custom' ? undefined : input.kind;
  // The member's own reminders get no kind key at all, not one set to undefined.
  const def: ReminderDef = { id, text, days, hour, minute, enabled, ...(kind && { kind }) };
  // A presence setting on any other kind is an error too, not something to ignore, so this branch
  // is entered whenever either of the two is there.
  if (kind === 'presence' || input.presence) {
    const presence = parsePresence(input.presence, hour, minute);
    if (!presence || kind !== 'presence') return 'presence-invalid';
    def.presence = presence;
  }
  if (input.link) {
    const link = parseLink(input.link);
    // Only the member's own reminders can carry a link; a valid link on a reminder with a kind is
    // refused.
    if (!link || kind) return 'link-invalid';
    def.link = link;
  }
  return def;
}

/**
 * These fields are required for a reminder to be read at all. Kind, presence and link stay
 * unknown, so that a bad one can be handled by itself without failing the rest.
 */
const parseStoredShape = parserOf(() =>
  v.object({
    id: v.pipe(v.string(), v.regex(REMINDER_ID)),
    text: v.string(),
    days: v.union([v.literal('daily'), v.array(v.number())]),
    hour: integerBetween(0, 23),
    minute: integerBetween(0, 59),
    enabled: v.boolean(),
    kind: v.optional(v.unknown()),
    presence: v.optional(v.unknown()),
    link: v.optional(v.unknown()),
  }),
);

function parseStoredDef(value: unknown): ReminderDef | null {
  const stored = parseStoredShape(value);
  if (!stored) return null;
  const { id, hour, minute, enabled, kind } = stored;
  // Text beyond the limit is shortened here, where new input would be refused.
  const text = stored.text.trim().slice(0, MAX_TEXT_LENGTH);
  const days = normalizeDays(stored.days);
  if (text === '' || days === 'days-empty' || days === 'days-invalid') return null;

  const def = { id, text, days, hour, minute, enabled };
  // A stored presence or link on these kinds is left behind.
  if (kind === 'gratitude' || kind === 'reading') return { ...def, kind };
  if (kind === 'presence') {
    const presence = parsePresence(stored.presence, hour, minute);
    // Without a valid presence setting the reminder has nothing to ask about, so the whole of it
    // is dropped.
    return presence && { ...def, kind, presence };
  }
  // Any other kind, known or not, reads as the member's own reminder. A link that doesn't parse
  // costs the link and not the reminder.
  const link = parseLink(stored.link);
  return link ? { ...def, link } : def;
}

/** There is one reminder of each other feature, and one for the availability of each account. */
const classOf = ({ kind, presence }: ReminderDef) =>
  kind === 'presence' ? `presence:${presence?.accountId}` : kind;

/** What can be read of a stored list, within its limits. */
export function parseStoredDefs(stored: string | null): ReminderDef[] {
  const values = readJson(stored, (value) => (Array.isArray(value) ? value : null)) ?? [];
  const defs: ReminderDef[] = [];
  for (const value of values) {
    const def = parseStoredDef(value);
    // Earlier entries win over later ones with the same id, so the order of the stored list
    // matters.
    if (!def || defs.some(({ id }) => id === def.id)) continue;
    const isOneTooMany = countsTowardLimit(def)
      ? countCustom(defs) >= MAX_REMINDERS
      : defs.some((other) => classOf(other) === classOf(def));
    // A surplus entry is skipped without ending the loop, because one of another class may still
    // follow and have its place.
    if (!isOneTooMany) defs.push(def);
  }
  return defs;
}
