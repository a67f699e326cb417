/*
 * Renders a heading and moves the screen reader to it, so that a changed view is announced from
 * its top.
 */
import { useEffect, useRef } from 'react';
import { StyleSheet } from 'react-native';
import { screenReader } from '@/device/screenReader';
import { Text } from '@/device/text';
import type { TextRef } from '@/device/text.contract';
import { useThemedStyles } from '@/frame/kit/ThemeProvider';
import { fontSizes, type Theme } from '@/frame/kit/theme';

/** Where a screen reader starts when this part of the lock screen appears. */
export function LockTitle({ children }: { children: string }) {
  const styles = useThemedStyles(makeStyles);
  const title = useRef<TextRef>(null);
  // Runs after mounting, when the ref is filled, and again when the text changes. Whatever moveTo
  // returns serves as the effect's cleanup.
  useEffect(() => screenReader.moveTo(title.current, children), [children]);
  return (
    <Text ref={title} role="heading" style={styles.title}>
      {children}
    </Text>
  );
}

const makeStyles = ({ colors, fonts }: Theme) =>
  StyleSheet.create({
    title: { ...fonts.semibold, fontSize: fontSizes.title, color: colors.text },
  });
