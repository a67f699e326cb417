/*
 * Keeps the one day counter in the private storage. A save is validated against today's date,
 * written through writePrivately and then told to the listeners, while a load goes through the
 * store's private queue and the parser.
 */
import { Listeners } from '@/frame/state/Listeners';
import type { KvStore } from '@/frame/storage/keyValueStore';
import { dayCounterKey } from '@/frame/storage/privateKeys';
import { privateQueueFor } from '@/frame/storage/privateWrites';
import { writePrivately } from '@/frame/storage/writePrivately';
import { localDay } from '@/frame/time/dayString';
import {
  type DayCounterError,
  type DayCounterInput,
  type DayCounterState,
  parseStoredCounter,
  validateCounter,
} from '@/reminders/records/dayCounter';

export type DayCounterFailure = DayCounterError | 'stale' | 'clearing' | 'error';

type DayCounterSaveResult =
  { ok: true; state: DayCounterState } | { ok: false; reason: DayCounterFailure };

/** The only writer of the day counter. The reminders read it for the anniversaries. */
export class DayCounterService {
  private readonly listeners = new Listeners();

  constructor(
    private readonly store: KvStore,
    private readonly now: () => number,
  ) {}

  /**
   * This and `load` are fields, not methods: useDayCounter takes them off the service and passes
   * them on without it.
   */
  readonly subscribe = this.listeners.add;

  today(): string {
    return localDay(this.now());
  }

  readonly load = (): Promise<DayCounterState> =>
    privateQueueFor(this.store).read(async () =>
      parseStoredCounter(await this.store.get(dayCounterKey())),
    );

  async save(input: DayCounterInput): Promise<DayCounterSaveResult> {
    // The result is either a reason, as a string, or the state to store, which can differ from
    // what was typed: " Nowy " is stored as "Nowy".
    const state = validateCounter(input, this.today());
    if (typeof state === 'string') return { ok: false, reason: state };
    const written = await writePrivately(this.store, () =>
      this.store.set(dayCounterKey(), JSON.stringify(state)),
    );
    if (written.kind !== 'ok') return { ok: false, reason: written.kind };
    // Called after the write, so a listener that loads again finds the new counter.
    this.listeners.call();
    return { ok: true, state };
  }
}
