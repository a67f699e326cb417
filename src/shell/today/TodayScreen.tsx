/*
 * Draws the Today tab: a band with the greeting and the date, and under it a column of independent
 * slots in a fixed order. The band shows at once, but the column waits until the safety intro's
 * phase leaves "loading". That phase comes from the same hook that SafetyIntroSlot uses, so the
 * screen and the card go by one kind of answer.
 */
import { StyleSheet } from 'react-native';
import { DeletionSlot } from '@/account/home/DeletionSlot';
import { TodayAnnouncementsSlot } from '@/announcements/reader/TodayAnnouncementsSlot';
import { PresenceTodaySlot } from '@/availability/today/PresenceTodaySlot';
import { Text } from '@/device/text';
import { DawnBand } from '@/frame/kit/DawnBand';
import { FormScreen } from '@/frame/kit/FormScreen';
import { SteadyColumn } from '@/frame/kit/SteadyColumn';
import { useThemedStyles } from '@/frame/kit/ThemeProvider';
import { fontSizes, spacing, type Theme } from '@/frame/kit/theme';
import { useToday } from '@/frame/time/useToday';
import { TodayEventsSlot } from '@/meetingEvents/today/TodayEventsSlot';
import { SponsorTodaySlot } from '@/people/sponsorship/own/SponsorTodaySlot';
import { ReadingsSlot } from '@/reading/daily/ReadingsSlot';
import { pl } from '@/text/pl';
import { CallsTodaySlot } from '@/tools/calls/CallsTodaySlot';
import { DayCounterSlot } from '@/tools/daycounter/DayCounterSlot';
import { StarterSlot } from '@/tools/starter/StarterSlot';
import { SafetyIntroSlot } from '../safety/SafetyIntroSlot';
import { useSafetyIntro } from '../safety/useSafetyIntro';
import { todayLine } from './todayLine';

/** Each slot below the greeting decides by itself whether it has something for today. */
export function TodayScreen() {
  const styles = useThemedStyles(makeStyles);
  // The date line is computed from this value on each render, so it moves on whenever the hook
  // gives a new one.
  const now = useToday();
  // "late" counts as known too: after 1000 ms without an answer the column appears anyway. If
  // storage then says "new", the card still joins the column. The hook has to be called here and
  // not only in SafetyIntroSlot: the reading starts with the first subscriber, and the slot isn't
  // mounted until this is true.
  const isKnown = useSafetyIntro().phase !== 'loading';
  return (
    <FormScreen contentStyle={styles.content}>
      <DawnBand>
        <Text accessibilityRole="header" style={styles.greeting}>
          {pl.today.greeting}
        </Text>
        <Text style={styles.date}>{todayLine(now)}</Text>
      </DawnBand>
      {isKnown && (
        <SteadyColumn style={styles.body}>
          <DeletionSlot />
          <SafetyIntroSlot />
          <PresenceTodaySlot />
          <SponsorTodaySlot />
          <StarterSlot />
          <CallsTodaySlot />
          <TodayAnnouncementsSlot />
          <TodayEventsSlot />
          <DayCounterSlot />
          <ReadingsSlot />
        </SteadyColumn>
      )}
    </FormScreen>
  );
}

/**
 * The padding sits on the column and not on the screen's content, so that it doesn't inset the
 * band above.
 */
const makeStyles = ({ colors, fonts }: Theme) =>
  StyleSheet.create({
    content: { padding: 0, paddingBottom: 0, gap: 0 },
    greeting: { ...fonts.bold, fontSize: fontSizes.heading, color: colors.text },
    date: { ...fonts.regular, fontSize: fontSizes.small, color: colors.muted },
    body: { padding: spacing.lg, gap: spacing.lg },
  });
