/*
 * Wraps the shared input as a single-line field with the theme's look and no autocorrection, which
 * would spoil names. The caller owns the value.
 */
import { StyleSheet, type TextInputProps } from 'react-native';
import { lineField } from '@/frame/kit/fieldStyles';
import { TextInput } from '@/frame/kit/TextInput';
import { useThemedStyles } from '@/frame/kit/ThemeProvider';
import type { Theme } from '@/frame/kit/theme';

interface TextFieldProps
  extends Pick<TextInputProps, 'value' | 'onChangeText' | 'placeholder' | 'autoCapitalize'> {
  /** Told by screen readers. */
  label: string;
}

/** One line of the member's own words: a name, a place. */
export function TextField({ label, ...input }: TextFieldProps) {
  const styles = useThemedStyles(makeStyles);
  return (
    <TextInput
      {...input}
      accessibilityLabel={label}
      placeholderTextColor={styles.placeholder.color}
      autoCorrect={false}
      style={styles.input}
    />
  );
}

/**
 * `placeholder` is never applied as a style: its colour is read out for `placeholderTextColor`,
 * since React Native takes that as a prop.
 */
const makeStyles = ({ colors, fonts }: Theme) =>
  StyleSheet.create({
    input: lineField(colors, fonts),
    placeholder: { color: colors.muted },
  });
