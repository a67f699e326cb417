import type { Clock } from '@/device/clock.contract';
import { fromBase64Url, toBase64Url } from '@/frame/encoding/base64';
import { type AttemptTimes, delayFor, nextAttemptAt } from './attemptWait';
import { type AppLockAttempts, type AppLockSecret, SALT_BYTES } from './lockRecords';
import type { AppLockStore, SecretRead } from './lockStore';
import type { LockTimeout } from './lockTimeout';
import { equalBytes, pbkdf2Sha256 } from './pbkdf2';

const APP_LOCK_ITERATIONS = 10_000;

/** Wrong codes assumed when their record can't be read. */
const UNREADABLE_FAILURES = 4;

export type CodeCheck =
  | { kind: 'ok' }
  | { kind: 'wrong'; waitUntil: number | null }
  | { kind: 'wait'; waitUntil: number }
  | { kind: 'failed' };

interface CheckedCode {
  result: CodeCheck;
  /** What the code was compared with. */
  secret: SecretRead;
}

export interface LockCodesOptions {
  store: AppLockStore;
  clock: Clock;
  randomBytes: (count: number) => Uint8Array;
  /** Lets other work of the app go first. */
  yieldThread: () => Promise<void>;
}

/** Makes and checks codes, and counts the wrong ones. Callers hold the store's queue meanwhile. */
export class LockCodes {
  private monoAtLastFailure: number | null = null;

  constructor(private readonly options: LockCodesOptions) {}

  async makeRecord(code: string, timeout: LockTimeout): Promise<AppLockSecret> {
    const { randomBytes, yieldThread } = this.options;
    const salt = randomBytes(SALT_BYTES);
    const hash = await pbkdf2Sha256(code, salt, APP_LOCK_ITERATIONS, yieldThread);
    return {
      v: 1,
      alg: 'pbkdf2-sha256',
      iter: APP_LOCK_ITERATIONS,
      salt: toBase64Url(salt),
      hash: toBase64Url(hash),
      timeout,
    };
  }

  async check(code: string): Promise<CheckedCode> {
    const secret = await this.options.store.readSecret();
    if (secret.kind !== 'ok') return { result: { kind: 'failed' }, secret };
    try {
      return { result: await this.compare(code, secret.record), secret };
    } catch {
      return { result: { kind: 'failed' }, secret };
    }
  }

  private async compare(code: string, record: AppLockSecret): Promise<CodeCheck> {
    const { store, clock, yieldThread } = this.options;
    const times = await this.readTimes();
    const waitUntil = nextAttemptAt(times);
    if (waitUntil !== null) return { kind: 'wait', waitUntil };
    // Counted before the code is looked at: ending the app in the middle gains no free attempt.
    const failures = times.failures + 1;
    await store.writeAttempts({ failures, lastAt: times.wall });
    const triedAt = clock.monotonicNow();

    const hash = await pbkdf2Sha256(code, storedBytes(record.salt), record.iter, yieldThread);
    if (equalBytes(hash, storedBytes(record.hash))) {
      await this.succeeded();
      return { kind: 'ok' };
    }
    this.monoAtLastFailure = triedAt;
    const delay = delayFor(failures) * 1000;
    return { kind: 'wrong', waitUntil: delay > 0 ? times.wall + delay : null };
  }

  /** Wall-clock time of the next attempt; null when it may be made now. Fails with the store. */
  async nextAttemptAt(): Promise<number | null> {
    return nextAttemptAt(await this.readTimes());
  }

  /** The member proved who they are: the wrong codes count no more. */
  async succeeded(): Promise<void> {
    const { store, clock } = this.options;
    this.forgetLastFailure();
    await store.writeAttempts({ failures: 0, lastAt: clock.now() }).catch(() => undefined);
  }

  forgetLastFailure() {
    this.monoAtLastFailure = null;
  }

  private async readTimes(): Promise<AttemptTimes> {
    const { clock } = this.options;
    const wall = clock.now();
    const { failures, lastAt } = await this.readAttempts(wall);
    return {
      failures,
      lastAt,
      wall,
      mono: clock.monotonicNow(),
      monoAtLastFailure: this.monoAtLastFailure,
    };
  }

  private async readAttempts(wall: number): Promise<AppLockAttempts> {
    const { store } = this.options;
    const stored = await store.readAttempts();
    if (stored === null) return { failures: 0, lastAt: wall };
    if (stored !== 'unreadable' && stored.lastAt <= wall) return stored;
    // Without a time that lies in the past a wait could last for ever.
    const failures = stored === 'unreadable' ? UNREADABLE_FAILURES : stored.failures;
    const mended = { failures, lastAt: wall };
    await store.writeAttempts(mended);
    return mended;
  }
}

/** The record's texts were checked when it was parsed. */
const storedBytes = (text: string) => fromBase64Url(text) as Uint8Array;
