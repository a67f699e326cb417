import { StyleSheet } from 'react-native';
import { cardFrame, fieldFrame } from '@/frame/kit/frames';
import { bodyText, smallText, strongText } from '@/frame/kit/textStyles';
import { fontSizes, spacing, type Theme, touchTarget } from '@/frame/kit/theme';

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
    input: {
      ...bodyText(colors, fonts),
      minHeight: 3 * touchTarget,
      padding: spacing.md,
      ...fieldFrame(colors),
      textAlignVertical: 'top',
    },
  });
