import { Pressable, StyleSheet, View } from 'react-native';
import { selectedState } from '@/device/selectedState';
import { Text } from '@/device/text';
import { markedRow } from './markedRow';
import { useThemedStyles, useTouch } from './ThemeProvider';
import { radius, type Theme } from './theme';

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
      <View style={[styles.mark, selected && styles.selectedMark]}>
        {selected && <View style={styles.dot} />}
      </View>
      <Text style={styles.label}>{label}</Text>
    </Pressable>
  );
}

const makeStyles = (theme: Theme) =>
  StyleSheet.create({
    ...markedRow(theme, 24),
    selectedMark: { borderColor: theme.colors.primary },
    dot: {
      width: 12,
      height: 12,
      borderRadius: radius.pill,
      backgroundColor: theme.colors.primary,
    },
  });
