import { Switch } from '@/device/Switch';
import { notePress, useAwaitedWork } from './reveal';
import { useTheme } from './ThemeProvider';

interface ToggleSwitchProps {
  value: boolean;
  onValueChange: (value: boolean) => void;
  accessibilityLabel: string;
  accessibilityHint?: string;
  disabled?: boolean;
}

export function ToggleSwitch({ onValueChange, disabled = false, ...props }: ToggleSwitchProps) {
  useAwaitedWork(disabled);
  const { colors } = useTheme();
  return (
    <Switch
      {...props}
      disabled={disabled}
      onValueChange={(value) => {
        notePress();
        onValueChange(value);
      }}
      trackColor={{ true: colors.primary, false: colors.borderStrong }}
      thumbColor={colors.surface}
    />
  );
}
