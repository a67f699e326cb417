/*
 * Drives a `PeopleList` by hand: the fake service leaves a request for people open until a test
 * answers it by its place in `asked`, and the clock is a plain variable. Since `beforeEach` enters
 * the list, request 0 is already on its way when a test starts.
 */
import { beforeEach, expect, test } from 'vitest';
import type { AvailablePerson, Kind } from '../records';
import { failed, type PresenceResult } from '../service/presenceFailure';
import { PeopleList } from './PeopleList';

type Answer = PresenceResult<AvailablePerson[]>;

let asked: { kind: Kind; answer: (answer: Answer) => void }[];
let now: number;
let list: PeopleList;

const people = (...names: string[]): Answer => ({
  kind: 'ok',
  data: names.map((name) => ({
    personId: name,
    display: name,
    tag: '1000',
    kind: 'can_talk',
    expiresAt: 0,
  })),
});

async function answer(request: number, given: Answer) {
  asked[request]?.answer(given);
  // Lets the waiting `load` run on before the test looks at the snapshot.
  await Promise.resolve();
  await Promise.resolve();
}

const shown = () => {
  const { status, items } = list.getSnapshot();
  return [status, ...items.map(({ display }) => display)];
};

beforeEach(() => {
  asked = [];
  now = 0;
  const service = {
    newSeed: () => 'seed',
    refreshOwn: async () => failed('network'),
    people: (kind: Kind) =>
      new Promise<Answer>((resolve) => {
        asked.push({ kind, answer: resolve });
      }),
  };
  list = new PeopleList(service, () => now, 'can_talk');
  list.enter();
});

test('a list that takes longer than its refresh still arrives', async () => {
  list.refresh();
  list.refresh();
  // Both refreshes found request 0 still open and asked for nothing.
  expect(asked).toHaveLength(1);
  await answer(0, people('Anna'));
  expect(shown()).toEqual(['ready', 'Anna']);
});

test('people who may have left are hidden, and nobody changes places when they come back', async () => {
  await answer(0, people('Anna', 'Jan'));
  list.refresh();
  await answer(1, failed('network'));
  expect(shown()[0]).toBe('hidden');
  list.retry();
  // The answer names Jan first, but Anna keeps the place she had while the rows were hidden.
  await answer(2, people('Jan', 'Anna'));
  expect(shown()).toEqual(['ready', 'Anna', 'Jan']);
});

test('coming back after a while shows nothing old as current', async () => {
  await answer(0, people('Anna'));
  list.dropAnswer();
  now = 15_000;
  list.resume();
  // 15 seconds are within `REFRESH_MS`, so the rows stay ready while a new request runs. That one
  // is never answered, so at 25 seconds the age still counts from 0 and the rows turn stale.
  expect(shown()[0]).toBe('ready');
  now = 25_000;
  list.resume();
  expect(shown()[0]).toBe('stale');
});

test('a late answer for the other list is dropped', async () => {
  list.show('need_talk');
  // Request 0 asked for 'can_talk', and `show` has replaced it since.
  await answer(0, people('Anna'));
  expect(shown()).toEqual(['loading']);
  await answer(1, people('Robert'));
  expect(shown()).toEqual(['ready', 'Robert']);
});

test('a blocked person stays away for the whole visit', async () => {
  await answer(0, people('Anna', 'Jan'));
  list.hide('Jan');
  list.refresh();
  await answer(1, people('Anna', 'Jan'));
  expect(shown()).toEqual(['ready', 'Anna']);
});
