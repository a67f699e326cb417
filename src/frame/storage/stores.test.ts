/*
 * Checks how the shared stores open their database files, against a fake that records each file
 * name opened and each statement run. Modules are reset and imported anew in every test, so that
 * no database opened earlier is reused.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import type { Database } from '@/device/database.contract';

const phone = vi.hoisted(() => ({ opened: [] as string[], statements: [] as string[], fails: 0 }));

vi.mock('@/device/clock', () => ({ clock: {} }));
vi.mock('@/device/database', () => ({
  openDatabase: async (fileName: string): Promise<Database> => {
    phone.opened.push(fileName);
    // Counts down the opens that are to fail: at 1 the first throws and the next succeeds; from 0
    // it goes negative and none throws.
    if (phone.fails-- > 0) throw new Error('The file does not open');
    return {
      run: async (statement) => {
        phone.statements.push(statement);
      },
      first: async () => null,
      all: async () => [],
    };
  },
}));

beforeEach(() => {
  vi.resetModules();
  Object.assign(phone, { opened: [], statements: [], fails: 0 });
});

test('the public cache is opened once, with both tables, whichever store comes first', async () => {
  const { sharedPosterStore } = await import('./posterStore');
  const { sharedPublicCacheStore } = await import('./keyValueStore');
  await Promise.all([sharedPosterStore().list(), sharedPublicCacheStore().get('one')]);
  expect(await sharedPublicCacheStore().get('two')).toBeNull();
  expect(phone.opened).toEqual(['public-cache.db']);
  // In `CREATE TABLE IF NOT EXISTS kv` the name is word 5, counted from 0.
  expect(phone.statements.map((statement) => statement.split(' ')[5])).toEqual(['kv', 'posters']);
});

test('a failed open fails those who wait for it, and the next operation tries again', async () => {
  const { sharedPrivateStore } = await import('./keyValueStore');
  phone.fails = 1;
  // Both start before either is awaited, so they share the one failing open.
  const waiting = [sharedPrivateStore().get('one'), sharedPrivateStore().set('two', '')];
  const outcomes = await Promise.allSettled(waiting);
  expect(outcomes.map(({ status }) => status)).toEqual(['rejected', 'rejected']);
  expect(await sharedPrivateStore().get('one')).toBeNull();
  expect(phone.opened).toEqual(['private.db', 'private.db']);
});
