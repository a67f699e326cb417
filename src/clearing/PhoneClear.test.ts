/*
 * Runs clears against a reminders engine with a store and notifications in memory, while the
 * account's part is mocked. Each test starts with private records, a reminder and a favorite. The
 * tests follow the marker in the store, which is '1' from the beginning of a clear until all of it
 * has succeeded, and '0' after that. They check what is erased, which changes are refused
 * meanwhile, and how the engine takes up a clear that broke off.
 */
import { beforeEach, expect, it, vi } from 'vitest';
import type { BegunClear } from '@/account/ClearBreak';
import * as privateKeys from '@/frame/storage/privateKeys';
import {
  bookmarksKey,
  contactsBookKey,
  gratitudeEntriesKey,
  presenceAutoStatusKey,
  presenceGenerationKey,
  presenceMeetingStatusKey,
  privateClearingKey,
} from '@/frame/storage/privateKeys';
import { isStale, takeTicket } from '@/frame/storage/privateWrites';
import * as engineStore from '@/reminders/engine/EngineStore';
import { createEngine, memoryNotifications } from '@/reminders/testing/createEngine';
import { PhoneClear } from './PhoneClear';

// The real database needs a phone or a browser.
vi.mock('@/device/database', () => ({}));

const clearAccountSecrets = vi.fn<() => Promise<void>>();
const accountSecretsEmpty = vi.fn<() => Promise<boolean>>();
const account = {
  /** Tells the server, which may take its time. */
  beforeClear: vi.fn<() => Promise<BegunClear>>(),
  afterClear: vi.fn<(clearId: number, outcome: { failed: boolean }) => Promise<void>>(),
};

let phone: ReturnType<typeof memoryNotifications>;
let app: ReturnType<typeof createEngine>;

/**
 * Called without rows it plays a restart: a new engine over what the last one stored, with the
 * same phone and its notifications. The first call must pass rows, as there is no app yet to take
 * them from.
 */
const startApp = (rows = app.store.rows) => {
  app = createEngine(phone, { rows, clearAccountSecrets, accountSecretsEmpty });
};
const marker = () => app.store.rows[privateClearingKey()];
/**
 * Each call makes its own PhoneClear, so two calls don't share a run. A test of sharing has to
 * keep one instance.
 */
const clear = () => new PhoneClear(app.engine, account).run();
const REMINDER = { text: 'Zadzwoń', days: 'daily', hour: 8, minute: 0, enabled: true } as const;

beforeEach(async () => {
  // This drops what a test made the mocks do, so the answers a successful clear needs are set
  // again below. It has to come first, or it would wipe them.
  vi.resetAllMocks();
  clearAccountSecrets.mockResolvedValue();
  accountSecretsEmpty.mockResolvedValue(true);
  account.beforeClear.mockResolvedValue({
    clearId: 7,
    stillVisible: null,
    areOthersInDoubt: false,
  });
  phone = memoryNotifications();
  startApp({
    [gratitudeEntriesKey()]: '[{"text":"Dziękuję"}]',
    [bookmarksKey()]: '[1]',
    [contactsBookKey()]: '{"1":{}}',
  });
  await app.engine.setFlags({ reminders: 'enabled' });
  await app.engine.upsert(REMINDER);
  await app.engine.addFavorite(7);
});

it('clears everything, and refuses changes that were asked for before or meanwhile', async () => {
  const { store, engine } = app;
  const [rung] = phone.scheduled.values();
  // Puts the notification on the screen too, so that the clear has a shown one to remove.
  if (rung) phone.show(rung, 0);
  const before = await takeTicket(store);
  let meanwhile = before;
  // Takes a ticket in the middle of the clear, while the secrets are being erased. It must end up
  // as stale as the one taken before.
  clearAccountSecrets.mockImplementation(async () => {
    meanwhile = await takeTicket(store);
  });
  // The clear is called first and begins at once, so the favorite asked for right after it is
  // refused.
  const [outcome, late] = await Promise.all([clear(), engine.addFavorite(8)]);
  expect(outcome).toBe('done');
  expect(late).toEqual({ ok: false, reason: 'stale' });
  expect(account.afterClear).toHaveBeenCalledWith(7, { failed: false });
  expect(store.rows).toMatchObject({
    [gratitudeEntriesKey()]: '[]',
    [bookmarksKey()]: '[]',
    [contactsBookKey()]: '{}',
  });
  expect(await engine.snapshot()).toMatchObject({ defs: [], favorites: [], clearing: false });
  expect([phone.scheduled.size, phone.shown.size]).toEqual([0, 0]);
  expect(engine.clearGeneration).toBe(1);
  expect(marker()).toBe('0');
  expect(await isStale(store, before)).toBe(true);
  expect(await isStale(store, meanwhile)).toBe(true);
  // Only tickets from before the end are stale; one taken now is good.
  expect(await isStale(store, await takeTicket(store))).toBe(false);
});

it('leaves no private record but those by which others could still see the member', async () => {
  // Finds the records by the ending of the function names, so a new one named that way is covered
  // without a change here. privateKey has that ending too, and would be called without an argument
  // if it stayed in.
  const { privateKey: _, ...keys } = { ...privateKeys, ...engineStore };
  const records = Object.entries(keys).flatMap(([name, key]) =>
    name.endsWith('Key') ? [(key as () => string)()] : [],
  );
  for (const record of records) app.store.rows[record] = 'filled';
  expect(await clear()).toBe('done');
  // A record that the clear misses would turn up here as one key too many.
  expect(records.filter((record) => app.store.rows[record] === 'filled')).toEqual([
    presenceGenerationKey(),
    presenceAutoStatusKey(),
    presenceMeetingStatusKey(),
  ]);
});

it('is on record, and refuses changes, while the server has yet to be told', async () => {
  // Holds the account's answer back until the test calls tellServer, which stops the clear between
  // beginClear and clearAll.
  let tellServer = () => {};
  account.beforeClear.mockImplementation(() => {
    return new Promise((resolve) => {
      tellServer = () =>
        resolve({ clearId: 7, stillVisible: { until: 5 }, areOthersInDoubt: false });
    });
  });
  const phoneClear = new PhoneClear(app.engine, account);
  // Both calls on one instance get the same run: each ends as 'done', and the secrets are cleared
  // once.
  const runs = [phoneClear.run(), phoneClear.run()];
  await vi.waitFor(() => expect(account.beforeClear).toHaveBeenCalled());
  // Before the account is even asked, beginClear has set the marker, emptied the records and
  // unscheduled the reminder. Only the secrets have to wait.
  expect(marker()).toBe('1');
  expect(app.store.rows[gratitudeEntriesKey()]).toBe('[]');
  expect(phone.scheduled.size).toBe(0);
  expect(await app.engine.upsert(REMINDER)).toEqual({ ok: false, reason: 'stale' });
  // Somebody comes back to the app meanwhile: the secrets are still needed.
  expect(await app.engine.reconcile()).toEqual({ status: 'error' });
  expect(clearAccountSecrets).not.toHaveBeenCalled();

  tellServer();
  expect(await Promise.all(runs)).toEqual(['done', 'done']);
  expect(clearAccountSecrets).toHaveBeenCalledTimes(1);
  expect(phoneClear.stillVisible).toEqual({ until: 5 });
  expect(await app.engine.snapshot()).toMatchObject({ clearing: false, needsRepair: false });
  expect(await app.engine.upsert(REMINDER)).toMatchObject({ ok: true });
});

it('is not blamed when the database can not be read', async () => {
  // A failed read gives 'error' and not 'stale', the reason which would make afterUnfinishedClear
  // reconcile.
  app.store.failing.get = true;
  expect(await app.engine.upsert(REMINDER)).toEqual({ ok: false, reason: 'error' });
});

it('goes on at the next start with a clear that could not be finished', async () => {
  // Fails once: the records are already empty, but the marker stays '1' because the secrets are
  // not gone.
  clearAccountSecrets.mockRejectedValueOnce(new Error('The keystore fails'));
  expect(await clear()).toBe('unfinished');
  expect(account.afterClear).toHaveBeenCalledWith(7, { failed: true });
  expect(app.store.rows[gratitudeEntriesKey()]).toBe('[]');
  expect(marker()).toBe('1');

  startApp();
  // Here the erasing raises no error, yet the secrets are not found empty, so the clear stays
  // open. The next check finds them empty, which lets the favorite below finish it.
  accountSecretsEmpty.mockResolvedValueOnce(false);
  expect(await app.engine.reconcile()).toEqual({ status: 'error' });
  expect(await app.engine.snapshot()).toMatchObject({ clearing: true, needsRepair: true });
  // A new change finishes the clear first, and then is saved.
  expect(await app.engine.addFavorite(9)).toMatchObject({ ok: true });
  expect(marker()).toBe('0');
  expect((await app.engine.snapshot()).favorites).toEqual([{ slotId: 9, lead: null }]);

  // With the marker at '0' there is nothing left to finish, so reconcile must not touch the
  // secrets again.
  clearAccountSecrets.mockClear();
  await app.engine.reconcile();
  expect(clearAccountSecrets).not.toHaveBeenCalled();
});

it('is not done while a notification is left', async () => {
  // The records are cleared but the notifications are not, hence saved without systemOk. The
  // marker stays '1' until reconcile gets through.
  phone.failing.schedule = true;
  expect(await app.engine.clearAll()).toEqual({ saved: true, systemOk: false });
  expect(marker()).toBe('1');
  phone.failing.schedule = false;
  expect(await app.engine.reconcile()).toEqual({ status: 'done' });
  expect([phone.scheduled.size, marker()]).toEqual([0, '0']);
});

it('clears nothing, and promises nothing, when the clear could not be marked', async () => {
  // No write succeeds, so the marker is missing too and no later start could know of the clear.
  // That makes it 'failed' rather than 'unfinished'.
  app.store.failing.set = true;
  expect(await clear()).toBe('failed');
  expect(await app.engine.clearAll()).toEqual({ saved: false, systemOk: true });
  expect(clearAccountSecrets).not.toHaveBeenCalled();
});
