/*
 * Lays out the frame that the starter items share: a switch that doubles as the card's header, a
 * description, and below them whatever controls the item passes as children.
 */
import type { ReactNode } from 'react';
import { View } from 'react-native';
import { Text } from '@/device/text';
import { makeFormStyles } from '@/frame/kit/formStyles';
import { SwitchRow } from '@/frame/kit/SwitchRow';
import { useThemedStyles } from '@/frame/kit/ThemeProvider';

interface ItemCardProps {
  title: string;
  description: string;
  /** What screen readers call the switch: the title, with when it rings. */
  label: string;
  value: boolean;
  onValueChange: (value: boolean) => void;
  /**
   * Locks the switch alone; the children are drawn as given, so a caller that locks the item must
   * leave out its controls itself.
   */
  disabled?: boolean;
  children?: ReactNode;
}

export function ItemCard({
  title,
  description,
  label,
  value,
  onValueChange,
  disabled,
  children,
}: ItemCardProps) {
  const styles = useThemedStyles(makeFormStyles);
  return (
    <View style={styles.card}>
      <View>
        <SwitchRow
          header
          label={title}
          accessibilityLabel={label}
          value={value}
          disabled={disabled}
          onValueChange={onValueChange}
        />
        <Text style={styles.small}>{description}</Text>
      </View>
      {children}
    </View>
  );
}
