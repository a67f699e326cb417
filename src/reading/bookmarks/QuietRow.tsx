/*
 * Draws bookmark rows that don't lead anywhere. QuietRow lays out a title, an optional note and
 * whatever children it is given; LostBookmarkRow passes its title and note on to it and puts a
 * remove button in the children's place.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { Text } from '@/device/text';
import { TextButton } from '@/frame/kit/TextButton';
import { useThemedStyles } from '@/frame/kit/ThemeProvider';
import { smallText, strongText } from '@/frame/kit/textStyles';
import { spacing, type Theme } from '@/frame/kit/theme';
import { pl } from '@/text/pl';

interface QuietRowProps {
  title: string;
  note?: string;
  children?: ReactNode;
}

/** For a bookmark that opens nothing, at least for now. */
export function QuietRow({ title, note, children }: QuietRowProps) {
  const styles = useThemedStyles(makeStyles);
  return (
    <View style={styles.row}>
      <Text style={styles.title}>{title}</Text>
      {note && <Text style={styles.note}>{note}</Text>}
      {children}
    </View>
  );
}

interface LostBookmarkRowProps extends QuietRowProps {
  /**
   * For screen readers only. The visible label is the same for articles and readings, so this one
   * can say which kind is being removed.
   */
  removeLabel: string;
  isLocked: boolean;
  /**
   * Takes no target, so the caller binds its own bookmark and this row needn't know the kind.
   */
  onRemove: () => void;
}

/** The text is gone, and with it the screen on which its bookmark could be removed. */
export function LostBookmarkRow({
  removeLabel,
  isLocked,
  onRemove,
  ...lines
}: LostBookmarkRowProps) {
  return (
    <QuietRow {...lines}>
      <TextButton
        label={pl.content.bookmarks.removeUnavailable}
        accessibilityLabel={removeLabel}
        disabled={isLocked}
        onPress={onRemove}
      />
    </QuietRow>
  );
}

const makeStyles = ({ colors, fonts }: Theme) =>
  StyleSheet.create({
    row: { paddingVertical: spacing.md, gap: spacing.xs },
    title: strongText(colors, fonts),
    note: smallText(colors, fonts),
  });
