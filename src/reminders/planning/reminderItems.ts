/*
 * Turns reminder definitions into the repeating notifications that should exist for them. Each
 * one's texts, channel and timing go into a fingerprint that ends its identifier, so an edit
 * yields a new identifier and the old notification can be told apart as no longer wanted.
 */
import type { ReminderDef } from '@/reminders/records/reminderDef';
import { pl } from '@/text/pl';
import {
  CATEGORY_LISTEN,
  CATEGORY_NO_LISTEN,
  CHANNEL_FULL,
  CHANNEL_NEUTRAL,
  fingerprint,
  type RepeatingItem,
  reminderItemId,
} from './notificationItem';
import { DEFAULT_SNOOZE, type SnoozeSetting } from './snoozeSetting';

const texts = pl.reminders.notification;

interface ReadingOptions {
  listen?: boolean;
  snooze?: SnoozeSetting;
}

/** A notification's texts; those of its own only when the member wants them shown. */
export const contentOf = (reveal: boolean, body: string, title: string = texts.title) =>
  reveal
    ? { channelId: CHANNEL_FULL, title, body }
    : { channelId: CHANNEL_NEUTRAL, title: texts.title, body: texts.neutralBody };

export function fingerprintOf(
  { text, hour, minute, days, kind }: ReminderDef,
  reveal: boolean,
  options: ReadingOptions = {},
): string {
  // Uses the texts as shown: while they are hidden, editing a reminder's text leaves its
  // fingerprint unchanged.
  const { channelId, title, body } = contentOf(reveal, text);
  // Other reminders leave the options out, so changing the snooze setting renames readings only.
  const ofReading = kind === 'reading' ? Object.values(readingFields(options)) : [];
  return fingerprint(title, body, channelId, reveal, hour, minute, days, ...ofReading);
}

/**
 * The order of these keys matters, as fingerprintOf hashes their values in turn.
 */
const readingFields = ({ listen, snooze = DEFAULT_SNOOZE }: ReadingOptions) => ({
  categoryId: listen ? CATEGORY_LISTEN : CATEGORY_NO_LISTEN,
  snooze,
});

/** The notifications of all reminders that are switched on. */
export function buildTarget(
  defs: readonly ReminderDef[],
  reveal: boolean,
  options: ReadingOptions = {},
): RepeatingItem[] {
  return defs.filter(({ enabled }) => enabled).flatMap((def) => itemsOf(def, reveal, options));
}

function itemsOf(def: ReminderDef, reveal: boolean, options: ReadingOptions): RepeatingItem[] {
  const print = fingerprintOf(def, reveal, options);
  const { id: reminderId, hour, minute, days } = def;
  const shared = {
    reminderId,
    hour,
    minute,
    ...contentOf(reveal, def.text),
    ...(def.kind === 'reading' && readingFields(options)),
  };
  if (days === 'daily') {
    return [{ ...shared, kind: 'daily', id: reminderItemId(reminderId, null, print) }];
  }
  // All weekdays share one fingerprint, which covers the whole list. Going from [1, 5] to [1]
  // therefore renames Monday's notification too.
  return days.map((weekday) => ({
    ...shared,
    kind: 'weekly',
    weekday,
    id: reminderItemId(reminderId, weekday, print),
  }));
}
