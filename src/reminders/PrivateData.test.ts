/*
 * Checks that clearing private data empties the stored rows, makes earlier requests for changes
 * stale, and can be finished later when a step fails. A real `PrivateData` works on an in-memory
 * store, with mocks in place of the account's secrets and callbacks. A marker row carries an
 * unfinished clear over to the next start: it is "1" after a failure and "0" once all is done.
 */
import { beforeEach, expect, it, vi } from 'vitest';
import {
  bookmarksKey,
  contactsBookKey,
  gratitudeEntriesKey,
  privateClearingKey,
} from '@/frame/storage/privateKeys';
import { isStale, takeTicket } from '@/frame/storage/privateWrites';
import { memoryStore } from '@/frame/testing/memoryStore';
import { PrivateData } from './PrivateData';

// The real database needs a phone or a browser.
vi.mock('@/device/database', () => ({}));

const clearAccountSecrets = vi.fn<() => Promise<void>>();
const accountSecretsEmpty = vi.fn<() => Promise<boolean>>();
const account = {
  // The id returned here must come back as the first argument of `afterClear`. As a plain function
  // it isn't touched by the reset of the mocks.
  beforeClear: async () => 7,
  afterClear: vi.fn<(clearId: number, outcome: { failed: boolean }) => Promise<void>>(),
};

let store: ReturnType<typeof memoryStore>;
let privateData: PrivateData;

/**
 * Stands for a restart: the rows are passed on, while whatever the former `PrivateData` held in
 * memory is gone.
 */
const startApp = () => {
  store = memoryStore(store.rows);
  privateData = new PrivateData({ store, clearAccountSecrets, accountSecretsEmpty });
};
const marker = () => store.rows[privateClearingKey()];

// The reset also removes the mocks' results, so the successful defaults have to be set again
// before each test.
beforeEach(() => {
  vi.resetAllMocks();
  clearAccountSecrets.mockResolvedValue();
  accountSecretsEmpty.mockResolvedValue(true);
  store = memoryStore({
    [gratitudeEntriesKey()]: '[{"text":"Dziękuję"}]',
    [bookmarksKey()]: '[1]',
    [contactsBookKey()]: '{"1":{}}',
  });
  startApp();
});

it('clears everything, and refuses changes that were asked for before or meanwhile', async () => {
  const before = await takeTicket(store);
  let meanwhile = before;
  // Taking a ticket inside this mock places it in the middle of the running clear.
  clearAccountSecrets.mockImplementation(async () => {
    meanwhile = await takeTicket(store);
  });
  expect(await privateData.clearWithAccount(account)).toBe(true);
  expect(account.afterClear).toHaveBeenCalledWith(7, { failed: false });
  expect(store.rows).toMatchObject({
    [gratitudeEntriesKey()]: '[]',
    [bookmarksKey()]: '[]',
    [contactsBookKey()]: '{}',
  });
  expect(marker()).toBe('0');
  expect(await isStale(store, before)).toBe(true);
  expect(await isStale(store, meanwhile)).toBe(true);
  // Only a ticket taken after the clear is current, so new entries can be saved again.
  expect(await isStale(store, await takeTicket(store))).toBe(false);
});

it('goes on at the next start with a clear that could not be finished', async () => {
  clearAccountSecrets.mockRejectedValueOnce(new Error('The keystore fails'));
  expect(await privateData.clearWithAccount(account)).toBe(false);
  expect(account.afterClear).toHaveBeenCalledWith(7, { failed: true });
  // The rows are emptied even though clearing the secrets failed; the marker keeps the rest from
  // being forgotten.
  expect(store.rows[gratitudeEntriesKey()]).toBe('[]');
  expect(marker()).toBe('1');

  startApp();
  // A clear is finished only when the secrets are reported empty. This single false makes the
  // first resume fail, and the second gets the default true.
  accountSecretsEmpty.mockResolvedValueOnce(false);
  expect(await privateData.resume()).toBe(false);
  expect(await privateData.resume()).toBe(true);
  expect(marker()).toBe('0');

  // Earlier calls are dropped, so the check below concerns only a resume with nothing left to do.
  clearAccountSecrets.mockClear();
  expect(await privateData.resume()).toBe(true);
  expect(clearAccountSecrets).not.toHaveBeenCalled();
});

it('clears nothing when the clear could not be marked', async () => {
  // Without a stored marker an interrupted clear could not be taken up again, so the marker must
  // be written before anything is deleted.
  store.failing.set = true;
  expect(await privateData.clearAll()).toEqual({ saved: false, systemOk: true });
  expect(clearAccountSecrets).not.toHaveBeenCalled();
});
