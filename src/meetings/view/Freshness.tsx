/*
 * Turns the time of the last check into a small line of text with date and time.
 */
import { StyleSheet } from 'react-native';
import { Text } from '@/device/text';
import { useThemedStyles } from '@/frame/kit/ThemeProvider';
import { smallText } from '@/frame/kit/textStyles';
import type { Theme } from '@/frame/kit/theme';
import { formatDeviceDateTime } from '@/frame/time/zonedTime';
import { pl } from '@/text/pl';

/** Says when the server last confirmed what the screen shows. */
export function Freshness({ checkedAt }: { checkedAt: number }) {
  const styles = useThemedStyles(makeStyles);
  // `checkedAt` is in epoch milliseconds, the unit of the stored set, so it needs no conversion.
  const { date, time } = formatDeviceDateTime(checkedAt);
  return <Text style={styles.small}>{pl.meetings.freshness(date, time)}</Text>;
}

/**
 * Defined outside the component, so the hook gets the same function on every render.
 */
const makeStyles = ({ colors, fonts }: Theme) =>
  StyleSheet.create({ small: smallText(colors, fonts) });
