import { StyleSheet } from 'react-native';
import { lineField } from './fieldStyles';
import { cardFrame } from './frames';
import { bodyText, smallText } from './textStyles';
import { fontSizes, spacing, type Theme } from './theme';

/** The look that forms and pages of text share. */
export const makeFormStyles = ({ colors, fonts }: Theme) =>
  StyleSheet.create({
    heading: { ...fonts.semibold, fontSize: fontSizes.title - 2, color: colors.text },
    text: bodyText(colors, fonts),
    small: smallText(colors, fonts),
    card: { padding: spacing.lg, gap: spacing.md, ...cardFrame(colors) },
    /** A field for a PIN or another code, with room between the characters. */
    codeInput: { ...lineField(colors, fonts), fontSize: fontSizes.title, letterSpacing: 4 },
  });
