import type { EventKind, EventVisibility } from '../../src/meetingEvents/records/vocabulary';

/** What an admin decides about an event, under the names that it travels by. */
export interface EventContent {
  slot_id: number;
  /** The occurrence's regular day. */
  original_date: string;
  kind: EventKind;
  visibility: EventVisibility;
  years: number | null;
  first_name: string;
  title: string;
  note: string;
  member_consent: boolean;
}

export interface EventRecord extends EventContent {
  id: string;
  groupId: number;
  authorId: string;
  version: number;
  createdAt: number;
  updatedAt: number;
}
