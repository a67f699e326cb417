/*
 * Checks that a tap is claimed once, in memory and in the store, and that a tap which can't be
 * recorded is reported as unsaved. A second instance on the same store plays the restart of the
 * app.
 */
import { expect, test, vi } from 'vitest';
import { presenceTapsKey } from '@/frame/storage/privateKeys';
import { bumpGeneration, setClearingActive } from '@/frame/storage/privateWrites';
import { memoryStore } from '@/frame/testing/memoryStore';
import { ScheduledTaps } from './ScheduledTaps';

vi.mock('@/device/database', () => ({}));

test('a tap counts once, also after a restart, until the data is cleared', async () => {
  const store = memoryStore();
  const taps = new ScheduledTaps(store);
  // Both claims start before either is awaited. The first notes its key before it waits for the
  // store, so the second finds it.
  const claims = [taps.claim('5|1', 5), taps.claim('5|1', 5)];
  expect(await Promise.all(claims)).toEqual(['first', 'handled']);
  expect(await new ScheduledTaps(store).claim('5|1', 5)).toBe('handled');
  // Empties the list in memory; the row is reset by hand below.
  await bumpGeneration(store);
  store.rows[presenceTapsKey()] = '[]';
  setClearingActive(store, false);
  expect(await taps.claim('5|1', 5)).toBe('first');
});

test('what can’t be recorded never switches on by itself', async () => {
  const store = memoryStore({ [presenceTapsKey()]: '{}' });
  const taps = new ScheduledTaps(store);
  // Without a delivery time the store isn't touched, so this key is missing from the row checked
  // below.
  expect(await taps.claim('0|1', 0)).toBe('unsaved');
  // The row holds an object, not a list, so earlier taps are unknown. A new list is written, but
  // the claim stays unsaved.
  expect(await taps.claim('5|1', 5)).toBe('unsaved');
  expect(store.rows[presenceTapsKey()]).toBe('["5|1"]');
  store.failing.set = true;
  expect(await taps.claim('6|1', 6)).toBe('unsaved');
});
