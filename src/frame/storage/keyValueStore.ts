import { type Connection, privateData, publicCache } from './databaseFiles';

/**
 * Texts by key. Rows are never deleted: who gives up a value writes "" or a neutral one, and
 * readers treat that like a missing row.
 */
export interface KvStore {
  get(key: string): Promise<string | null>;
  set(key: string, value: string): Promise<void>;
}

let publicCacheStore: KvStore | undefined;
let privateStore: KvStore | undefined;

/** What can be fetched again, or is not personal. */
export function sharedPublicCacheStore(): KvStore {
  publicCacheStore ??= storeOver(publicCache);
  return publicCacheStore;
}

/** The member's own data. Its write queue and tickets belong to this one object. */
export function sharedPrivateStore(): KvStore {
  privateStore ??= storeOver(privateData);
  return privateStore;
}

function storeOver(connect: Connection): KvStore {
  return {
    async get(key) {
      const database = await connect();
      const row = await database.first<{ value: string }>(
        'SELECT value FROM kv WHERE key = ?',
        key,
      );
      return row ? row.value : null;
    },
    async set(key, value) {
      const database = await connect();
      await database.run('INSERT OR REPLACE INTO kv (key, value) VALUES (?, ?)', key, value);
    },
  };
}
