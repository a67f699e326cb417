import { useRouter } from 'expo-router';
import { Button } from '@/frame/kit/Button';
import { pl } from '@/text/pl';
import { ADMIN_HOME } from './PanelRoute';

/** Leaves a screen whose data is gone; there is no way back to it. */
export function BackToAdmin() {
  const router = useRouter();
  return (
    <Button
      primary
      label={pl.meetingPanel.common.backToAdmin}
      onPress={() => router.replace(ADMIN_HOME)}
    />
  );
}
