import { StyleSheet } from 'react-native';
import { lineField, messageField } from '@/frame/kit/fieldStyles';
import { cardFrame } from '@/frame/kit/frames';
import { bodyText, smallText, strongText } from '@/frame/kit/textStyles';
import { fontSizes, spacing, type Theme, touchTarget } from '@/frame/kit/theme';

/** The look that all administration screens share. */
export const makePanelStyles = ({ colors, fonts }: Theme) =>
  StyleSheet.create({
    heading: { ...fonts.semibold, fontSize: fontSizes.title, color: colors.text },
    subheading: {
      ...fonts.semibold,
      marginTop: spacing.sm,
      fontSize: fontSizes.title - 2,
      color: colors.text,
    },
    text: bodyText(colors, fonts),
    small: smallText(colors, fonts),
    label: strongText(colors, fonts),
    field: { gap: spacing.xs },
    choices: { flexDirection: 'row', flexWrap: 'wrap', gap: spacing.sm },
    card: { padding: spacing.lg, gap: spacing.md, ...cardFrame(colors) },
    pressableCard: { padding: spacing.lg, gap: spacing.xs, ...cardFrame(colors) },
    input: lineField(colors, fonts),
    multiline: { ...messageField(colors, fonts), minHeight: 2 * touchTarget },
    inputError: { borderColor: colors.danger },
  });
