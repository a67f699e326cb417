/*
 * Checks the replies for those who write and manage announcements: a single record, a page of
 * them, the author's own list and the places open for publishing. The three record parsers share
 * one schema, so a changed field affects them all. The types are inferred from the schemas and
 * follow them.
 */
import * as v from 'valibot';
import { instant, parserOf } from '@/api/parser';
import { CATEGORIES, SCOPES, VISIBILITIES } from './vocabulary';

/** An announcement as its author and administrators see it, and where they may publish. */

const codeName = () => v.looseObject({ code: v.string(), name: v.string() });

/**
 * Unknown keys are kept, and no rule spans several fields: a group announcement whose group is
 * null passes here, and managedTargetText then falls back to an empty name.
 */
const managed = () =>
  v.looseObject({
    id: v.string(),
    /** Sent back with every change. */
    version: v.string(),
    scope: v.picklist(SCOPES),
    category: v.picklist(CATEGORIES),
    visibility: v.picklist(VISIBILITIES),
    fellowship: v.nullable(codeName()),
    region: v.nullable(codeName()),
    group: v.nullable(v.looseObject({ id: v.pipe(v.number(), v.integer()), name: v.string() })),
    title: v.string(),
    body: v.string(),
    pinned: v.boolean(),
    starts_at: instant(),
    expires_at: instant(),
    status: v.picklist(['published', 'withdrawn']),
    state: v.picklist(['scheduled', 'current', 'expired', 'withdrawn']),
    withdrawn_reason: v.string(),
    withdrawn_at: v.nullable(instant()),
    can_edit: v.boolean(),
    can_withdraw: v.boolean(),
    can_restore: v.boolean(),
    can_delete: v.boolean(),
    author_is_me: v.boolean(),
    created_at: instant(),
    updated_at: instant(),
  });
export type ManagedAnnouncement = v.InferOutput<ReturnType<typeof managed>>;

export const parseManaged = parserOf<ManagedAnnouncement>(managed);

interface ManagedAnnouncementsPage {
  results: ManagedAnnouncement[];
  next_before: string | null;
}

/**
 * The next_before key may be null but not absent; a page without it is refused.
 */
export const parseManagedPage = parserOf<ManagedAnnouncementsPage>(() =>
  v.object({ results: v.array(managed()), next_before: v.nullable(v.string()) }),
);

/**
 * Callers get the bare list; empty results give an empty list, not a failure.
 */
export const parseMine = parserOf<ManagedAnnouncement[]>(() =>
  v.pipe(
    v.object({ results: v.array(managed()) }),
    v.transform(({ results }) => results),
  ),
);

/**
 * Top-level fellowships carry a code and a name, while a region lists its own as plain strings.
 */
const targets = () =>
  v.object({
    global: v.boolean(),
    fellowships: v.array(v.object({ code: v.string(), name: v.string() })),
    regions: v.array(
      v.object({
        code: v.string(),
        name: v.string(),
        /** The region as a whole, for every fellowship. */
        without_fellowship: v.boolean(),
        fellowships: v.array(v.string()),
      }),
    ),
    groups_hint: v.boolean(),
  });
/** Where the signed-in author may publish. */
export type TargetOptions = v.InferOutput<ReturnType<typeof targets>>;

export const parseOptions = parserOf<TargetOptions>(() =>
  v.pipe(
    v.object({ targets: targets() }),
    v.transform((reply) => reply.targets),
  ),
);
