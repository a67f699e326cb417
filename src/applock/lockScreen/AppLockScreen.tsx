/*
 * Shows the lock's current state as a scrollable page inside the safe area. Content reads the
 * snapshot and picks one view: the code form, the question about a forgotten code, or a message
 * with the buttons that can help. The buttons only call the service; the view changes when a new
 * snapshot arrives.
 */
import { ScrollView, StyleSheet } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { Button } from '@/frame/kit/Button';
import { LiveMessage } from '@/frame/kit/LiveMessage';
import { useTheme } from '@/frame/kit/ThemeProvider';
import { spacing } from '@/frame/kit/theme';
import { getAppLockService } from '@/services';
import { pl } from '@/text/pl';
import { useAppLockSnapshot } from '../useAppLock';
import { CodeForm } from './CodeForm';
import { ForgotCode } from './ForgotCode';

export function AppLockScreen() {
  const { colors } = useTheme();
  const { top, bottom } = useSafeAreaInsets();
  return (
    <ScrollView
      style={[styles.screen, { backgroundColor: colors.bg }]}
      contentContainerStyle={[
        styles.content,
        { paddingTop: top + spacing.xl, paddingBottom: bottom + spacing.xl },
      ]}
      keyboardShouldPersistTaps="handled"
    >
      <Content />
    </ScrollView>
  );
}

function Content() {
  const { status, phase, slow, reset } = useAppLockSnapshot();
  const texts = pl.appLock;
  // Comes before the status, because the question can be opened from 'locked', 'broken' and
  // 'error' alike.
  if (phase === 'forgot-confirm') return <ForgotCode />;
  switch (status) {
    case 'loading':
      // An ordinary load shows nothing, so no message flashes up on a quick start.
      return slow ? (
        <>
          <LiveMessage kind="info" text={texts.slow} />
          <RetryButton />
        </>
      ) : null;
    case 'locked':
      return <CodeForm />;
    case 'resetting':
      return reset === 'failed' ? (
        <>
          <LiveMessage text={texts.resetFailed} />
          <RetryButton />
        </>
      ) : (
        <LiveMessage kind="progress" text={texts.resetting} />
      );
    case 'broken':
      return (
        <>
          <LiveMessage text={texts.broken} />
          <ForgotButton primary />
        </>
      );
    // A failed read may succeed next time, so retrying comes first here, while 'broken' offers
    // only the way through a forgotten code.
    case 'error':
      return (
        <>
          <LiveMessage text={texts.readError} />
          <RetryButton />
          <ForgotButton />
        </>
      );
    // 'covered' lands here too: the app is hidden but there is nothing to do.
    default:
      return null;
  }
}

function RetryButton() {
  // The catch keeps a rejected promise from going unhandled; what the member sees comes from the
  // snapshot.
  const retry = () => {
    getAppLockService()
      .retry()
      .catch(() => undefined);
  };
  return <Button primary label={pl.appLock.retry} onPress={retry} />;
}

function ForgotButton({ primary = false }) {
  return (
    <Button
      primary={primary}
      label={pl.appLock.forgot}
      onPress={() => getAppLockService().requestForgot()}
    />
  );
}

const styles = StyleSheet.create({
  screen: { flex: 1 },
  content: {
    flexGrow: 1,
    justifyContent: 'center',
    gap: spacing.lg,
    paddingHorizontal: spacing.xl,
  },
});
