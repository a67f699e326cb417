/*
 * Shows the safety guide with a way to immediate help, a part on blocking, and the origin of the
 * text. The guide's body and its source come from guide.ts, the remaining words from pl. Only two
 * pieces are conditional: the link to the blocked people and the note that the guide is a draft.
 */
import { useRouter } from 'expo-router';
import { StyleSheet, View } from 'react-native';
import { Text } from '@/device/text';
import { useModuleAvailable } from '@/frame/config/ConfigProvider';
import { Button } from '@/frame/kit/Button';
import { FormScreen } from '@/frame/kit/FormScreen';
import { cardFrame } from '@/frame/kit/frames';
import { useThemedStyles } from '@/frame/kit/ThemeProvider';
import { bodyText, smallText } from '@/frame/kit/textStyles';
import { fontSizes, spacing, type Theme } from '@/frame/kit/theme';
import { MarkdownView } from '@/frame/markdown/MarkdownView';
import { pl } from '@/text/pl';
import { SAFETY_MARKDOWN, SAFETY_SOURCE } from './guide';

/**
 * The help button stands right under the guide and depends on no module, just as the "help" route
 * has no condition in stackScreens.
 */
export function SafetyScreen() {
  const router = useRouter();
  const styles = useThemedStyles(makeStyles);
  // The list of blocked people needs both modules, the same pair that stackScreens asks of
  // "account/blocked". With only one of them the button is left out, but the advice on blocking
  // above it stays.
  const moderation = useModuleAvailable('moderation');
  const accounts = useModuleAvailable('accounts');
  return (
    <FormScreen>
      <Text accessibilityRole="header" style={styles.title}>
        {pl.safety.title}
      </Text>
      <MarkdownView source={SAFETY_MARKDOWN} links={false} />
      <Button tone="help" label={pl.safety.helpNow} onPress={() => router.push('/help')} />
      <View style={styles.section}>
        <Text accessibilityRole="header" style={styles.heading}>
          {pl.safety.blockHeading}
        </Text>
        <Text style={styles.text}>{pl.safety.blockBody}</Text>
        {moderation && accounts && (
          <Button label={pl.safety.blockedEntry} onPress={() => router.push('/account/blocked')} />
        )}
      </View>
      <View style={styles.source}>
        <Text style={styles.small}>{pl.safety.sourceLabel}</Text>
        <Text style={styles.sourceName}>{SAFETY_SOURCE.name}</Text>
        <Text style={styles.small}>{SAFETY_SOURCE.note}</Text>
        {SAFETY_SOURCE.draft && <Text style={styles.small}>{pl.safety.draftNote}</Text>}
        <Text style={styles.small}>{pl.safety.version(SAFETY_SOURCE.version)}</Text>
      </View>
      <Text style={styles.small}>{pl.content.independence}</Text>
    </FormScreen>
  );
}

/**
 * In the source box cardFrame is spread last, so a key it shares with the padding or gap above it
 * would win.
 */
const makeStyles = ({ colors, fonts }: Theme) =>
  StyleSheet.create({
    title: { ...fonts.bold, fontSize: fontSizes.heading, color: colors.text },
    section: { gap: spacing.md },
    heading: { ...fonts.semibold, fontSize: fontSizes.title, color: colors.text },
    text: bodyText(colors, fonts),
    source: {
      padding: spacing.lg,
      gap: spacing.xs,
      ...cardFrame(colors),
    },
    sourceName: { ...fonts.semibold, fontSize: fontSizes.body, color: colors.text },
    small: smallText(colors, fonts),
  });
