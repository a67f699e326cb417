/*
 * Stores the gratitude journal as a single row with one entry a day. Each change reads the whole
 * row, alters it and writes it back within one private write, then tells the listeners. What the
 * parser can't read is carried along as `rest` and written back behind the entries, so a save
 * doesn't lose it.
 */
import { Listeners } from '@/frame/state/Listeners';
import type { KvStore } from '@/frame/storage/keyValueStore';
import { gratitudeEntriesKey } from '@/frame/storage/privateKeys';
import { privateQueueFor } from '@/frame/storage/privateWrites';
import { writePrivately } from '@/frame/storage/writePrivately';
import { daysBetween, localDay } from '@/frame/time/dayString';
import {
  type GratitudeEntry,
  type Journal,
  MAX_ENTRIES,
  newestFirst,
  parseJournal,
  validatePoints,
} from './journal';

type WriteFailure = 'stale' | 'clearing' | 'error';
export type GratitudeFailure =
  WriteFailure | 'too-long' | 'empty' | 'date-invalid' | 'date-future' | 'limit' | 'changed';

type GratitudeSaveResult =
  { ok: true; entry: GratitudeEntry } | { ok: false; reason: GratitudeFailure };

/**
 * Compares the points in their order, so the same points in another order count as different.
 */
const isSame = (some: readonly string[], others: readonly string[]) =>
  JSON.stringify(some) === JSON.stringify(others);

const refused = (reason: GratitudeFailure): GratitudeSaveResult => ({ ok: false, reason });

/** The only writer of the gratitude journal. */
export class GratitudeService {
  private readonly listeners = new Listeners();

  constructor(
    private readonly store: KvStore,
    private readonly now: () => number,
  ) {}

  readonly subscribe = this.listeners.add;

  /** The newest day first. */
  readonly list = (): Promise<GratitudeEntry[]> =>
    privateQueueFor(this.store).read(async () => newestFirst((await this.read()).entries));

  /**
   * Writes the day's entry, in place of the one that it may have; given the points that it is to
   * replace, in place of no others.
   */
  async save(
    date: string,
    typed: readonly string[],
    replaced?: readonly string[],
  ): Promise<GratitudeSaveResult> {
    const points = validatePoints(typed);
    if (typeof points === 'string') return refused(points);
    // Counted from the entry's day to today: 1 for yesterday, -1 for tomorrow, null for a date
    // that doesn't exist.
    const daysAgo = daysBetween(date, localDay(this.now()));
    if (daysAgo === null) return refused('date-invalid');
    if (daysAgo < 0) return refused('date-future');

    // The checks are made inside the write, on the journal as it is stored then and not on what
    // the screen last showed.
    const result = await writePrivately(this.store, async () => {
      const { entries, rest } = await this.read();
      const existing = entries.find((entry) => entry.date === date);
      // When the day has no entry any more there is nothing to protect, and the points are written
      // as a new one.
      if (existing && replaced && !isSame(existing.points, replaced)) return refused('changed');
      if (!existing && entries.length >= MAX_ENTRIES) return refused('limit');
      const entry = { date, points, createdAt: existing?.createdAt ?? this.now() };
      // A changed entry keeps its place and a new one goes to the end; `list` does the sorting.
      const changed = existing
        ? entries.map((other) => (other === existing ? entry : other))
        : [...entries, entry];
      await this.write({ entries: changed, rest });
      return { ok: true as const, entry };
    });
    // A refusal from inside the callback also arrives as kind "ok", with the refusal as its value.
    // The other kinds are failures of the write itself.
    return result.kind === 'ok' ? result.value : refused(result.kind);
  }

  /** True also when the day has no entry. */
  async remove(date: string): Promise<true | WriteFailure> {
    const result = await writePrivately(this.store, async () => {
      const { entries, rest } = await this.read();
      // For a day without an entry this writes the same entries again, and the listeners are
      // called all the same.
      await this.write({ entries: entries.filter((entry) => entry.date !== date), rest });
    });
    return result.kind === 'ok' ? true : result.kind;
  }

  private async read(): Promise<Journal> {
    return parseJournal(await this.store.get(gratitudeEntriesKey()));
  }

  private async write({ entries, rest }: Journal) {
    // The entries go first: of two for the same day, the parser takes the earlier one and leaves
    // the later one unread.
    await this.store.set(gratitudeEntriesKey(), JSON.stringify([...entries, ...rest]));
    // Not reached when the store throws, so listeners hear of finished writes alone.
    this.listeners.call();
  }
}
