/*
 * Draws the starter card for the reminder to call somebody, in one of three shapes chosen by
 * startcallLock. Unlocked, it offers the time and the number of people; made the member's own, it
 * shows the schedule as text under a working switch; with no room for another reminder, it
 * explains that and disables the switch. Edits go up through onChange.
 */
import { Text } from '@/device/text';
import { makeFormStyles } from '@/frame/kit/formStyles';
import { useThemedStyles } from '@/frame/kit/ThemeProvider';
import { PEOPLE_OPTIONS } from '@/reminders/records/starterSet';
import { scheduleLine } from '@/reminders/scheduleTexts';
import { pl } from '@/text/pl';
import { ChipChoice } from '../ChipChoice';
import { ItemCard } from './ItemCard';
import { StarterTime } from './StarterTime';
import { type StarterFormValues, type StoredSet, startcallLock } from './starterForm';
import { timeText } from './timeText';

const texts = pl.starter.startcall;

interface StartcallItemProps {
  found: StoredSet;
  value: StarterFormValues['startcall'];
  onChange: (value: StarterFormValues['startcall']) => void;
}

export function StartcallItem({ found, value, onChange }: StartcallItemProps) {
  const styles = useThemedStyles(makeFormStyles);
  const lock = startcallLock(found);
  // The form has no days field, so the days come from the stored reminder, and 'daily' stands in
  // when there is none. A reminder set to weekdays is thus described with its own days, not as a
  // daily one.
  const schedule = { ...value, days: found.startcall?.days ?? 'daily' };
  return (
    <ItemCard
      title={texts.title}
      description={lock === 'limit' ? texts.limit : texts.description}
      label={pl.starter.switchLabel(texts.title, timeText(schedule), value.enabled)}
      value={value.enabled}
      onValueChange={(enabled) => onChange({ ...value, enabled })}
      disabled={lock === 'limit'}
    >
      {lock === 'user' && (
        <>
          <Text style={styles.text}>{scheduleLine(schedule)}</Text>
          <Text style={styles.small}>{texts.changedByUser}</Text>
        </>
      )}
      {lock === null && (
        <>
          <StarterTime {...value} onChange={(time) => onChange({ ...value, ...time })} />
          <ChipChoice
            label={texts.people}
            options={PEOPLE_OPTIONS}
            value={value.people}
            onChoose={(people) => onChange({ ...value, people })}
            textOf={texts.personOption}
            spokenOf={texts.personLabel}
          />
        </>
      )}
    </ItemCard>
  );
}
