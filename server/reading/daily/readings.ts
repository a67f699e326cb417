/*
 * Offers series of daily readings: a list that describes each series, and the full set of one
 * series by its slug. Both start from the same state, which the controls change, so a changed day
 * shows in the set and in the list's `set_etag`.
 */
import { Refusal } from '../../http/Answer';
import { endpoints } from '../../http/endpoints';
import { entityTag } from '../../http/entityTag';
import type { World } from '../../world';
import { worldState } from '../../worldState';
import { type Reading, type Series, startingSeries } from './series';

const seriesOf = worldState(startingSeries);

/**
 * The list makes `set_etag` from the JSON of this object, and the set endpoint answers with it.
 * Both must keep using it, or the tag no longer fits the set.
 */
function daySet({ slug, name, link, rights_owner, mode, readings }: Series) {
  return { source: { slug, name, link, rights_owner, mode }, readings };
}

function findSeries(world: World, slug: string): Series {
  const series = seriesOf(world).find((other) => other.slug === slug);
  if (!series) throw new Refusal(404, 'no_such_series');
  return series;
}

export const readingEndpoints = endpoints({
  'GET /api/readings/sources': ({ world }) => ({
    sources: seriesOf(world).map((series) => ({
      ...daySet(series).source,
      default_enabled: series.default_enabled,
      days_count: series.readings.length,
      set_etag: entityTag(JSON.stringify(daySet(series))),
    })),
  }),
  'GET /api/readings/sources/{slug}/set': ({ world, path }) => daySet(findSeries(world, path.slug)),
});

export const readingControls = {
  /** Gives one day of a series another text; nothing in its place leaves the day without one. */
  changeReading(
    world: World,
    slug: string,
    on: { month: number; day: number },
    changes: Partial<Reading> | null,
  ) {
    const series = findSeries(world, slug);
    // `flatMap` lets one pass keep, change or drop a reading: an empty array removes it, and
    // `days_count` falls with it.
    series.readings = series.readings.flatMap((reading) => {
      if (reading.month !== on.month || reading.day !== on.day) return [reading];
      return changes ? [{ ...reading, ...changes }] : [];
    });
  },
  /** The server offers the series no longer. */
  withdrawSeries(world: World, slug: string) {
    // An unknown slug is refused by `findSeries` before `splice` runs, so the index can't be -1
    // and take out the last series.
    seriesOf(world).splice(seriesOf(world).indexOf(findSeries(world, slug)), 1);
  },
};
