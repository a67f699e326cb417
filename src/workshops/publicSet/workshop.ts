import * as v from 'valibot';
import { parserOf } from '@/api/parser';
import { parseDay } from '@/frame/time/dayString';
import { isKnownTimeZone } from '@/frame/time/zonedTime';

/** As the server sends it, and as phones keep it. */
export interface WorkshopPoster {
  url: string;
  /** Of the picture's bytes. */
  sha256: string;
  width: number;
  height: number;
  bytes: number;
}

export interface Workshop {
  id: number;
  title: string;
  community: { code: string; name: string };
  /** Days as YYYY-MM-DD and times as HH:MM, by the clock of its own time zone. */
  starts_on: string;
  ends_on: string;
  /** Both are null when the workshop takes whole days. */
  start_time: string | null;
  end_time: string | null;
  timezone: string;
  city: string;
  address: string | null;
  online: boolean;
  organizer: string;
  /** Plain text. */
  description: string;
  poster: WorkshopPoster | null;
  cancelled: boolean;
  updated_at: string;
}

export interface WorkshopSet {
  workshops: Workshop[];
}

const FIRST_YEAR = 100;

const day = () =>
  v.pipe(
    v.string(),
    v.check((text) => (parseDay(text)?.year ?? 0) >= FIRST_YEAR),
  );
const time = () => v.nullable(v.pipe(v.string(), v.regex(/^([01]\d|2[0-3]):[0-5]\d$/)));
const count = () => v.pipe(v.number(), v.safeInteger(), v.minValue(1));

const posterSchema = () =>
  v.object({
    url: v.string(),
    sha256: v.pipe(v.string(), v.regex(/^[0-9a-f]{64}$/)),
    width: count(),
    height: count(),
    bytes: count(),
  });

/** Nobody's contact may ever come with a record. */
export const withoutContact = () =>
  v.pipe(
    v.looseObject({}),
    v.check((record) => !Object.hasOwn(record, 'contact')),
  );

/** Members in the order in which phones keep them. */
const workshopSchema = () =>
  v.pipe(
    withoutContact(),
    v.object({
      id: v.pipe(v.number(), v.safeInteger()),
      title: v.pipe(v.string(), v.nonEmpty()),
      community: v.object({ code: v.string(), name: v.string() }),
      starts_on: day(),
      ends_on: day(),
      start_time: time(),
      end_time: time(),
      timezone: v.pipe(v.string(), v.check(isKnownTimeZone)),
      city: v.string(),
      address: v.nullable(v.string()),
      online: v.boolean(),
      organizer: v.string(),
      description: v.string(),
      poster: v.optional(v.nullable(posterSchema()), null),
      cancelled: v.boolean(),
      updated_at: v.string(),
    }),
    v.check(({ starts_on, ends_on }) => ends_on >= starts_on),
    v.check(({ start_time, end_time }) => (start_time === null) === (end_time === null)),
    v.check(
      ({ id, poster }) =>
        poster === null || poster.url === `/api/workshops/${id}/poster/${poster.sha256}`,
    ),
  );

export const parseWorkshop = parserOf<Workshop>(workshopSchema);

export const parseWorkshopSet = parserOf<WorkshopSet>(() =>
  v.object({
    workshops: v.pipe(
      v.array(workshopSchema()),
      v.check((all) => new Set(all.map(({ id }) => id)).size === all.length),
    ),
  }),
);
