/*
 * Holds the lock's state and moves it in one way: a call becomes an event, `transition` answers
 * with a new state and effects, the state is published, and the effects run in order, some sending
 * further events. Work that waits for storage or a prompt notes the epoch first and drops its
 * result if the state has moved on meanwhile. Reads and writes of the stored lock go through
 * `store.exclusive`, and a setting reaches the state only after it has been saved.
 */
import type { BiometricAvailability, BiometricOutcome } from '@/device/biometrics.contract';
import { Listeners } from '@/frame/state/Listeners';
import type { BiometricAdapter } from './biometricAdapter';
import { type CodeCheck, LockCodes, type LockCodesOptions } from './LockCodes';
import {
  type AppLockEffect,
  type AppLockEvent,
  type AppLockState,
  biometricAllowed,
  INITIAL_STATE,
  type LockPhase,
  type SavedLock,
  transition,
} from './lockMachine';
import type { AppLockSecret } from './lockRecords';
import type { LockTimeout } from './lockTimeout';

/**
 * After this time a start is shown as slow; the reading itself goes on.
 */
const RESOLVE_TIMEOUT_MS = 5000;

export interface AppLockSnapshot extends Omit<AppLockState, 'epoch' | 'hiddenAt'> {
  /** Told once after a forgotten code was reset. */
  notice: 'resetDone' | null;
}

interface AppLockOptions extends LockCodesOptions {
  biometric: BiometricAdapter;
  /** Answers true only when everything private is gone from the phone. */
  clearPrivateData: () => Promise<boolean>;
}

/**
 * The kind 'biometric' means that the prompt did not succeed, so the code was not looked at.
 */
export type BiometricEnabling =
  CodeCheck | { kind: 'biometric'; outcome: BiometricOutcome } | 'saveFailed';

/** The one owner of the lock's state: turns what happens into events and carries out the effects. */
export class AppLockService {
  /**
   * Replaced in `dispatch` alone, which keeps state, snapshot and effects in step.
   */
  private state = INITIAL_STATE;
  private notice: AppLockSnapshot['notice'] = null;
  /**
   * Rebuilt only in `publish`, so `getSnapshot` gives the same object until something changes and
   * callers can compare by identity.
   */
  private snapshot = snapshotOf(INITIAL_STATE, null);
  private readonly codes: LockCodes;

  private readonly changed = new Listeners();
  private readonly unlocked = new Listeners();
  private readonly reset = new Listeners();
  private readonly homeAsked = new Listeners();
  private readonly keyboardDismissed = new Listeners();

  /** The entry into "locked" that has had its automatic prompt. */
  private autoPromptedFor: number | null = null;
  /**
   * Number of the latest prompt, for unlocking or enabling, by which an outdated attempt can tell
   * whether the open prompt is its own.
   */
  private lastPrompt = 0;
  /**
   * A count, not a flag, so that one of two overlapping calls cannot end the mark of the other.
   */
  private enablingBiometric = 0;

  constructor(private readonly options: AppLockOptions) {
    this.codes = new LockCodes(options);
  }

  readonly getSnapshot = (): AppLockSnapshot => this.snapshot;
  /**
   * The listener is wrapped in a new function, so it is taken off through what `add` returns, not
   * by handing it over again.
   */
  readonly subscribe = (listener: () => void) => this.changed.add(harmless(listener));

  readonly onUnlocked = (listener: () => void) => this.unlocked.add(harmless(listener));
  /** Called more than once for one reset. */
  readonly onReset = (listener: () => void) => this.reset.add(harmless(listener));
  readonly onNavigateHome = (listener: () => void) => this.homeAsked.add(harmless(listener));
  readonly onDismissKeyboard = (listener: () => void) =>
    this.keyboardDismissed.add(harmless(listener));

  now(): number {
    return this.options.clock.now();
  }

  biometricAvailability(): Promise<BiometricAvailability> {
    return this.options.biometric.availability();
  }

  mount(): Promise<void> {
    return this.dispatch({ type: 'mount' });
  }

  background() {
    // The prompt of `enableBiometric` sends no event, so `transition` knows nothing of it and it
    // has to be cancelled here.
    if (this.enablingBiometric > 0) this.options.biometric.cancel().catch(() => undefined);
    this.send({ type: 'background' });
  }

  active() {
    this.send({ type: 'active' });
  }

  retry(): Promise<void> {
    return this.dispatch({ type: 'retry' });
  }

  requestForgot() {
    this.send({ type: 'forgotRequested' });
  }

  cancelForgot() {
    this.send({ type: 'forgotCancelled' });
  }

  confirmForgot(): Promise<void> {
    return this.dispatch({ type: 'forgotConfirmed' });
  }

  /** The countdown of the lock screen has run out. */
  clearWait() {
    this.send({ type: 'waiting', waitUntil: null });
  }

  dismissNotice() {
    if (!this.notice) return;
    this.notice = null;
    // The notice lies outside the state that `transition` handles, so no event would publish this
    // change.
    this.publish();
  }

  async unlockWithCode(code: string): Promise<CodeCheck | 'stale'> {
    if (this.state.status !== 'locked' || this.state.phase !== 'code') return 'stale';
    // Takes effect before the first wait: a second call finds the phase 'checking' and ends as
    // 'stale'. The epoch is noted only afterwards, because this event may change it.
    this.send({ type: 'checkStarted' });
    const isCurrent = this.whileIn('checking');

    const { result, secret } = await this.options.store.exclusive(() => this.codes.check(code));
    // Reported even when the attempt is outdated, as a missing secret concerns the lock itself and
    // not just this attempt.
    if (secret.kind === 'absent') {
      this.send({ type: 'secretMissing' });
      return result;
    }
    if (!isCurrent()) return 'stale';
    this.send(checkEnded(result));
    return result;
  }

  /**
   * Looks for obstacles in the storage, then asks whether the sensor is available, then opens the
   * prompt. After each of these waits the attempt must still be current, or it ends as 'stale'
   * without touching the state.
   */
  async unlockWithBiometric(): Promise<BiometricOutcome | 'stale' | 'wait'> {
    const { biometric, store } = this.options;
    if (!biometricAllowed(this.state)) return 'stale';
    this.send({ type: 'biometricStarted' });
    const isCurrent = this.whileIn('biometric');
    const finish = (outcome: BiometricOutcome) => {
      this.send({ type: 'biometricFinished', outcome });
      return outcome;
    };

    // The exclusive turn ends before the prompt opens, so a prompt left open holds up no other
    // work on the store.
    const obstacle = await store.exclusive(() => this.biometricObstacle());
    if (obstacle === 'missing') {
      this.send({ type: 'secretMissing' });
      return 'stale';
    }
    if (!isCurrent()) return 'stale';
    // A number is the end of a wait in wall time. It is sorted out before the test below, which
    // would hand it to `finish` as an outcome.
    if (typeof obstacle === 'number') {
      this.send({ type: 'waiting', waitUntil: obstacle });
      return 'wait';
    }
    if (obstacle) return finish(obstacle);

    const availability = await biometric.availability();
    if (!isCurrent()) return 'stale';
    if (availability !== 'available') return finish('unavailable');

    this.lastPrompt += 1;
    const prompt = this.lastPrompt;
    const outcome = await biometric.authenticate('unlock', isCurrent);
    if (!isCurrent()) {
      // Cancels only its own prompt. If this was prompt 3 and a newer attempt has opened prompt 4,
      // `lastPrompt` is 4 and that one stays open.
      if (this.lastPrompt === prompt) await biometric.cancel();
      return 'stale';
    }
    if (outcome === 'ok') {
      // The success is recorded before the app opens. That is one more wait, so the attempt is
      // checked once more.
      await store.exclusive(() => this.codes.succeeded());
      if (!isCurrent()) return 'stale';
    }
    return finish(outcome);
  }

  /** Opens the prompt by itself, once each time the app locks. */
  autoBiometric() {
    // `lockEntry` names one entry into 'locked': after a cancelled prompt it is unchanged and
    // nothing opens, while the next locking allows one prompt again.
    if (!biometricAllowed(this.state) || this.autoPromptedFor === this.state.lockEntry) return;
    this.autoPromptedFor = this.state.lockEntry;
    this.unlockWithBiometric().catch(() => undefined);
  }

  async enable(code: string, timeout: LockTimeout): Promise<'ok' | 'failed'> {
    if (this.state.status !== 'disabled') return 'failed';
    const { store } = this.options;
    return store.exclusive(async () => {
      const record = await this.codes.makeRecord(code, timeout);
      // The state turns on only after the store has accepted the record, so a failed save leaves
      // the lock off in both places.
      if (!(await store.enable(record, this.now()))) return 'failed';
      this.codes.forgetLastFailure();
      this.commit({ on: true, timeout, biometric: false });
      return 'ok';
    });
  }

  changeCode(current: string, next: string): Promise<CodeCheck | 'saveFailed'> {
    return this.withCode(current, async (old) => {
      const record = await this.codes.makeRecord(next, old.timeout);
      // The new record is made from the code and the timeout alone; without this `bio` a change of
      // code would switch biometrics off.
      return this.save({ ...record, bio: old.bio });
    });
  }

  disable(code: string): Promise<CodeCheck | 'saveFailed'> {
    return this.withCode(code, async () => {
      if (!(await this.options.store.disable())) return false;
      this.codes.forgetLastFailure();
      this.commit({ on: false });
      return true;
    });
  }

  changeTimeout(timeout: LockTimeout): Promise<'ok' | 'failed'> {
    return this.changeRecord((record) => ({ ...record, timeout }));
  }

  disableBiometric(): Promise<'ok' | 'failed'> {
    return this.changeRecord((record) => ({ ...record, bio: undefined }));
  }

  /**
   * The prompt comes first and the code second, and `bio` is saved only when both succeed. The
   * prompt stays outside the exclusive turn that `withCode` takes.
   */
  async enableBiometric(code: string): Promise<BiometricEnabling> {
    if (this.state.status !== 'unlocked') return { kind: 'failed' };
    const outcome = await this.confirmBiometric();
    if (outcome !== 'ok') return { kind: 'biometric', outcome };
    return this.withCode(code, (record) => this.save({ ...record, bio: true }));
  }

  private async confirmBiometric(): Promise<BiometricOutcome> {
    const { biometric } = this.options;
    const isCurrent = () => this.state.status === 'unlocked';
    this.enablingBiometric += 1;
    try {
      if ((await biometric.availability()) !== 'available') return 'unavailable';
      if (!isCurrent()) return 'cancel';
      this.lastPrompt += 1;
      return await biometric.authenticate('enable', isCurrent);
    } finally {
      // Lowered on early returns and errors too; otherwise each later move to the background would
      // cancel prompts for nothing.
      this.enablingBiometric -= 1;
    }
  }

  /** What keeps biometrics from unlocking: an outcome, or the end of a wait that still runs. */
  private async biometricObstacle(): Promise<'missing' | 'error' | 'unavailable' | number | null> {
    const secret = await this.options.store.readSecret();
    if (secret.kind === 'absent') return 'missing';
    if (secret.kind !== 'ok') return 'error';
    if (!secret.record.bio) return 'unavailable';
    // A record of attempts that cannot be read counts as an error. Null means that the way is
    // clear, so a failure must not turn into it.
    return this.codes.nextAttemptAt().catch(() => 'error');
  }

  /** A change of the settings that the current code has to allow. */
  private async withCode(
    code: string,
    change: (record: AppLockSecret) => Promise<boolean>,
  ): Promise<CodeCheck | 'saveFailed'> {
    if (this.state.status !== 'unlocked') return { kind: 'failed' };
    // Check and change share one exclusive turn, so no other exclusive work comes between the
    // right code and the write. The `change` functions therefore use the store directly and take
    // no turn of their own.
    return this.options.store.exclusive(async () => {
      const { result, secret } = await this.codes.check(code);
      if (secret.kind === 'absent') this.send({ type: 'secretMissing' });
      // A wrong code or a running wait goes back as it is, and `change` is not called.
      if (result.kind !== 'ok' || secret.kind !== 'ok') return result;
      return (await change(secret.record)) ? result : 'saveFailed';
    });
  }

  private async changeRecord(
    change: (record: AppLockSecret) => AppLockSecret,
  ): Promise<'ok' | 'failed'> {
    if (this.state.status !== 'unlocked') return 'failed';
    const { store } = this.options;
    return store.exclusive(async () => {
      // Read afresh inside the turn, so the change builds on what is stored now and keeps the
      // other fields.
      const secret = await store.readSecret();
      return secret.kind === 'ok' && (await this.save(change(secret.record))) ? 'ok' : 'failed';
    });
  }

  private async save(record: AppLockSecret): Promise<boolean> {
    try {
      await this.options.store.writeSecret(record);
    } catch {
      return false;
    }
    // Reached only after the write. The published settings come from the saved record, where a
    // missing `bio` means off.
    this.commit({ on: true, timeout: record.timeout, biometric: record.bio === true });
    return true;
  }

  private commit(lock: SavedLock) {
    this.send({ type: 'stored', lock });
  }

  /** Whether the attempt that begins now is still the one that the member waits for. */
  private whileIn(phase: LockPhase): () => boolean {
    const { epoch } = this.state;
    return () =>
      this.state.epoch === epoch && this.state.status === 'locked' && this.state.phase === phase;
  }

  /** For events whose effects nobody waits for. */
  private send(event: AppLockEvent) {
    this.dispatch(event).catch(() => undefined);
  }

  private async dispatch(event: AppLockEvent): Promise<void> {
    const { clock } = this.options;
    const now = { wall: clock.now(), mono: clock.monotonicNow() };
    const { state, effects } = transition(this.state, event, now);
    // The same object back means that the event does not apply in this state, so nothing is
    // published and no effect runs.
    if (state === this.state) return;
    // Before anybody sees the new state: what waits must not mistake it for the unlock.
    if (effects.includes('dropWaiting')) this.reset.call();
    // A notice of an earlier reset must not show during a new start or a new reset.
    if (event.type === 'mount' || event.type === 'forgotConfirmed') this.notice = null;
    this.state = state;
    this.publish();
    // Each effect waits for the one before it: a marker of 'reset' listed ahead of 'runClear' is
    // written before anything is cleared. Effects may dispatch in turn, so the promise of `mount`
    // covers the whole start.
    for (const effect of effects) await this.carryOut(effect);
  }

  private publish() {
    this.snapshot = snapshotOf(this.state, this.notice);
    this.changed.call();
  }

  private async carryOut(effect: AppLockEffect): Promise<void> {
    const { store, biometric } = this.options;
    switch (effect) {
      case 'dismissKeyboard':
        return this.keyboardDismissed.call();
      case 'flushWaiting':
        return this.unlocked.call();
      case 'navigateHome':
        return this.homeAsked.call();
      case 'cancelBiometric':
        return biometric.cancel();
      case 'persistReset':
        // A marker that cannot be written does not keep the following effects, such as the
        // clearing, from running.
        return store.exclusive(() => store.writeMarker('reset')).catch(() => undefined);
      case 'resolve':
        return this.resolve();
      case 'runClear':
        return this.clearForReset();
      case 'dropWaiting':
      // Done before the new state was published.
    }
  }

  private async resolve(): Promise<void> {
    const { store } = this.options;
    const { epoch } = this.state;
    const timer = setTimeout(() => {
      // This event has to leave the epoch as it is, or the result that arrives later would be
      // dropped below.
      if (this.state.epoch === epoch) this.send({ type: 'resolveSlow' });
    }, RESOLVE_TIMEOUT_MS);
    const result = await store.exclusive(store.resolve);
    clearTimeout(timer);
    if (this.state.epoch === epoch) await this.dispatch({ type: 'resolved', result });
  }

  private async clearForReset(): Promise<void> {
    const { epoch } = this.state;
    // An error counts as not cleared, so the lock never opens on a clearing that broke off.
    const ok = await this.clearEverything().catch(() => false);
    if (this.state.epoch !== epoch || this.state.status !== 'resetting') return;
    if (ok) {
      this.codes.forgetLastFailure();
      // Set before the event, so that the notice and the lock's new status appear in the same
      // snapshot.
      this.notice = 'resetDone';
    }
    await this.dispatch({ type: 'resetResult', ok });
  }

  private async clearEverything(): Promise<boolean> {
    const { store, clearPrivateData } = this.options;
    // The order matters: the stored lock goes only once the private data is gone. After a failure
    // it is still there and a retry or the next start can go on.
    return (await clearPrivateData()) && (await store.exclusive(store.finishReset));
  }
}

function snapshotOf(state: AppLockState, notice: AppLockSnapshot['notice']): AppLockSnapshot {
  // Takes the two inner fields out of what listeners see; the rest is passed on as it is.
  const { epoch, hiddenAt, ...shown } = state;
  return { ...shown, notice };
}

function checkEnded(result: CodeCheck): AppLockEvent {
  switch (result.kind) {
    case 'ok':
      return { type: 'codeChecked', ok: true };
    case 'wrong':
      return { type: 'codeChecked', ok: false, waitUntil: result.waitUntil };
    case 'wait':
      // No code was judged during a wait, so this reports the deadline and not another wrong code.
      return { type: 'waiting', waitUntil: result.waitUntil };
    case 'failed':
      return { type: 'checkFailed' };
  }
}

/** A listener that fails must keep neither the lock nor the other listeners from going on. */
function harmless(listener: () => void): () => void {
  return () => {
    try {
      listener();
    } catch {
      // Its own trouble.
    }
  };
}
