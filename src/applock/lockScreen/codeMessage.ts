/*
 * Turns the snapshot into at most one message, with a running check ahead of everything else.
 */
import { error, info, type Message, progress } from '@/frame/kit/message';
import { pl } from '@/text/pl';
import type { AppLockSnapshot } from '../AppLockService';

const texts = pl.appLock;

/** The line under the code field. */
export function codeMessage({ phase, message, waitSeconds }: AppLockSnapshot): Message | null {
  if (phase === 'checking') return progress(texts.checking);
  switch (message) {
    case 'checkFailed':
      return error(texts.checkFailed);
    case 'biometricFailed':
      return error(texts.bioFailed);
    case 'biometricLockout':
      return error(texts.bioLockout);
    case 'biometricUnavailable':
      return error(texts.bioUnavailable);
    case 'wrong':
      return error(waitSeconds === null ? texts.wrong : texts.wrongWait(waitSeconds));
  }
  // Reached only without an error to show. waitSeconds is the length set at the start, so this
  // line stays still while the countdown runs separately.
  if (waitSeconds !== null) return info(texts.wait(waitSeconds));
  return message === 'canRetry' ? info(texts.canRetry) : null;
}
