/*
 * Frames the form for the availability reminder and decides what stands in its place. Nothing is
 * shown where the feature isn't available, and no form until the reminder has loaded, because the
 * form copies its starting values only once. A failed load puts a retry above whatever else is
 * there.
 */
import { useNavigation, useRouter } from 'expo-router';
import { Text } from '@/device/text';
import { FormScreen } from '@/frame/kit/FormScreen';
import { makeFormStyles } from '@/frame/kit/formStyles';
import { useThemedStyles } from '@/frame/kit/ThemeProvider';
import { usePrivateScreen } from '@/frame/privacy/usePrivateScreen';
import { LoadFailed } from '@/reminders/LoadFailed';
import { getRemindersEngine } from '@/services';
import { pl } from '@/text/pl';
import { ScheduleForm } from './ScheduleForm';
import { usePresenceSchedule, useScheduleAvailable } from './usePresenceSchedule';

export function PresenceScheduleScreen() {
  usePrivateScreen();
  const navigation = useNavigation();
  const router = useRouter();
  const styles = useThemedStyles(makeFormStyles);
  const isAvailable = useScheduleAvailable();
  const { def, accountId, isLoaded, hasFailed, refresh } = usePresenceSchedule();
  // Has to stay below the hooks, which must run in the same order on each render.
  if (!isAvailable) return <FormScreen>{null}</FormScreen>;
  const failure = hasFailed && <LoadFailed onRetry={refresh} />;
  if (!isLoaded) return <FormScreen>{failure}</FormScreen>;

  const leave = () => {
    // The member may have gone back by hand already.
    if (!navigation.isFocused()) return;
    // Without a screen to go back to, the list of people takes this one's place.
    if (router.canGoBack()) router.back();
    else router.replace('/people');
  };
  // The form's key joins account, reminder and clear generation. When one of them changes the form
  // starts afresh, so no entries carry over from another account or from before the data was
  // cleared.
  return (
    <FormScreen>
      {failure}
      {accountId === null ? (
        <Text style={styles.text}>{pl.presenceSchedule.noAccount}</Text>
      ) : (
        <ScheduleForm
          key={`${accountId} ${def?.id ?? 'nowy'} ${getRemindersEngine().clearGeneration}`}
          initial={def}
          accountId={accountId}
          onDone={leave}
        />
      )}
    </FormScreen>
  );
}
