import { randomBytes } from 'node:crypto';
import type { BiometricAvailability, BiometricOutcome } from '@/device/biometrics.contract';
import { AppLockService } from '../AppLockService';
import { createAppLockStore } from '../lockStore';

/** A phone whose storage and clocks outlive the app, which a test may start again and again. */
export function createPhone() {
  const stored = new Map<string, string>();
  const phone = {
    stored,
    wall: 1_700_000_000_000,
    mono: 0,
    /** What every read waits for. */
    reading: Promise.resolve(),
    /** Keys that can't be written now. */
    unwritable: new Set<string>(),
    availability: 'available' as BiometricAvailability,
    /** What the reader says; a function decides when. */
    readBiometrics: async (): Promise<BiometricOutcome> => 'ok',
    prompts: 0,
    cancelledPrompts: 0,
    clearPrivateData: async () => true,

    // Moves both clocks alike; a test that sets only the wall clock plays a member who has changed
    // the time.
    pass(seconds: number) {
      phone.wall += seconds * 1000;
      phone.mono += seconds * 1000;
    },
    startApp() {
      // The monotonic clock begins again at 0 while the wall clock goes on, as after a restart of
      // the phone.
      phone.mono = 0;
      return new AppLockService({
        store: createAppLockStore(storage, storage),
        clock: { now: () => phone.wall, monotonicNow: () => phone.mono },
        randomBytes: (count) => new Uint8Array(randomBytes(count)),
        yieldThread: async () => undefined,
        clearPrivateData: () => phone.clearPrivateData(),
        biometric: {
          availability: async () => phone.availability,
          authenticate: async () => {
            // Counted before the answer, so a prompt still waiting is seen as well.
            phone.prompts += 1;
            return phone.readBiometrics();
          },
          cancel: async () => {
            phone.cancelledPrompts += 1;
          },
        },
      });
    },
  };

  const write = (key: string, change: () => void) => {
    // Thrown before the change, so the old value stays. The callers are async, which turns this
    // into a rejected promise.
    if (phone.unwritable.has(key)) throw new Error(`${key} can't be written`);
    change();
  };
  const storage = {
    get: async (key: string) => {
      // The value is looked up after the wait, so a write made meanwhile is seen.
      await phone.reading;
      return stored.get(key) ?? null;
    },
    set: async (key: string, value: string) => write(key, () => stored.set(key, value)),
    delete: async (key: string) => write(key, () => stored.delete(key)),
  };
  return phone;
}
