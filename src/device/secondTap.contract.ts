import type { GestureResponderEvent } from 'react-native';

/**
 * Whether a press is the second tap of a double tap, or a later one of as quick a row: a moment after
 * the one before, in the same place. To be asked once about every press.
 */
export type IsSecondTap = (press: GestureResponderEvent) => boolean;
