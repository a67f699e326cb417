/*
 * Wraps the device's switch so that a change is checked and noted before the caller hears of it.
 */
import { Switch } from '@/device/Switch';
import { countPress, isChangeMeantForAnother } from './doubleTap';
import { notePress, useAwaitedWork } from './reveal';
import { useTheme } from './ThemeProvider';
import { useInViewSince } from './useInViewSince';

interface ToggleSwitchProps {
  value: boolean;
  onValueChange: (value: boolean) => void;
  accessibilityLabel: string;
  accessibilityHint?: string;
  disabled?: boolean;
}

export function ToggleSwitch({ onValueChange, disabled = false, ...props }: ToggleSwitchProps) {
  useAwaitedWork(disabled);
  const { colors, mode } = useTheme();
  const inViewSince = useInViewSince();
  return (
    <Switch
      {...props}
      disabled={disabled}
      onValueChange={(value) => {
        // Has to come first: a change dropped here is neither counted nor noted, and the caller's
        // `value` stays as it was.
        if (isChangeMeantForAnother(inViewSince.current)) return;
        // The ref itself serves as identity, being the same object in every render and a different
        // one for each switch.
        countPress({ identity: inViewSince });
        notePress();
        onValueChange(value);
      }}
      trackColor={{ true: colors.primary, false: colors.borderStrong }}
      // The dark surface on a light track would read as half a switch.
      thumbColor={mode === 'dark' ? colors.text : colors.surface}
    />
  );
}
