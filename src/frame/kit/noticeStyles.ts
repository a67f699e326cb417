import { StyleSheet } from 'react-native';
import { radius, spacing, type Theme } from './theme';

/** For a box with a few words that lies over whatever screen is open. */
export const makeNoticeStyles = ({ colors }: Theme) =>
  StyleSheet.create({
    place: {
      ...StyleSheet.absoluteFill,
      justifyContent: 'flex-end',
      alignItems: 'center',
      paddingHorizontal: spacing.lg,
      paddingBottom: spacing.xl * 3,
      pointerEvents: 'box-none',
    },
    box: {
      padding: spacing.lg,
      borderWidth: 1,
      borderColor: colors.borderStrong,
      borderRadius: radius.card,
      backgroundColor: colors.surface,
    },
    text: { textAlign: 'center' },
  });
