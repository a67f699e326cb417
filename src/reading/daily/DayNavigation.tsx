/*
 * Draws the buttons for the previous, the current and the next day, and below them a picker that
 * the middle button opens and closes. Both ways of choosing end in `open`, which replaces the
 * route with the same series on another day. The buttons stand in a row at normal letter size and
 * in a column once the font scale goes above 1.
 */
import { useRouter } from 'expo-router';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useFontScale } from '@/device/fontScale';
import { Text } from '@/device/text';
import { cardFrame } from '@/frame/kit/frames';
import { Pressable } from '@/frame/kit/Pressable';
import { useThemedStyles, useTouch } from '@/frame/kit/ThemeProvider';
import { fontSizes, spacing, type Theme, touchTarget } from '@/frame/kit/theme';
import { type MmddDay, stepDay } from '@/frame/time/mmdd';
import { useToday } from '@/frame/time/useToday';
import { deviceZone, wallClock } from '@/frame/time/wallClock';
import { pl } from '@/text/pl';
import { DayPicker } from './DayPicker';
import { dayName, readingHref } from './readingDays';

const texts = pl.readings;

/** Leads to other days in the place of this one, so that "back" leaves the readings. */
export function DayNavigation({ slug, day }: { slug: string; day: MmddDay }) {
  const router = useRouter();
  // A day is only a month and a number, so today's year in the device's zone is what `stepDay` and
  // the picker work out the calendar with.
  const { year } = wallClock(useToday(), deviceZone);
  const isStacked = useStacked();
  const styles = useThemedStyles(makeStyles);
  // Starts closed on each new day, since `ReadingScreen` keys its body by series and day and so
  // builds this state afresh.
  const [isPicking, setPicking] = useState(false);
  const open = (other: MmddDay) => router.replace(readingHref(slug, other));
  return (
    <>
      <View style={[styles.days, isStacked && styles.stacked]}>
        <DayButton label={texts.prevDay} onPress={() => open(stepDay(year, day, -1))} />
        <DayButton
          isCurrent
          label={dayName(day)}
          accessibilityLabel={`${texts.pickDay}: ${dayName(day)}`}
          onPress={() => setPicking((isOpen) => !isOpen)}
        />
        <DayButton label={texts.nextDay} onPress={() => open(stepDay(year, day, 1))} />
      </View>
      {isPicking && (
        <DayPicker year={year} day={day} onPick={open} onClose={() => setPicking(false)} />
      )}
    </>
  );
}

/** Three long labels side by side need small letters. */
const useStacked = () => useFontScale() > 1;

interface DayButtonProps {
  label: string;
  accessibilityLabel?: string;
  isCurrent?: boolean;
  onPress: () => void;
}

function DayButton({ label, accessibilityLabel, isCurrent = false, onPress }: DayButtonProps) {
  const styles = useThemedStyles(makeStyles);
  const touch = useTouch();
  const isStacked = useStacked();
  // These widths belong to the row alone. In a column they are left out, or `side` would hold the
  // two outer buttons at 82 just when larger letters need the full width.
  const besideOthers = isCurrent ? styles.middle : styles.side;
  return (
    <Pressable
      role="button"
      accessibilityLabel={accessibilityLabel ?? label}
      lasting={label}
      onPress={onPress}
      {...touch([styles.button, !isStacked && besideOthers])}
    >
      <Text style={[styles.label, isCurrent && styles.current]}>{label}</Text>
    </Pressable>
  );
}

/**
 * `days` is a row until `stacked`, which comes later in the style list, overrides its direction.
 */
const makeStyles = ({ colors, fonts }: Theme) =>
  StyleSheet.create({
    days: { ...cardFrame(colors), flexDirection: 'row', overflow: 'hidden' },
    stacked: { flexDirection: 'column' },
    button: { minHeight: touchTarget, paddingVertical: spacing.sm, justifyContent: 'center' },
    /** As wide as "Poprzedni" needs: the narrowest phones then have room for "października". */
    side: { width: 82 },
    middle: { flex: 1 },
    label: {
      ...fonts.semibold,
      fontSize: fontSizes.small,
      color: colors.primary,
      textAlign: 'center',
    },
    current: { ...fonts.bold, fontSize: fontSizes.body, color: colors.text },
  });
