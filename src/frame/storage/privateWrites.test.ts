/*
 * Pins down how private writes behave around a clear of the private data. A ticket remembers the
 * generation and whether a clear was running; raising the generation starts a clear, and
 * setClearingActive(store, false) ends it. Work with a stale ticket must not be written. The tests
 * also cover the listeners that hear of a clear and the queue that keeps changes in order, all on
 * a store in memory that can be told to fail.
 */
import { expect, test, vi } from 'vitest';
import { memoryStore } from '@/frame/testing/memoryStore';
import { privateClearingKey } from './privateKeys';
import {
  bumpGeneration,
  isClearingActive,
  isStale,
  onGenerationBump,
  privateQueueFor,
  setClearingActive,
  takeTicket,
} from './privateWrites';
import { writePrivately } from './writePrivately';

// The imports below reach the database module, which needs a device. Nothing here opens a
// database, so an empty mock is enough.
vi.mock('@/device/database', () => ({ openDatabase: vi.fn() }));

/**
 * Spelled out instead of built with privateGenerationKey(), so that a change in the key's format
 * fails here.
 */
const GENERATION = 'profile:none:private:generation';

test('a clear makes stale what was asked for before and during it, and nothing after', async () => {
  const store = memoryStore({ [GENERATION]: '4' });
  const before = await takeTicket(store);
  expect(await isStale(store, before)).toBe(false);

  expect(await bumpGeneration(store)).toBe(5);
  // This ticket already carries generation 5, the same as the one taken after the clear. It has to
  // be stale all the same, because the clear was still running when it was taken.
  const during = await takeTicket(store);
  setClearingActive(store, false);
  const after = await takeTicket(store);

  expect(store.rows[GENERATION]).toBe('5');
  expect(
    await Promise.all([before, during, after].map((ticket) => isStale(store, ticket))),
  ).toEqual([true, true, false]);
});

test('an unreadable generation counts as none', async () => {
  // A word, a negative number and a fraction each read as generation 0, and not as an error.
  for (const stored of ['abc', '-3', '2.5', '']) {
    expect(await takeTicket(memoryStore({ [GENERATION]: stored }))).toEqual({
      generation: 0,
      clearing: false,
    });
  }
});

test('a clear that can not be written down changes nothing', async () => {
  const store = memoryStore();
  const ticket = await takeTicket(store);
  const listener = vi.fn();
  onGenerationBump(store, listener);
  // With the write failing, the clear must not begin at all: no listener hears of it, and the
  // older ticket stays good.
  store.failing.set = true;
  await expect(bumpGeneration(store)).rejects.toThrow();
  expect(listener).not.toHaveBeenCalled();
  expect(isClearingActive(store)).toBe(false);
  expect(await isStale(store, ticket)).toBe(false);
});

test('a read that a clear overtakes does not bring the old generation back', async () => {
  const store = memoryStore();
  let answer = (_: string | null) => {};
  // Only the first read is held back; later ones reach the store as usual.
  vi.spyOn(store, 'get').mockReturnValueOnce(
    new Promise((resolve) => {
      answer = resolve;
    }),
  );
  const slow = takeTicket(store);
  await bumpGeneration(store);
  // The empty answer arrives after the generation has become 1, and must not set it back to 0.
  answer(null);
  await slow;
  setClearingActive(store, false);
  expect((await takeTicket(store)).generation).toBe(1);
});

test('every service hears of a clear, whatever another does', async () => {
  const store = memoryStore();
  const heard: string[] = [];
  // The throw must neither keep the last listener from hearing nor make bumpGeneration reject,
  // which would end the test at its await.
  onGenerationBump(store, () => {
    heard.push('first');
    throw new Error('A faulty service');
  });
  const remove = onGenerationBump(store, () => heard.push('removed'));
  onGenerationBump(store, () => heard.push('last'));
  remove();
  await bumpGeneration(store);
  expect(heard).toEqual(['first', 'last']);
});

test('a store has one queue: tasks run one at a time, and past a failing one', async () => {
  const store = memoryStore();
  const steps: string[] = [];
  // Each task asks for the queue anew, so the test also shows that one store keeps giving the same
  // queue.
  const task = (name: string, fails = false) =>
    privateQueueFor(store).run(async () => {
      steps.push(`${name} starts`);
      // Gives the other tasks a chance to start in between, which a queue that let them overlap
      // would show.
      await Promise.resolve();
      steps.push(`${name} ends`);
      if (fails) throw new Error(name);
      return name;
    });
  // Task b rejects on purpose, so the outcomes are collected with allSettled; Promise.all would
  // throw.
  const outcomes = await Promise.allSettled([task('a'), task('b', true), task('c')]);
  expect(steps).toEqual(['a', 'b', 'c'].flatMap((name) => [`${name} starts`, `${name} ends`]));
  expect(outcomes.map(({ status }) => status)).toEqual(['fulfilled', 'rejected', 'fulfilled']);
});

test('readers wait for changes, and not for one another', async () => {
  const { run, read } = privateQueueFor(memoryStore());
  const steps: string[] = [];
  const task = (name: string) => async () => {
    steps.push(`${name} starts`);
    // Waiting for a timer leaves time for both readers to start before either ends.
    await new Promise((resolve) => setTimeout(resolve));
    steps.push(`${name} ends`);
  };
  // Readers b and c overlap once a has ended, while d, a change, waits for both of them.
  await Promise.all([run(task('a')), read(task('b')), read(task('c')), run(task('d'))]);
  expect(steps.join(', ')).toBe(
    'a starts, a ends, b starts, c starts, b ends, c ends, d starts, d ends',
  );
});

test('a private change waits its turn, and is not made after a clear or during one', async () => {
  const store = memoryStore();
  const write = (value: string) => writePrivately(store, () => store.set('diary', value));
  expect(await write('first')).toMatchObject({ kind: 'ok' });

  // Not awaited yet: the write is asked for first, and the clear begins before it has been made.
  const late = write('asked for before the clear');
  await bumpGeneration(store);
  expect(await late).toEqual({ kind: 'stale' });
  expect(await write('during the clear')).toEqual({ kind: 'stale' });

  setClearingActive(store, false);
  // The flag in memory is off, but the stored row still says that a clear is unfinished. That
  // gives 'clearing' and not 'stale'.
  store.rows[privateClearingKey()] = '1';
  expect(await write('after a clear that was cut short')).toEqual({ kind: 'clearing' });
  expect(store.rows.diary).toBe('first');

  // A failing read comes back as an 'error' outcome; the write doesn't reject.
  store.failing.get = true;
  expect(await write('unread')).toEqual({ kind: 'error' });
});
