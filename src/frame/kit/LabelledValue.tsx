/*
 * Stacks a small label over its value, both styled from the theme.
 */
import { StyleSheet, View } from 'react-native';
import { Text } from '@/device/text';
import { useThemedStyles } from '@/frame/kit/ThemeProvider';
import { bodyText, smallText } from '@/frame/kit/textStyles';
import type { Theme } from '@/frame/kit/theme';

/** A named value; nothing when it has none. */
export function LabelledValue({ label, value }: { label: string; value: string }) {
  const styles = useThemedStyles(makeStyles);
  // Blank counts as no value, so a few spaces hide the label as well. The check follows the hook,
  // which must run at each render.
  if (value.trim() === '') return null;
  return (
    <View>
      <Text style={styles.label}>{label}</Text>
      <Text style={styles.value}>{value}</Text>
    </View>
  );
}

const makeStyles = ({ colors, fonts }: Theme) =>
  StyleSheet.create({ label: smallText(colors, fonts), value: bodyText(colors, fonts) });
