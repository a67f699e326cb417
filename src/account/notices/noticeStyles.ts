import { StyleSheet } from 'react-native';
import { messageField } from '@/frame/kit/fieldStyles';
import { cardFrame } from '@/frame/kit/frames';
import { bodyText, smallText, strongText } from '@/frame/kit/textStyles';
import { fontSizes, spacing, type Theme } from '@/frame/kit/theme';

/** Shared by every screen that shows decisions about an account. */
export const makeStyles = ({ colors, fonts }: Theme) =>
  StyleSheet.create({
    heading: { ...fonts.semibold, fontSize: fontSizes.title - 2, color: colors.text },
    subheading: { ...fonts.bold, fontSize: fontSizes.body, color: colors.text },
    text: bodyText(colors, fonts),
    strong: strongText(colors, fonts),
    small: smallText(colors, fonts),
    card: {
      padding: spacing.lg,
      gap: spacing.lg,
      ...cardFrame(colors),
    },
    /** Texts of a card that belong together. */
    group: { gap: spacing.sm },
    input: messageField(colors, fonts),
  });
