/*
 * Draws the day counter as a title over a number of days. With hideNumber off it is a plain group;
 * with it on, the card is a button whose press swaps a covering text for the number. The reveal
 * lasts until useBriefReveal takes it back: after its timeout, when the screen loses focus, or
 * when the app is no longer active.
 */
import { StyleSheet, View } from 'react-native';
import { Text } from '@/device/text';
import { cardFrame } from '@/frame/kit/frames';
import { Pressable } from '@/frame/kit/Pressable';
import { useThemedStyles, useTouch } from '@/frame/kit/ThemeProvider';
import { bodyText } from '@/frame/kit/textStyles';
import { fontSizes, spacing, type Theme } from '@/frame/kit/theme';
import { usePrivateScreen } from '@/frame/privacy/usePrivateScreen';
import { localDay } from '@/frame/time/dayString';
import { useToday } from '@/frame/time/useToday';
import { type DayCounterState, daysSinceStart } from '@/reminders/records/dayCounter';
import { pl } from '@/text/pl';
import { useBriefReveal } from './useBriefReveal';

const texts = pl.daycounter.card;

export function DayCounterCard({ state }: { state: DayCounterState }) {
  usePrivateScreen();
  const styles = useThemedStyles(makeStyles);
  const touch = useTouch();
  const today = localDay(useToday());
  const { isRevealed, toggle } = useBriefReveal();

  // An empty label counts as none, which is why this is || and not ??.
  const title = state.label || texts.defaultTitle;
  // When daysSinceStart has no number to give, the card shows 0.
  const days = daysSinceStart(state, today) ?? 0;
  const isHidden = state.hideNumber && !isRevealed;
  // The spoken label follows the same flag as the text, so a screen reader doesn't read out a
  // number that the card covers.
  const label = isHidden ? texts.hiddenA11y : texts.valueA11y(title, days);
  const lines = (
    <>
      <Text style={styles.title}>{title}</Text>
      <Text style={isHidden ? styles.hidden : styles.days}>
        {isHidden ? texts.hidden : texts.value(days)}
      </Text>
    </>
  );
  if (!state.hideNumber) {
    return (
      <View accessible role="group" accessibilityLabel={label} style={styles.card}>
        {lines}
      </View>
    );
  }
  return (
    <Pressable role="button" accessibilityLabel={label} onPress={toggle} {...touch(styles.card)}>
      {lines}
    </Pressable>
  );
}

const makeStyles = ({ colors, fonts }: Theme) =>
  StyleSheet.create({
    card: { padding: spacing.lg, gap: spacing.xs, ...cardFrame(colors) },
    title: { ...fonts.semibold, fontSize: fontSizes.body + 2, color: colors.text },
    days: { ...fonts.bold, fontSize: fontSizes.heading, color: colors.primary },
    hidden: { ...bodyText(colors, fonts), color: colors.muted },
  });
