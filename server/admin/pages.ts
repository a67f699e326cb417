import type { Call } from '../http/endpoints';

/** One numbered page of a list, as the caller asks for it. */
export function pageOf<Item>(
  { query }: Pick<Call, 'query'>,
  items: Item[],
  size: number,
  view: (item: Item) => unknown,
) {
  const page = Math.max(1, Number(query.get('page')) || 1);
  return {
    count: items.length,
    page,
    page_size: size,
    results: items.slice((page - 1) * size, page * size).map(view),
  };
}
