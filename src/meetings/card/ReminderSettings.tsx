/*
 * Lets a member switch the reminder of a favourite meeting on or off and choose how long before
 * the start it comes. The lead stored with the favourite decides what is shown, and null means
 * off. The switch and the chips both go through choose, which saves the lead and then checks
 * whether it came too late. Further texts tell how far the planned reminders reach and whether the
 * permission is lacking.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Text } from '@/device/text';
import { Button } from '@/frame/kit/Button';
import { Chip } from '@/frame/kit/Chip';
import { makeFormStyles } from '@/frame/kit/formStyles';
import { LiveMessage } from '@/frame/kit/LiveMessage';
import { SwitchRow } from '@/frame/kit/SwitchRow';
import { useThemedStyles } from '@/frame/kit/ThemeProvider';
import { spacing } from '@/frame/kit/theme';
import { WarningCard } from '@/frame/kit/WarningCard';
import { zonedParts } from '@/frame/time/zonedTime';
import { openAppSettings } from '@/reminders/openAppSettings';
import { nearestReminderPassed } from '@/reminders/planning/meetingItems';
import { DEFAULT_LEAD } from '@/reminders/records/favoriteMeeting';
import { LEAD_OPTIONS, type ReminderLead } from '@/reminders/records/reminderLead';
import { useRemindersAvailable } from '@/reminders/useRemindersAvailable';
import { getRemindersEngine } from '@/services';
import { pl } from '@/text/pl';
import type { FavoritesView } from '../favorites/useFavorites';
import type { MeetingSlot } from '../records';
import type { ReadyMeetings } from '../view/useMeetingsView';

const texts = pl.meetings.favorites.reminder;

interface ReminderSettingsProps {
  slot: MeetingSlot;
  view: ReadyMeetings;
  favorites: FavoritesView;
}

/** Whether and when the phone reminds of one of the member's own meetings. */
export function ReminderSettings({ slot, view, favorites }: ReminderSettingsProps) {
  const styles = useThemedStyles(makeFormStyles);
  const isAvailable = useRemindersAvailable();
  /** The last choice came too late for the nearest date. */
  const [hasPassed, setPassed] = useState(false);
  const favorite = favorites.favorites.find(({ slotId }) => slotId === slot.id);
  // This return has to stay below the hooks, which React needs in the same order on each render. A
  // favourite whose reminder is off still gets the section, with the switch off.
  if (!isAvailable || !favorite) return null;

  const choose = async (lead: ReminderLead | null) => {
    // Switching off clears the "too late" message at once and needs no permission. For a lead the
    // permission is requested before saving, but the answer isn't read here: the lead is saved
    // either way, and favorites.permission decides about the warning below.
    if (lead === null) setPassed(false);
    else await getRemindersEngine().ensurePermission();
    const isSaved = await favorites.setReminder(slot.id, lead);
    // The message speaks of the stored lead, so a failed save leaves it as it was. A later choice
    // that is still in time sets it back to false.
    if (isSaved && lead !== null) {
      setPassed(nearestReminderPassed(view.index, slot.id, lead, view.nowMs));
    }
  };

  const { lead } = favorite;
  // Compared with null rather than tested for truth, so a lead of 0 would count as on.
  const isOn = lead !== null;
  return (
    <View style={styles.card}>
      <Text role="heading" style={styles.heading}>
        {texts.title}
      </Text>
      <SwitchRow
        label={texts.switchLabel}
        value={isOn}
        onValueChange={(on) => choose(on ? DEFAULT_LEAD : null)}
      />
      {isOn && <LeadChips lead={lead} onChoose={choose} />}
      <Text style={styles.small}>{texts.help}</Text>
      <Text style={styles.small}>{texts.tavelin}</Text>
      {isOn && <Coverage slot={slot} favorites={favorites} />}
      <LiveMessage kind="info" text={isOn && hasPassed ? texts.passed : null} />
      {isOn && favorites.permission !== null && favorites.permission !== 'granted' && (
        <WarningCard text={texts.deniedHint}>
          <Button label={pl.reminders.permission.openSettings} onPress={openAppSettings} />
        </WarningCard>
      )}
    </View>
  );
}

interface LeadChipsProps {
  /**
   * Not null, because the chips are rendered only while the reminder is on.
   */
  lead: ReminderLead;
  onChoose: (lead: ReminderLead) => void;
}

function LeadChips({ lead, onChoose }: LeadChipsProps) {
  const styles = useThemedStyles(makeFormStyles);
  return (
    <>
      <Text style={styles.small}>{texts.lead}</Text>
      <View style={layout.chips}>
        {LEAD_OPTIONS.map((minutes) => (
          <Chip
            key={minutes}
            label={texts.leadOption(minutes)}
            accessibilityLabel={texts.leadOptionLabel(minutes)}
            selected={minutes === lead}
            onPress={() => onChoose(minutes)}
          />
        ))}
      </View>
    </>
  );
}

/** A phone holds only so many reminders: how far those of this meeting reach. */
function Coverage({ slot, favorites }: Pick<ReminderSettingsProps, 'slot' | 'favorites'>) {
  const styles = useThemedStyles(makeFormStyles);
  const { truncatedUntilMs, lastReminderBySlot, excludedByBudgetSlots } = favorites;
  const last = lastReminderBySlot.get(slot.id);
  // No last reminder is known for this slot. The text about the limit appears only if the limit is
  // the cause; otherwise nothing is said.
  if (last === undefined) {
    const isExcluded = excludedByBudgetSlots.includes(slot.id);
    return isExcluded && <Text style={styles.small}>{texts.limitExcluded}</Text>;
  }
  // Without a cut-off there is no reach to report, even though a last reminder is known.
  if (truncatedUntilMs === null) return null;
  // The date is read in the meeting's own zone, so it doesn't shift with the zone of the phone.
  const { day, month } = zonedParts(last, slot.timezone);
  return <Text style={styles.small}>{texts.coverage(`${day}.${month}`)}</Text>;
}

const layout = StyleSheet.create({
  chips: { flexDirection: 'row', flexWrap: 'wrap', gap: spacing.sm },
});
