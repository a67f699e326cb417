import type { NumberedPage } from '../rolesApi';
import { type RolesResult, roleMessage } from '../rolesResult';
import { type LoadedPage, noPage } from './usePages';

export function numberedPage<Item>(result: RolesResult<NumberedPage<Item>>): LoadedPage<Item> {
  if (result.kind !== 'ok') return noPage(roleMessage(result));
  const { results, count, page, pageSize } = result.data;
  return { kind: 'ok', items: results, count, next: page * pageSize < count ? page + 1 : null };
}
