/** Functions to call after a change, in the order in which they were added. */
export class Listeners<Arguments extends unknown[] = []> {
  private readonly listeners = new Set<(...values: Arguments) => void>();

  readonly add = (listener: (...values: Arguments) => void): (() => void) => {
    this.listeners.add(listener);
    return () => {
      this.listeners.delete(listener);
    };
  };

  call(...values: Arguments) {
    for (const listener of [...this.listeners]) listener(...values);
  }
}
