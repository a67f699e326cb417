import type { CallState } from '@/device/callState.contract';
import type { OwnAvailability } from '../records';
import type { PresenceService } from '../service/PresenceService';
import type { PresenceFailure } from '../service/presenceFailure';
import { type CallPresence, hearCall, isBusy, NOTHING_HEARD } from './callPresence';
import { type OngoingView, ongoingTexts } from './ongoingTexts';

const HEARTBEAT_MS = 60_000;
const RETRY_MS = 15_000;
const FIRST_EVENT_WAIT_MS = 3000;
/** Longer without an answer, and nobody may claim that the member is visible. */
const VISIBLE_CONFIDENCE_MS = 120_000;
const MAX_SEQ = 2_147_483_647;

export interface AutoParts {
  presence: Pick<PresenceService, 'signal'>;
  /** Takes what it is told in order. */
  phone: CallState;
  monotonicNow: () => number;
}

type Timer = ReturnType<typeof setTimeout>;

/**
 * Tells the server whether the member is on the phone, from when they show themselves until they
 * stop. The server hides whoever it hears nothing of.
 */
export class AutoSession {
  private hasEnded = false;
  private generation: string;
  private expiresAt: number;
  private serverSeq: number;
  private lastSent = 0;
  private call: CallPresence = NOTHING_HEARD;
  private isReady = false;
  private stopHearing: () => void = () => undefined;
  /** What the signal says that waits for its answer; null when none does. */
  private onItsWay: boolean | null = null;
  private accepted: boolean | null = null;
  private isAnotherDue = false;
  /** Until then calls don't send anything by themselves. */
  private holdUntil = 0;
  private view: OngoingView = 'unconfirmed';
  private nextSignal: Timer | undefined;
  private confidence: Timer | undefined;

  constructor(
    private readonly parts: AutoParts,
    { generation, expiresAt, seq }: OwnAvailability,
    /** The server no longer wants to hear of this availability. */
    private readonly onOver: (generation: string) => void,
  ) {
    this.generation = generation;
    this.expiresAt = expiresAt;
    this.serverSeq = seq;
  }

  isFor(generation: string): boolean {
    return this.generation === generation;
  }

  /** Fails when the phone doesn't let the app work in the background, or tells nothing of calls. */
  async begin() {
    const { phone } = this.parts;
    await phone.startService(ongoingTexts(this.view, this.expiresAt));
    if (this.hasEnded) return;
    // Before the watch begins: the first event comes with it.
    this.stopHearing = phone.onChange((event) => this.hear(hearCall(this.call, event)));
    await phone.startWatching();
    if (this.hasEnded) return;
    this.isReady = true;
    if (this.call === NOTHING_HEARD) this.schedule(FIRST_EVENT_WAIT_MS);
    else this.send();
  }

  end() {
    this.hasEnded = true;
    clearTimeout(this.nextSignal);
    clearTimeout(this.confidence);
    this.stopHearing();
    const { phone } = this.parts;
    for (const stop of [phone.stopWatching, phone.stopService]) stop().catch(() => undefined);
  }

  /** The member has extended their availability, or the server has counted on. */
  follow({ generation, expiresAt, seq }: OwnAvailability) {
    if (generation === this.generation) {
      this.serverSeq = Math.max(this.serverSeq, seq);
      return;
    }
    this.generation = generation;
    this.serverSeq = seq;
    this.lastSent = 0;
    this.accepted = null;
    this.holdUntil = 0;
    clearTimeout(this.confidence);
    this.show('unconfirmed', expiresAt);
    if (this.isReady) this.send();
  }

  private hear(call: CallPresence) {
    this.call = call;
    if (!this.isReady) return;
    const busy = isBusy(call);
    if (this.onItsWay !== null) {
      this.isAnotherDue ||= busy !== this.onItsWay;
    } else if (this.lastSent === 0) {
      this.send();
    } else if (busy !== this.accepted && this.holdUntil <= this.parts.monotonicNow()) {
      this.send();
    }
  }

  private async send(): Promise<void> {
    if (this.hasEnded) return;
    if (this.onItsWay !== null) {
      this.isAnotherDue = true;
      return;
    }
    clearTimeout(this.nextSignal);
    const { generation } = this;
    const seq = Math.max(this.lastSent, this.serverSeq) + 1;
    if (seq > MAX_SEQ) return this.onOver(this.generation);
    const busy = isBusy(this.call);
    this.lastSent = seq;
    this.onItsWay = busy;
    this.isAnotherDue = false;
    const result = await this.parts.presence.signal({ generation, seq, busy });
    this.onItsWay = null;
    if (this.hasEnded) return;
    if (generation !== this.generation) return this.send();
    if (result.kind === 'failed') return this.retryAfter(result.reason);

    const state = result.data;
    if (!state.active || state.generation !== generation) return this.onOver(this.generation);
    this.serverSeq = Math.max(this.serverSeq, state.seq);
    this.accepted = busy;
    this.showAnswer(state);
    if (this.isAnotherDue || isBusy(this.call) !== busy) this.send();
    else this.schedule(HEARTBEAT_MS);
  }

  private retryAfter(reason: PresenceFailure) {
    switch (reason) {
      case 'signed-out':
      case 'unavailable':
        return this.onOver(this.generation);
      case 'network':
        return this.schedule(RETRY_MS);
      case 'consents':
      case 'profile':
        clearTimeout(this.confidence);
        this.show('unconfirmed', this.expiresAt);
        this.hold();
        break;
      case 'rate-limited':
        this.hold();
        break;
    }
    this.schedule(HEARTBEAT_MS);
  }

  private hold() {
    this.holdUntil = this.parts.monotonicNow() + HEARTBEAT_MS;
  }

  private schedule(waitMs: number) {
    clearTimeout(this.nextSignal);
    this.nextSignal = setTimeout(() => this.send(), waitMs);
  }

  private showAnswer({ visible, busy, expiresAt }: OwnAvailability) {
    clearTimeout(this.confidence);
    if (!visible) return this.show(busy ? 'hidden' : 'unconfirmed', expiresAt);
    this.show('visible', expiresAt);
    this.confidence = setTimeout(() => this.show('unconfirmed', expiresAt), VISIBLE_CONFIDENCE_MS);
  }

  private show(view: OngoingView, expiresAt: number) {
    const isShown = view === this.view && expiresAt === this.expiresAt;
    this.view = view;
    this.expiresAt = expiresAt;
    if (isShown || !this.isReady) return;
    this.parts.phone.updateService(ongoingTexts(view, expiresAt)).catch(() => undefined);
  }
}
