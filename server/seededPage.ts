import { createHash } from 'node:crypto';

/**
 * One page of people in an order that belongs to the caller's seed: everybody's list begins with
 * somebody else, and no page repeats the one before.
 */
export function seededPage<Item>(
  query: URLSearchParams,
  items: Item[],
  idOf: (item: Item) => string,
) {
  const limit = Math.min(Number(query.get('limit')) || 50, 50);
  const after = query.get('cursor') ?? '';
  const placeOf = (item: Item) =>
    createHash('sha256')
      .update(`${query.get('seed')} ${idOf(item)}`)
      .digest('hex');
  const left = items
    .map((item) => ({ item, place: placeOf(item) }))
    .filter(({ place }) => place > after)
    .sort((a, b) => a.place.localeCompare(b.place));
  const page = left.slice(0, limit);
  return {
    items: page.map(({ item }) => item),
    next_cursor: left.length > limit ? (page.at(-1)?.place ?? null) : null,
  };
}
