/*
 * Turns a numbered page of the roles calls into the result a growing list works with, or a failure
 * into its text.
 */
import type { PageResult } from '@/frame/kit/useMore';
import type { NumberedPage } from '../rolesApi';
import { type RolesResult, roleMessage } from '../rolesResult';

export function numberedPage<Item>(
  result: RolesResult<NumberedPage<Item>>,
): PageResult<Item, number, string | null> {
  if (result.kind !== 'ok') return { kind: 'failed', reason: roleMessage(result) };
  const { results, count, page, pageSize } = result.data;
  // With 45 items in pages of 20, page 2 gives 40 < 45, so page 3 follows; page 3 gives 60, so the
  // list ends.
  const next = page * pageSize < count ? page + 1 : null;
  return { kind: 'ok', data: { items: results, count, next } };
}
