/*
 * Keeps the lock's records in two places: the code and the count of attempts in the secure store,
 * a small marker in the private store. resolve reads code and marker together and derives from the
 * pair what state the lock is in. The writing methods order their steps so that a stop halfway
 * leaves a pair resolve can still interpret. They do not queue themselves, so callers run
 * multi-step work through exclusive.
 */
import type { SecureStore } from '@/device/secureStore.contract';
import { createQueue } from '@/frame/state/queue';
import type { KvStore } from '@/frame/storage/keyValueStore';
import type { StoredLock } from './lockMachine';
import {
  type AppLockAttempts,
  type AppLockSecret,
  parseAttempts,
  parseSecret,
} from './lockRecords';
import { DEFAULT_TIMEOUT } from './lockTimeout';

export const APP_LOCK_SECRET_KEY = 'applock.secret';
export const APP_LOCK_ATTEMPTS_KEY = 'applock.attempts';
export const APP_LOCK_MARKER_KEY = 'device:applock';

/**
 * Kept apart from the code, so that a keystore that lost its data is not taken for a phone without
 * a lock, and an interrupted reset goes on at the next start.
 */
type Marker = 'on' | 'reset' | '';
/**
 * 'absent' stands for both a missing marker and the empty one written when the lock goes off.
 */
type MarkerRead = 'on' | 'reset' | 'absent' | 'unreadable' | 'error';

export type SecretRead =
  { kind: 'ok'; record: AppLockSecret } | { kind: 'absent' | 'unreadable' | 'error' };

export type AppLockStore = ReturnType<typeof createAppLockStore>;

export function createAppLockStore(secureStore: SecureStore, privateStore: KvStore) {
  const writeSecret = (record: AppLockSecret) =>
    secureStore.set(APP_LOCK_SECRET_KEY, JSON.stringify(record));
  const writeAttempts = ({ failures, lastAt }: AppLockAttempts) =>
    secureStore.set(APP_LOCK_ATTEMPTS_KEY, JSON.stringify({ failures, lastAt }));
  const writeMarker = (marker: Marker) => privateStore.set(APP_LOCK_MARKER_KEY, marker);
  const deleteSecret = () => secureStore.delete(APP_LOCK_SECRET_KEY);
  const deleteAttempts = () => secureStore.delete(APP_LOCK_ATTEMPTS_KEY);

  // Keeps a missing, a damaged and an unreachable code apart, because resolve answers each
  // differently.
  async function readSecret(): Promise<SecretRead> {
    try {
      const text = await secureStore.get(APP_LOCK_SECRET_KEY);
      if (text === null) return { kind: 'absent' };
      const record = parseSecret(text);
      return record ? { kind: 'ok', record } : { kind: 'unreadable' };
    } catch {
      return { kind: 'error' };
    }
  }

  async function readMarker(): Promise<MarkerRead> {
    try {
      const marker = await privateStore.get(APP_LOCK_MARKER_KEY);
      if (!marker) return 'absent';
      return marker === 'on' || marker === 'reset' ? marker : 'unreadable';
    } catch {
      return 'error';
    }
  }

  return {
    /** Everything that takes several steps runs in here, one task after another. */
    exclusive: createQueue().run,
    readSecret,
    writeSecret,
    writeAttempts,
    writeMarker,

    // Unlike readSecret, this lets a storage failure reject, so the caller has to handle it.
    async readAttempts(): Promise<AppLockAttempts | 'unreadable' | null> {
      const text = await secureStore.get(APP_LOCK_ATTEMPTS_KEY);
      return text === null ? null : (parseAttempts(text) ?? 'unreadable');
    },

    async resolve(): Promise<StoredLock> {
      const [secret, marker] = await Promise.all([readSecret(), readMarker()]);
      const settings =
        secret.kind === 'ok'
          ? { timeout: secret.record.timeout, biometric: secret.record.bio === true }
          : { timeout: DEFAULT_TIMEOUT, biometric: false };
      // A begun reset outranks even a readable code, so it is carried on instead of asking for
      // that code.
      if (marker === 'reset') return { kind: 'resetting', ...settings };
      switch (secret.kind) {
        case 'ok':
          // An interrupted change left the code behind without its marker.
          if (marker === 'absent') await writeMarker('on').catch(() => undefined);
          return { kind: 'locked', ...settings };
        case 'unreadable':
          return { kind: 'broken' };
        case 'error':
          // With no marker there is no sign of a lock, so a failing secure store does not shut the
          // member out.
          return { kind: marker === 'absent' ? 'disabled' : 'error' };
        case 'absent':
          // A marker without its code means the code was lost, so the lock counts as broken and
          // not as switched off.
          return { kind: marker === 'on' || marker === 'unreadable' ? 'broken' : 'disabled' };
      }
    },

    // The marker comes last, once code and count are in place.
    async enable(record: AppLockSecret, lastAt: number): Promise<boolean> {
      const done = await succeeds(
        () => writeSecret(record),
        () => writeAttempts({ failures: 0, lastAt }),
        () => writeMarker('on'),
      );
      if (!done) {
        // Separate calls, so that one failed clean-up step does not keep the others from running.
        await succeeds(deleteSecret);
        await succeeds(deleteAttempts);
        await succeeds(() => writeMarker(''));
      }
      return done;
    },

    async disable(): Promise<boolean> {
      // If the marker is cleared but deleting the code fails, the answer is false and the lock
      // stays on: the next resolve finds the code, locks and restores the marker.
      const done = await succeeds(() => writeMarker(''), deleteSecret);
      if (done) await succeeds(deleteAttempts);
      return done;
    },

    // The marker goes last. Until then it still reads 'reset', and an interrupted run is resumed
    // at the next start.
    finishReset: () => succeeds(deleteSecret, deleteAttempts, () => writeMarker('')),
  };
}

/** Takes the steps in order and stops at the first that fails. */
async function succeeds(...steps: (() => Promise<unknown>)[]): Promise<boolean> {
  try {
    // The steps are functions, so a later one has not even begun when an earlier one fails.
    for (const step of steps) await step();
    return true;
  } catch {
    return false;
  }
}
