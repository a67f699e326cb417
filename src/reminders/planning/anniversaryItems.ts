/*
 * Turns the day counter into dated notifications: at most two coming anniversaries, plus one that
 * has just rung and may still be on display. Dates come from the counter's start, become instants
 * in the given zone, and are then sorted by datePlacement into past, future and dropped.
 */
import { formatDay } from '@/frame/time/dayString';
import { instantFromWall, wallClock, type Zone } from '@/frame/time/wallClock';
import { anniversaryDates, type DayCounterState } from '@/reminders/records/dayCounter';
import { pl } from '@/text/pl';
import { datePlacement } from './datePlacement';
import { anniversaryItemId, type DateItem, fingerprint } from './notificationItem';
import { contentOf } from './reminderItems';

/** Future ones at most. */
const ANNIVERSARY_ITEMS = 2;
const DAY_MS = 86_400_000;

/** Says neither the number of years nor the counter's title. */
const anniversaryContent = (reveal: boolean) =>
  contentOf(reveal, pl.reminders.notification.anniversaryBody);

export function buildAnniversaryTarget(
  counter: DayCounterState | null,
  nowMs: number,
  zone: Zone,
  reveal: boolean,
): DateItem[] {
  if (!counter?.enabled || !counter.anniversary.enabled) return [];
  // One that rang shortly before midnight still belongs to the day before.
  const dates = anniversaryDates(counter.startDate, dayBefore(nowMs, zone), ANNIVERSARY_ITEMS + 2);
  // With a start on 2020-03-04, a time of 9:00 and now 2026-03-04 10:00, the dates run from 2026
  // to 2029. That of 2026 is an hour old and stays as past, 2027 and 2028 are kept, and 2029 is
  // cut.
  const items = dates.map((date) => anniversaryItem(date, counter, zone, reveal));
  const placed = (placement: string) =>
    items.filter(({ atMs }) => datePlacement(atMs, nowMs) === placement);
  return [...placed('past'), ...placed('future').slice(0, ANNIVERSARY_ITEMS)];
}

function dayBefore(nowMs: number, zone: Zone): string {
  const { year, month, day } = wallClock(nowMs, zone);
  // Reckoned in UTC, where a day always has 24 hours, so a clock change can't skip or repeat a
  // date.
  const before = new Date(Date.UTC(year, month, day) - DAY_MS);
  return formatDay(before.getUTCFullYear(), before.getUTCMonth() + 1, before.getUTCDate());
}

function anniversaryItem(
  date: string,
  { anniversary: { hour, minute } }: DayCounterState,
  zone: Zone,
  reveal: boolean,
): DateItem {
  const [year = 0, month = 1, day = 1] = date.split('-').map(Number);
  const atMs = instantFromWall(year, month - 1, day, hour, minute, zone);
  const content = anniversaryContent(reveal);
  const print = fingerprint(atMs, reveal, content.channelId, content.title, content.body);
  const id = anniversaryItemId(date, print);
  return { id, reminderId: '', kind: 'date', atMs, anniversary: date, ...content };
}
