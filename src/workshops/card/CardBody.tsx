/*
 * Draws the details of one workshop, for its public card and for an administrator's preview. The
 * caller supplies the workshop and the current time; the labels come from shared helpers, and the
 * time decides whether the action buttons appear. In a preview the buttons are drawn but disabled,
 * and the caller may put its own poster in place of the published one.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { Text } from '@/device/text';
import { Button } from '@/frame/kit/Button';
import { makeFormStyles } from '@/frame/kit/formStyles';
import { LabelledValue } from '@/frame/kit/LabelledValue';
import { offerForCalendar } from '@/frame/kit/offerForCalendar';
import { openOrExplain } from '@/frame/kit/openOrExplain';
import { Section } from '@/frame/kit/Section';
import { useThemedStyles } from '@/frame/kit/ThemeProvider';
import { fontSizes, spacing } from '@/frame/kit/theme';
import { WarningCard } from '@/frame/kit/WarningCard';
import { pl } from '@/text/pl';
import { dateLabel, fullPlace, hoursLabel, workshopDirections } from '../labels';
import { PosterView } from '../posters/PosterView';
import type { Workshop } from '../publicSet/workshop';
import { workshopPhase } from '../workshopTime';
import { calendarEvent } from './calendarEvent';

const texts = pl.workshops.card;

interface CardBodyProps {
  workshop: Workshop;
  /**
   * The phase is judged by this value and not by the clock, so the buttons go away only when the
   * parent renders again with a later time.
   */
  nowMs: number;
  /** Shows an administrator what others will see; its buttons do nothing. */
  preview?: boolean;
  /** In place of the published poster. */
  poster?: ReactNode;
}

/**
 * A poster that is null or undefined falls back to PosterView. A description of spaces alone gets
 * no section, so no heading stands over nothing.
 */
export function CardBody({ workshop, nowMs, preview = false, poster }: CardBodyProps) {
  const styles = useThemedStyles(makeFormStyles);
  // Cancelled workshops lose the buttons whatever their dates; otherwise both 'upcoming' and
  // 'ongoing' ones keep them.
  const isToCome = !workshop.cancelled && workshopPhase(workshop, nowMs) !== 'archived';
  return (
    <View style={layout.body}>
      <Text role="heading" style={[styles.heading, layout.title]}>
        {workshop.title}
      </Text>
      {workshop.cancelled && <WarningCard text={texts.cancelledNotice} />}
      {poster ?? <PosterView workshop={workshop} />}
      <LabelledValue label={texts.when} value={dateLabel(workshop)} />
      <LabelledValue label={texts.hours} value={hoursLabel(workshop)} />
      <LabelledValue label={texts.place} value={fullPlace(workshop)} />
      <LabelledValue label={texts.organizer} value={workshop.organizer} />
      <LabelledValue label={texts.community} value={workshop.community.name} />
      {workshop.description.trim() !== '' && (
        <Section title={texts.about}>
          <Text style={styles.text}>{workshop.description}</Text>
        </Section>
      )}
      {isToCome && <Actions workshop={workshop} disabled={preview} />}
    </View>
  );
}

function Actions({ workshop, disabled }: { workshop: Workshop; disabled: boolean }) {
  // Null for an online workshop or one without an address, and then only the calendar button is
  // shown. The same text goes into the link and into the message for when it can't be opened.
  const directions = workshopDirections(workshop);
  const { directionsButton, directionsFailed } = pl.meetings;
  return (
    <>
      <Button
        icon="kalendarz"
        label={texts.addToCalendar}
        disabled={disabled}
        onPress={() => offerForCalendar(calendarEvent(workshop), texts.calendarInfo)}
      />
      {directions && (
        <Button
          icon="strzalka"
          label={directionsButton}
          accessibilityLabel={texts.directionsLabel(workshop.title)}
          disabled={disabled}
          onPress={() =>
            openOrExplain(directions.url, directionsFailed(directions.destinationText))
          }
        />
      )}
    </>
  );
}

const layout = StyleSheet.create({
  body: { gap: spacing.lg },
  title: { fontSize: fontSizes.title },
});
