import type { ComponentType } from 'react';
import { Switch as PlainSwitch, StyleSheet, type SwitchProps } from 'react-native';
import type { SwitchComponent } from './Switch.contract';

// In a browser the thumb has a second colour of its own while the switch is on.
const BrowserSwitch = PlainSwitch as ComponentType<
  SwitchProps & { activeThumbColor?: SwitchProps['thumbColor'] }
>;

export const Switch: SwitchComponent = (props) => (
  <BrowserSwitch
    {...props}
    activeThumbColor={props.thumbColor}
    style={[styles.size, props.disabled && styles.disabled, props.style]}
  />
);

const styles = StyleSheet.create({
  size: { height: 28 },
  disabled: { opacity: 0.5 },
});
