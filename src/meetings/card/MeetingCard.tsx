/*
 * Lays out everything about one meeting on a scrolling form: what it is, who runs it, its
 * announcements and events, when and where it takes place, and what a reader can do about it. The
 * model brings prepared texts and the view brings the index, the current time and whether the data
 * is stale. The smaller components below each take a part of the model and leave out what has no
 * value. Stale data still shows the meeting, but not its coming dates or the calendar button.
 */
import { useRouter } from 'expo-router';
import { StyleSheet, View } from 'react-native';
import { MeetingAnnouncements } from '@/announcements/reader/MeetingAnnouncements';
import { Text } from '@/device/text';
import { Button } from '@/frame/kit/Button';
import { FormScreen } from '@/frame/kit/FormScreen';
import { LabelledValue } from '@/frame/kit/LabelledValue';
import { offerForCalendar } from '@/frame/kit/offerForCalendar';
import { openOrExplain } from '@/frame/kit/openOrExplain';
import { Section } from '@/frame/kit/Section';
import { SteadyColumn } from '@/frame/kit/SteadyColumn';
import { useThemedStyles } from '@/frame/kit/ThemeProvider';
import { bodyText, smallText } from '@/frame/kit/textStyles';
import { fontSizes, spacing, type Theme } from '@/frame/kit/theme';
import { EventsSection } from '@/meetingEvents/card/EventsSection';
import { pl } from '@/text/pl';
import { isScheduled } from '../entries/entries';
import { languageCodeOf, languageName } from '../entries/languages';
import { FavoriteStar } from '../favorites/FavoriteStar';
import { useFavorites } from '../favorites/useFavorites';
import type { ReadyMeetings } from '../view/useMeetingsView';
import { AdminsSection } from './AdminsSection';
import { calendarEvent } from './calendarEvent';
import { type MeetingCardModel, upcomingLine } from './cardModel';
import { confirmationLine } from './confirmationLine';
import { Facts } from './Facts';
import { MapSketch } from './MapSketch';
import { PlaceSection } from './PlaceSection';
import { ReminderSettings } from './ReminderSettings';
import { SlotAccessPanel } from './SlotAccessPanel';

const texts = pl.meetings.card;

interface MeetingCardProps {
  model: MeetingCardModel;
  view: ReadyMeetings;
}

export function MeetingCard({ model, view }: MeetingCardProps) {
  const router = useRouter();
  const styles = useThemedStyles(makeStyles);
  // The sketch and the place section share one condition, a physical meeting with a known
  // location, so they appear or stay away together.
  const { slot, group, physical, location } = model;
  // The sections that need the time get this one value, so they agree on what is over.
  const { index, nowMs, stale } = view;
  // Read once and handed to the reminder settings too, so the star and the reminders work from the
  // same favorites.
  const favorites = useFavorites();
  // The access panel is for meetings that aren't purely in person and have online access. Its key
  // is the slot, so nothing it holds carries over to another meeting.
  return (
    <FormScreen>
      <SteadyColumn style={styles.column}>
        {physical && location && <MapSketch />}
        <View style={styles.titleLine}>
          <Text role="heading" style={styles.title}>
            {group.name}
          </Text>
          <FavoriteStar
            on={favorites.has(slot.id)}
            onToggle={() => favorites.toggle(slot.id, { index, nowMs })}
          />
        </View>
        <LabelledValue label={texts.fellowship} value={group.fellowship} />
        <LabelledValue label={texts.about} value={group.description} />
        <GroupEmail email={group.email.trim()} />
        <AdminsSection groupId={group.id} />
        <MeetingAnnouncements groupId={group.id} />
        <EventsSection slot={slot} nowMs={nowMs} />
        <WhenFields model={model} />
        <KindFields model={model} />
        {physical && location && <PlaceSection model={model} location={location} />}
        <LabelledValue label={texts.note} value={slot.description} />
        <Text style={styles.small}>{confirmationLine(group, index.confirmStaleDays, nowMs)}</Text>
        {!stale && <CalendarButton entry={model.entry} nowMs={nowMs} />}
        <ReminderSettings slot={slot} view={view} favorites={favorites} />
        <WayThere model={model} />
        {slot.form !== 'in_person' && slot.online_access_available && (
          <SlotAccessPanel key={slot.id} slotId={slot.id} />
        )}
        <UpcomingDates model={model} view={view} />
        <Button
          label={pl.meetings.report.button}
          onPress={() => router.push(`/meetings/report/${slot.id}`)}
        />
      </SteadyColumn>
    </FormScreen>
  );
}

function GroupEmail({ email }: { email: string }) {
  // The address arrives trimmed, so one made of spaces counts as none.
  if (email === '') return null;
  // The address is also passed to the failure text, for phones on which no mail app opens.
  return (
    <Button
      label={texts.groupEmail(email)}
      onPress={() => openOrExplain(`mailto:${email}`, texts.groupEmailFailed(email))}
    />
  );
}

/**
 * The reader's own time stands right under the meeting's, and only when the model has one. It has
 * a separate spoken form for screen readers.
 */
function WhenFields({ model }: { model: MeetingCardModel }) {
  const styles = useThemedStyles(makeStyles);
  return (
    <>
      <View>
        <LabelledValue label={texts.when} value={model.when} />
        {model.you !== '' && (
          <Text style={styles.text} accessibilityLabel={model.youSpoken}>
            {model.you}
          </Text>
        )}
      </View>
      <LabelledValue label={texts.timeZone} value={model.zone} />
      {model.usualWhen !== '' && <Text style={styles.small}>{model.usualWhen}</Text>}
    </>
  );
}

/**
 * Blank values may be passed freely, since the grid drops them: without an entry the note becomes
 * an empty string and takes no space. The labels serve as keys there, so no two may be the same.
 * Only the note is marked long and gets a full row.
 */
function KindFields({ model }: { model: MeetingCardModel }) {
  const { slot, entry } = model;
  return (
    <Facts
      facts={[
        { label: texts.form, value: pl.meetings.forms[slot.form] },
        { label: texts.status, value: model.status },
        { label: texts.occurrenceNote, value: entry?.occurrence.note ?? '', isLong: true },
        { label: texts.type, value: model.meetingType },
        { label: texts.availability, value: model.availability },
        { label: texts.language, value: languageName(languageCodeOf(slot)) },
        { label: texts.platform, value: slot.platform },
      ]}
    />
  );
}

/** Nothing for a date that is cancelled or over. */
function CalendarButton({ entry, nowMs }: { entry: MeetingCardModel['entry']; nowMs: number }) {
  // The end itself already counts as over, but a meeting under way can still be added: one from
  // 18:00 to 19:30 has the button at 19:29 and not at 19:30.
  if (!entry || !isScheduled(entry) || nowMs >= entry.endMs) return null;
  return (
    <Button
      icon="kalendarz"
      label={texts.addToCalendar}
      onPress={() => offerForCalendar(calendarEvent(entry), texts.calendarInfo)}
    />
  );
}

function WayThere({ model }: { model: MeetingCardModel }) {
  // Directions and the map link don't depend on each other, so there may be both buttons, one or
  // none. Each failure text receives the destination or the address that couldn't be opened.
  const { directions, mapUrl, group } = model;
  const { directionsButton, directionsLabel, directionsFailed, showOnMap, mapFailed } = pl.meetings;
  return (
    <>
      {directions && (
        <Button
          primary
          icon="strzalka"
          label={directionsButton}
          accessibilityLabel={directionsLabel(group.name)}
          onPress={() =>
            openOrExplain(directions.url, directionsFailed(directions.destinationText))
          }
        />
      )}
      {mapUrl !== '' && (
        <Button label={showOnMap} onPress={() => openOrExplain(mapUrl, mapFailed(mapUrl))} />
      )}
    </>
  );
}

function UpcomingDates({ model, view }: MeetingCardProps) {
  const styles = useThemedStyles(makeStyles);
  const { stale, deviceZone } = view;
  // Dates from stale data might mislead, so they are dropped even if the model has some. The empty
  // list then brings up the line below, which says that the data is stale rather than that no
  // dates are planned.
  const upcoming = stale ? [] : model.upcoming;
  return (
    <Section title={texts.upcoming}>
      {upcoming.map((entry) => (
        <Text
          key={entry.occurrence.id}
          style={styles.text}
          accessibilityLabel={upcomingLine(entry, deviceZone, true)}
        >
          {upcomingLine(entry, deviceZone)}
        </Text>
      ))}
      {upcoming.length === 0 && (
        <Text style={styles.text}>{stale ? pl.meetings.stale : texts.noUpcoming}</Text>
      )}
    </Section>
  );
}

/**
 * The title takes the free width of its line, so a long name wraps instead of pushing the star off
 * the edge.
 */
const makeStyles = ({ colors, fonts }: Theme) =>
  StyleSheet.create({
    column: { gap: spacing.lg },
    titleLine: { flexDirection: 'row', alignItems: 'center', gap: spacing.sm },
    title: { ...fonts.bold, fontSize: fontSizes.heading, color: colors.text, flex: 1 },
    text: bodyText(colors, fonts),
    small: smallText(colors, fonts),
  });
