import { Pressable, StyleSheet, View } from 'react-native';
import { selectedState } from '@/device/selectedState';
import { Text } from '@/device/text';
import { useThemedStyles, useTouch } from './ThemeProvider';
import { fontSizes, radius, spacing, type Theme, touchTarget } from './theme';

interface RadioRowProps {
  label: string;
  selected: boolean;
  onPress: () => void;
}

/** One of several answers that exclude each other, inside a `radiogroup`. */
export function RadioRow({ label, selected, onPress }: RadioRowProps) {
  const styles = useThemedStyles(makeStyles);
  const touch = useTouch();
  return (
    <Pressable
      role="radio"
      accessibilityLabel={label}
      {...selectedState('radio', selected)}
      onPress={onPress}
      {...touch(styles.row)}
    >
      <View style={[styles.ring, selected && styles.selectedRing]}>
        {selected && <View style={styles.dot} />}
      </View>
      <Text style={styles.label}>{label}</Text>
    </Pressable>
  );
}

const makeStyles = ({ colors, fonts }: Theme) =>
  StyleSheet.create({
    row: {
      minHeight: touchTarget,
      paddingVertical: spacing.sm,
      flexDirection: 'row',
      alignItems: 'center',
      gap: spacing.md,
    },
    ring: {
      width: 24,
      height: 24,
      borderRadius: radius.pill,
      borderWidth: 2,
      borderColor: colors.borderStrong,
      backgroundColor: colors.surface,
      alignItems: 'center',
      justifyContent: 'center',
    },
    selectedRing: { borderColor: colors.primary },
    dot: { width: 12, height: 12, borderRadius: radius.pill, backgroundColor: colors.primary },
    label: { ...fonts.regular, fontSize: fontSizes.body, color: colors.text, flex: 1 },
  });
