import type { SelectedState } from './selectedState.contract';

/** Browsers know one word for each role, and take another for a mistake. */
export const selectedState: SelectedState = (role, isSelected) => {
  switch (role) {
    case 'radio':
      return { 'aria-checked': isSelected };
    case 'button':
      return { 'aria-pressed': isSelected } as object;
    case 'link':
      return { 'aria-current': isSelected } as object;
    default:
      return { 'aria-selected': isSelected };
  }
};
