import { Listeners } from '@/frame/state/Listeners';
import { createQueue } from '@/frame/state/queue';
import { type SpeechRecord, type SpeechTarget, targetKey } from '../speech/speechText';
import type { SpeechEvent, SpeechStatus } from './speechEvents';
import type { SpeechPort } from './speechPort';

interface Place {
  target: SpeechTarget;
  /** The chunk being spoken, or the next one to speak. */
  index: number;
  total: number;
}

type PauseNotice = 'error' | 'network' | 'noisy' | 'focus' | null;

export type ListenState =
  | { kind: 'idle'; notice: 'start_failed' | 'focus_denied' | null }
  | ({ kind: 'playing' } & Place)
  | ({ kind: 'paused'; notice: PauseNotice } & Place);

export type Availability =
  | { kind: 'unknown' }
  | { kind: 'no-module' }
  | { kind: 'unavailable'; reason: 'no_engine' | 'no_voice' }
  /** With `network` the voice speaks only online. */
  | { kind: 'ready'; network: boolean };

interface ListenSnapshot {
  state: ListenState;
  availability: Availability;
}

interface SavedPlace {
  digest: string;
  index: number;
  isProtected: boolean;
}

interface Run {
  speech: SpeechRecord;
  /** Where the newest speak call began. */
  startIndex: number;
  rate: number;
  /** Null until the phone has answered that call; events of any other session are late ones. */
  session: number | null;
}

const IDLE: ListenState = { kind: 'idle', notice: null };

/**
 * Reads one text at a time aloud and remembers, until the app ends, where the listener stopped in
 * each. What it asks of the phone it asks one after another: a text must never begin behind the
 * back of a stop.
 */
export class ListenService {
  private snapshot: ListenSnapshot = { state: IDLE, availability: { kind: 'unknown' } };
  private readonly places = new Map<string, SavedPlace>();
  private run: Run | null = null;
  private isStarting = false;
  /** Events that came before the phone had named their session; null when none is awaited. */
  private early: SpeechEvent[] | null = null;
  private mayNeedNetwork = false;
  private isSubscribed = false;
  private readonly queue = createQueue();
  private readonly changed = new Listeners();

  constructor(private readonly phone: SpeechPort) {}

  readonly getSnapshot = (): ListenSnapshot => this.snapshot;
  readonly subscribe = this.changed.add;

  readonly refreshAvailability = async (): Promise<void> => {
    const status = await this.phone.status();
    if (status?.engine === 'ok' && status.voice !== 'none') {
      this.mayNeedNetwork = status.voice !== 'local';
    }
    this.show({ availability: availabilityOf(status) });
  };

  /** Where the listener stopped in this very text; null to begin at its start. */
  resumeIndex({ target, digest, chunks }: SpeechRecord): number | null {
    const place = this.places.get(targetKey(target));
    return place && place.digest === digest && place.index < chunks.length ? place.index : null;
  }

  /** Another start while one is under way is taken for the same press. */
  async start(speech: SpeechRecord, rate: number): Promise<void> {
    if (this.isStarting) return;
    this.isStarting = true;
    await this.queue.run(() => this.begin(speech, rate));
    this.isStarting = false;
  }

  pause(): Promise<void> {
    return this.queue.run(() => this.pauseNow());
  }

  stop(): Promise<void> {
    return this.queue.run(() => this.stopNow());
  }

  /** The member left the text's screen. */
  leave(target: SpeechTarget): Promise<void> {
    return this.queue.run(async () => {
      if (this.isCurrent(target)) await this.pauseNow();
    });
  }

  /** The text on the screen may be another than the one being read. */
  textChanged({ target, digest }: SpeechRecord): Promise<void> {
    return this.queue.run(async () => {
      if (this.isCurrent(target) && this.run?.speech.digest !== digest) await this.stopNow();
    });
  }

  changeRate(rate: number): Promise<void> {
    return this.queue.run(async () => {
      const { state } = this.snapshot;
      if (!this.run || state.kind !== 'playing' || this.run.rate === rate) return;
      await this.speak({ ...this.run, startIndex: state.index, rate, session: null });
    });
  }

  /** No place in a text for members may outlive their right to it, and none may be read on. */
  releaseProtected(): Promise<void> {
    this.forgetProtectedPlaces();
    return this.queue.run(async () => {
      this.forgetProtectedPlaces();
      if (this.run?.speech.protected) await this.stopNow();
    });
  }

  dismissNotice() {
    const { state } = this.snapshot;
    if (state.kind !== 'playing' && state.notice) this.show({ state: { ...state, notice: null } });
  }

  openVoiceSettings(): Promise<boolean> {
    return this.phone.openVoiceSettings();
  }

  private async begin(speech: SpeechRecord, rate: number) {
    const { availability, state } = this.snapshot;
    if (availability.kind !== 'ready') return;
    if (!this.isSubscribed) this.phone.subscribe((event) => this.onEvent(event));
    this.isSubscribed = true;
    if (this.run && state.kind === 'playing' && !this.isCurrent(speech.target)) {
      this.savePlace(this.run.speech, state.index);
    }
    const startIndex = this.resumeIndex(speech) ?? 0;
    await this.speak({ speech, startIndex, rate, session: null });
  }

  private async speak(run: Run) {
    const { target, chunks } = run.speech;
    const early: SpeechEvent[] = [];
    this.early = early;
    this.run = run;
    this.show({
      state: { kind: 'playing', target, index: run.startIndex, total: chunks.length },
    });
    const answer = await this.phone.speak(chunks, run.startIndex, run.rate);
    this.early = null;
    if ('session' in answer) {
      run.session = answer.session;
      for (const event of early) this.onEvent(event);
      return;
    }
    this.run = null;
    this.show({ state: { kind: 'idle', notice: answer.failure } });
    // The voice may be gone.
    if (answer.failure === 'start_failed') await this.refreshAvailability();
  }

  private onEvent(event: SpeechEvent) {
    if (this.early) {
      this.early.push(event);
      return;
    }
    const { state } = this.snapshot;
    const { run } = this;
    if (!run || state.kind !== 'playing' || event.session !== run.session) return;
    switch (event.type) {
      case 'chunk':
        if (event.index < state.total) this.show({ state: { ...state, index: event.index } });
        break;
      case 'done':
        this.end(run);
        break;
      case 'error': {
        const isOffline = event.online === false && this.mayNeedNetwork;
        // Only a chunk that never began tells that the voice could not be reached.
        const notice = isOffline && event.index === run.startIndex ? 'network' : 'error';
        this.pauseAt(run, event.index, notice);
        break;
      }
      case 'interrupted':
        this.pauseAt(run, state.index, event.reason);
    }
  }

  private async pauseNow() {
    const { state } = this.snapshot;
    if (!this.run || state.kind !== 'playing') return;
    this.pauseAt(this.run, state.index, null);
    await this.phone.stop();
  }

  private async stopNow() {
    if (!this.run) return;
    this.end(this.run);
    await this.phone.stop();
  }

  private pauseAt(run: Run, index: number, notice: PauseNotice) {
    const { target, chunks } = run.speech;
    run.session = null;
    this.savePlace(run.speech, index);
    this.show({ state: { kind: 'paused', target, index, total: chunks.length, notice } });
  }

  private end({ speech }: Run) {
    this.places.delete(targetKey(speech.target));
    this.run = null;
    this.show({ state: IDLE });
  }

  private savePlace(speech: SpeechRecord, index: number) {
    const { target, digest, protected: isProtected = false } = speech;
    this.places.set(targetKey(target), { digest, index, isProtected });
  }

  private forgetProtectedPlaces() {
    for (const [key, { isProtected }] of this.places) if (isProtected) this.places.delete(key);
  }

  private isCurrent(target: SpeechTarget): boolean {
    return this.run !== null && targetKey(this.run.speech.target) === targetKey(target);
  }

  private show(change: Partial<ListenSnapshot>) {
    this.snapshot = { ...this.snapshot, ...change };
    this.changed.call();
  }
}

function availabilityOf(status: SpeechStatus | null): Availability {
  if (!status) return { kind: 'no-module' };
  if (status.engine !== 'ok') return { kind: 'unavailable', reason: 'no_engine' };
  if (status.voice === 'none') return { kind: 'unavailable', reason: 'no_voice' };
  return { kind: 'ready', network: status.voice === 'network' };
}
