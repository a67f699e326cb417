/*
 * Draws a tick box and its label as one pressable row. It holds no state: a press reports the
 * opposite of checked, and the box changes when the parent passes the new value back.
 */
import { StyleSheet, View } from 'react-native';
import { Text } from '@/device/text';
import { pl } from '@/text/pl';
import { markedRow } from './markedRow';
import { Pressable } from './Pressable';
import { useThemedStyles, useTouch } from './ThemeProvider';
import { fontSizes, type Theme } from './theme';

interface CheckboxProps {
  label: string;
  checked: boolean;
  onChange: (checked: boolean) => void;
}

export function Checkbox({ label, checked, onChange }: CheckboxProps) {
  const styles = useThemedStyles(makeStyles);
  const touch = useTouch();
  return (
    <Pressable
      role="checkbox"
      accessibilityLabel={label}
      aria-checked={checked}
      onPress={() => onChange(!checked)}
      {...touch(styles.row)}
    >
      <View style={[styles.mark, checked && styles.checkedMark]}>
        {checked && (
          <Text allowFontScaling={false} style={styles.tick}>
            {pl.common.checkMark}
          </Text>
        )}
      </View>
      <Text style={styles.label}>{label}</Text>
    </Pressable>
  );
}

/**
 * The tick ignores the user's font scale, since the box keeps this size whatever the scale; its
 * line height comes to 24, a little under the box.
 */
const BOX_SIZE = 28;

const makeStyles = (theme: Theme) => {
  const { colors, fonts } = theme;
  // The row, mark and label styles used above come from markedRow. A key repeated after the spread
  // would replace that whole style, not merge with it.
  return StyleSheet.create({
    ...markedRow(theme, BOX_SIZE),
    checkedMark: { backgroundColor: colors.primary, borderColor: colors.primary },
    tick: {
      ...fonts.semibold,
      fontSize: fontSizes.body,
      lineHeight: BOX_SIZE - 4,
      color: colors.onPrimary,
    },
  });
};
