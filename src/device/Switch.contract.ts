import type { ComponentType } from 'react';
import type { SwitchProps } from 'react-native';

/** The phone's own switch. */
export type SwitchComponent = ComponentType<SwitchProps>;
