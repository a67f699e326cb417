import { useDiscardGuard } from '@/frame/kit/useDiscardGuard';
import { pl } from '@/text/pl';
import type { Write } from './useWrite';

const { leaveTitle, leaveYes, uncertain } = pl.meetingPanel.common;
const IN_DOUBT = { title: leaveTitle, body: uncertain, yes: leaveYes };

/** Guards what is typed. After a save without an answer nobody is told that it wasn't saved. */
export const useSaveGuard = (
  isDirty: boolean,
  { isBusy, isUnanswered }: Pick<Write, 'isBusy' | 'isUnanswered'>,
) => useDiscardGuard(isDirty, { isSaving: isBusy, ...(isUnanswered && IN_DOUBT) });
