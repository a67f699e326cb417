/*
 * Draws the fields of the workshop form, both for a new workshop and for a stored one. The rows
 * defined here keep no state: they read their value from `form`, report an edit through `onChange`
 * as a change to their own field alone, and are locked while `isBusy`. If `conflicts` has an entry
 * for the field, the other admin's value stands right under it. Errors are looked up by the
 * server's names, which differ from the form's for dates and times.
 */
import type { ComponentProps } from 'react';
import { Alarm, OtherErrors } from '@/admin/kit/Alarm';
import { Choice } from '@/admin/kit/Choice';
import { Field } from '@/admin/kit/Field';
import { Body } from '@/admin/kit/PanelTexts';
import { SwitchRow } from '@/frame/kit/SwitchRow';
import { zoneName } from '@/frame/time/zonedTime';
import { pl } from '@/text/pl';
import type { AdminWorkshop, WorkshopAdminOptions } from '../records/adminWorkshop';
import { ContactField } from './ContactField';
import type { FormView } from './formView';

const { editor: texts } = pl.workshopsAdmin;
const { dateHint } = pl.meetingPanel.common;

interface WorkshopFieldsProps extends FormView {
  options: WorkshopAdminOptions;
  /** The stored workshop; none for a new one. */
  record?: AdminWorkshop;
}

export function WorkshopFields({ options, record, ...view }: WorkshopFieldsProps) {
  const { form, errors } = view;
  const { limits } = options;
  return (
    <>
      <OtherErrors errors={errors} known={FIELDS_WITH_ERRORS} />
      <CommunityField {...view} options={options} record={record} />
      <TextRow {...view} field="title" label={texts.title} max={limits.title} />
      <TextRow
        {...view}
        field="organizer"
        label={texts.organizer}
        hint={texts.organizerHint}
        max={limits.organizer}
      />
      <TextRow {...view} field="startsOn" label={texts.startsOn} hint={dateHint} {...digits} />
      <TextRow {...view} field="endsOn" label={texts.endsOn} hint={dateHint} {...digits} />
      <TextRow
        {...view}
        field="startTime"
        label={texts.startTime}
        hint={texts.timeHint}
        {...digits}
      />
      <TextRow {...view} field="endTime" label={texts.endTime} {...digits} />
      <ChoiceRow
        {...view}
        field="timezone"
        label={texts.timezone}
        options={withOwn(options.timezones, form.timezone).map((zone) => ({
          value: zone,
          label: zoneName(zone),
        }))}
      />
      <SwitchField {...view} field="online" label={texts.online} hint={texts.onlineHint} />
      <TextRow {...view} field="city" label={texts.city} max={limits.city} />
      {!form.online && (
        <TextRow {...view} field="address" label={texts.address} max={limits.address} />
      )}
      <TextRow
        {...view}
        multiline
        field="description"
        label={texts.description}
        hint={texts.descriptionHint}
        max={limits.description}
      />
      <ContactField {...view} max={limits.contact} isStored={record?.contact_set ?? false} />
      {record && (
        <SwitchField
          {...view}
          field="cancelled"
          label={texts.cancelledSwitch}
          hint={texts.cancelledHint}
        />
      )}
    </>
  );
}

/**
 * Dates and times need dots and colons besides digits, which a plain number pad lacks.
 */
const digits = { keyboard: 'numbers-and-punctuation' } as const;

/**
 * Keeps the form's own zone selectable when the options don't include it: "Europe/London" with
 * only "Europe/Warsaw" offered gives both, London first. A zone that is offered already isn't
 * added twice.
 */
const withOwn = (offered: readonly string[], own: string) =>
  offered.includes(own) ? offered : [own, ...offered];

/** By the server's names. */
const ERROR_KEYS = {
  community: 'community',
  title: 'title',
  organizer: 'organizer',
  startsOn: 'starts_on',
  endsOn: 'ends_on',
  startTime: 'start_time',
  endTime: 'end_time',
  timezone: 'timezone',
  city: 'city',
  address: 'address',
  description: 'description',
} as const;
type TextKey = keyof typeof ERROR_KEYS;

/**
 * Names the errors that are shown at their own field. The switches have no place for errors, so
 * `online` and `cancelled` are missing here and are left to `OtherErrors`; a name added here
 * without a row to show it would go unseen.
 */
const FIELDS_WITH_ERRORS = [...Object.values(ERROR_KEYS), 'contact'];

type TextRowProps = FormView & { field: TextKey } & Pick<
    ComponentProps<typeof Field>,
    'label' | 'hint' | 'max' | 'multiline' | 'keyboard'
  >;

function TextRow({ form, onChange, errors, conflicts, isBusy, field, ...look }: TextRowProps) {
  return (
    <>
      <Field
        {...look}
        value={form[field]}
        onChange={(text) => onChange({ [field]: text })}
        errors={errors[ERROR_KEYS[field]]}
        editable={!isBusy}
      />
      <TheirValue value={conflicts?.[field]} />
    </>
  );
}

interface ChoiceRowProps extends FormView {
  field: 'community' | 'timezone';
  label: string;
  options: { value: string; label: string }[];
}

/**
 * Looks errors up by `field` directly, without `ERROR_KEYS`: "community" and "timezone" are spelt
 * alike in the form and on the server. A field with two spellings would need the mapping that
 * `TextRow` uses.
 */
function ChoiceRow({ form, onChange, errors, conflicts, isBusy, field, ...look }: ChoiceRowProps) {
  return (
    <>
      <Choice
        {...look}
        value={form[field]}
        onChange={(value) => onChange({ [field]: value })}
        errors={errors[field]}
        disabled={isBusy}
      />
      <TheirValue value={conflicts?.[field]} />
    </>
  );
}

function CommunityField({ options, record, ...view }: WorkshopFieldsProps) {
  const { communities } = options;
  const [only] = communities;
  // A new workshop with a single community leaves nothing to choose, so its name is plain text. No
  // `onChange` can come from here, so the code has to be in the form already; `newForm` fills it
  // in for the same case.
  if (!record && only && communities.length === 1) {
    return <Body>{texts.communityFixed(only.name)}</Body>;
  }
  const isOffered = communities.some(({ code }) => code === view.form.community);
  // A stored workshop may belong to a community that the options lack. With AA and AB offered and
  // AH stored, the list becomes AH, AA, AB, so that the current value has an entry to match.
  const offered = record && !isOffered ? [record.community, ...communities] : communities;
  const choices = offered.map(({ code, name }) => ({ value: code, label: name }));
  return <ChoiceRow {...view} field="community" label={texts.community} options={choices} />;
}

interface SwitchFieldProps extends FormView {
  field: 'online' | 'cancelled';
  label: string;
  hint: string;
}

function SwitchField({ form, onChange, conflicts, isBusy, field, label, hint }: SwitchFieldProps) {
  return (
    <>
      <SwitchRow
        label={label}
        value={form[field]}
        onValueChange={(value) => onChange({ [field]: value })}
        disabled={isBusy}
      />
      <Body small>{hint}</Body>
      <TheirValue value={conflicts?.[field]} />
    </>
  );
}

function TheirValue({ value }: { value: string | boolean | undefined }) {
  // Only `undefined` means that there is no conflict. `false` and an empty text are values that
  // another admin may well have set, so a plain truthiness check would hide them.
  if (value === undefined) return null;
  // "Sopot" is shown as it is, an emptied text gets words of its own because there would be
  // nothing to read, and a switch becomes yes or no.
  const shown =
    typeof value === 'string' ? value || texts.emptyValue : value ? texts.yes : texts.no;
  return <Alarm text={texts.theirValue(shown)} />;
}
