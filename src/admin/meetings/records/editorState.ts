import * as v from 'valibot';
import { parserOf } from '@/api/parser';
import { AVAILABILITIES, MEETING_FORMS, MEETING_TYPES } from '@/meetings/records';
import {
  ACCESSIBILITIES,
  accessFlags,
  codeName,
  day,
  GROUP_STATUSES,
  integer,
  recurrence,
  SLOT_STATUSES,
  timestamp,
} from './values';

const group = () =>
  v.object({
    id: integer(),
    /** Sent back with every change, so that nobody writes over what they haven't seen. */
    version: v.string(),
    name: v.string(),
    description: v.string(),
    email: v.string(),
    founded_on: v.nullable(day()),
    fellowship: v.string(),
    region: v.nullable(codeName()),
    status: v.picklist(GROUP_STATUSES),
    status_note: v.string(),
    /** The planned return. */
    suspended_until: v.nullable(day()),
    moved_to: v.nullable(v.object({ id: integer(), name: v.string() })),
    confirmed_at: v.nullable(timestamp()),
    needs_confirmation: v.boolean(),
    /** Whether this member may open the group again once it is closed. */
    can_reopen: v.boolean(),
  });
export type PanelGroup = v.InferOutput<ReturnType<typeof group>>;

const location = () =>
  v.object({
    id: integer(),
    city: v.string(),
    country: v.string(),
    voivodeship: v.string(),
    address: v.string(),
    district: v.string(),
    directions: v.string(),
    parking: v.string(),
    map_url: v.string(),
    accessible: v.picklist(ACCESSIBILITIES),
    coordinates_status: v.picklist(['none', 'candidate', 'verified', 'not_found']),
  });

const occurrence = () =>
  v.object({
    occurrence_id: integer(),
    starts_at: timestamp(),
    /** The regular day, by which a cancellation is taken back. */
    original_date: day(),
    status: v.picklist(['scheduled', 'cancelled']),
    cancellable: v.boolean(),
    restorable: v.boolean(),
  });
export type UpcomingOccurrence = v.InferOutput<ReturnType<typeof occurrence>>;

const slot = () =>
  v.object({
    id: integer(),
    version: v.string(),
    form: v.picklist(MEETING_FORMS),
    /** Null when the rule has no simple form; only the server's own panel makes such rules. */
    recurrence_simple: v.nullable(recurrence()),
    recurrence_text: v.string(),
    start_time: v.string(),
    duration_minutes: v.nullable(integer()),
    ends_on: v.nullable(day()),
    timezone: v.string(),
    availability: v.picklist(AVAILABILITIES),
    meeting_type: v.picklist(MEETING_TYPES),
    language: v.string(),
    platform: v.string(),
    description: v.string(),
    status: v.picklist(SLOT_STATUSES),
    location: v.nullable(location()),
    /** Another meeting uses the same place. */
    shared_location: v.boolean(),
    access: accessFlags(),
    rules: v.array(
      v.object({
        recurrence_text: v.string(),
        meeting_type: v.string(),
        availability: v.string(),
        note: v.string(),
      }),
    ),
    exceptions: v.array(
      v.object({
        date: day(),
        kind: v.picklist(['cancelled', 'moved', 'changed']),
        note: v.string(),
        new_date: v.nullable(day()),
        new_time: v.nullable(v.string()),
      }),
    ),
    upcoming: v.array(occurrence()),
  });
export type PanelSlot = v.InferOutput<ReturnType<typeof slot>>;

const editorState = () => v.object({ group: group(), slots: v.array(slot()) });
/** All that an administrator sees of one group and its slots. */
export type GroupEditorState = v.InferOutput<ReturnType<typeof editorState>>;
export const parseEditor = parserOf<GroupEditorState>(editorState);

export const parseConfirm = parserOf<string>(() =>
  v.pipe(
    v.object({ confirmed_at: timestamp() }),
    v.transform(({ confirmed_at }) => confirmed_at),
  ),
);
