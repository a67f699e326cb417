/*
 * Draws a text input in the app's theme. The caller controls the value, its changes, the
 * placeholder and the capitalisation; the label, colours and switched-off autocorrection are set
 * after those props.
 */
import { StyleSheet, type TextInputProps } from 'react-native';
import { TextInput } from '@/device/text';
import { fieldFrame } from '@/frame/kit/frames';
import { useThemedStyles } from '@/frame/kit/ThemeProvider';
import { fontSizes, spacing, type Theme, touchTarget } from '@/frame/kit/theme';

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
 * `placeholder` isn't applied as a style: it carries the muted colour to a prop of the input. In
 * `input`, size and colour stand after the spread frame and font, so they win.
 */
const makeStyles = ({ colors, fonts }: Theme) =>
  StyleSheet.create({
    input: {
      ...fonts.regular,
      minHeight: touchTarget,
      paddingHorizontal: spacing.md,
      paddingVertical: spacing.sm,
      ...fieldFrame(colors),
      fontSize: fontSizes.body,
      color: colors.text,
    },
    placeholder: { color: colors.muted },
  });
