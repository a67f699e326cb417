import type { Clock } from '@/device/clock.contract';

/**
 * The server's time, counted on from its last answer by a clock that nobody can move: an
 * availability neither ends nor goes on because the member has set the phone's clock.
 */
export class ServerClock {
  private last: { serverTime: number; heardAt: number } | null = null;

  constructor(private readonly phone: Clock) {}

  /** Before the first answer the phone's own time has to do. */
  readonly now = () => {
    const { last, phone } = this;
    return last ? last.serverTime + phone.monotonicNow() - last.heardAt : phone.now();
  };

  heard(serverTime: number) {
    this.last = { serverTime, heardAt: this.phone.monotonicNow() };
  }
}
