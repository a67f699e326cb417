import { useRouter } from 'expo-router';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Button } from '@/frame/kit/Button';
import { spacing } from '@/frame/kit/theme';
import { type MmddDay, stepDay } from '@/frame/time/mmdd';
import { useNow } from '@/frame/time/useNow';
import { pl } from '@/text/pl';
import { DayPicker } from './DayPicker';
import { dayName, readingHref } from './readingDays';

const texts = pl.readings;

/** Leads to other days in the place of this one, so that "back" leaves the readings. */
export function DayNavigation({ slug, day }: { slug: string; day: MmddDay }) {
  const router = useRouter();
  const year = useNow().getFullYear();
  const [isPicking, setPicking] = useState(false);
  const open = (other: MmddDay) => router.replace(readingHref(slug, other));
  return (
    <>
      <View style={styles.days}>
        <Button label={texts.prevDay} onPress={() => open(stepDay(year, day, -1))} />
        <Button
          label={dayName(day)}
          accessibilityLabel={`${texts.pickDay}: ${dayName(day)}`}
          onPress={() => setPicking((isOpen) => !isOpen)}
        />
        <Button label={texts.nextDay} onPress={() => open(stepDay(year, day, 1))} />
      </View>
      {isPicking && (
        <DayPicker year={year} day={day} onPick={open} onClose={() => setPicking(false)} />
      )}
    </>
  );
}

const styles = StyleSheet.create({
  days: { flexDirection: 'row', flexWrap: 'wrap', gap: spacing.sm },
});
