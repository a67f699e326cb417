import type { ViewStyle } from 'react-native';
import { fontSizes, radius, spacing, type Theme, touchTarget } from './theme';

/** A mark that can be set, and what it stands for beside it. */
export const markedRow = ({ colors, fonts }: Theme, markSize: number) => ({
  row: {
    minHeight: touchTarget,
    paddingVertical: spacing.sm,
    flexDirection: 'row',
    alignItems: 'center',
    gap: spacing.md,
  } satisfies ViewStyle,
  mark: {
    width: markSize,
    height: markSize,
    borderRadius: radius.pill,
    borderWidth: 2,
    borderColor: colors.borderStrong,
    backgroundColor: colors.surface,
    alignItems: 'center',
    justifyContent: 'center',
  } satisfies ViewStyle,
  label: { ...fonts.regular, fontSize: fontSizes.body, color: colors.text, flex: 1 },
});
