/*
 * Turns a group into editable text and back into the fields to send. groupFormOf fills the form,
 * groupChanges compares it with the group it was based on, and describeGroupChanges words the
 * result for the member. Dates are compared after parsing, not as typed.
 */
import type { FieldErrors } from '@/api/reply';
import { pl } from '@/text/pl';
import { displayDate, parseDisplayDate } from '../../kit/dateTexts';
import { isSameContent } from '../../kit/isSameContent';
import type { PanelGroup } from '../records/editorState';

const { common, editor } = pl.meetingPanel;

export interface GroupForm {
  name: string;
  description: string;
  email: string;
  /** As typed, such as "5.03.2024". */
  foundedOn: string;
}

/** What is sent: only the fields that the member changed. */
export type GroupChanges = Partial<
  Pick<PanelGroup, 'name' | 'description' | 'email' | 'founded_on'>
>;

export const groupFormOf = (group: PanelGroup): GroupForm => ({
  name: group.name,
  description: group.description,
  email: group.email,
  foundedOn: displayDate(group.founded_on),
});

/**
 * Tells whether the group already holds what the form says. Both sides take the same way through
 * contentOf, so a date typed as 5.03.2024 can equal the displayed one.
 */
export const isGroupMadeBy = (group: PanelGroup, form: GroupForm) =>
  isSameContent(contentOf(groupFormOf(group)), contentOf(form));

const contentOf = (form: GroupForm) => ({ ...form, foundedOn: parseDisplayDate(form.foundedOn) });

export function groupChanges(
  form: GroupForm,
  base: PanelGroup,
): { changes: GroupChanges; errors: FieldErrors } {
  const changes: GroupChanges = {};
  if (form.name !== base.name) changes.name = form.name;
  if (form.description !== base.description) changes.description = form.description;
  const email = form.email.trim();
  if (email !== base.email) changes.email = email;

  const founded = parseDisplayDate(form.foundedOn);
  // The other changes are still returned beside the error, so a caller has to look at the errors
  // before sending.
  if (founded.kind === 'invalid') return { changes, errors: { founded_on: [common.badDate] } };
  const day = founded.kind === 'date' ? founded.day : null;
  if (day !== base.founded_on) changes.founded_on = day;
  return { changes, errors: {} };
}

/** What would be lost, a line each, for the question whether to drop it. */
export function describeGroupChanges({ founded_on, ...texts }: GroupChanges): string {
  const lines = Object.entries(texts).map(([field, value]) => [
    editor[field as keyof typeof texts],
    value,
  ]);
  // Null must get a line too, as it means that the date is taken away; only undefined means
  // unchanged.
  if (founded_on !== undefined) lines.push([editor.foundedOn, displayDate(founded_on)]);
  return lines.map(([label, value]) => `${label}: ${value || common.none}`).join('\n');
}
