/*
 * Sends one report and keeps its outcome: busy, done or failed. send passes through sendReport,
 * which picks the service method by the target, and the result sets isDone and failure together;
 * canSend follows from failure alone.
 */
import { useFocusEffect } from 'expo-router';
import { useCallback, useState } from 'react';
import { useAction } from '@/frame/kit/useAction';
import { getModerationService } from '@/services';
import type { ModerationFailure } from '../moderationFailure';
import type { Reason } from '../vocabulary';
import type { ReportTarget } from './reportLinks';

/** After these, sending the same again can't help. */
const FINAL: readonly ModerationFailure[] = [
  'daily-limit',
  'pair-limit',
  'not-found',
  'consents',
  'signed-out',
  'forbidden',
];

/** One report on its way to the moderators. */
export function useReport(target: ReportTarget) {
  const { isBusy, run } = useAction();
  const [isDone, setDone] = useState(false);
  const [failure, setFailure] = useState<ModerationFailure | null>(null);

  // Whoever comes back has accepted the consents meanwhile, or is told again.
  useFocusEffect(
    useCallback(() => {
      // Clearing these two makes canSend true again, so the form's button returns. Reading the
      // shown failure through the updater keeps the callback free of dependencies, so it stays the
      // same one between renders.
      setFailure((shown) => (shown === 'consents' || shown === 'signed-out' ? null : shown));
    }, []),
  );

  const send = (reason: Reason, message: string) =>
    run(async () => {
      const result = await sendReport(target, reason, message.trim());
      setDone(result.kind === 'ok');
      setFailure(result.kind === 'ok' ? null : result.reason);
    });
  // The remaining failures leave sending possible, for a retry.
  const canSend = failure === null || !FINAL.includes(failure);
  return { isBusy, isDone, failure, canSend, send };
}

function sendReport(target: ReportTarget, reason: Reason, message: string) {
  const service = getModerationService();
  if (target.kind === 'content') {
    const { content, ref } = target;
    return service.reportContent({ kind: content, ref, reason, message });
  }
  // A photo has a service method of its own, which takes no subjectRef.
  const { personId, subject, subjectRef } = target;
  return subject === 'avatar'
    ? service.reportAvatar(personId, reason, message)
    : service.report({ personId, subject, subjectRef, reason, message });
}
