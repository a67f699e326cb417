import { useDiscardGuard } from '@/frame/kit/useDiscardGuard';
import type { Write } from './useWrite';

/** Guards what is typed, also while and after it is sent. */
export const useSaveGuard = (
  isDirty: boolean,
  { isBusy, isUnanswered }: Pick<Write, 'isBusy' | 'isUnanswered'>,
) => useDiscardGuard(isDirty, { isSaving: isBusy, isUnanswered });
