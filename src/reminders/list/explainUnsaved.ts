import { showAlert } from '@/frame/kit/alerts';
import type { WriteOutcome } from '@/reminders/engine/results';
import { errorText } from '@/reminders/errorText';

/** Says what became of a changed setting, unless all of it went well. */
export function explainUnsaved({ saved, systemOk, reason }: WriteOutcome, failed: string) {
  if (reason === 'clearing' || reason === 'stale') showAlert(errorText(reason));
  else if (!saved || !systemOk) showAlert(failed);
}
