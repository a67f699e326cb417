import { largeDirectory } from '../../server/meetings/largeDirectory';
import { publicSetOf } from '../../server/meetings/publicSet';
import { numberFromHermes } from './hermes';

const ROUNDS = 9;

/**
 * How much longer 5,000 stored meetings take until their days show than to parse. The app does it
 * once, as it starts, so each round has an engine of its own.
 */
export async function benchMeetings(): Promise<number> {
  const now = Date.now();
  const set = publicSetOf(largeDirectory(5000, now), now);
  const text = JSON.stringify({ set, etag: '"1"', checked_at: now });
  const shown: number[] = [];
  const parsed: number[] = [];
  while (shown.length < ROUNDS) {
    parsed.push(await numberFromHermes('jsonParseHermes.ts', text));
    shown.push(await numberFromHermes('meetingsHermes.ts', text));
  }
  return Math.min(...shown) / Math.min(...parsed);
}
