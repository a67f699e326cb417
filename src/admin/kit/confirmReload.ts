import { confirmAction } from '@/frame/kit/confirmAction';
import { pl } from '@/text/pl';

const { conflictTitle, conflictNoChanges, conflictYes } = pl.meetingPanel.common;

/** Asks before newer data takes the place of what the admin has typed. */
export const confirmReload = (body: string = conflictNoChanges): Promise<boolean> =>
  confirmAction(conflictTitle, body, conflictYes);
