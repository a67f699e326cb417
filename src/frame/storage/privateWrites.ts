import { Listeners } from '@/frame/state/Listeners';
import { createQueue, type Queue } from '@/frame/state/queue';
import type { KvStore } from './keyValueStore';
import { privateGenerationKey } from './privateKeys';

/**
 * Taken when a change of private data is asked for, before it is queued. A change whose ticket is
 * stale by its turn writes nothing, so that none brings data back after a clear.
 */
interface WriteTicket {
  readonly generation: number;
  readonly clearing: boolean;
}

interface StoreWrites {
  generation: number | null;
  clearing: boolean;
  bumped: Listeners;
  queue: Queue;
}

const writesByStore = new WeakMap<KvStore, StoreWrites>();

function writesOf(store: KvStore): StoreWrites {
  let writes = writesByStore.get(store);
  if (!writes) {
    writes = { generation: null, clearing: false, bumped: new Listeners(), queue: createQueue() };
    writesByStore.set(store, writes);
  }
  return writes;
}

/**
 * The one queue for every change of this store. A job on it writes to the store directly: waiting
 * for another job of the same queue would never end.
 */
export function privateQueueFor(store: KvStore): Queue {
  return writesOf(store).queue;
}

async function currentGeneration(store: KvStore): Promise<number> {
  const writes = writesOf(store);
  if (writes.generation === null) {
    const stored = Number(await store.get(privateGenerationKey()));
    // A bump may have come first while the row was being read.
    writes.generation ??= Number.isSafeInteger(stored) && stored >= 0 ? stored : 0;
  }
  return writes.generation;
}

export async function takeTicket(store: KvStore): Promise<WriteTicket> {
  const generation = await currentGeneration(store);
  return { generation, clearing: isClearingActive(store) };
}

export async function isStale(store: KvStore, ticket: WriteTicket): Promise<boolean> {
  return ticket.clearing || ticket.generation !== (await currentGeneration(store));
}

/** Starts a private-data clear: every ticket taken so far goes stale, and those taken during it. */
export async function bumpGeneration(store: KvStore): Promise<number> {
  const generation = (await currentGeneration(store)) + 1;
  await store.set(privateGenerationKey(), String(generation));
  const writes = writesOf(store);
  writes.generation = generation;
  writes.clearing = true;
  writes.bumped.call();
  return generation;
}

export function isClearingActive(store: KvStore): boolean {
  return writesOf(store).clearing;
}

/** Only the owner of a clear sets it false, when its run has ended, done or not. */
export function setClearingActive(store: KvStore, active: boolean) {
  writesOf(store).clearing = active;
}

/** For services that hold private data in memory, to drop it as soon as a clear starts. */
export function onGenerationBump(store: KvStore, listener: () => void): () => void {
  return writesOf(store).bumped.add(() => {
    try {
      listener();
    } catch {
      // One service's fault must neither keep another's data in memory nor stop the clear.
    }
  });
}
