/*
 * Draws the recurrence part of the slot form. A slot whose pattern is null has a rule these fields
 * can't express, so its text is shown instead, with a button to replace it where the caller allows
 * that. Otherwise the chosen pattern decides which further fields appear, and edits go up through
 * onChange as a whole new form value.
 */
import { Button } from '@/frame/kit/Button';
import { pl } from '@/text/pl';
import { Choice } from '../../kit/Choice';
import { Field } from '../../kit/Field';
import { Body, Card } from '../../kit/PanelTexts';
import type { SlotFormValue } from '../forms/slotForm';
import { NTHS, WEEKDAYS } from '../records/values';
import type { SlotFormProps } from './slotFormProps';

const { common, slot: texts } = pl.meetingPanel;

/**
 * The const assertion keeps the values as literals, so the picked one fits the type of pattern and
 * isn't just any string.
 */
const RULES = [
  { value: 'weekly', label: texts.weekly },
  { value: 'biweekly', label: texts.biweekly },
  { value: 'monthly_nth', label: texts.monthly },
] as const;
const DAYS = WEEKDAYS.map((value) => ({ value, label: texts.weekdays[value] }));
const PLACES_IN_MONTH = NTHS.map((value) => ({ value, label: texts.nthValues[value] }));

/** On which days the slot meets. */
export function RuleFields({
  value,
  onChange,
  errors,
  slot,
  onReplaceRule,
  disabled,
}: SlotFormProps) {
  const change = (changes: Partial<SlotFormValue>) => onChange({ ...value, ...changes });
  // Must come before the choices below, which need a real pattern. Once the caller puts a pattern
  // in place of null, the next render gets past this point and shows them.
  if (value.pattern === null) {
    return (
      <Card>
        <Body>{texts.customRule(slot?.recurrence_text ?? '')}</Body>
        <Body small>{texts.customRuleInfo}</Body>
        {onReplaceRule && (
          <Button label={texts.replaceRule} disabled={disabled} onPress={onReplaceRule} />
        )}
      </Card>
    );
  }
  // The nth belongs to monthly_nth alone and the first date to biweekly alone. A hidden value
  // stays in the form: going from monthly_nth to weekly and back brings the earlier nth up again.
  return (
    <>
      <Choice
        label={texts.rule}
        options={RULES}
        value={value.pattern}
        onChange={(pattern) => change({ pattern })}
        errors={errors.recurrence ?? errors['recurrence.pattern']}
        disabled={disabled}
      />
      <Choice
        label={texts.weekday}
        options={DAYS}
        value={value.weekday}
        onChange={(weekday) => change({ weekday })}
        errors={errors['recurrence.weekday']}
        disabled={disabled}
      />
      {value.pattern === 'monthly_nth' && (
        <Choice
          label={texts.nth}
          options={PLACES_IN_MONTH}
          value={value.nth}
          onChange={(nth) => change({ nth })}
          errors={errors['recurrence.nth']}
          disabled={disabled}
        />
      )}
      {value.pattern === 'biweekly' && (
        <Field
          label={texts.firstDate}
          hint={common.dateHint}
          value={value.firstDate}
          onChange={(firstDate) => change({ firstDate })}
          errors={errors['recurrence.first_date']}
          editable={!disabled}
        />
      )}
    </>
  );
}
