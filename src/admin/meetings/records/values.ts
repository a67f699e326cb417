import * as v from 'valibot';
import { parseDay } from '@/frame/time/dayString';

/** What the records of the meeting panel are made of. They keep the server's own field names. */

export const integer = () => v.pipe(v.number(), v.safeInteger());

/** Such as "2024-03-05". */
export const day = () =>
  v.pipe(
    v.string(),
    v.check((text) => parseDay(text) !== null),
  );

export const timestamp = () =>
  v.pipe(
    v.string(),
    v.check((text) => !Number.isNaN(Date.parse(text))),
  );

export const codeName = () => v.object({ code: v.string(), name: v.string() });

export const GROUP_STATUSES = ['active', 'suspended', 'moved', 'closed'] as const;
export type GroupStatus = (typeof GROUP_STATUSES)[number];

export const SLOT_STATUSES = ['active', 'suspended', 'cancelled'] as const;
export type SlotStatus = (typeof SLOT_STATUSES)[number];

const PATTERNS = ['weekly', 'biweekly', 'monthly_nth'] as const;
export type Pattern = (typeof PATTERNS)[number];

export const WEEKDAYS = ['MO', 'TU', 'WE', 'TH', 'FR', 'SA', 'SU'] as const;
export type Weekday = (typeof WEEKDAYS)[number];

/** Which such weekday of a month; -1 is the last. */
export const NTHS = [1, 2, 3, 4, -1] as const;
export type Nth = (typeof NTHS)[number];

export const ACCESSIBILITIES = ['unknown', 'yes', 'no'] as const;
export type Accessibility = (typeof ACCESSIBILITIES)[number];

export const recurrence = () =>
  v.object({
    pattern: v.picklist(PATTERNS),
    weekday: v.picklist(WEEKDAYS),
    nth: v.optional(v.picklist(NTHS)),
    first_date: v.optional(day()),
  });

/** What is known of a slot's online access without showing it. */
export const accessFlags = () =>
  v.object({
    /** The host of the meeting's link; empty when there is none. */
    join_url_host: v.string(),
    has_meeting_id: v.boolean(),
    has_passcode: v.boolean(),
    has_contact_phone: v.boolean(),
  });
export type AccessFlags = v.InferOutput<ReturnType<typeof accessFlags>>;

export const moveTarget = () => v.object({ id: integer(), name: v.string(), city: v.string() });
/** A group that another one can point to. */
export type MoveTarget = v.InferOutput<ReturnType<typeof moveTarget>>;
