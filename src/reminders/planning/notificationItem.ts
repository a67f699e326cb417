import { hashText } from './hashText';
import type { SnoozeSetting } from './snoozeSetting';

interface Shown {
  /** Says what the notification is for, and changes with all that it shows and when. */
  id: string;
  /** Empty for meetings and anniversaries. */
  reminderId: string;
  channelId: string;
  title: string;
  body: string;
  categoryId?: string;
  snooze?: SnoozeSetting;
  /** The day MMDD of a reading that was put off. */
  day?: string;
  meeting?: { slotId: number; occurrenceId: number };
  /** The date YYYY-MM-DD. */
  anniversary?: string;
}

export interface DateItem extends Shown {
  kind: 'date';
  /** Epoch milliseconds. */
  atMs: number;
}

export type RepeatingItem = Shown & { hour: number; minute: number } & (
    | { kind: 'daily' }
    /** From Monday 1 to Sunday 7. */
    | { kind: 'weekly'; weekday: number }
  );

/** One notification that should exist. */
export type NotificationItem = DateItem | RepeatingItem;

/** Hides what the member doesn't want others to read over their shoulder. */
export const CHANNEL_NEUTRAL = 'przypomnienia';
export const CHANNEL_FULL = 'przypomnienia-pelne';
export const ENGINE_CHANNELS: readonly string[] = [CHANNEL_NEUTRAL, CHANNEL_FULL];

export const CATEGORY_LISTEN = 'czytanka';
export const CATEGORY_NO_LISTEN = 'czytanka-bez-odsluchu';
export const READING_CATEGORIES: readonly string[] = [CATEGORY_LISTEN, CATEGORY_NO_LISTEN];

export const ACTION_READ = 'przeczytaj';
export const ACTION_LISTEN = 'odsluchaj';
export const ACTION_SNOOZE = 'odloz';

const REMINDER_PREFIX = 'rem:';
const MEETING_PREFIX = 'mtg:';
const ANNIVERSARY_PREFIX = 'ann:';
const SNOOZE_PREFIX = 'odl:';
const PREFIXES = [REMINDER_PREFIX, MEETING_PREFIX, ANNIVERSARY_PREFIX, SNOOZE_PREFIX];

/** The start of the identifiers of all of a reminder's notifications. */
export const reminderPrefix = (reminderId: string) => `${REMINDER_PREFIX}${reminderId}:`;

export const reminderItemId = (reminderId: string, weekday: number | null, fingerprint: string) =>
  `${reminderPrefix(reminderId)}${weekday === null ? 'd' : `w${weekday}`}:${fingerprint}`;

export const meetingItemId = (slotId: number, occurrenceId: number, fingerprint: string) =>
  `${MEETING_PREFIX}${slotId}:${occurrenceId}:${fingerprint}`;

export const anniversaryItemId = (date: string, fingerprint: string) =>
  `${ANNIVERSARY_PREFIX}${date.replaceAll('-', '')}:${fingerprint}`;

interface SnoozeVariant {
  full: boolean;
  listen: boolean;
}

export const snoozeItemId = (day: string, { full, listen }: SnoozeVariant) =>
  `${SNOOZE_PREFIX}${day}:${full ? 'p' : 'n'}:${listen ? 'o' : 'b'}`;

/** Push notifications and others of the phone are none of the engine's business. */
export const isEngineId = (id: string) => PREFIXES.some((prefix) => id.startsWith(prefix));
export const isSnoozeId = (id: string) => id.startsWith(SNOOZE_PREFIX);
export const isAnniversaryId = (id: string) => id.startsWith(ANNIVERSARY_PREFIX);

export function snoozeVariantOf(id: string): SnoozeVariant | null {
  const [, channel, listen] = /^odl:\d{4}:([np]):([ob])$/.exec(id) ?? [];
  return channel ? { full: channel === 'p', listen: listen === 'o' } : null;
}

export function meetingFromNotificationId(id: string) {
  const [, slotId, occurrenceId] = /^mtg:(\d+):(\d+):[0-9a-f]{8}$/.exec(id) ?? [];
  return slotId ? { slotId: Number(slotId), occurrenceId: Number(occurrenceId) } : null;
}

export function reminderIdFromNotificationId(id: string): string | null {
  return /^rem:([^:]+)/.exec(id)?.[1] ?? null;
}

/** Of everything that a notification shows, and of its timing. */
export const fingerprint = (...parts: unknown[]) => hashText(JSON.stringify(parts));
