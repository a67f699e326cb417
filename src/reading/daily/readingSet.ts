import { isRecord } from '@/api/checks';
import { isHttpsUrl } from '@/frame/markdown/parseMarkdown';
import { isValidDay, type MmddDay, toMmdd } from '@/frame/time/mmdd';

export const READING_MODES = ['full', 'excerpt', 'link_only'] as const;

/** How much of its texts a series gives away. */
export type ReadingMode = (typeof READING_MODES)[number];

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
  source: {
    slug: string;
    name: string;
    link: string;
    rights_owner: string;
    mode: ReadingMode;
  };
  readings: DailyReading[];
}

export interface LoadedReadingSet {
  set: ReadingSet;
  etag: string | null;
  /** When the server last confirmed the set, in epoch milliseconds. */
  checkedAt: number;
  byDay: ReadonlyMap<string, DailyReading>;
}

/**
 * The days of one series; one bad reading refuses them all. Checked by hand and kept as received:
 * every start of the app reads whole years, and a schema would copy each of them.
 */
export function parseReadingSet(body: unknown, slug: string): ReadingSet | null {
  if (!isRecord(body) || !isSource(body.source) || !Array.isArray(body.readings)) return null;
  const { source } = body;
  if (source.slug !== slug) return null;
  const daysSeen = new Set<number>();
  for (const reading of body.readings) {
    if (!isReading(reading, source.mode)) return null;
    daysSeen.add(reading.month * 100 + reading.day);
  }
  return daysSeen.size === body.readings.length ? (body as unknown as ReadingSet) : null;
}

function isSource(source: unknown): source is ReadingSet['source'] {
  return (
    isRecord(source) &&
    typeof source.name === 'string' &&
    typeof source.link === 'string' &&
    isHttpsUrl(source.link) &&
    typeof source.rights_owner === 'string' &&
    READING_MODES.some((mode) => mode === source.mode)
  );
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

/** The copy that the phone keeps of a series; null where it is missing or spoilt. */
export function readStoredSet(text: string | null, slug: string): LoadedReadingSet | null {
  try {
    const { set: body, etag, checked_at: checkedAt } = JSON.parse(text ?? '');
    const set = parseReadingSet(body, slug);
    const isSound =
      set !== null && (etag === null || typeof etag === 'string') && Number.isFinite(checkedAt);
    return isSound ? { set, etag, checkedAt, byDay: indexSet(set) } : null;
  } catch {
    return null;
  }
}

export function lookupDay(loaded: LoadedReadingSet | undefined, day: MmddDay) {
  return loaded?.byDay.get(toMmdd(day));
}
