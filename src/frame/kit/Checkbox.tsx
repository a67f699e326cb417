import { Pressable, StyleSheet, View } from 'react-native';
import { Text } from '@/device/text';
import { pl } from '@/text/pl';
import { useThemedStyles, useTouch } from './ThemeProvider';
import { fontSizes, radius, spacing, type Theme, touchTarget } from './theme';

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
      <View style={[styles.box, checked && styles.checkedBox]}>
        {checked && (
          <Text allowFontScaling={false} style={styles.mark}>
            {pl.account.consents.checkMark}
          </Text>
        )}
      </View>
      <Text style={styles.label}>{label}</Text>
    </Pressable>
  );
}

const BOX_SIZE = 28;

const makeStyles = ({ colors, fonts }: Theme) =>
  StyleSheet.create({
    row: {
      minHeight: touchTarget,
      paddingVertical: spacing.sm,
      flexDirection: 'row',
      alignItems: 'center',
      gap: spacing.md,
    },
    box: {
      width: BOX_SIZE,
      height: BOX_SIZE,
      borderRadius: radius.pill,
      borderWidth: 2,
      borderColor: colors.borderStrong,
      backgroundColor: colors.surface,
      alignItems: 'center',
      justifyContent: 'center',
    },
    checkedBox: { backgroundColor: colors.primary, borderColor: colors.primary },
    mark: {
      ...fonts.semibold,
      fontSize: fontSizes.body,
      lineHeight: BOX_SIZE - 4,
      color: colors.onPrimary,
    },
    label: { ...fonts.regular, fontSize: fontSizes.body, color: colors.text, flex: 1 },
  });
