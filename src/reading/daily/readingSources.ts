import * as v from 'valibot';
import { finiteNumber, parserOf } from '@/api/parser';
import { isHttpsUrl } from '@/frame/markdown/parseMarkdown';
import { READING_MODES, type ReadingMode } from './readingSet';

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

const parseSourceList = parserOf(() =>
  v.object({
    sources: v.array(
      v.looseObject({
        slug: v.pipe(v.string(), v.regex(/^[a-z0-9_-]{1,50}$/)),
        name: v.pipe(v.string(), v.nonEmpty()),
        link: v.pipe(v.string(), v.check(isHttpsUrl)),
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

/** The series whose reading is meant when nobody says which; none while none has been loaded. */
export const firstSlug = (state: Choice & { sets: ReadonlyMap<string, unknown> }) =>
  selectedSlugs(state).find((slug) => state.sets.has(slug));

export function selectedSlugs({ sources, selection }: Choice): string[] {
  if (!selection) {
    return (sources ?? []).filter((source) => source.default_enabled).map(({ slug }) => slug);
  }
  if (!sources) return selection;
  return selection.filter((slug) => sources.some((source) => source.slug === slug));
}
