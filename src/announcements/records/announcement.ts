/*
 * Checks announcements received from the server and derives their type from the same schema. Each
 * record is first refused if it has a managed-only key, then checked field by field, then held to
 * the rules that span several fields. Both list parsers build on this, and one bad record makes
 * the whole list fail.
 */
import * as v from 'valibot';
import { instant, parserOf } from '@/api/parser';
import { isUuid } from '@/api/uuid';
import { CATEGORIES, SCOPES } from './vocabulary';

/** An announcement as readers receive it, under the server's own field names. */

const nullableText = () => v.nullable(v.string());

/** What only authors and administrators may know; a record with it was not meant for readers. */
const MANAGED_ONLY = ['visibility', 'author', 'withdrawn_reason'];

/**
 * The order matters: looseObject keeps unknown keys for the first check to see, while v.object
 * drops them. With v.object first, a record with an author would pass unnoticed.
 */
const announcement = () =>
  v.pipe(
    v.looseObject({}),
    v.check((record) => !MANAGED_ONLY.some((key) => key in record)),
    v.object({
      id: v.pipe(v.string(), v.check(isUuid)),
      scope: v.picklist(SCOPES),
      fellowship_code: nullableText(),
      region_code: nullableText(),
      region_name: nullableText(),
      group_id: v.nullable(v.pipe(v.number(), v.integer())),
      group_name: nullableText(),
      category: v.picklist(CATEGORIES),
      title: v.pipe(v.string(), v.nonEmpty()),
      body: v.string(),
      pinned: v.boolean(),
      starts_at: instant(),
      expires_at: instant(),
      updated_at: instant(),
      reportable: v.boolean(),
    }),
    v.check(({ starts_at, expires_at }) => Date.parse(expires_at) > Date.parse(starts_at)),
    v.check((record) => namesItsTarget(record)),
  );

interface Target {
  scope: string;
  fellowship_code: string | null;
  region_code: string | null;
  region_name: string | null;
  group_id: number | null;
  group_name: string | null;
}

/**
 * A region needs its code for matching against meetings and its name for display, so a code with a
 * null name is refused. Its fellowship may be null, which means the region as a whole.
 */
function namesItsTarget(target: Target): boolean {
  if (target.scope === 'group') return target.group_id !== null && target.group_name !== null;
  if (target.scope === 'region') return target.region_code !== null && target.region_name !== null;
  return target.scope !== 'fellowship' || target.fellowship_code !== null;
}

export type Announcement = v.InferOutput<ReturnType<typeof announcement>>;

interface AnnouncementsPublicSet {
  generated_at: string;
  announcements: Announcement[];
}

/** Nothing can be reported from the public set: only members may, by way of their feed. */
export const parseAnnouncementsSet = parserOf<AnnouncementsPublicSet>(() =>
  v.object({
    generated_at: instant(),
    announcements: v.array(
      v.pipe(
        announcement(),
        v.transform((record) => ({ ...record, reportable: false })),
      ),
    ),
  }),
);

/**
 * Unwraps the results and leaves reportable as the server sent it.
 */
export const parseFeed = parserOf<Announcement[]>(() =>
  v.pipe(
    v.object({ results: v.array(announcement()) }),
    v.transform(({ results }) => results),
  ),
);
