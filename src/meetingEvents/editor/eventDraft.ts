import type { GroupEditorState } from '@/admin/meetings/records/editorState';
import type { AdminEventList, AdminMeetingEvent } from '../records/adminEvent';
import type { EventForm } from './eventForm';

/** What the admin has typed, over the event as it was when they began; null for a new one. */
export interface EventDraft {
  form: EventForm;
  base: AdminMeetingEvent | null;
}

export interface EventEditorData {
  slots: GroupEditorState['slots'];
  list: AdminEventList;
}
