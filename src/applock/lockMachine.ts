/*
 * Works out how the app lock reacts to each event, without touching storage, screen or clock
 * itself. The caller passes the present state, an event and the time to transition, which lets
 * respond pick the change and then adds the effects that follow from crossing between blocking and
 * open or from leaving the biometric prompt. Handlers first check status and phase, so a result
 * that arrives too late gets the same state object back. Counters such as epoch are carried
 * through every reload and reset, because work in flight is judged by them.
 */
import type { BiometricOutcome } from '@/device/biometrics.contract';
import { DEFAULT_TIMEOUT, type LockTimeout, type Moment, shouldLockOnActive } from './lockTimeout';

type LockStatus =
  | 'loading'
  | 'disabled'
  | 'unlocked'
  /** Hidden while the app is in the background; opens again by itself within the timeout. */
  | 'covered'
  | 'locked'
  /** A lock was set, but its code can't be read any more. */
  | 'broken'
  /** The phone could not say whether there is a lock. */
  | 'error'
  /** The code was forgotten: the private data are being cleared. */
  | 'resetting';

/**
 * Describes the locked status, except for 'forgot-confirm', which can also be entered from
 * 'broken' and 'error'.
 */
export type LockPhase = 'code' | 'checking' | 'biometric' | 'forgot-confirm';

type LockMessage =
  | 'wrong'
  | 'checkFailed'
  | 'canRetry'
  | 'resetFailed'
  | 'biometricLockout'
  | 'biometricUnavailable'
  | 'biometricFailed';

export interface AppLockState {
  status: LockStatus;
  timeout: LockTimeout;
  phase: LockPhase;
  /** Wall-clock time before which neither a code nor biometrics may be tried. */
  waitUntil: number | null;
  /** That wait in whole seconds, as it stood when it was set. */
  waitSeconds: number | null;
  message: LockMessage | null;
  /** Counts only while the status is "resetting". */
  reset: 'running' | 'failed';
  /** Rises whenever work in flight becomes obsolete; such work then drops its result. */
  epoch: number;
  /** When the app left the foreground; null while it is there. */
  hiddenAt: Moment | null;
  /** Loading takes longer than it should. */
  slow: boolean;
  /**
   * Whether the saved settings let biometrics unlock; turned off again when the lock is disabled,
   * broken or can't be read.
   */
  biometric: boolean;
  /** Biometrics gave up until the next time the app locks. */
  biometricBlocked: boolean;
  /** How often the app has locked. */
  lockEntry: number;
}

/**
 * Starts as 'loading', which counts as blocking, so the app stays covered until storage has
 * answered. It is also the base for loading again and for the state after a finished reset.
 */
export const INITIAL_STATE: AppLockState = {
  status: 'loading',
  timeout: DEFAULT_TIMEOUT,
  phase: 'code',
  waitUntil: null,
  waitSeconds: null,
  message: null,
  reset: 'running',
  epoch: 0,
  hiddenAt: null,
  slow: false,
  biometric: false,
  biometricBlocked: false,
  lockEntry: 0,
};

interface LockSettings {
  timeout: LockTimeout;
  biometric: boolean;
}

/** What the phone's storage says about the lock. */
export type StoredLock =
  { kind: 'disabled' | 'broken' | 'error' } | ({ kind: 'locked' | 'resetting' } & LockSettings);

/** A change of the settings that has been saved. */
export type SavedLock = { on: false } | ({ on: true } & LockSettings);

export type AppLockEvent =
  | { type: 'mount' }
  | { type: 'resolved'; result: StoredLock }
  | { type: 'resolveSlow' }
  | { type: 'retry' }
  | { type: 'background' }
  | { type: 'active' }
  | { type: 'checkStarted' }
  | { type: 'codeChecked'; ok: true }
  | { type: 'codeChecked'; ok: false; waitUntil: number | null }
  | { type: 'checkFailed' }
  | { type: 'waiting'; waitUntil: number | null }
  | { type: 'biometricStarted' }
  | { type: 'biometricFinished'; outcome: BiometricOutcome }
  | { type: 'forgotRequested' }
  | { type: 'forgotCancelled' }
  | { type: 'forgotConfirmed' }
  | { type: 'resetResult'; ok: boolean }
  | { type: 'stored'; lock: SavedLock }
  | { type: 'secretMissing' };

export type AppLockEffect =
  | 'dismissKeyboard'
  /** What waited for the unlock goes ahead. */
  | 'flushWaiting'
  /** What waited for the unlock is forgotten. */
  | 'dropWaiting'
  | 'navigateHome'
  | 'cancelBiometric'
  | 'resolve'
  | 'persistReset'
  | 'runClear';

interface Transition {
  state: AppLockState;
  effects: AppLockEffect[];
}

/**
 * Named by its exceptions, so a status added later blocks unless it is listed here.
 */
export function isBlocking(status: LockStatus): boolean {
  return status !== 'disabled' && status !== 'unlocked';
}

/**
 * 'broken', 'error' and 'resetting' count as enabled too, although none of them has a code that
 * could be entered.
 */
export function isEnabled(status: LockStatus): boolean {
  return status !== 'disabled' && status !== 'loading';
}

/**
 * The phase must be 'code', so no prompt starts during a check or a second prompt. A wait blocks
 * until a 'waiting' event with null clears it, even if its time has already passed.
 */
export function biometricAllowed(state: AppLockState): boolean {
  return (
    isIn(state, 'code') && state.biometric && !state.biometricBlocked && state.waitUntil === null
  );
}

/**
 * The lock's whole behaviour: the next state, and what has to be done on the way there, in order.
 * An event that changes nothing answers the very same state.
 */
export function transition(state: AppLockState, event: AppLockEvent, now: Moment): Transition {
  const step = respond(state, event, now);
  const effects = [...step.effects];
  const wasBlocking = isBlocking(state.status);
  const blocks = isBlocking(step.state.status);
  if (!wasBlocking && blocks) effects.unshift('dismissKeyboard');
  // Goes last, after the event's own effects. When a reset ends, the list is 'dropWaiting',
  // 'navigateHome', 'flushWaiting', so whatever waited is dropped before the flush could let it
  // run.
  if (wasBlocking && !blocks) effects.push('flushWaiting');
  const leavesPrompt = isIn(state, 'biometric') && !isIn(step.state, 'biometric');
  // When the prompt itself reported its end there is nothing left to cancel; any other way out,
  // such as going to the background, has to close it.
  if (leavesPrompt && event.type !== 'biometricFinished') effects.unshift('cancelBiometric');
  return { state: step.state, effects };
}

function respond(state: AppLockState, event: AppLockEvent, now: Moment): Transition {
  switch (event.type) {
    case 'mount':
      return to(loadAgain(state), 'resolve');
    case 'resolved':
      // A retry of a slow load can leave two reads under way. The first answer ends 'loading', and
      // the second is ignored here.
      return state.status === 'loading' ? resolved(state, event.result) : to(state);
    case 'resolveSlow':
      return to(state.status === 'loading' && !state.slow ? { ...state, slow: true } : state);
    case 'retry':
      return retried(state);
    case 'background':
      return to(hidden(state, now));
    case 'active':
      return to(shownAgain(state, now));
    case 'checkStarted':
      return to(isIn(state, 'code') ? { ...state, phase: 'checking', message: null } : state);
    case 'codeChecked':
      // The phase is no longer 'checking' if the app was hidden or a wait began during the check,
      // and then even a correct code does not unlock.
      if (!isIn(state, 'checking')) return to(state);
      return to(
        event.ok
          ? unlocked(state)
          : { ...state, phase: 'code', message: 'wrong', ...waitFrom(event.waitUntil, now) },
      );
    case 'checkFailed':
      return to(
        isIn(state, 'checking') ? { ...state, phase: 'code', message: 'checkFailed' } : state,
      );
    case 'waiting':
      return to(state.status === 'locked' ? waiting(state, event.waitUntil, now) : state);
    case 'biometricStarted':
      return to(
        biometricAllowed(state)
          ? { ...state, phase: 'biometric', message: null, epoch: state.epoch + 1 }
          : state,
      );
    case 'biometricFinished':
      return to(isIn(state, 'biometric') ? biometricFinished(state, event.outcome) : state);
    case 'forgotRequested':
      // Allowed during a code check: the phase changes and the epoch rises, so the check's result
      // no longer counts. An open biometric prompt has to end first.
      return to(
        canForget(state) && state.phase !== 'biometric'
          ? { ...state, phase: 'forgot-confirm', message: null, epoch: state.epoch + 1 }
          : state,
      );
    case 'forgotCancelled':
      // The status was not touched by the question, so 'broken' or 'error' simply shows its own
      // content again.
      return to(state.phase === 'forgot-confirm' ? { ...state, phase: 'code' } : state);
    case 'forgotConfirmed':
      // The reset is to be recorded before clearing begins, since a stored reset is what brings
      // 'resetting' back after a restart.
      return state.phase === 'forgot-confirm' && canForget(state)
        ? to(resetting(state), 'persistReset', 'dropWaiting', 'runClear')
        : to(state);
    case 'resetResult':
      return resetEnded(state, event.ok);
    case 'stored':
      return to(event.lock.on ? switchedOn(state, event.lock, now) : switchedOff(state));
    case 'secretMissing':
      // Storage is asked again instead of guessing what happened to the code. hiddenAt is put back
      // because loadAgain clears it, and the app may still be in the background.
      return hasCode(state)
        ? to({ ...loadAgain(state), hiddenAt: state.hiddenAt }, 'resolve')
        : to(state);
  }
}

const NO_WAIT = { waitUntil: null, waitSeconds: null };

function to(state: AppLockState, ...effects: AppLockEffect[]): Transition {
  return { state, effects };
}

/**
 * Both are compared because phase keeps its value in other statuses: 'broken' may stand at
 * 'forgot-confirm' without being locked.
 */
function isIn(state: AppLockState, phase: LockPhase): boolean {
  return state.status === 'locked' && state.phase === phase;
}

function hasCode({ status }: AppLockState): boolean {
  return status === 'unlocked' || status === 'covered' || status === 'locked';
}

function canForget({ status }: AppLockState): boolean {
  return status === 'locked' || status === 'broken' || status === 'error';
}

/**
 * Rounds up and never goes below one second. With waitUntil at 10500 and the wall clock at 8000,
 * 2500 ms become 3; a time already past still gives 1, and the countdown then ends the wait.
 */
function waitFrom(waitUntil: number | null, now: Moment) {
  if (waitUntil === null) return NO_WAIT;
  return { waitUntil, waitSeconds: Math.max(1, Math.ceil((waitUntil - now.wall) / 1000)) };
}

/**
 * Forgets everything but the timeout and the two counters. Were the epoch to start at 0 again, old
 * work could match a later epoch and deliver its result.
 */
function loadAgain(state: AppLockState): AppLockState {
  return {
    ...INITIAL_STATE,
    timeout: state.timeout,
    epoch: state.epoch + 1,
    lockEntry: state.lockEntry,
  };
}

/**
 * Each call is a new lock entry: it ends any wait, gives biometrics another chance and makes
 * earlier work obsolete. hiddenAt stays, because locking can happen while the app is away.
 */
function locked(state: AppLockState): AppLockState {
  return {
    ...state,
    ...NO_WAIT,
    status: 'locked',
    phase: 'code',
    message: null,
    slow: false,
    biometricBlocked: false,
    epoch: state.epoch + 1,
    lockEntry: state.lockEntry + 1,
  };
}

function unlocked(state: AppLockState): AppLockState {
  return {
    ...state,
    ...NO_WAIT,
    status: 'unlocked',
    phase: 'code',
    message: null,
    hiddenAt: null,
  };
}

/**
 * Serves a confirmed reset, one resumed from storage and a retry. The new epoch keeps a late
 * result of an earlier attempt apart from this one.
 */
function resetting(state: AppLockState): AppLockState {
  return {
    ...state,
    status: 'resetting',
    reset: 'running',
    phase: 'code',
    message: null,
    epoch: state.epoch + 1,
  };
}

function resolved(loading: AppLockState, result: StoredLock): Transition {
  const state = { ...loading, slow: false };
  switch (result.kind) {
    case 'disabled':
      return to({ ...state, ...NO_WAIT, status: 'disabled', message: null, biometric: false });
    case 'locked':
      return to(locked({ ...state, timeout: result.timeout, biometric: result.biometric }));
    case 'resetting':
      return to(
        resetting({ ...state, timeout: result.timeout, biometric: result.biometric }),
        'dropWaiting',
        'runClear',
      );
    case 'broken':
    // Neither kind carries settings, so biometrics are switched off and the timeout stays as it
    // was.
    case 'error':
      return to({
        ...state,
        status: result.kind,
        phase: 'code',
        message: null,
        biometric: false,
        epoch: state.epoch + 1,
      });
  }
}

function retried(state: AppLockState): Transition {
  if (state.status === 'error') return to(loadAgain(state), 'resolve');
  // The epoch stays, so that the read already under way may still deliver.
  if (state.status === 'loading' && state.slow) return to({ ...state, slow: false }, 'resolve');
  // Saves the reset again, as the first attempt may have failed at that very step. reset returns
  // to 'running', so a second press falls through to the unchanged state.
  if (state.status === 'resetting' && state.reset === 'failed') {
    return to(resetting(state), 'persistReset', 'runClear');
  }
  return to(state);
}

function hidden(before: AppLockState, now: Moment): AppLockState {
  // "Inactive" and "background" follow each other; the time away counts from the first.
  const state = before.hiddenAt ? before : { ...before, hiddenAt: now };
  // A timeout of 0 locks on leaving; any other only covers, and shownAgain decides later whether
  // the time away was too long.
  if (state.status === 'unlocked') {
    return state.timeout === 0
      ? locked(state)
      : { ...state, status: 'covered', epoch: state.epoch + 1 };
  }
  // Leaving abandons the attempt: the phase goes back to 'code' and the epoch rises, so a result
  // that comes in meanwhile is dropped.
  if (isIn(state, 'checking') || isIn(state, 'biometric')) {
    return { ...state, phase: 'code', epoch: state.epoch + 1 };
  }
  return state;
}

function shownAgain(before: AppLockState, now: Moment): AppLockState {
  const state = before.hiddenAt ? { ...before, hiddenAt: null } : before;
  if (state.status !== 'covered') return state;
  // Reads the time from before, since state has already lost its hiddenAt.
  return shouldLockOnActive(state.timeout, before.hiddenAt, now)
    ? locked(state)
    : { ...state, status: 'unlocked' };
}

/**
 * Null ends a wait. If there was none the state stays the same, so 'canRetry' does not appear out
 * of nowhere.
 */
function waiting(state: AppLockState, waitUntil: number | null, now: Moment): AppLockState {
  if (waitUntil === null) {
    return state.waitUntil === null ? state : { ...state, ...NO_WAIT, message: 'canRetry' };
  }
  // A new wait stops an attempt under way but leaves an open 'forgot-confirm' question alone.
  const isTrying = state.phase === 'checking' || state.phase === 'biometric';
  return {
    ...state,
    ...waitFrom(waitUntil, now),
    phase: isTrying ? 'code' : state.phase,
    message: null,
  };
}

function biometricFinished(state: AppLockState, outcome: BiometricOutcome): AppLockState {
  const back: AppLockState = { ...state, phase: 'code', message: null };
  switch (outcome) {
    case 'ok':
      // Success counts only while biometrics are still switched on and not blocked; otherwise the
      // code is asked for.
      return state.biometric && !state.biometricBlocked ? unlocked(state) : back;
    case 'cancel':
      return back;
    case 'lockout':
      // Blocked until locked() runs again, unlike 'cancel' and 'failed', after which biometrics
      // can be tried at once.
      return { ...back, message: 'biometricLockout', biometricBlocked: true };
    case 'unavailable':
      return { ...back, message: 'biometricUnavailable', biometricBlocked: true };
    case 'failed':
    case 'error':
      return { ...back, message: 'biometricFailed' };
  }
}

/**
 * A failure keeps the status 'resetting', so the app stays covered and retried can start over.
 * Success goes to 'disabled' with default settings, and any later result is ignored.
 */
function resetEnded(state: AppLockState, ok: boolean): Transition {
  if (state.status !== 'resetting' || state.reset !== 'running') return to(state);
  if (!ok) return to({ ...state, reset: 'failed', message: 'resetFailed' });
  const { epoch, lockEntry } = state;
  return to(
    { ...INITIAL_STATE, status: 'disabled', epoch: epoch + 1, lockEntry },
    'dropWaiting',
    'navigateHome',
  );
}

function switchedOff(state: AppLockState): AppLockState {
  if (!hasCode(state)) return state;
  return {
    ...state,
    ...NO_WAIT,
    status: 'disabled',
    phase: 'code',
    message: null,
    biometric: false,
    epoch: state.epoch + 1,
  };
}

/**
 * Changes the settings of an existing lock or opens a new one as 'unlocked'. While loading,
 * broken, failed or resetting, the event is ignored.
 */
function switchedOn(state: AppLockState, lock: LockSettings, now: Moment): AppLockState {
  const { timeout, biometric } = lock;
  if (hasCode(state)) {
    if (state.timeout === timeout && state.biometric === biometric) return state;
    const changed = { ...state, timeout, biometric };
    // Switching biometrics off with the prompt open returns to the code, and transition then adds
    // 'cancelBiometric'.
    return isIn(state, 'biometric') && !biometric
      ? { ...changed, phase: 'code', epoch: state.epoch + 1 }
      : changed;
  }
  if (state.status !== 'disabled') return state;
  const open: AppLockState = { ...state, timeout, biometric, status: 'unlocked' };
  // The member may have left the app before the first code was saved.
  return state.hiddenAt ? hidden(open, now) : open;
}
