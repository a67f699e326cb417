/*
 * Draws the starter card for the default lead of meeting reminders: a switch and a choice of
 * leads. The form above owns the value, and both controls hand it a full replacement.
 */
import { Text } from '@/device/text';
import { makeFormStyles } from '@/frame/kit/formStyles';
import { useThemedStyles } from '@/frame/kit/ThemeProvider';
import { LEAD_OPTIONS } from '@/reminders/records/reminderLead';
import { pl } from '@/text/pl';
import { ChipChoice } from '../ChipChoice';
import { ItemCard } from './ItemCard';
import type { StarterFormValues } from './starterForm';

const texts = pl.starter.meetings;
const leadTexts = pl.meetings.favorites.reminder;

interface MeetingsItemProps {
  value: StarterFormValues['meetings'];
  onChange: (value: StarterFormValues['meetings']) => void;
}

/**
 * Switching off keeps the chosen lead in the form, so switching on again brings it back. That off
 * is stored as a null lead is decided later, in buildChanges.
 */
export function MeetingsItem({ value, onChange }: MeetingsItemProps) {
  const styles = useThemedStyles(makeFormStyles);
  return (
    <ItemCard
      title={texts.title}
      description={texts.description}
      label={pl.starter.switchLabelLead(texts.title, value.lead, value.enabled)}
      value={value.enabled}
      onValueChange={(enabled) => onChange({ ...value, enabled })}
    >
      <ChipChoice
        label={texts.lead}
        options={LEAD_OPTIONS}
        value={value.lead}
        onChoose={(lead) => onChange({ ...value, lead })}
        textOf={leadTexts.leadOption}
        spokenOf={leadTexts.leadOptionLabel}
      />
      <Text style={styles.small}>{texts.scope}</Text>
    </ItemCard>
  );
}
