import { StyleSheet } from 'react-native';
import { fontSizes, radius, spacing, type Theme } from '@/frame/kit/theme';

/** A recovery code in its groups, large enough to copy it onto paper. */
export const makeCodeStyles = ({ colors, fonts }: Theme) =>
  StyleSheet.create({
    codeBox: {
      padding: spacing.lg,
      gap: spacing.sm,
      borderWidth: 1.5,
      borderColor: colors.borderStrong,
      borderRadius: radius.card,
      backgroundColor: colors.surface,
    },
    codePrefix: {
      ...fonts.semibold,
      fontSize: fontSizes.title,
      letterSpacing: 2,
      color: colors.muted,
    },
    groups: { flexDirection: 'row', flexWrap: 'wrap', columnGap: spacing.lg, rowGap: spacing.sm },
    lastGroups: { flexDirection: 'row', columnGap: spacing.lg },
    group: {
      ...fonts.semibold,
      fontSize: fontSizes.title + 4,
      letterSpacing: 3,
      color: colors.text,
    },
  });
