/*
 * Spacing shared by the sheet's parts; chips and buttons wrap when a row is too narrow.
 */
import { StyleSheet } from 'react-native';
import { spacing } from '@/frame/kit/theme';

export const layout = StyleSheet.create({
  sheet: { gap: spacing.lg },
  question: { gap: spacing.sm },
  chips: { flexDirection: 'row', flexWrap: 'wrap', gap: spacing.sm },
  buttons: { flexDirection: 'row', flexWrap: 'wrap', gap: spacing.sm },
});
