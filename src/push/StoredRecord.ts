/** A record read from the phone once, and kept in step from then on. */
export class StoredRecord<Value> {
  private held: Value | null | undefined;

  constructor(private readonly load: () => Promise<Value | null>) {}

  /** Fails when the phone can't read it, which is not the same as having none. */
  async get(): Promise<Value | null> {
    if (this.held !== undefined) return this.held;
    const loaded = await this.load();
    // Whatever was decided while it was being read is newer.
    if (this.held === undefined) this.held = loaded;
    return this.held;
  }

  set(value: Value | null) {
    this.held = value;
  }
}
