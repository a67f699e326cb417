/*
 * Hands on React Native's own switch unchanged, under the shared contract.
 */
import { Switch as PhoneSwitch } from 'react-native';
import type { SwitchComponent } from './Switch.contract';

export const Switch: SwitchComponent = PhoneSwitch;
