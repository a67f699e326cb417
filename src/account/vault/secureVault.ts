import { secureStore } from '@/device/secureStore';
import { Listeners } from '@/frame/state/Listeners';
import { createQueue } from '@/frame/state/queue';
import { type SecretKey, WIPED_KEYS } from './secretKeys';

/**
 * The secrets of the account and of push. A wipe may come at any moment, also while a secret is
 * being written. Every write therefore carries the generation that was current when it was asked
 * for, and one that a wipe has overtaken leaves nothing behind.
 */
export interface SecureVault {
  get(key: SecretKey): Promise<string | null>;
  /** False when a wipe came first or in between: nothing is stored then. */
  set(key: SecretKey, value: string, generation?: number): Promise<boolean>;
  remove(...keys: SecretKey[]): Promise<void>;
  generation(): number;
}

/** One for the whole app: accesses never overlap. */
const queue = createQueue();
const wipeListeners = new Listeners();
let generation = 0;

export function createSecureVault(): SecureVault {
  return {
    get: (key) => queue.run(() => secureStore.get(key)),
    set: (key, value, askedAt = generation) =>
      queue.run(() => writeUnlessWiped(key, value, askedAt)),
    remove: (...keys) => queue.run(() => deleteAll(keys)),
    generation: wipeGeneration,
  };
}

const wipeGeneration = () => generation;

/** Refuses every write asked for until now, and removes nothing. */
export function refuseEarlierWrites() {
  generation += 1;
}

/** Answers the stored text; when there is none, makes one and stores it unless a wipe came first. */
export function getOrMake(key: SecretKey, make: () => string, askedAt: number): Promise<string> {
  return queue.run(async () => {
    const stored = await secureStore.get(key);
    if (stored) return stored;
    const made = make();
    await writeUnlessWiped(key, made, askedAt);
    return made;
  });
}

/** Calls the listener at the start of every wipe, while the old secrets can still be read. */
export function onAccountSecretsWipe(listener: () => void): () => void {
  return wipeListeners.add(() => {
    try {
      listener();
    } catch {
      // Whatever a listener does, the secrets go.
    }
  });
}

export async function clearAccountSecrets(): Promise<void> {
  refuseEarlierWrites();
  wipeListeners.call();
  try {
    await queue.run(() => deleteAll(WIPED_KEYS));
  } catch {
    throw new Error('accounts: secure-store keys not removed');
  }
}

export function accountSecretsEmpty(): Promise<boolean> {
  return queue.run(async () => {
    for (const key of WIPED_KEYS) {
      if ((await secureStore.get(key)) !== null) return false;
    }
    return true;
  });
}

async function writeUnlessWiped(key: SecretKey, value: string, askedAt: number) {
  if (askedAt !== generation) return false;
  await secureStore.set(key, value);
  if (askedAt === generation) return true;
  await deleteOrBlank(key).catch(() => undefined);
  return false;
}

/** Ends only when every deletion has ended, failed ones included. */
async function deleteAll(keys: readonly SecretKey[]) {
  const outcomes = await Promise.allSettled(keys.map(deleteOrBlank));
  const failure = outcomes.find(({ status }) => status === 'rejected');
  if (failure?.status === 'rejected') throw failure.reason;
}

/** A secret that the phone can't delete is at least overwritten: read again, it would still open. */
async function deleteOrBlank(key: SecretKey) {
  try {
    await secureStore.delete(key);
  } catch (failure) {
    await secureStore.set(key, '').catch(() => undefined);
    throw failure;
  }
}
