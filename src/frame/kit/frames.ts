import type { ViewStyle } from 'react-native';
import { radius, type Theme } from './theme';

/** The edge and ground of a card that holds what belongs together. */
export const cardFrame = (colors: Theme['colors']): ViewStyle => ({
  borderWidth: 1,
  borderColor: colors.border,
  borderRadius: radius.card,
  backgroundColor: colors.surface,
});
