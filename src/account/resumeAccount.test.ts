/*
 * Checks, on fake timers, that waiting for the account ends both when reading it fails and when
 * reading it takes forever.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { ACCOUNT_RESUME_MAX_MS, resumeAccountBeforeEngine } from './resumeAccount';

beforeEach(() => void vi.useFakeTimers());
afterEach(() => void vi.useRealTimers());

test('an account that cannot be read holds nobody up', async () => {
  await resumeAccountBeforeEngine({ init: () => Promise.reject(new Error('no storage')) });
  // The failure ended the wait itself and cleared its timer, so nothing is left to fire later.
  expect(vi.getTimerCount()).toBe(0);
});

test('an account that is never read holds the others up for a while only', async () => {
  const settled = vi.fn();
  resumeAccountBeforeEngine({ init: () => new Promise(() => {}) }).then(settled);
  await vi.advanceTimersByTimeAsync(ACCOUNT_RESUME_MAX_MS - 1);
  expect(settled).not.toHaveBeenCalled();
  await vi.advanceTimersByTimeAsync(1);
  expect(settled).toHaveBeenCalled();
});
