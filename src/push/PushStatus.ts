import type { FailureReason } from '@/account/session/callResults';
import { Listeners } from '@/frame/state/Listeners';

/** Why the last change that the member asked for did not work. */
export type PushProblem =
  | Exclude<FailureReason, 'forbidden' | 'not-found'>
  /** The phone may not show notifications. */
  | 'denied'
  /** The server takes no more phones. */
  | 'capacity';

interface PushSnapshot {
  /** What the server sends to the signed-in account on this phone. */
  kinds: readonly string[];
  /** What it sends to the phone, whoever is signed in. */
  deviceKinds: readonly string[];
  /** False while the server can't send anything; null until it has told. */
  sendingAvailable: boolean | null;
  /** A change that the member asked for is being made. */
  busy: boolean;
  problem: PushProblem | null;
}

const UNKNOWN: PushSnapshot = {
  kinds: [],
  deviceKinds: [],
  sendingAvailable: null,
  busy: false,
  problem: null,
};

export class PushStatus {
  private snapshot = UNKNOWN;
  private readonly listeners = new Listeners();

  readonly getSnapshot = () => this.snapshot;
  readonly subscribe = this.listeners.add;

  set(changes: Partial<PushSnapshot>) {
    const next = { ...this.snapshot, ...changes };
    if (JSON.stringify(next) === JSON.stringify(this.snapshot)) return;
    this.snapshot = next;
    this.listeners.call();
  }
}
