import type { WriteResult } from '@/account/session/callResults';
import { writeFailureText } from '@/admin/kit/failureTexts';
import { pl } from '@/text/pl';

const conflicts: Record<string, string> = pl.announcements.editor.conflicts;

/** What a change to an announcement came to, in words; null when it went through. */
export function outcomeText(result: WriteResult<unknown>): string | null {
  if (result.kind !== 'conflict') return writeFailureText(result);
  const known = Object.hasOwn(conflicts, result.code) ? conflicts[result.code] : undefined;
  return known ?? (result.detail || pl.meetingPanel.common.error);
}
