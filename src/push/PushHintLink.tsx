/*
 * Renders a button to the push settings, or nothing when the hinted kind is not available or is
 * already on.
 */
import { useRouter } from 'expo-router';
import { Button } from '@/frame/kit/Button';
import { pl } from '@/text/pl';
import { usePush } from './usePush';
import { usePushAvailable } from './usePushAvailable';

/** Invites the member to hear of changes, until they do. */
export function PushHintLink({ hint }: { hint: 'meetings' | 'sponsor' }) {
  const router = useRouter();
  const available = usePushAvailable();
  const { kinds, deviceKinds } = usePush().snapshot;
  // Meeting changes are registered for the phone and sponsor messages for the account, so each is
  // looked up in its own list.
  const isOn = {
    meetings: deviceKinds.includes('meetings_changed'),
    sponsor: kinds.includes('sponsor_confirm'),
  };
  if (!available[hint] || isOn[hint]) return null;
  const label = pl.pushSettings.link[hint];
  return (
    <Button
      label={label}
      accessibilityLabel={`${label} - ${pl.pushSettings.title}`}
      onPress={() => router.push('/settings/push')}
    />
  );
}
