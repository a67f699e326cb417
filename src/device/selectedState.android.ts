/*
 * Gives every role `aria-selected`, and a radio `aria-checked` with the same value.
 */
import type { SelectedState } from './selectedState.contract';

export const selectedState: SelectedState = (role, isSelected) => ({
  'aria-selected': isSelected,
  ...(role === 'radio' && { 'aria-checked': isSelected }),
});
