import { useRouter } from 'expo-router';
import type { FailureReason } from '@/account/session/callResults';
import { Button } from '@/frame/kit/Button';
import { LiveMessage } from '@/frame/kit/LiveMessage';
import { pl } from '@/text/pl';
import { BackToAdmin } from './BackToAdmin';
import { isGone, readFailureText } from './failureTexts';

interface LoadFailureProps {
  reason: FailureReason;
  onRetry: () => void;
  /** Names what is no longer this admin's, where that is no meeting. */
  goneText?: string;
}

/** Why nothing could be loaded, and the one thing that helps. */
export function LoadFailure({ reason, onRetry, goneText }: LoadFailureProps) {
  const text = goneText && isGone(reason) ? goneText : readFailureText(reason);
  return (
    <>
      <LiveMessage assertive text={text} />
      <NextStep reason={reason} onRetry={onRetry} />
    </>
  );
}

function NextStep({ reason, onRetry }: LoadFailureProps) {
  const router = useRouter();
  const { goToAccount, retry } = pl.meetingPanel.common;
  if (isGone(reason)) return <BackToAdmin />;
  if (reason === 'consents' || reason === 'signed-out') {
    return <Button primary label={goToAccount} onPress={() => router.push('/account/verify')} />;
  }
  return <Button primary label={retry} onPress={onRetry} />;
}

/** The same, above older data that stays in view. */
export function RefreshFailure({
  reason,
  ...others
}: Omit<LoadFailureProps, 'reason'> & { reason: FailureReason | null }) {
  return reason && <LoadFailure reason={reason} {...others} />;
}
