import { readJson } from '@/api/parser';
import type { KvStore } from '@/frame/storage/keyValueStore';
import { presenceTapsKey } from '@/frame/storage/privateKeys';
import { onGenerationBump } from '@/frame/storage/privateWrites';
import { writePrivately } from '@/frame/storage/writePrivately';

const MAX_TAPS = 50;

/**
 * "unsaved": the tap may come again after a restart of the app, so it must not switch anything on
 * without another question.
 */
type TapClaim = 'first' | 'handled' | 'unsaved';

const parseTaps = (value: unknown) =>
  Array.isArray(value) ? value.filter((tap) => typeof tap === 'string') : null;

/** Sees to it that one tap on the availability reminder acts once, however often it is delivered. */
export class ScheduledTaps {
  private handled: string[] = [];

  constructor(private readonly store: KvStore) {
    onGenerationBump(store, () => {
      this.handled = [];
    });
  }

  isHandled(key: string): boolean {
    return this.handled.includes(key);
  }

  async claim(key: string, deliveredAt: number): Promise<TapClaim> {
    if (this.isHandled(key)) return 'handled';
    this.handled = [...this.handled, key].slice(-MAX_TAPS);
    if (!(deliveredAt > 0)) return 'unsaved';
    const written = await writePrivately(this.store, () => this.record(key));
    return written.kind === 'ok' ? written.value : 'unsaved';
  }

  private async record(key: string): Promise<TapClaim> {
    const stored = (await this.store.get(presenceTapsKey())) || '[]';
    const taps = readJson(stored, parseTaps);
    if (taps?.includes(key)) return 'handled';
    const kept = [...(taps ?? []), key].slice(-MAX_TAPS);
    await this.store.set(presenceTapsKey(), JSON.stringify(kept));
    return taps ? 'first' : 'unsaved';
  }
}
