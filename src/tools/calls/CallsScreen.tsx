/*
 * Lays out the calls screen from what useCalls returns. Progress shows only before the first
 * result, and a failure brings a message with a retry button. The goal card and the settings need
 * a loaded view, while the suggestions appear in every state.
 */
import { StyleSheet, View } from 'react-native';
import { Text } from '@/device/text';
import { Button } from '@/frame/kit/Button';
import { FormScreen } from '@/frame/kit/FormScreen';
import { makeFormStyles } from '@/frame/kit/formStyles';
import { LiveMessage } from '@/frame/kit/LiveMessage';
import { SteadyColumn } from '@/frame/kit/SteadyColumn';
import { useThemedStyles } from '@/frame/kit/ThemeProvider';
import { spacing } from '@/frame/kit/theme';
import { usePrivateScreen } from '@/frame/privacy/usePrivateScreen';
import { DialNoticeHost } from '@/people/reveal/personDials';
import { pl } from '@/text/pl';
import { CallsSettings } from './CallsSettings';
import { DialNotice } from './DialNotice';
import { GoalCard } from './GoalCard';
import { Suggestions } from './suggestions/Suggestions';
import { useCalls } from './useCalls';

const texts = pl.calls;

/**
 * The view and the failure are checked separately, so a failed reload can show its message above
 * the values that are still there.
 */
export function CallsScreen() {
  // Comes before anything is drawn, since the screen shows private data.
  usePrivateScreen();
  const styles = useThemedStyles(makeFormStyles);
  // A view is an object, so a count of 0 still counts as loaded in the checks below.
  const { value: view, hasFailed, reload } = useCalls();
  // Without a view there is no goal card, and DialNotice stands in its place, so a notice about
  // the last call doesn't have to wait for the goal to load.
  return (
    <DialNoticeHost value={true}>
      <FormScreen>
        <SteadyColumn style={layout.page}>
          {!view && !hasFailed && <LiveMessage kind="progress" text={texts.loading} />}
          {hasFailed && (
            <>
              <LiveMessage text={texts.loadFailed} />
              <Button label={texts.retry} onPress={reload} />
            </>
          )}
          {view ? <GoalCard view={view} /> : <DialNotice />}
          {view && (
            <>
              <View>
                <Text style={styles.small}>{texts.privacy}</Text>
                <Text style={styles.small}>{texts.auto}</Text>
              </View>
              <CallsSettings view={view} />
            </>
          )}
          <Suggestions />
        </SteadyColumn>
      </FormScreen>
    </DialNoticeHost>
  );
}

/**
 * The gap separates whole sections. The two small texts share one View so that they stay close
 * together.
 */
const layout = StyleSheet.create({ page: { gap: spacing.lg } });
