import { type Endpoint, type Matcher, matcher } from './matcher';

/** What a test or a person orders for the next call of an endpoint. */
export interface Order {
  delayMs?: number;
  /** Given in place of applying the request; JSON, unless the headers name another type. */
  answer?: { status: number; body?: unknown; headers?: Record<string, string> };
  /** The connection breaks before the request is applied, or after that, before the answer. */
  lost?: 'request' | 'answer';
  /** For how many calls it holds; one when left out. */
  times?: number;
}

interface Placed {
  matches: Matcher;
  order: Order;
  left: number;
}

interface Hold {
  matches: Matcher;
  released: Promise<void>;
  release: () => void;
}

export class Orders {
  private placed: Placed[] = [];
  private readonly holds = new Map<Endpoint, Hold>();

  place(endpoint: Endpoint, order: Order) {
    this.placed.push({ matches: matcher(endpoint), order, left: order.times ?? 1 });
  }

  /** Calls of the endpoint wait, unapplied, until it is released. */
  hold(endpoint: Endpoint) {
    if (this.holds.has(endpoint)) return;
    const { promise: released, resolve: release } = deferred();
    this.holds.set(endpoint, { matches: matcher(endpoint), released, release });
  }

  release(endpoint: Endpoint) {
    this.holds.get(endpoint)?.release();
    this.holds.delete(endpoint);
  }

  releaseAll() {
    for (const endpoint of [...this.holds.keys()]) this.release(endpoint);
  }

  async next(method: string, path: string): Promise<Order> {
    const found = this.placed.find(({ matches }) => matches(method, path));
    if (found) {
      found.left -= 1;
      if (found.left === 0) this.placed = this.placed.filter((placed) => placed !== found);
    }
    const order = found?.order ?? {};
    if (order.delayMs) await new Promise((resolve) => setTimeout(resolve, order.delayMs));
    await [...this.holds.values()].find(({ matches }) => matches(method, path))?.released;
    return order;
  }
}

function deferred() {
  let resolve = () => {};
  const promise = new Promise<void>((done) => {
    resolve = done;
  });
  return { promise, resolve };
}
