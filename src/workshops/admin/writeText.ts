import type { WriteResult } from '@/account/session/callResults';
import { goneAfter, writeFailureText } from '@/admin/kit/failureTexts';
import { pl } from '@/text/pl';

const { noPermission, editor } = pl.workshopsAdmin;
const conflicts = { version_conflict: editor.conflict, ...editor.conflicts };

/** Why a change to a workshop failed; null when it went through. */
export function writeText(result: WriteResult<unknown>): string | null {
  if (goneAfter(result)) return noPermission;
  if (result.kind === 'uncertain') return editor.uncertainOther;
  return writeFailureText(result, conflicts);
}
