/*
 * Leads to the meetings page in its nearest mode, and renders nothing while the meetings module is
 * off or an update is required, so callers can place it without checking either.
 */
import { useRouter } from 'expo-router';
import { useModuleEnabled, useVersionStatus } from '../config/ConfigProvider';
import { Button } from '../kit/Button';

/** Shows while the meetings can be opened. */
export function NearestMeetingButton({ label }: { label: string }) {
  const router = useRouter();
  const hasMeetings = useModuleEnabled('meetings');
  const { updateRequired } = useVersionStatus();
  if (!hasMeetings || updateRequired) return null;
  return (
    <Button
      primary
      icon="pinezka"
      label={label}
      onPress={() => router.push('/meetings?mode=nearest')}
    />
  );
}
