/*
 * Checks two lists of groups: pages of managed groups with their state, and the groups that
 * another one can be moved to. One entry that doesn't fit fails the check of its whole list.
 */
import * as v from 'valibot';
import { parserOf } from '@/api/parser';
import { codeName, day, GROUP_STATUSES, integer, moveTarget, timestamp } from './values';

/**
 * Nullable fields must still be present; leaving one out is not the same as sending null.
 */
const managedGroup = () =>
  v.object({
    id: integer(),
    name: v.string(),
    fellowship: v.string(),
    region: v.nullable(codeName()),
    status: v.picklist(GROUP_STATUSES),
    status_note: v.string(),
    suspended_until: v.nullable(day()),
    return_overdue: v.boolean(),
    confirmed_at: v.nullable(timestamp()),
    needs_confirmation: v.boolean(),
    new_reports: integer(),
  });
export type ManagedGroup = v.InferOutput<ReturnType<typeof managedGroup>>;

const managedPage = () =>
  v.object({
    /** Of all pages together. */
    count: integer(),
    page: integer(),
    page_size: integer(),
    results: v.array(managedGroup()),
  });
type ManagedGroupsPage = v.InferOutput<ReturnType<typeof managedPage>>;
export const parseManagedPage = parserOf<ManagedGroupsPage>(managedPage);

/**
 * Gives the bare list; the wrapper around the results is dropped after the check.
 */
export const parseMoveTargets = parserOf(() =>
  v.pipe(
    v.object({ results: v.array(moveTarget()) }),
    v.transform(({ results }) => results),
  ),
);
