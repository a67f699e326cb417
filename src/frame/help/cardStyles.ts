import { StyleSheet } from 'react-native';
import { bodyText } from '../kit/textStyles';
import { fontSizes, radius, spacing, type Theme } from '../kit/theme';

export const makeHelpCardStyles = ({ colors, fonts }: Theme) =>
  StyleSheet.create({
    card: {
      padding: spacing.lg,
      gap: 10,
      borderWidth: 1,
      borderColor: colors.border,
      borderRadius: radius.card,
      backgroundColor: colors.surface,
    },
    emergency: { borderWidth: 2, borderColor: colors.help },
    title: { ...fonts.bold, fontSize: fontSizes.title, color: colors.text },
    text: bodyText(colors, fonts),
    small: { ...fonts.regular, fontSize: fontSizes.small, color: colors.muted },
  });
