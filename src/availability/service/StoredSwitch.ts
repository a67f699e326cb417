import type { KvStore } from '@/frame/storage/keyValueStore';

/** A setting of the phone's, on until somebody switches it off. */
export class StoredSwitch {
  private isOn: boolean | undefined;

  constructor(
    private readonly store: KvStore,
    private readonly key: string,
  ) {}

  async get(): Promise<boolean> {
    if (this.isOn === undefined) {
      const stored = await this.store.get(this.key).catch(() => null);
      // A switch that was thrown while this was read counts more.
      if (this.isOn === undefined) this.isOn = stored !== 'off';
    }
    return this.isOn;
  }

  async set(isOn: boolean) {
    this.isOn = isOn;
    await this.store.set(this.key, isOn ? 'on' : 'off').catch(() => undefined);
  }
}
