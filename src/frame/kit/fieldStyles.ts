/*
 * Builds the styles of text fields from a theme's colours and fonts. Both kinds share one frame
 * and add their own room and text settings.
 */
import type { TextStyle } from 'react-native';
import { bodyText } from './textStyles';
import { fontSizes, radius, spacing, type Theme, touchTarget } from './theme';

/**
 * Spread after the font or text style and before the field's own keys, so a field can override
 * what is set here.
 */
const fieldFrame = (colors: Theme['colors']): TextStyle => ({
  borderWidth: 1.5,
  borderColor: colors.borderStrong,
  borderRadius: radius.btn,
  backgroundColor: colors.surface,
});

/** A field for one line. */
export const lineField = (colors: Theme['colors'], fonts: Theme['fonts']): TextStyle => ({
  ...fonts.regular,
  ...fieldFrame(colors),
  minHeight: touchTarget,
  paddingHorizontal: spacing.md,
  paddingVertical: spacing.sm,
  fontSize: fontSizes.body,
  color: colors.text,
});

/** A field for a longer message. */
export const messageField = (colors: Theme['colors'], fonts: Theme['fonts']): TextStyle => ({
  ...bodyText(colors, fonts),
  ...fieldFrame(colors),
  minHeight: 3 * touchTarget,
  padding: spacing.md,
  textAlignVertical: 'top',
});
