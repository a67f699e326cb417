/*
 * Builds the styles that the player and the no-voice card share from the theme; `cardFrame` is
 * spread last, so a key it sets wins over the padding and gap.
 */
import { StyleSheet } from 'react-native';
import { cardFrame } from '@/frame/kit/frames';
import { bodyText, smallText } from '@/frame/kit/textStyles';
import { spacing, type Theme } from '@/frame/kit/theme';

export const makeListenStyles = ({ colors, fonts }: Theme) =>
  StyleSheet.create({
    card: { padding: spacing.lg, gap: spacing.md, ...cardFrame(colors) },
    buttons: { flexDirection: 'row', flexWrap: 'wrap', gap: spacing.sm },
    status: { flexDirection: 'row', flexWrap: 'wrap', columnGap: spacing.lg },
    text: bodyText(colors, fonts),
    small: smallText(colors, fonts),
  });
