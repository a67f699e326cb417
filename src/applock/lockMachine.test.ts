/*
 * Checks the lock's state machine with a table: a row names a start state, one event, the fields
 * that should change and the effects that should be asked for. The loop at the end lays the start
 * over BEFORE, calls transition once at the fixed time NOW and compares the whole state, so an
 * unlisted change fails the row just as a missing one does. Effects are compared as names and
 * never carried out.
 */
import { expect, test } from 'vitest';
import {
  type AppLockEffect,
  type AppLockEvent,
  type AppLockState,
  INITIAL_STATE,
  transition,
} from './lockMachine';

/**
 * The wall and monotonic clocks count from different points, so their values differ here too. Only
 * distances between times on the same clock mean anything.
 */
const NOW = { wall: 1_000_000, mono: 5000 };
/**
 * Moves both clocks back equally: ago(60_000) is wall 940_000 and mono -55_000. The negative
 * number does no harm, since the distance to NOW is still 60_000.
 */
const ago = (ms: number) => ({ wall: NOW.wall - ms, mono: NOW.mono - ms });

/**
 * Left-out effects mean that none may come, not that they go unchecked. 'nothing' asks for more
 * than an empty object would: the very same state object has to come back.
 */
type Row = [
  start: Partial<AppLockState>,
  event: AppLockEvent,
  changes: Partial<AppLockState> | 'nothing',
  effects?: AppLockEffect[],
];

/**
 * A rise by one shows as epoch 8 or lockEntry 4. A row that lists neither requires both to stay as
 * they are.
 */
const BEFORE: AppLockState = { ...INITIAL_STATE, epoch: 7, lockEntry: 3 };
const UNLOCKED = { status: 'unlocked', timeout: 60 } as const;
/**
 * The timeout is in seconds, the clocks in milliseconds. Hidden for 59_999 ms, this state opens
 * again; at exactly 60_000 ms it locks.
 */
const COVERED = { status: 'covered', timeout: 60 } as const;
/**
 * Biometrics are on here. The row that starts from a bare 'locked' status leaves them at their
 * initial value and expects no prompt to start.
 */
const LOCKED = { status: 'locked', biometric: true } as const;
/**
 * When something other than the prompt's own answer ends this phase, such as leaving the app or a
 * wait, the rows expect 'cancelBiometric'.
 */
const IN_PROMPT = { ...LOCKED, phase: 'biometric' } as const;
/**
 * Going to the background ends this phase. A right code reported to LOCKED, which isn't checking,
 * must change nothing, so a late answer can't open the app.
 */
const CHECKING = { ...LOCKED, phase: 'checking' } as const;
/**
 * waitSeconds is rounded up: 30_000 ms gives 30, and the row with only 100 ms left expects 1, not
 * 0.
 */
const WAITING = { ...LOCKED, waitUntil: NOW.wall + 30_000, waitSeconds: 30 } as const;
/**
 * Carries the same timeout and biometric values as resolved('resetting'), so it serves both as a
 * start and as the expected result of that event.
 */
const RESETTING = { status: 'resetting', timeout: 300, biometric: true } as const;

/**
 * Expected changes, counted from BEFORE: 7 becomes 8 and 3 becomes 4. Covering an unlocked app
 * raises the epoch alone; lockEntry rises only on entering 'locked'.
 */
const entersLocked = { status: 'locked', phase: 'code', epoch: 8, lockEntry: 4 } as const;
/**
 * Lists no epoch, so opening must leave it alone.
 */
const opens = { status: 'unlocked', phase: 'code', message: null } as const;
/**
 * The end time and the seconds shown are cleared together, by a right code as well as by the end
 * of the wait.
 */
const noWait = { waitUntil: null, waitSeconds: null };
/**
 * Only 'ok' opens, and only during the prompt. 'lockout' and 'unavailable' also block further
 * prompts, while 'failed' does not.
 */
const finished = (outcome: 'ok' | 'cancel' | 'lockout' | 'unavailable' | 'failed' | 'error') =>
  ({ type: 'biometricFinished', outcome }) as const;
/**
 * on(60) repeats what UNLOCKED already holds and so changes nothing. Turned on while the app is
 * hidden, on(300) covers it, but on(0) locks it at once.
 */
const on = (timeout: 0 | 60 | 300, biometric = false) =>
  ({ type: 'stored', lock: { on: true, timeout, biometric } }) as const;
/**
 * A result counts only while one is awaited: the same event sent to a 'disabled' state is ignored.
 */
const resolved = (kind: 'locked' | 'resetting') =>
  ({ type: 'resolved', result: { kind, timeout: 300, biometric: true } }) as const;

/**
 * Keys become test titles. The order of effects matters: a confirmed reset is persisted before
 * anything is dropped or cleared, while one read back from the store skips 'persistReset'.
 */
const ROWS: Record<string, Row[]> = {
  'reads what is stored, at the start and whenever that became doubtful': [
    [{}, { type: 'mount' }, { epoch: 8 }, ['resolve']],
    [
      { ...UNLOCKED, timeout: 300, biometric: true, hiddenAt: NOW },
      { type: 'mount' },
      { status: 'loading', epoch: 8, biometric: false, hiddenAt: null },
      ['dismissKeyboard', 'resolve'],
    ],
    [{}, resolved('locked'), { ...entersLocked, timeout: 300, biometric: true }],
    [
      { slow: true },
      { type: 'resolved', result: { kind: 'broken' } },
      { status: 'broken', slow: false, epoch: 8 },
    ],
    [
      {},
      { type: 'resolved', result: { kind: 'disabled' } },
      { status: 'disabled' },
      ['flushWaiting'],
    ],
    [{ status: 'disabled' }, resolved('locked'), 'nothing'],
    [{}, { type: 'resolveSlow' }, { slow: true }],
    [UNLOCKED, { type: 'resolveSlow' }, 'nothing'],
    [{}, { type: 'retry' }, 'nothing'],
    [{ slow: true }, { type: 'retry' }, { slow: false }, ['resolve']],
    [{ status: 'error' }, { type: 'retry' }, { status: 'loading', epoch: 8 }, ['resolve']],
    [
      { ...IN_PROMPT, hiddenAt: NOW },
      { type: 'secretMissing' },
      { status: 'loading', phase: 'code', biometric: false, epoch: 8 },
      ['cancelBiometric', 'resolve'],
    ],
    [{ status: 'disabled' }, { type: 'secretMissing' }, 'nothing'],
  ],
  'hides on leaving and opens again only within the timeout': [
    [
      UNLOCKED,
      { type: 'background' },
      { status: 'covered', hiddenAt: NOW, epoch: 8 },
      ['dismissKeyboard'],
    ],
    [
      { ...UNLOCKED, timeout: 0 },
      { type: 'background' },
      { ...entersLocked, hiddenAt: NOW },
      ['dismissKeyboard'],
    ],
    [{ ...COVERED, hiddenAt: ago(9) }, { type: 'background' }, 'nothing'],
    [CHECKING, { type: 'background' }, { phase: 'code', hiddenAt: NOW, epoch: 8 }],
    [
      IN_PROMPT,
      { type: 'background' },
      { phase: 'code', hiddenAt: NOW, epoch: 8 },
      ['cancelBiometric'],
    ],
    [
      { ...COVERED, hiddenAt: ago(59_999) },
      { type: 'active' },
      { ...opens, hiddenAt: null },
      ['flushWaiting'],
    ],
    [
      { ...COVERED, hiddenAt: ago(60_000) },
      { type: 'active' },
      { ...entersLocked, hiddenAt: null },
    ],
    // Either clock alone is enough, and a wall clock that went back is no proof of a short absence.
    [
      { ...COVERED, hiddenAt: { wall: NOW.wall, mono: NOW.mono - 60_000 } },
      { type: 'active' },
      { ...entersLocked, hiddenAt: null },
    ],
    [
      { ...COVERED, hiddenAt: { wall: NOW.wall + 1, mono: NOW.mono } },
      { type: 'active' },
      { ...entersLocked, hiddenAt: null },
    ],
    [{ ...LOCKED, hiddenAt: ago(1) }, { type: 'active' }, { hiddenAt: null }],
    [LOCKED, { type: 'active' }, 'nothing'],
  ],
  'opens with the right code and waits after wrong ones': [
    [
      { ...LOCKED, message: 'wrong' },
      { type: 'checkStarted' },
      { phase: 'checking', message: null },
    ],
    [CHECKING, { type: 'checkStarted' }, 'nothing'],
    [
      { ...CHECKING, ...WAITING, phase: 'checking' },
      { type: 'codeChecked', ok: true },
      { ...opens, ...noWait },
      ['flushWaiting'],
    ],
    [LOCKED, { type: 'codeChecked', ok: true }, 'nothing'],
    [
      CHECKING,
      { type: 'codeChecked', ok: false, waitUntil: NOW.wall + 100 },
      { phase: 'code', message: 'wrong', waitUntil: NOW.wall + 100, waitSeconds: 1 },
    ],
    [CHECKING, { type: 'checkFailed' }, { phase: 'code', message: 'checkFailed' }],
    [
      IN_PROMPT,
      { type: 'waiting', waitUntil: NOW.wall + 30_000 },
      { ...WAITING, phase: 'code' },
      ['cancelBiometric'],
    ],
    [WAITING, { type: 'waiting', waitUntil: null }, { ...noWait, message: 'canRetry' }],
    [LOCKED, { type: 'waiting', waitUntil: null }, 'nothing'],
  ],
  'opens with biometrics only while they are trusted': [
    [LOCKED, { type: 'biometricStarted' }, { phase: 'biometric', epoch: 8 }],
    [WAITING, { type: 'biometricStarted' }, 'nothing'],
    [{ ...LOCKED, biometricBlocked: true }, { type: 'biometricStarted' }, 'nothing'],
    [{ status: 'locked' }, { type: 'biometricStarted' }, 'nothing'],
    [IN_PROMPT, finished('ok'), opens, ['flushWaiting']],
    [LOCKED, finished('ok'), 'nothing'],
    [IN_PROMPT, finished('cancel'), { phase: 'code' }],
    [IN_PROMPT, finished('failed'), { phase: 'code', message: 'biometricFailed' }],
    [
      IN_PROMPT,
      finished('lockout'),
      { phase: 'code', message: 'biometricLockout', biometricBlocked: true },
    ],
    [
      IN_PROMPT,
      finished('unavailable'),
      { phase: 'code', message: 'biometricUnavailable', biometricBlocked: true },
    ],
  ],
  'resets a forgotten code only after a confirmation': [
    [CHECKING, { type: 'forgotRequested' }, { phase: 'forgot-confirm', epoch: 8 }],
    [IN_PROMPT, { type: 'forgotRequested' }, 'nothing'],
    [UNLOCKED, { type: 'forgotRequested' }, 'nothing'],
    [LOCKED, { type: 'forgotConfirmed' }, 'nothing'],
    [{ status: 'broken', phase: 'forgot-confirm' }, { type: 'forgotCancelled' }, { phase: 'code' }],
    [
      { status: 'broken', phase: 'forgot-confirm' },
      { type: 'forgotConfirmed' },
      { status: 'resetting', phase: 'code', epoch: 8 },
      ['persistReset', 'dropWaiting', 'runClear'],
    ],
    [{}, resolved('resetting'), { ...RESETTING, epoch: 8 }, ['dropWaiting', 'runClear']],
    [RESETTING, { type: 'resetResult', ok: false }, { reset: 'failed', message: 'resetFailed' }],
    [
      { ...RESETTING, reset: 'failed', message: 'resetFailed' },
      { type: 'retry' },
      { reset: 'running', message: null, epoch: 8 },
      ['persistReset', 'runClear'],
    ],
    [
      { ...RESETTING, hiddenAt: NOW },
      { type: 'resetResult', ok: true },
      { status: 'disabled', timeout: 60, biometric: false, hiddenAt: null, epoch: 8 },
      ['dropWaiting', 'navigateHome', 'flushWaiting'],
    ],
  ],
  'follows the saved settings': [
    [{ status: 'disabled' }, on(300), { status: 'unlocked', timeout: 300 }],
    [
      { status: 'disabled', hiddenAt: NOW },
      on(300),
      { status: 'covered', timeout: 300, epoch: 8 },
      ['dismissKeyboard'],
    ],
    [
      { status: 'disabled', hiddenAt: NOW },
      on(0),
      { ...entersLocked, timeout: 0 },
      ['dismissKeyboard'],
    ],
    [UNLOCKED, on(60), 'nothing'],
    [UNLOCKED, on(300, true), { timeout: 300, biometric: true }],
    [IN_PROMPT, on(60, false), { phase: 'code', biometric: false, epoch: 8 }, ['cancelBiometric']],
    [RESETTING, on(60), 'nothing'],
    [
      IN_PROMPT,
      { type: 'stored', lock: { on: false } },
      { status: 'disabled', phase: 'code', biometric: false, epoch: 8 },
      ['cancelBiometric', 'flushWaiting'],
    ],
  ],
};

for (const [title, rows] of Object.entries(ROWS)) {
  test(title, () => {
    for (const [start, event, changes, effects = []] of rows) {
      // The row's start wins over BEFORE, and each row gets an object of its own.
      const before = { ...BEFORE, ...start };
      const after = transition(before, event, NOW);
      // Changes are laid over the start, so a row may also list a field that already has its
      // value.
      const expected = changes === 'nothing' ? before : { ...before, ...changes };
      // Many rows share one test, so a failure has to name its row. The first one that fails ends
      // that test.
      const told = `${JSON.stringify(start)} ${JSON.stringify(event)}`;
      // Arrays are compared in order. A field set to undefined equals a missing one here, so the
      // null fields are written out in the rows.
      expect(after, told).toEqual({ state: expected, effects });
      // Nobody is told of an event that changed nothing.
      expect(after.state === before, told).toBe(changes === 'nothing');
    }
  });
}
