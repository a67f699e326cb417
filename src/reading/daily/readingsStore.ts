/*
 * Keeps the member's selection, the source list and the day sets as JSON texts in a key-value
 * store. An index row lists the slugs with stored sets; readAll and clear find the sets through
 * it, so writeSet and dropSet keep it up to date. The index is read and rewritten in separate
 * steps, so calls that change it must not overlap.
 */
import * as v from 'valibot';
import { parserOf, readJson } from '@/api/parser';
import type { KvStore } from '@/frame/storage/keyValueStore';
import { type LoadedReadingSet, readStoredSet } from './readingSet';
import { parseSources, type ReadingSource, selectedSlugs } from './readingSources';

const SELECTION_KEY = 'readings:selection';
const SOURCES_KEY = 'readings:sources';
/** The slugs whose sets are stored: the store can't be asked which keys it holds. */
const INDEX_KEY = 'readings:index';
const setKey = (slug: string) => `readings:set:${slug}`;

interface StoredReadings {
  /** Undefined where the store failed to say. */
  selection: string[] | null | undefined;
  sources: ReadingSource[] | null;
  sets: Map<string, LoadedReadingSet>;
}

export interface ReadingsStore {
  readAll(): Promise<StoredReadings>;
  readSelection(): Promise<string[] | null | undefined>;
  writeSelection(slugs: string[]): Promise<void>;
  writeSources(sources: ReadingSource[]): Promise<void>;
  writeSet(slug: string, loaded: LoadedReadingSet): Promise<void>;
  dropSet(slug: string): Promise<void>;
  /** Gives up all that can be fetched again; the member's choice stays. */
  clear(): Promise<void>;
}

const parseSlugs = parserOf(() => v.array(v.string()));

export function createReadingsStore(store: KvStore): ReadingsStore {
  /** One row that doesn't read costs only what it holds. */
  const textOf = (key: string) => store.get(key).catch(() => null);
  const readIndex = async () => readJson(await textOf(INDEX_KEY), parseSlugs) ?? [];
  const writeIndex = (slugs: string[]) => store.set(INDEX_KEY, JSON.stringify(slugs));

  // A failed read gives undefined, which readAll must tell apart from null, where the defaults
  // apply.
  const readSelection = () =>
    store.get(SELECTION_KEY).then(
      (text) => readJson(text, parseSlugs),
      () => undefined,
    );

  return {
    readSelection,
    async readAll() {
      const selection = await readSelection();
      const sources = readJson(await textOf(SOURCES_KEY), parseSources);
      // Without a readable selection or source list every set counts as wanted. Otherwise a null
      // selection with no sources would select nothing, and one failed read would cost all stored
      // sets.
      const isWanted = (slug: string) =>
        selection === undefined || !sources || selectedSlugs({ sources, selection }).includes(slug);

      const sets = new Map<string, LoadedReadingSet>();
      for (const slug of await readIndex()) {
        if (isWanted(slug)) {
          const loaded = readStoredSet(await textOf(setKey(slug)), slug);
          if (loaded) sets.set(slug, loaded);
        } else {
          // The row of a deselected series is overwritten while its slug stays in the index. A
          // failure here doesn't stop the remaining sets from loading.
          await store.set(setKey(slug), '').catch(() => undefined);
        }
      }
      return { selection, sources, sets };
    },
    writeSelection: (slugs) => store.set(SELECTION_KEY, JSON.stringify(slugs)),
    // Wrapped in an object because parseSources expects the shape of the server's answer.
    writeSources: (sources) => store.set(SOURCES_KEY, JSON.stringify({ sources })),
    async writeSet(slug, { set, etag, checkedAt }) {
      // The set is written first, so a slug enters the index only once its set is stored.
      await store.set(setKey(slug), JSON.stringify({ set, etag, checked_at: checkedAt }));
      const slugs = await readIndex();
      if (!slugs.includes(slug)) await writeIndex([...slugs, slug]);
    },
    async dropSet(slug) {
      // Overwritten before it leaves the index: if this write fails, the slug is still listed and
      // clear can reach it.
      await store.set(setKey(slug), '');
      const slugs = await readIndex();
      if (slugs.includes(slug)) await writeIndex(slugs.filter((other) => other !== slug));
    },
    async clear() {
      // The index goes after the sets, so a failure midway leaves the list for another attempt.
      for (const slug of await readIndex()) await store.set(setKey(slug), '');
      await store.set(INDEX_KEY, '');
      await store.set(SOURCES_KEY, '');
    },
  };
}
