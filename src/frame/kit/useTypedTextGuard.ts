import { pl } from '@/text/pl';
import { useDiscardGuard } from './useDiscardGuard';

const { leaveTitle, typedBody, discardYes } = pl.common;

/**
 * Asks before what somebody has written to others is dropped. It claims nothing of what was sent:
 * that may have arrived though no answer came.
 */
export const useTypedTextGuard = (isTyped: boolean, isSending = false) =>
  useDiscardGuard(isTyped, {
    title: leaveTitle,
    body: typedBody,
    yes: discardYes,
    isSaving: isSending,
  });
