import { Switch } from '@/device/Switch';
import { useTheme } from './ThemeProvider';

interface ToggleSwitchProps {
  value: boolean;
  onValueChange: (value: boolean) => void;
  accessibilityLabel: string;
  accessibilityHint?: string;
  disabled?: boolean;
}

export function ToggleSwitch(props: ToggleSwitchProps) {
  const { colors } = useTheme();
  return (
    <Switch
      {...props}
      trackColor={{ true: colors.primary, false: colors.borderStrong }}
      thumbColor={colors.surface}
    />
  );
}
