/*
 * Turns the favorite slots into the rows of the member's list. Each slot is looked up first in the
 * directory and then among the notices, which gives either one row for every coming date or a
 * single row that says why there is none. The rows are then sorted by kind, and within a kind by a
 * rule of its own.
 */
import type { FavoriteMeeting } from '@/reminders/records/favoriteMeeting';
import type { MeetingEntry, MeetingGroup, MeetingsIndex } from '../records';
import { type NoticeModel, noticeModel } from './noticeModel';

export type MyMeetingRow =
  | { kind: 'entry'; entry: MeetingEntry }
  /** Still in the directory, but without a date to come. */
  | { kind: 'nodate'; slotId: number; group: MeetingGroup }
  | { kind: 'notice'; slotId: number; notice: NoticeModel }
  /** Gone, and nobody says why. */
  | { kind: 'missing'; slotId: number };

/**
 * The position here is the sorting rank. A kind left out would get -1 from indexOf and come before
 * the dates.
 */
const KINDS: MyMeetingRow['kind'][] = ['entry', 'nodate', 'notice', 'missing'];

/** Every coming date of the member's own meetings, then those of them that have none. */
export function myMeetingRows(
  index: MeetingsIndex,
  favorites: readonly FavoriteMeeting[],
  nowMs: number,
): MyMeetingRow[] {
  const rows = favorites.flatMap(({ slotId }) => rowsOf(index, slotId, nowMs));
  // Equal ranks give 0, and only then does withinKind decide.
  return rows.sort((a, b) => KINDS.indexOf(a.kind) - KINDS.indexOf(b.kind) || withinKind(a, b));
}

function rowsOf(index: MeetingsIndex, slotId: number, nowMs: number): MyMeetingRow[] {
  const slot = index.slots.get(slotId);
  const group = slot && index.groups.get(slot.group_id);
  // Covers both a slot that is gone and one whose group is not in the index.
  if (!group) {
    const notice = noticeModel(index, slotId);
    return [notice ? { kind: 'notice', slotId, notice } : { kind: 'missing', slotId }];
  }
  // The end counts, not the start, so a meeting that is under way stays until it is over.
  const coming = (index.entriesBySlot.get(slotId) ?? []).filter(({ endMs }) => endMs > nowMs);
  if (coming.length === 0) return [{ kind: 'nodate', slotId, group }];
  return coming.map((entry) => ({ kind: 'entry', entry }));
}

function withinKind(a: MyMeetingRow, b: MyMeetingRow): number {
  if (a.kind === 'entry' && b.kind === 'entry') {
    return a.entry.startMs - b.entry.startMs || a.entry.occurrence.id - b.entry.occurrence.id;
  }
  if (a.kind === 'nodate' && b.kind === 'nodate') {
    // Slots of groups with the same name compare as 0 and keep the order of the favorites, as sort
    // is stable.
    return a.group.name.localeCompare(b.group.name, 'pl');
  }
  if (a.kind === 'notice' && b.kind === 'notice') {
    return a.notice.name.localeCompare(b.notice.name, 'pl') || a.slotId - b.slotId;
  }
  return a.kind === 'missing' && b.kind === 'missing' ? a.slotId - b.slotId : 0;
}
