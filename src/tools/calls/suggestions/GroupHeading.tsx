/*
 * Heads a group of rows in strong text; its heading role lets a screen reader announce it as such
 * and move from group to group.
 */
import { StyleSheet } from 'react-native';
import { Text } from '@/device/text';
import { useThemedStyles } from '@/frame/kit/ThemeProvider';
import { strongText } from '@/frame/kit/textStyles';
import type { Theme } from '@/frame/kit/theme';

export function GroupHeading({ children }: { children: string }) {
  const styles = useThemedStyles(makeStyles);
  return (
    <Text role="heading" style={styles.heading}>
      {children}
    </Text>
  );
}

const makeStyles = ({ colors, fonts }: Theme) =>
  StyleSheet.create({ heading: strongText(colors, fonts) });
