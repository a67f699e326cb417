/*
 * Prints how many times longer the app takes to read a stored year of readings than JSON.parse
 * takes for the same text. The year is made up here, in the shape in which the app stores a set.
 */
import { daysOfYear } from '../../src/frame/time/mmdd';
import { readStoredSet } from '../../src/reading/daily/readingSet';
import { timesAsLong } from './timesAsLong';

declare const print: (value: number) => void;

/**
 * A leap year, so that 29 February has a reading too.
 */
const LEAP_YEAR = 2028;
const SENTENCE = 'Dziś wystarczy jeden dobry krok, a potem „dobranoc” i spokojny sen. ';

const year = JSON.stringify({
  set: {
    source: {
      slug: 'rok',
      name: 'Rok',
      link: 'https://example.org',
      rights_owner: '',
      mode: 'full',
    },
    readings: daysOfYear(LEAP_YEAR).map(({ month, day }) => ({
      month,
      day,
      title: `Dzień ${day}`,
      source_url: `https://example.org/${month}/${day}`,
      subtitle: SENTENCE,
      body: SENTENCE.repeat(18),
    })),
  },
  etag: '"1"',
  checked_at: 0,
});

function manyTimes(task: () => unknown) {
  // An empty answer throws, since refusing the text early would look like great speed.
  for (let i = 0; i < 30; i++) if (!task()) throw new Error('The year was refused');
}

print(
  timesAsLong(
    () => manyTimes(() => readStoredSet(year, 'rok')),
    () => manyTimes(() => JSON.parse(year)),
  ),
);
