import type { Endpoint } from '../http/matcher';
import type { Order } from '../http/Orders';
import type { World } from '../world';

/** What can happen to any call, whatever feature it belongs to. */
export const serverControls = {
  orderNext: (world: World, endpoint: Endpoint, order: Order) =>
    world.orders.place(endpoint, order),
  hold: (world: World, endpoint: Endpoint) => world.orders.hold(endpoint),
  release: (world: World, endpoint: Endpoint) => world.orders.release(endpoint),

  /** Moves the server's clock: codes, tickets, tokens and locks run out by it. */
  moveClock(world: World, byMs: number) {
    world.clockAheadMs += byMs;
  },
};
