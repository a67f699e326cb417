/*
 * Starts a server and reads its daily series with the app's own parsers, so that a change of
 * format on one side alone shows up.
 */
import { expect, test } from 'vitest';
import { parseReadingSet } from '../../../src/reading/daily/readingSet';
import { parseSources } from '../../../src/reading/daily/readingSources';
import { startServer } from '../../startServer';
import { World } from '../../world';

test('the app accepts every series, and its tag is the one that the list names', async () => {
  const server = await startServer({ world: new World(), app: { folder: 'dist' } });
  const list = await fetch(`${server.url}/api/readings/sources`);
  const sources = parseSources(await list.json()) ?? [];
  // A list that the parser rejects becomes an empty one and fails here. The numbers also fix the
  // order of the series.
  expect(sources.map(({ days_count }) => days_count)).toEqual([366, 365, 336]);
  for (const { slug, set_etag } of sources) {
    const answer = await fetch(`${server.url}/api/readings/sources/${slug}/set`);
    expect(answer.headers.get('ETag')).toBe(set_etag);
    expect(parseReadingSet(await answer.json(), slug)).not.toBeNull();
  }
  await server.close();
});
