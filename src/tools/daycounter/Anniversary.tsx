/*
 * Offers a reminder on the anniversary of the start date: a switch, a time and the day on which it
 * rings next. Switch and time belong to the form around it and are only passed back through
 * onRings and onTime. The next day is worked out from what is typed at the moment, before anything
 * is saved.
 */
import { Text } from '@/device/text';
import { makeFormStyles } from '@/frame/kit/formStyles';
import { SwitchRow } from '@/frame/kit/SwitchRow';
import { useThemedStyles } from '@/frame/kit/ThemeProvider';
import { parseDay } from '@/frame/time/dayString';
import { useToday } from '@/frame/time/useToday';
import { readTime, TimeFields, type TypedTime } from '@/reminders/editor/TimeFields';
import { pl } from '@/text/pl';
import { nextAnniversary } from './nextAnniversary';

const texts = pl.daycounter.anniversary;

interface AnniversaryProps {
  startDate: string;
  rings: boolean;
  onRings: (rings: boolean) => void;
  time: TypedTime;
  onTime: (time: TypedTime) => void;
}

export function Anniversary({ startDate, rings, onRings, time, onTime }: AnniversaryProps) {
  const styles = useThemedStyles(makeFormStyles);
  // Null when no valid day comes out, and then the line about the next one is left out. Its month
  // counts from 1, so March, 3, is found at index 2 of the names.
  const next = parseDay(nextAnniversary(startDate, readTime(time), useToday()));
  return (
    <>
      <SwitchRow label={texts.switchLabel} value={rings} onValueChange={onRings} />
      {rings && <TimeFields labels={texts} value={time} onChange={onTime} />}
      <Text style={styles.small}>{texts.description}</Text>
      {rings && next && (
        <Text style={styles.text}>
          {texts.next(next.day, pl.today.months[next.month - 1] ?? '', next.year)}
        </Text>
      )}
    </>
  );
}
