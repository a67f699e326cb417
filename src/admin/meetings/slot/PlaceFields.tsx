/*
 * Draws the part of the slot form that tells where people meet, with notes above it when the
 * stored location is shared or its pin isn't verified. The fields hold no state of their own. Each
 * edit is merged into value.location and goes up through onChange, and errors are looked up under
 * keys that start with "location.".
 */
import { pl } from '@/text/pl';
import { Choice } from '../../kit/Choice';
import { Field } from '../../kit/Field';
import { Body, Heading } from '../../kit/PanelTexts';
import type { LocationForm } from '../forms/slotForm';
import { ACCESSIBILITIES } from '../records/values';
import type { SlotFormProps } from './slotFormProps';

const { slot: texts } = pl.meetingPanel;

const ANSWERS = ACCESSIBILITIES.map((value) => ({ value, label: texts.accessibleValues[value] }));

/** Where people meet. */
export function PlaceFields({ value, onChange, options, errors, slot, disabled }: SlotFormProps) {
  const { location } = value;
  // Starts from the location of the current render, so an edit of one field carries the others
  // along unchanged.
  const change = (changes: Partial<LocationForm>) =>
    onChange({ ...value, location: { ...location, ...changes } });
  // Leaves accessible out because that one is picked from ANSWERS and not typed. A prop written
  // after the spread wins over the one from here: city uses this to fall back to the errors of the
  // location as a whole.
  const fieldFor = (name: Exclude<keyof LocationForm, 'accessible'>) => ({
    value: location[name],
    onChange: (text: string) => change({ [name]: text }),
    errors: errors[`location.${name}`],
    editable: !disabled,
  });
  // Falsy without a slot or without a location, so a new slot shows no note about a pin.
  const isPinPending = slot?.location && slot.location.coordinates_status !== 'verified';

  return (
    <>
      <Heading level={2}>{texts.placeHeading}</Heading>
      {slot?.shared_location && <Body>{texts.sharedLocation}</Body>}
      {isPinPending && <Body small>{texts.pinPending}</Body>}
      <Field
        label={texts.city}
        {...fieldFor('city')}
        errors={errors['location.city'] ?? errors.location}
      />
      <Choice
        label={texts.country}
        options={options.countries.map(({ code, name }) => ({ value: code, label: name }))}
        value={location.country}
        onChange={(country) => change({ country })}
        errors={errors['location.country']}
        disabled={disabled}
      />
      <Field label={texts.voivodeship} {...fieldFor('voivodeship')} />
      <Field label={texts.address} {...fieldFor('address')} />
      <Field label={texts.district} {...fieldFor('district')} />
      <Field label={texts.directions} multiline {...fieldFor('directions')} />
      <Field label={texts.parking} {...fieldFor('parking')} />
      <Field label={texts.mapUrl} keyboard="url" {...fieldFor('map_url')} />
      <Choice
        label={texts.accessible}
        options={ANSWERS}
        value={location.accessible}
        onChange={(accessible) => change({ accessible })}
        errors={errors['location.accessible']}
        disabled={disabled}
      />
    </>
  );
}
