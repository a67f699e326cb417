/*
 * Fills a screen, or a part of one, with an optional picture, a heading, the given description and
 * a fixed closing line. The same content goes either into a scroll view of its own or into a plain
 * View.
 */
import { ScrollView, StyleSheet, View } from 'react-native';
import { Text } from '@/device/text';
import { pl } from '@/text/pl';
import { Illustration } from './Illustration';
import { useThemedStyles } from './ThemeProvider';
import { fontSizes, spacing, type Theme } from './theme';

interface PlaceholderScreenProps {
  title: string;
  description: string;
  illustration?: boolean;
  /** False inside a screen that scrolls already. */
  scroll?: boolean;
}

/** Stands for a part of the app that is switched off or not ready. */
export function PlaceholderScreen({
  title,
  description,
  illustration = true,
  scroll = true,
}: PlaceholderScreenProps) {
  // Built once for both branches below, so that they can't drift apart.
  const styles = useThemedStyles(makeStyles);
  const content = (
    <>
      {illustration && <Illustration variant="tavelin" />}
      <Text role="heading" style={styles.title}>
        {title}
      </Text>
      <Text style={styles.text}>{description}</Text>
      <Text style={styles.text}>{pl.soon}</Text>
    </>
  );
  // A vertical scroll view inside another would compete with it for the drag. The plain View keeps
  // the padding and gaps but leaves out the `screen` style, so the background is that of the
  // surrounding screen.
  if (!scroll) return <View style={styles.content}>{content}</View>;
  return (
    <ScrollView style={styles.screen} contentContainerStyle={styles.content}>
      {content}
    </ScrollView>
  );
}

const makeStyles = ({ colors, fonts }: Theme) =>
  StyleSheet.create({
    screen: { flex: 1, backgroundColor: colors.bg },
    content: { padding: spacing.xl, gap: spacing.md },
    title: { ...fonts.semibold, fontSize: fontSizes.heading, color: colors.text },
    text: { ...fonts.regular, fontSize: fontSizes.body, color: colors.text },
  });
