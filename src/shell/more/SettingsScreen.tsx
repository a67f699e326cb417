/*
 * Lists the links to the settings pages, each pushing its own route when pressed. The app lock
 * link is unconditional; the others appear only when the phone or the app's configuration offers
 * what they set. The conditions on the day counter and the readings name the same modules as their
 * entries in stackScreens, so a link and its screen should change together.
 */
import { useRouter } from 'expo-router';
import { StyleSheet } from 'react-native';
import { isLauncherIconAvailable } from '@/applock/launcherIcon/launcherIcon';
import { isEnabled } from '@/applock/lockMachine';
import { useAppLockStatus } from '@/applock/useAppLock';
import { useModuleAvailable } from '@/frame/config/ConfigProvider';
import { a11yJoin } from '@/frame/kit/a11yJoin';
import { FormScreen } from '@/frame/kit/FormScreen';
import { spacing } from '@/frame/kit/theme';
import { pl } from '@/text/pl';
import { HubLink } from './HubLink';

export function SettingsScreen() {
  const router = useRouter();
  // Used only in the spoken label: a screen reader hears whether the lock is on, while the visible
  // label and hint stay the same.
  const lockIsOn = isEnabled(useAppLockStatus());
  // Hooks have to run on every render in the same order, so both are asked here and not inside the
  // conditions below.
  const daycounter = useModuleAvailable('daycounter');
  const readings = useModuleAvailable('readings');
  return (
    <FormScreen contentStyle={styles.content}>
      <HubLink
        label={pl.appLock.entry}
        hint={pl.appLock.entryHint}
        accessibilityLabel={a11yJoin(pl.appLock.entry, pl.appLock.entryState(lockIsOn))}
        onPress={() => router.push('/settings/applock')}
      />
      {isLauncherIconAvailable() && (
        <HubLink
          label={pl.launcherIcon.entry}
          hint={pl.launcherIcon.entryHint}
          onPress={() => router.push('/settings/icon')}
        />
      )}
      {daycounter && (
        <HubLink
          label={pl.daycounter.entry}
          hint={pl.daycounter.entryHint}
          onPress={() => router.push('/settings/daycounter')}
        />
      )}
      {readings && (
        <HubLink
          label={pl.readings.settings.entry}
          hint={pl.readings.settings.entryHint}
          onPress={() => router.push('/settings/readings')}
        />
      )}
    </FormScreen>
  );
}

/**
 * With a gap of 0, any space between the rows has to come from HubLink itself.
 */
const styles = StyleSheet.create({
  content: { paddingTop: spacing.sm, paddingHorizontal: 0, gap: 0 },
});
