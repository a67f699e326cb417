/*
 * Describes each change of the lock as data, namely the codes to ask for, the texts and the call
 * that saves it, so that one form can serve them all. The functions below judge the typed codes
 * before the call and turn its answer into words afterwards. A caller asks whether the answer
 * means done before asking for the problem.
 */
import { pinProblem } from '@/account/pin';
import type { BiometricOutcome } from '@/device/biometrics.contract';
import { pl } from '@/text/pl';
import type { AppLockService, BiometricEnabling } from '../AppLockService';
import type { LockTimeout } from '../lockTimeout';

const texts = pl.appLock;

export interface TypedCodes {
  current: string;
  next: string;
  repeated: string;
}

/**
 * Two shapes in one: plain strings from the simple changes, and objects with a kind where there is
 * more to tell.
 */
type Answer = BiometricEnabling | 'ok' | 'failed';

interface LockChange {
  /** The codes that the member has to type, in this order. */
  asksFor: readonly (keyof TypedCodes)[];
  button: string;
  done: string;
  /**
   * Every change gets the same arguments and takes what it needs; only enabling uses the timeout.
   */
  save: (lock: AppLockService, codes: TypedCodes, timeout: LockTimeout) => Promise<Answer>;
}

/** The changes of the lock that need a code. */
export const lockChanges = {
  enable: {
    asksFor: ['next', 'repeated'],
    button: texts.enable,
    done: texts.enabled,
    save: (lock, { next }, timeout) => lock.enable(next, timeout),
  },
  changeCode: {
    asksFor: ['current', 'next', 'repeated'],
    button: texts.changeCode,
    done: texts.changed,
    save: (lock, { current, next }) => lock.changeCode(current, next),
  },
  disable: {
    asksFor: ['current'],
    button: texts.disable,
    done: texts.disabledDone,
    save: (lock, { current }) => lock.disable(current),
  },
  enableBiometric: {
    asksFor: ['current'],
    button: texts.bioEnable,
    done: texts.bioEnabled,
    save: (lock, { current }) => lock.enableBiometric(current),
  },
} satisfies Record<string, LockChange>;

/**
 * The table is checked with satisfies rather than given a type, which keeps its keys exact: a name
 * outside it doesn't compile.
 */
export type LockChangeName = keyof typeof lockChanges;

export function newCodeProblem({ next, repeated }: TypedCodes): string | null {
  // The rules for a code come before the comparison, so two equal but unacceptable codes get the
  // reason and not a mismatch.
  const problem = pinProblem(next);
  if (problem) return texts[problem];
  return next === repeated ? null : texts.mismatch;
}

export function isDone(answer: Answer): boolean {
  return answer === 'ok' || (typeof answer === 'object' && answer.kind === 'ok');
}

/** Why a change was not made; null when the member called it off. */
export function answerProblem(answer: Answer, now: number): string | null {
  // Expects an answer that isn't done: a plain 'ok' would get the text of failure here too.
  if (typeof answer === 'string') return texts.saveFailed;
  // Rounded up, so that nobody is told to come back too early: 1200 ms left are announced as 2
  // seconds.
  const secondsUntil = (time: number) => Math.ceil((time - now) / 1000);
  switch (answer.kind) {
    case 'biometric':
      return biometricProblem(answer.outcome);
    case 'wrong':
      return answer.waitUntil === null
        ? texts.wrong
        : texts.wrongWait(secondsUntil(answer.waitUntil));
    case 'wait':
      return texts.wait(secondsUntil(answer.waitUntil));
    case 'failed':
      return texts.checkFailed;
    case 'ok':
      return null;
  }
}

function biometricProblem(outcome: BiometricOutcome): string | null {
  // No default branch, so under strict null checks a new outcome without a text fails to compile.
  switch (outcome) {
    case 'ok':
    case 'cancel':
      return null;
    case 'lockout':
      return texts.bioLockout;
    case 'unavailable':
      return texts.bioUnavailable;
    case 'failed':
    case 'error':
      return texts.bioFailed;
  }
}
