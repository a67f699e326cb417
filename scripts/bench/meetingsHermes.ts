/*
 * Prints the milliseconds from the stored text of the meetings to their entries grouped by day.
 * The import of the winter time stays first, so that Intl exists before the other modules run.
 */
import './winterTime';
import { upcomingEntries } from '../../src/meetings/entries/entries';
import { groupByDay } from '../../src/meetings/list/daySections';
import { buildIndex } from '../../src/meetings/publicSet/buildIndex';
import { deserializeStored } from '../../src/meetings/publicSet/storedSet';
import { millisecondsOf } from './timesAsLong';

declare const DATA: string;
declare const print: (value: number) => void;

print(
  millisecondsOf(() => {
    const stored = deserializeStored(DATA);
    if (!stored) throw new Error('The meetings were refused');
    const now = Date.now();
    const days = groupByDay(upcomingEntries(buildIndex(stored.set), now), now);
    // A list cut short would otherwise pass for a fast one.
    if (days.length < 28) throw new Error('Days are missing');
  }),
);
