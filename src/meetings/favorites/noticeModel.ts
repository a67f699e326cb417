/*
 * Explains a slot by its notice: the reason code becomes a Polish sentence, and the slots named as
 * successors are narrowed to one that can be opened.
 */
import { pl } from '@/text/pl';
import type { MeetingNotice, MeetingsIndex } from '../records';

const texts = pl.meetings.notices;

export interface NoticeModel {
  name: string;
  reason: string;
  note: string;
  /** Where a group that has moved meets now. */
  movedToSlotId: number | null;
}

/** Why the directory no longer has the slot; null when nobody has said. */
export function noticeModel(index: MeetingsIndex, slotId: number): NoticeModel | null {
  const notice = index.notices.get(slotId);
  if (!notice) return null;
  // Successors count only for a moved group. The first one found in the index wins: with [5, 1]
  // and no slot 5, that is 1.
  const movedTo = notice.reason === 'group_moved' ? notice.moved_to_slot_ids : [];
  return {
    name: notice.name,
    reason: reasonOf(notice),
    note: notice.note.trim(),
    movedToSlotId: movedTo.find((id) => index.slots.has(id)) ?? null,
  };
}

function reasonOf({ reason, until }: MeetingNotice): string {
  // There is no default, so the string return type makes the compiler object when a new reason
  // lacks its text.
  switch (reason) {
    case 'group_suspended':
      return until ? texts.suspendedUntil(dottedDay(until)) : texts.suspended;
    case 'group_moved':
      return texts.moved;
    case 'group_closed':
      return texts.closed;
    case 'slot_suspended':
      return texts.slotSuspended;
    case 'slot_cancelled':
      return texts.slotCancelled;
  }
}

/** "2026-03-01" reads 01.03.2026. */
export const dottedDay = (day: string) => day.split('-').reverse().join('.');
