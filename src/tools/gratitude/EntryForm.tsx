/*
 * The form for the points of one day, today's or an earlier one. It holds no state: the points
 * come in from the parent, and each change goes back as an index with its text. Which buttons
 * appear depends on the day: one to remove where the parent passes onRemove, and one back to today
 * when another day is open.
 */
import { Text } from '@/device/text';
import { Button } from '@/frame/kit/Button';
import { messageField } from '@/frame/kit/fieldStyles';
import { makeFormStyles } from '@/frame/kit/formStyles';
import { LabelledField } from '@/frame/kit/LabelledField';
import { LiveMessage } from '@/frame/kit/LiveMessage';
import type { Message } from '@/frame/kit/message';
import { Section } from '@/frame/kit/Section';
import { TextInput } from '@/frame/kit/TextInput';
import { useTheme, useThemedStyles } from '@/frame/kit/ThemeProvider';
import { touchTarget } from '@/frame/kit/theme';
import { typedByHand } from '@/frame/kit/typedByHand';
import { formatDayPl } from '@/frame/time/dayString';
import { pl } from '@/text/pl';
import { MAX_POINT_LENGTH } from './journal';

const texts = pl.gratitude;

interface EntryFormProps {
  /**
   * The day as it is stored, such as 2026-03-10; it is put into words for the heading below.
   */
  date: string;
  /**
   * Chooses the heading, and leaves out the button back to today.
   */
  isToday: boolean;
  points: readonly string[];
  /**
   * The index is the place in `points`, counted from 0.
   */
  onType: (index: number, text: string) => void;
  message: Message | null;
  /**
   * Marks the buttons as busy; the text fields stay open for typing.
   */
  isBusy: boolean;
  /** A clear of the private data is under way: nothing can be saved. */
  isClearing: boolean;
  onSave: () => void;
  /** Absent while the day has no entry. */
  onRemove?: () => void;
  onBackToToday: () => void;
}

export function EntryForm({
  date,
  isToday,
  points,
  onType,
  message,
  isBusy,
  isClearing,
  onSave,
  onRemove,
  onBackToToday,
}: EntryFormProps) {
  const { colors, fonts } = useTheme();
  const styles = useThemedStyles(makeFormStyles);
  const day = formatDayPl(date);
  return (
    <Section title={isToday ? texts.todayHeading(day) : texts.editingHeading(day)}>
      {points.map((point, index) => {
        // Made from the place and not from the typed text, so as a key it stays the same while the
        // member types. A key that changed with the text would mount a new field at each letter
        // and lose the focus. The label counts from 1.
        const label = texts.pointLabel(index + 1);
        return (
          <LabelledField key={label} label={label}>
            <TextInput
              {...typedByHand}
              multiline
              value={point}
              onChangeText={(text) => onType(index, text)}
              maxLength={MAX_POINT_LENGTH}
              accessibilityLabel={label}
              style={[messageField(colors, fonts), { minHeight: 1.5 * touchTarget }]}
            />
          </LabelledField>
        );
      })}
      <Text style={styles.small}>{texts.pointHint(MAX_POINT_LENGTH)}</Text>
      <LiveMessage {...message} />
      <Button primary label={texts.save} busy={isBusy} disabled={isClearing} onPress={onSave} />
      {onRemove && <Button label={texts.remove} busy={isBusy} onPress={onRemove} />}
      {!isToday && <Button label={texts.backToToday} busy={isBusy} onPress={onBackToToday} />}
    </Section>
  );
}
