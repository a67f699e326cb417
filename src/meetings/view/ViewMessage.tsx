/*
 * Shows why there are no meetings on the screen. Only the `empty` state offers a retry and the
 * button for help; the others get a single line of text.
 */
import { StyleSheet } from 'react-native';
import { Text } from '@/device/text';
import { HelpNowButton } from '@/frame/help/HelpNowButton';
import { Button } from '@/frame/kit/Button';
import { Illustration } from '@/frame/kit/Illustration';
import { ScreenMessage } from '@/frame/kit/ScreenMessage';
import { useThemedStyles } from '@/frame/kit/ThemeProvider';
import { bodyText } from '@/frame/kit/textStyles';
import type { Theme } from '@/frame/kit/theme';
import { pl } from '@/text/pl';
import type { MissingMeetings } from './useMeetingsView';

/** Stands in for any screen about meetings while there are none to show. */
export function ViewMessage({ view }: { view: MissingMeetings }) {
  const styles = useThemedStyles(makeStyles);
  // The kind itself is the key of the text, so each kind other than `empty` needs an entry of that
  // name in `pl.meetings`. Past this return, `view` is known to carry the `refreshing` and `retry`
  // that the button takes.
  if (view.kind !== 'empty') {
    return (
      <ScreenMessage>
        <Text style={styles.text}>{pl.meetings[view.kind]}</Text>
      </ScreenMessage>
    );
  }
  return (
    <ScreenMessage>
      <Illustration variant="offline" />
      <Text style={styles.text}>{pl.meetings.noData}</Text>
      <RetryButton {...view} />
      <HelpNowButton />
    </ScreenMessage>
  );
}

/**
 * While a refresh runs the button is disabled, so a second press cannot start another.
 */
export function RetryButton({ refreshing, retry }: { refreshing: boolean; retry: () => void }) {
  return (
    <Button
      primary
      label={refreshing ? pl.meetings.retrying : pl.meetings.retry}
      disabled={refreshing}
      onPress={retry}
    />
  );
}

const makeStyles = ({ colors, fonts }: Theme) =>
  StyleSheet.create({ text: bodyText(colors, fonts) });
