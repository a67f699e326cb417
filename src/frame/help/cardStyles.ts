/*
 * Builds the theme-dependent styles of a help card. The emergency border is a separate style to be
 * laid after the card's, because later styles win where both set a border.
 */
import { StyleSheet } from 'react-native';
import { cardFrame } from '../kit/frames';
import { bodyText } from '../kit/textStyles';
import { fontSizes, spacing, type Theme } from '../kit/theme';

export const makeHelpCardStyles = ({ colors, fonts }: Theme) =>
  StyleSheet.create({
    card: {
      padding: spacing.lg,
      gap: 10,
      ...cardFrame(colors),
    },
    emergency: { borderWidth: 2, borderColor: colors.help },
    title: { ...fonts.bold, fontSize: fontSizes.title, color: colors.text },
    text: bodyText(colors, fonts),
    small: { ...fonts.regular, fontSize: fontSizes.small, color: colors.muted },
  });
