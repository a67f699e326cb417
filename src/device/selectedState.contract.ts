import type { AccessibilityProps, Role } from 'react-native';

/** The properties by which a screen reader hears whether a control of this role is selected. */
export type SelectedState = (role: Role, isSelected: boolean) => AccessibilityProps;
