/*
 * Lists the links to the settings pages; each one pushes its own route. The app lock link is there
 * unconditionally, while the others depend on launcher icon support or on a module being
 * available. Only the link is left out here: the route behind it isn't touched.
 */
import { useRouter } from 'expo-router';
import { ScrollView, StyleSheet } from 'react-native';
import { isLauncherIconAvailable } from '@/applock/launcherIcon/launcherIcon';
import { isEnabled } from '@/applock/lockMachine';
import { useAppLockStatus } from '@/applock/useAppLock';
import { pl } from '@/text/pl';
import { useModuleAvailable } from '../config/ConfigProvider';
import { a11yJoin } from '../kit/a11yJoin';
import { useThemedStyles } from '../kit/ThemeProvider';
import { spacing, type Theme } from '../kit/theme';
import { HubLink } from './HubLink';

export function SettingsScreen() {
  const router = useRouter();
  const styles = useThemedStyles(makeStyles);
  // Only the accessibility label tells whether the lock is on; the label and the hint are the same
  // in both states.
  const lockIsOn = isEnabled(useAppLockStatus());
  // Both hooks run at each drawing, whatever they answer, because React needs the same hooks in
  // the same order. The conditions come later, in the markup.
  const daycounter = useModuleAvailable('daycounter');
  const readings = useModuleAvailable('readings');
  return (
    <ScrollView style={styles.screen} contentContainerStyle={styles.content}>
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
    </ScrollView>
  );
}

const makeStyles = ({ colors }: Theme) =>
  StyleSheet.create({
    screen: { flex: 1, backgroundColor: colors.bg },
    content: { paddingTop: spacing.sm, paddingBottom: spacing.xl },
  });
