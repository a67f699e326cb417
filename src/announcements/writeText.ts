import type { WriteResult } from '@/account/session/callResults';
import { writeFailureText } from '@/admin/kit/failureTexts';
import { pl } from '@/text/pl';

/** Why a change to an announcement failed; null when it went through. */
export const writeText = (result: WriteResult<unknown>) =>
  writeFailureText(result, pl.announcements.editor.conflicts);
