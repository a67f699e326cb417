import type { KvStore } from '@/frame/storage/keyValueStore';

/** A store whose rows a test can read, set and make fail. */
export function memoryStore(rows: Record<string, string> = {}) {
  const failing = { get: false, set: false };
  return {
    rows,
    failing,
    async get(key: string) {
      if (failing.get) throw new Error('The store does not read');
      return rows[key] ?? null;
    },
    async set(key: string, value: string) {
      if (failing.set) throw new Error('The store does not write');
      rows[key] = value;
    },
  } satisfies KvStore & Record<string, unknown>;
}
