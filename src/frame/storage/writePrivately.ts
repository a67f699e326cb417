import type { KvStore } from './keyValueStore';
import { privateClearingKey } from './privateKeys';
import { isStale, privateQueueFor, takeTicket } from './privateWrites';

type PrivateWrite<Value> =
  | { kind: 'ok'; value: Value }
  /** The private data was cleared since the change was asked for, or is being cleared. */
  | { kind: 'stale' }
  /** An interrupted clear has to be finished first. */
  | { kind: 'clearing' }
  | { kind: 'error' };

/**
 * How every feature changes the member's private data: one change after the other, and none that
 * was asked for before a clear. The work reads, changes and writes its records directly.
 */
export async function writePrivately<Value>(
  store: KvStore,
  work: () => Promise<Value>,
): Promise<PrivateWrite<Value>> {
  try {
    const ticket = await takeTicket(store);
    return await privateQueueFor(store).run(async (): Promise<PrivateWrite<Value>> => {
      if (await isStale(store, ticket)) return { kind: 'stale' };
      if ((await store.get(privateClearingKey())) === '1') return { kind: 'clearing' };
      return { kind: 'ok', value: await work() };
    });
  } catch {
    return { kind: 'error' };
  }
}
