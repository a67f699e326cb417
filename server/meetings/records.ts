import type {
  Availability,
  MeetingForm,
  MeetingLocation,
  MeetingType,
} from '../../src/meetings/records';

/** All that the server knows of the meetings, also what it doesn't publish. */
export interface Directory {
  groups: Group[];
  locations: Location[];
  slots: Slot[];
  reports: Report[];
  /** When anything of it last changed. */
  changedAt: number;
  /** The published dates end here in place of the usual day. */
  endsAt: number | null;
}

export interface Group {
  id: number;
  name: string;
  description: string;
  email: string;
  /** Codes of a fellowship and of a region, such as "AH" and "pomorskie". */
  fellowship: string;
  region: string | null;
  founded_on: string | null;
  confirmedAt: number | null;
  status: 'active' | 'suspended' | 'closed' | 'moved';
  status_note: string;
  suspended_until: string | null;
  movedToGroupId: number | null;
}

export type Location = MeetingLocation & { country: string; voivodeship: string };

export const WEEKDAYS = ['SU', 'MO', 'TU', 'WE', 'TH', 'FR', 'SA'] as const;
export type Weekday = (typeof WEEKDAYS)[number];

export type Recurrence =
  | { pattern: 'daily' }
  | { pattern: 'weekly'; weekday: Weekday }
  | { pattern: 'biweekly'; weekday: Weekday; first_date: string }
  /** The nth such weekday of each month; -1 is the last. */
  | { pattern: 'monthly_nth'; weekday: Weekday; nth: 1 | 2 | 3 | 4 | -1 };

export interface Slot {
  id: number;
  group_id: number;
  location_id: number | null;
  form: MeetingForm;
  recurrence: Recurrence;
  /** HH:MM on the clocks of `timezone`. */
  start_time: string;
  /** Null: nobody has said. */
  duration_minutes: number | null;
  ends_on: string | null;
  timezone: string;
  availability: Availability;
  meeting_type: MeetingType;
  language: string;
  /** A code, such as "zoom"; empty for none. */
  platform: string;
  description: string;
  status: 'active' | 'suspended' | 'cancelled';
  status_note: string;
  access: Access | null;
  exceptions: Exception[];
}

/** How to join online: told to signed-in members only. */
export interface Access {
  join_url: string;
  meeting_id: string;
  passcode: string;
  contact_phone: string;
}

/** What is different about one date. */
export interface Exception {
  /** The day on which it would regularly be. */
  date: string;
  kind: 'cancelled' | 'moved' | 'changed';
  note: string;
  new_date?: string;
  new_time?: string;
  location_id?: number;
  meeting_type?: MeetingType;
  availability?: Availability;
  /** What was different about the date before it was called off. */
  before?: Exception;
}

/** Somebody says that what is published is out of date. */
export interface Report {
  id: string;
  group_id: number;
  slot_id: number | null;
  reason: 'moved' | 'closed' | 'time_changed' | 'address_wrong' | 'online_link' | 'other';
  message: string;
  createdAt: number;
  status: 'new' | 'resolved' | 'rejected';
  resolvedAt: number | null;
}
