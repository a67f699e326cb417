import * as v from 'valibot';
import { day, integer } from '@/admin/meetings/records/values';
import { instant, parserOf } from '@/api/parser';
import { KINDS, VISIBILITIES } from './vocabulary';

const adminEvent = () =>
  v.object({
    id: v.string(),
    /** Sent back with every change, so that nobody writes over what they haven't seen. */
    version: v.string(),
    group_id: integer(),
    slot_id: integer(),
    /** The occurrence's regular day. */
    original_date: day(),
    /** Both are null once the occurrence no longer exists. */
    starts_at: v.nullable(instant()),
    ends_at: v.nullable(instant()),
    occurrence_state: v.picklist(['ok', 'cancelled', 'missing']),
    is_past: v.boolean(),
    kind: v.picklist(KINDS),
    years: v.nullable(integer()),
    first_name: v.string(),
    title: v.string(),
    note: v.string(),
    visibility: v.picklist(VISIBILITIES),
    /** Whoever an anniversary names has agreed to it. */
    member_consent: v.boolean(),
    created_at: instant(),
    updated_at: instant(),
  });
/** An event as the group's admins see it. */
export type AdminMeetingEvent = v.InferOutput<ReturnType<typeof adminEvent>>;
export const parseAdminEvent = parserOf<AdminMeetingEvent>(adminEvent);

const suggestion = () =>
  v.object({
    years: integer(),
    anniversary_date: day(),
    slot_id: integer(),
    original_date: day(),
    starts_at: instant(),
  });
/** The group's next anniversary, with the meeting at which it can be kept. */
export type EventSuggestion = v.InferOutput<ReturnType<typeof suggestion>>;

export interface AdminEventList {
  results: AdminMeetingEvent[];
  suggestion: EventSuggestion | null;
  /** The server can't count the group's anniversaries. */
  founded_on_missing: boolean;
}

export const parseAdminList = parserOf<AdminEventList>(() =>
  v.object({
    results: v.array(adminEvent()),
    suggestion: v.optional(v.nullable(suggestion()), null),
    founded_on_missing: v.boolean(),
  }),
);
