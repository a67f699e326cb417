/*
 * Offers two buttons that lead to the blocked people and the member's reports.
 */
import { useRouter } from 'expo-router';
import { Button } from '@/frame/kit/Button';
import { pl } from '@/text/pl';
import { useModerationAvailable } from './useModerationAvailable';

/** On the account's home: the member's own blocks and reports. */
export function ModerationSection() {
  const router = useRouter();
  // Without moderation nothing is drawn, not even an empty frame.
  if (!useModerationAvailable()) return null;
  const { blocked, mine } = pl.moderation;
  return (
    <>
      <Button label={blocked.entry} onPress={() => router.push('/account/blocked')} />
      <Button label={mine.entry} onPress={() => router.push('/account/reports')} />
    </>
  );
}
