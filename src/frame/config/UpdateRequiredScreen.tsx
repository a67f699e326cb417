/*
 * Fills the screen with a title, an explanation and the help button, and offers no control of its
 * own for going on or back. It takes no props and keeps no state, so whoever renders it decides
 * when it appears.
 */
import { ScrollView, StyleSheet, View } from 'react-native';
import { SafeAreaView } from 'react-native-safe-area-context';
import { Text } from '@/device/text';
import { pl } from '@/text/pl';
import { HelpNowButton } from '../help/HelpNowButton';
import { useThemedStyles } from '../kit/ThemeProvider';
import { bodyText } from '../kit/textStyles';
import { fontSizes, spacing, type Theme } from '../kit/theme';

export function UpdateRequiredScreen() {
  const styles = useThemedStyles(makeStyles);
  return (
    <SafeAreaView style={styles.screen}>
      <ScrollView contentContainerStyle={styles.content}>
        <Text accessibilityRole="header" style={styles.title}>
          {pl.update.requiredTitle}
        </Text>
        <Text style={styles.body}>{pl.update.requiredBody}</Text>
        <View style={styles.help}>
          <HelpNowButton />
        </View>
      </ScrollView>
    </SafeAreaView>
  );
}

/**
 * `flexGrow` on the content lets a short text sit in the middle of the screen, while a longer one,
 * as with large fonts, grows past it and scrolls.
 */
const makeStyles = ({ colors, fonts }: Theme) =>
  StyleSheet.create({
    screen: { flex: 1, backgroundColor: colors.bg },
    content: { flexGrow: 1, justifyContent: 'center', padding: spacing.xl, gap: spacing.md },
    title: { ...fonts.semibold, fontSize: fontSizes.heading, color: colors.text },
    body: bodyText(colors, fonts),
    help: { marginTop: spacing.lg, alignItems: 'flex-start' },
  });
