import { Orders } from './http/Orders';

/**
 * One server's own time and what it was told to do. What a feature knows stands beside it, in a
 * `worldState` of the feature's own, and all of it is gone when the server ends.
 */
export class World {
  readonly orders = new Orders();
  /** Starting data tells its times from here. */
  readonly startedAt = Date.now();
  clockAheadMs = 0;

  now() {
    return Date.now() + this.clockAheadMs;
  }
}
