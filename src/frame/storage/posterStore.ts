/*
 * Keeps posters as rows in the public cache database. Everybody shares one store object, and each
 * method awaits the same connection before it runs its statement, so the first operation is the
 * one that opens the file. The hash and the size are stored as the caller gives them.
 */
import { clock } from '@/device/clock';
import { type Connection, publicCache } from './databaseFiles';

/** Workshop posters in base64, each under the SHA-256 of its bytes. */
export interface PosterStore {
  get(sha: string): Promise<string | null>;
  put(sha: string, data: string, size: number): Promise<void>;
  list(): Promise<string[]>;
  remove(shas: string[]): Promise<void>;
  clear(): Promise<void>;
}

let posterStore: PosterStore | undefined;

/**
 * Making the store opens nothing yet; that waits for the first operation.
 */
export function sharedPosterStore(): PosterStore {
  posterStore ??= storeOver(publicCache);
  return posterStore;
}

function storeOver(connect: Connection): PosterStore {
  return {
    async get(sha) {
      const database = await connect();
      const row = await database.first<{ data: string }>(
        'SELECT data FROM posters WHERE sha = ?',
        sha,
      );
      return row ? row.data : null;
    },
    // A hash that is there already gets its whole row replaced, with a new used_at.
    async put(sha, data, size) {
      const database = await connect();
      await database.run(
        'INSERT OR REPLACE INTO posters (sha, data, size, used_at) VALUES (?, ?, ?, ?)',
        sha,
        data,
        size,
        clock.now(),
      );
    },
    async list() {
      const database = await connect();
      const rows = await database.all<{ sha: string }>('SELECT sha FROM posters');
      return rows.map((row) => row.sha);
    },
    // Runs one statement for each hash: if one fails, those before it are already gone. An empty
    // list deletes nothing, and a hash without a row is no error.
    async remove(shas) {
      const database = await connect();
      for (const sha of shas) await database.run('DELETE FROM posters WHERE sha = ?', sha);
    },
    async clear() {
      const database = await connect();
      await database.run('DELETE FROM posters');
    },
  };
}
