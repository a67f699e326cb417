import type { AppStateSource } from '@/device/appState.contract';
import type { ModuleFlagState } from '@/frame/config/moduleFlagState';
import type { OwnAvailability } from '../records';
import type { AutoNotice, PresenceService } from '../service/PresenceService';
import type { PresenceSnapshot } from '../service/PresenceState';
import { type AutoParts, AutoSession } from './AutoSession';

const LONGEST_TIMER_MS = 2_000_000_000;

interface ControllerParts extends AutoParts {
  presence: PresenceService;
  foreground: AppStateSource;
  /** What the server says of the feature at this moment. */
  flag: () => ModuleFlagState;
}

/** Runs the automatic status for as long as this phone shows the member to others with it. */
export class AutoStatusController {
  private session: AutoSession | null = null;
  /** The automatic status of an availability never begins twice. */
  private ended: string | null = null;
  /** An availability that has to be switched off, and couldn't be yet. */
  private owed: { generation: string; notice: AutoNotice } | null = null;
  private expiry: ReturnType<typeof setTimeout> | undefined;
  private isEvaluating = false;
  private isAskedAgain = false;
  private isDisposed = false;
  private readonly undo: (() => void)[];

  constructor(private readonly parts: ControllerParts) {
    this.undo = [
      parts.presence.subscribe(this.evaluate),
      parts.foreground.subscribe((state) => {
        if (state === 'active') this.payOwed();
        this.evaluate();
      }),
    ];
    this.evaluate();
  }

  dispose() {
    this.isDisposed = true;
    for (const step of this.undo) step();
    this.stop();
  }

  readonly evaluate = () => {
    this.isAskedAgain = true;
    if (!this.isEvaluating) this.evaluateWhileAsked();
  };

  private async evaluateWhileAsked() {
    this.isEvaluating = true;
    while (this.isAskedAgain && !this.isDisposed) {
      this.isAskedAgain = false;
      await this.evaluateOnce();
    }
    this.isEvaluating = false;
  }

  private async evaluateOnce() {
    const { presence, foreground, flag } = this.parts;
    const snapshot = presence.getSnapshot();
    const generation = await presence.localGeneration();
    // A change under way has stored what the server hasn't heard of; its end asks again.
    if (this.isDisposed || presence.isChanging()) return;
    if (snapshot !== presence.getSnapshot()) {
      this.isAskedAgain = true;
      return;
    }
    const own = this.ownToFollow(snapshot, generation);
    if (!own) return this.stop();
    if (flag() === 'disabled') return this.giveUp(own.generation, 'auto-off');
    this.wakeAtEnd(own);
    if (this.session) this.session.follow(own);
    else if (foreground.current() === 'active') this.begin(own);
  }

  /** Only the phone that has shown the member knows of their calls. */
  private ownToFollow(
    { status, own }: PresenceSnapshot,
    generation: string | null,
  ): OwnAvailability | null {
    const isKnown = status === 'ready' || status === 'failed';
    if (!own?.autoStatus || !isKnown) return null;
    const isOver = own.expiresAt <= this.parts.presence.serverNow();
    return isOver || own.generation !== generation || own.generation === this.ended ? null : own;
  }

  private begin(own: OwnAvailability) {
    const session = new AutoSession(this.parts, own, (generation) => {
      this.ended = generation;
      this.stop();
    });
    this.session = session;
    session.begin().catch(() => {
      if (this.session === session) this.giveUp(own.generation, 'service-failed');
    });
  }

  /** Nobody stays visible during their calls who wanted to be hidden. */
  private giveUp(generation: string, notice: AutoNotice) {
    this.ended = generation;
    this.stop();
    this.owed = { generation, notice };
    this.payOwed();
  }

  private async payOwed() {
    const { owed } = this;
    const { presence } = this.parts;
    if (!owed) return;
    if (presence.getSnapshot().own?.generation !== owed.generation) {
      this.owed = null;
      return;
    }
    const result = await presence.disable();
    if (result.kind === 'failed' || this.owed !== owed) return;
    this.owed = null;
    presence.setAutoNotice(owed.notice);
  }

  private stop() {
    clearTimeout(this.expiry);
    this.session?.end();
    this.session = null;
  }

  private wakeAtEnd({ expiresAt }: OwnAvailability) {
    clearTimeout(this.expiry);
    const wait = Math.max(0, expiresAt - this.parts.presence.serverNow()) + 1;
    this.expiry = setTimeout(this.evaluate, Math.min(wait, LONGEST_TIMER_MS));
  }
}
