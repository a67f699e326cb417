import * as v from 'valibot';
import { finiteNumber, parserOf } from '@/account/api/parser';
import { isValidDay, type MmddDay, toMmdd } from '@/frame/time/mmdd';
import { isHttpsUrl } from '../markdown/parseMarkdown';

const READING_MODES = ['full', 'excerpt', 'link_only'] as const;

/** How much of its texts a series gives away. */
export type ReadingMode = (typeof READING_MODES)[number];

/** A series as the server's list names it. */
export interface ReadingSource {
  slug: string;
  name: string;
  link: string;
  rights_owner: string;
  mode: ReadingMode;
  /** Selected for as long as the member has chosen nothing. */
  default_enabled: boolean;
  days_count: number;
  /** The tag of the series' current day set. */
  set_etag: string;
}

export interface DailyReading {
  month: number;
  day: number;
  title: string;
  source_url: string;
  subtitle?: string;
  body?: string;
  summary?: string;
}

export interface ReadingSet {
  source: Pick<ReadingSource, 'slug' | 'name' | 'link' | 'rights_owner' | 'mode'>;
  readings: DailyReading[];
}

export interface LoadedReadingSet {
  set: ReadingSet;
  etag: string | null;
  /** When the server last confirmed the set, in epoch milliseconds. */
  checkedAt: number;
  byDay: ReadonlyMap<string, DailyReading>;
}

const httpsAddress = () => v.pipe(v.string(), v.check(isHttpsUrl));

const parseSourceList = parserOf(() =>
  v.object({
    sources: v.array(
      v.looseObject({
        slug: v.pipe(v.string(), v.regex(/^[a-z0-9_-]{1,50}$/)),
        name: v.pipe(v.string(), v.nonEmpty()),
        link: httpsAddress(),
        rights_owner: v.string(),
        mode: v.picklist(READING_MODES),
        default_enabled: v.boolean(),
        days_count: v.pipe(finiteNumber(), v.integer()),
        set_etag: v.string(),
      }),
    ),
  }),
);

/** The list of series; one bad element refuses it whole. */
export function parseSources(body: unknown): ReadingSource[] | null {
  const sources = parseSourceList(body)?.sources;
  if (!sources) return null;
  return new Set(sources.map(({ slug }) => slug)).size === sources.length ? sources : null;
}

const isSetSource = parserOf(() =>
  v.object({
    slug: v.string(),
    name: v.string(),
    link: httpsAddress(),
    rights_owner: v.string(),
    mode: v.picklist(READING_MODES),
  }),
);

const isRecord = (value: unknown): value is Record<string, unknown> =>
  typeof value === 'object' && value !== null;

/**
 * The days of one series; one bad reading refuses them all. Checked by hand and kept as received:
 * every start of the app reads whole years, and a schema would copy each of them.
 */
export function parseReadingSet(body: unknown, slug: string): ReadingSet | null {
  if (!isRecord(body) || !Array.isArray(body.readings)) return null;
  const source = isSetSource(body.source);
  if (source?.slug !== slug) return null;
  const daysSeen = new Set<number>();
  for (const reading of body.readings) {
    if (!isReading(reading, source.mode)) return null;
    daysSeen.add(reading.month * 100 + reading.day);
  }
  return daysSeen.size === body.readings.length ? (body as unknown as ReadingSet) : null;
}

function isReading(reading: unknown, mode: ReadingMode): reading is DailyReading {
  return (
    isRecord(reading) &&
    typeof reading.month === 'number' &&
    typeof reading.day === 'number' &&
    isValidDay(reading.month, reading.day) &&
    typeof reading.title === 'string' &&
    reading.title !== '' &&
    typeof reading.source_url === 'string' &&
    isHttpsUrl(reading.source_url) &&
    hasTextsOf(mode, reading)
  );
}

/** A text that the series must not give away may not even be there empty. */
function hasTextsOf(mode: ReadingMode, reading: Record<string, unknown>): boolean {
  const { subtitle, body, summary } = reading;
  switch (mode) {
    case 'full':
      return typeof subtitle === 'string' && typeof body === 'string' && !('summary' in reading);
    case 'excerpt':
      return typeof subtitle === 'string' && typeof summary === 'string' && !('body' in reading);
    case 'link_only':
      return !('subtitle' in reading || 'body' in reading || 'summary' in reading);
  }
}

export function indexSet({ readings }: ReadingSet): ReadonlyMap<string, DailyReading> {
  return new Map(readings.map((reading) => [toMmdd(reading), reading]));
}

export function lookupDay(loaded: LoadedReadingSet | undefined, day: MmddDay) {
  return loaded?.byDay.get(toMmdd(day));
}

/** Whether two tags name the same text; servers on the way may have marked one as weak. */
export function sameEtag(one: string, other: string): boolean {
  const strong = (tag: string) => tag.trim().replace(/^w\//i, '');
  return strong(one) === strong(other);
}

interface Choice {
  sources: ReadingSource[] | null;
  /** What the member chose, in the order of choosing; null while that is nothing yet. */
  selection: string[] | null;
}

export function selectedSlugs({ sources, selection }: Choice): string[] {
  if (!selection) {
    return (sources ?? []).filter((source) => source.default_enabled).map(({ slug }) => slug);
  }
  if (!sources) return selection;
  return selection.filter((slug) => sources.some((source) => source.slug === slug));
}
