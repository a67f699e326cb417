/*
 * Turns a group's status into a form and the form into a request. Unlike a patch, the request
 * names each field, and statusBody blanks those that don't fit the chosen status.
 */
import type { FieldErrors } from '@/api/reply';
import { pl } from '@/text/pl';
import { displayDate, parseDisplayDate } from '../../kit/dateTexts';
import { isSameContent } from '../../kit/isSameContent';
import type { StatusBody } from '../panelApi';
import type { PanelGroup } from '../records/editorState';
import type { GroupStatus, MoveTarget } from '../records/values';

export interface StatusForm {
  status: GroupStatus;
  note: string;
  /** The planned return, as typed. */
  until: string;
  /** Where the group has moved. */
  target: MoveTarget | null;
}

/**
 * The city is not part of moved_to, so it begins empty here.
 */
export const statusFormOf = (group: PanelGroup): StatusForm => ({
  status: group.status,
  note: group.status_note,
  until: displayDate(group.suspended_until),
  target: group.moved_to && { ...group.moved_to, city: '' },
});

export const sameStatus = (a: PanelGroup, b: PanelGroup) =>
  JSON.stringify(statusFormOf(a)) === JSON.stringify(statusFormOf(b));

/**
 * Compares what would be sent, so the target counts by its id alone and its city plays no part.
 */
export const isStatusMadeBy = (group: PanelGroup, form: StatusForm) =>
  isSameContent(statusBody(statusFormOf(group)).body, statusBody(form).body);

/** Holds everything, changed or not; what belongs to another status is left behind. */
export function statusBody({ status, note, until, target }: StatusForm): {
  body: StatusBody;
  errors: FieldErrors;
} {
  const errors: FieldErrors = {};
  // For other statuses an empty text is parsed instead, so an unreadable date left in the field
  // cannot block them.
  const back = parseDisplayDate(status === 'suspended' ? until : '');
  if (back.kind === 'invalid') errors.suspended_until = [pl.meetingPanel.common.badDate];
  // A move needs a target or, failing that, a note; blanks are not a note.
  if (status === 'moved' && !target && note.trim() === '') {
    errors.note = [pl.meetingPanel.status.movedNeedsTarget];
  }
  const body = {
    status,
    note: note.trim(),
    suspended_until: back.kind === 'date' ? back.day : null,
    moved_to_group_id: status === 'moved' && target ? target.id : null,
  };
  return { body, errors };
}
