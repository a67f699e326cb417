/*
 * Builds the style sheet of a reader text from the theme and a scale factor. Font sizes, line
 * heights and the gap between parts all pass through `scaled`, while fonts and colours are taken
 * from the theme as they are.
 */
import { StyleSheet } from 'react-native';
import { fontSizes, spacing, type Theme } from '@/frame/kit/theme';
import { scaled } from '@/frame/markdown/readerScale';

/** A text and all that belongs to it grow with the size that the member reads best. */
export const makeReaderTextStyles = ({ colors, fonts }: Theme, scale: number) => {
  // `line` is a multiple of the font size, not a height: a size of 20 with 1.5 asks for a height
  // of 30 before scaling.
  const sized = (fontSize: number, line: number) => ({
    fontSize: scaled(fontSize, scale),
    lineHeight: scaled(fontSize * line, scale),
  });
  return StyleSheet.create({
    content: { gap: scaled(spacing.lg, scale) },
    title: { ...fonts.bold, ...sized(fontSizes.heading, 1.4), color: colors.text },
    subtitle: { ...fonts.regular, ...sized(fontSizes.body, 1.5), color: colors.muted },
    text: { ...fonts.regular, ...sized(fontSizes.body, 1.5), color: colors.text },
    note: { ...fonts.regular, ...sized(fontSizes.small, 1.4), color: colors.muted },
    source: {
      ...fonts.regular,
      ...sized(fontSizes.small, 1.4),
      color: colors.primary,
      textDecorationLine: 'underline',
    },
  });
};
