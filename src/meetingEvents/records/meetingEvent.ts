import * as v from 'valibot';
import { day, integer } from '@/admin/meetings/records/values';
import { instant, parserOf } from '@/api/parser';
import { isUuid } from '@/api/uuid';
import { type EventKind, KINDS } from './vocabulary';

const YEARS_MAX = 80;

/** A note about one date of a meeting, as readers receive it. */
export interface MeetingEvent {
  id: string;
  group_id: number;
  slot_id: number;
  /** The occurrence's regular day. */
  original_date: string;
  starts_at: string;
  ends_at: string;
  kind: EventKind;
  /** Of an anniversary; null for all other kinds. */
  years: number | null;
  first_name: string;
  title: string;
  note: string;
  /** Whether this reader may report it. */
  reportable: boolean;
}

interface MeetingEventsSet {
  events: MeetingEvent[];
  window_from: string;
  window_to: string;
}

const event = () =>
  v.pipe(
    // Whom it is for and who wrote it is the admins' business: such a record came by mistake.
    v.looseObject({}),
    v.check((record) => !Object.hasOwn(record, 'visibility')),
    v.check((record) => !Object.hasOwn(record, 'created_by')),
    v.object({
      id: v.pipe(v.string(), v.check(isUuid)),
      group_id: integer(),
      slot_id: integer(),
      original_date: day(),
      starts_at: instant(),
      ends_at: instant(),
      kind: v.picklist(KINDS),
      years: v.nullable(v.pipe(integer(), v.minValue(1), v.maxValue(YEARS_MAX))),
      first_name: v.string(),
      title: v.string(),
      note: v.string(),
      reportable: v.boolean(),
    }),
    v.check(({ starts_at, ends_at }) => Date.parse(ends_at) >= Date.parse(starts_at)),
    v.check(({ kind, years }) => kind.endsWith('_anniversary') === (years !== null)),
    v.check(({ kind, first_name }) => kind !== 'member_anniversary' || first_name !== ''),
    v.check(({ kind, title }) => kind !== 'other' || title !== ''),
  );

export const parseEventsSet = parserOf<MeetingEventsSet>(() =>
  v.object({
    events: v.array(
      v.pipe(
        event(),
        // A report takes somebody who is signed in, and this set comes to anybody.
        v.transform((record) => ({ ...record, reportable: false })),
      ),
    ),
    window_from: instant(),
    window_to: instant(),
  }),
);

export const parseViewerList = parserOf<MeetingEvent[]>(() =>
  v.pipe(
    v.object({ results: v.array(event()) }),
    v.transform(({ results }) => results),
  ),
);
