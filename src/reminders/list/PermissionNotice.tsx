/*
 * Tells the member where the notification permission stands: nothing when granted, a short note
 * before the first request, and otherwise a warning with a way to the settings.
 */
import type { NotificationPermission } from '@/device/notifications.contract';
import { Text } from '@/device/text';
import { Button } from '@/frame/kit/Button';
import { makeFormStyles } from '@/frame/kit/formStyles';
import { useThemedStyles } from '@/frame/kit/ThemeProvider';
import { WarningCard } from '@/frame/kit/WarningCard';
import { openAppSettings } from '@/reminders/openAppSettings';
import { pl } from '@/text/pl';

const texts = pl.reminders.permission;

interface PermissionNoticeProps {
  permission: NotificationPermission;
  /** The app has asked before; a phone that may still ask has then been refused. */
  wasAsked: boolean;
}

export function PermissionNotice({ permission, wasAsked }: PermissionNoticeProps) {
  const styles = useThemedStyles(makeFormStyles);
  if (permission === 'granted') return null;
  // "undetermined" alone isn't enough to tell: once the app has asked, it counts as a refusal and
  // falls through to the warning below.
  if (permission === 'undetermined' && !wasAsked) {
    return <Text style={styles.small}>{texts.firstAskInfo}</Text>;
  }
  return (
    <WarningCard title={texts.deniedTitle} text={texts.deniedBody}>
      <Button label={texts.openSettings} onPress={openAppSettings} />
    </WarningCard>
  );
}
