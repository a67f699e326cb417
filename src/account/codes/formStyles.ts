import { StyleSheet } from 'react-native';
import { lineField } from '@/frame/kit/fieldStyles';
import { bodyText, smallText } from '@/frame/kit/textStyles';
import { fontSizes, radius, spacing, type Theme } from '@/frame/kit/theme';

/** The look of every form around an account. */
export const makeStyles = ({ colors, fonts }: Theme) =>
  StyleSheet.create({
    screen: { flex: 1, backgroundColor: colors.bg },
    container: { padding: spacing.lg, paddingBottom: spacing.xl, gap: spacing.lg },
    heading: { ...fonts.semibold, fontSize: fontSizes.title - 2, color: colors.text },
    text: bodyText(colors, fonts),
    small: smallText(colors, fonts),
    banner: {
      padding: spacing.lg,
      gap: spacing.md,
      borderWidth: 1,
      borderColor: colors.borderStrong,
      borderRadius: radius.card,
      backgroundColor: colors.surface,
    },
    input: { ...lineField(colors, fonts), fontSize: fontSizes.title, letterSpacing: 4 },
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
    group: {
      ...fonts.semibold,
      fontSize: fontSizes.title + 4,
      letterSpacing: 3,
      color: colors.text,
    },
  });
