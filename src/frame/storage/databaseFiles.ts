import { openDatabase } from '@/device/database';
import type { Database } from '@/device/database.contract';

const PUBLIC_CACHE_DB = 'public-cache.db';
const PRIVATE_DB = 'private.db';

const CREATE_KV =
  'CREATE TABLE IF NOT EXISTS kv (key TEXT PRIMARY KEY NOT NULL, value TEXT NOT NULL)';
const CREATE_POSTERS =
  'CREATE TABLE IF NOT EXISTS posters (sha TEXT PRIMARY KEY NOT NULL, data TEXT NOT NULL, size INTEGER NOT NULL, used_at INTEGER NOT NULL)';

export type Connection = () => Promise<Database>;

/** One connection to a file, opened by the first operation; after a failure the next tries again. */
function connectTo(fileName: string, ...createStatements: string[]): Connection {
  let opening: Promise<Database> | null = null;

  async function open(): Promise<Database> {
    const database = await openDatabase(fileName);
    for (const statement of createStatements) await database.run(statement);
    return database;
  }

  return () => {
    opening ??= open().catch((error) => {
      opening = null;
      throw error;
    });
    return opening;
  };
}

/** Without this SQLite leaves what was deleted legible in the file until something overwrites it. */
const OVERWRITE_DELETED = 'PRAGMA secure_delete = ON';

export const privateData = connectTo(PRIVATE_DB, OVERWRITE_DELETED, CREATE_KV);

/** Both stores over the public cache use this one, whichever of them is needed first. */
export const publicCache = connectTo(PUBLIC_CACHE_DB, CREATE_KV, CREATE_POSTERS);
