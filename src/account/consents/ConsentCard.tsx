/*
 * Draws one consent document as a card with a button that opens or closes its full text. The card
 * keeps no state of its own: the button reports the wanted state, and the text changes only when
 * the parent passes a new `isOpen`. `ConsentsPanel` keeps a list of open cards for this, while
 * `ConsentsHistory` passes an open card and removes it on closing.
 */
import { StyleSheet, View } from 'react-native';
import { Text } from '@/device/text';
import { cardFrame } from '@/frame/kit/frames';
import { TextButton } from '@/frame/kit/TextButton';
import { useThemedStyles } from '@/frame/kit/ThemeProvider';
import { bodyText } from '@/frame/kit/textStyles';
import { fontSizes, spacing, type Theme } from '@/frame/kit/theme';
import { MarkdownView } from '@/frame/markdown/MarkdownView';
import { pl } from '@/text/pl';

interface ConsentCardProps {
  title: string;
  summary?: string;
  /** Markdown. */
  body: string;
  isOpen: boolean;
  /**
   * Gets the state to change to, not the present one: pressing the button of an open card sends
   * false.
   */
  onOpenChange: (isOpen: boolean) => void;
}

/** A consent document, with its full text while it is open. */
export function ConsentCard({ title, summary, body, isOpen, onOpenChange }: ConsentCardProps) {
  const styles = useThemedStyles(makeStyles);
  // The spoken labels include the title, so that the buttons of several cards can be told apart by
  // ear.
  const { readFull, readFullA11y, hideFull, hideFullA11y } = pl.account.consents;
  return (
    <View style={styles.card}>
      <Text role="heading" style={styles.title}>
        {title}
      </Text>
      {summary && <Text style={styles.text}>{summary}</Text>}
      {isOpen && <MarkdownView source={body} />}
      <TextButton
        label={isOpen ? hideFull : readFull}
        accessibilityLabel={isOpen ? hideFullA11y(title) : readFullA11y(title)}
        onPress={() => onOpenChange(!isOpen)}
      />
    </View>
  );
}

const makeStyles = ({ colors, fonts }: Theme) =>
  StyleSheet.create({
    card: {
      padding: spacing.lg,
      gap: spacing.md,
      ...cardFrame(colors),
    },
    title: { ...fonts.bold, fontSize: fontSizes.title, color: colors.text },
    text: bodyText(colors, fonts),
  });
