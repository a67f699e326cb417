/*
 * Draws the joining details of a slot form, one AccessField for each key that suits the chosen
 * form of meeting. It keeps no state: an edit is merged into value.access and handed up through
 * onChange as a whole new form value.
 */
import { pl } from '@/text/pl';
import { Body, Heading } from '../../kit/PanelTexts';
import { ACCESS_KEYS } from '../forms/slotForm';
import { AccessField } from './AccessField';
import type { SlotFormProps } from './slotFormProps';

const { slot: texts } = pl.meetingPanel;

/** How to join online; of a slot that only meets in person, whom to call. */
export function AccessFields({ value, onChange, errors, slot, disabled }: SlotFormProps) {
  const isOnline = value.form !== 'in_person';
  // Every form but in_person gets all of ACCESS_KEYS. Switching to in_person only narrows what is
  // drawn; the other entries of value.access stay as they are.
  const keys = isOnline ? ACCESS_KEYS : (['contact_phone'] as const);
  return (
    <>
      <Heading level={2}>{isOnline ? texts.accessHeading : texts.contactPhone}</Heading>
      {isOnline && slot && <Body small>{texts.accessInfo}</Body>}
      {keys.map((key) => (
        <AccessField
          key={key}
          name={key}
          flags={slot?.access ?? null}
          change={value.access[key]}
          onChange={(change) => onChange({ ...value, access: { ...value.access, [key]: change } })}
          errors={errors[`access.${key}`]}
          disabled={disabled}
        />
      ))}
    </>
  );
}
