/*
 * Draws the part of a proposal that describes the group and keeps no state of its own. Values come
 * from form.group, and an edit goes up through onChange as a whole new form. Errors come from
 * sending.write.errors under keys that begin with "group."; they are picked out once and shown
 * beside their inputs by field name.
 */
import { pl } from '@/text/pl';
import { OtherErrors } from '../../../kit/Alarm';
import { Choice } from '../../../kit/Choice';
import { Field } from '../../../kit/Field';
import { errorsUnder } from '../../forms/errorsUnder';
import type { ProposalGroupForm } from '../../forms/proposalForm';
import type { StepProps } from './stepProps';

const { common, editor, proposal: texts } = pl.meetingPanel;

/**
 * These are the names used by the error keys, not by the form: the date is foundedOn in the form
 * but founded_on here. An input added below needs its error name in this list too.
 */
const OWN_FIELDS = ['name', 'fellowship', 'region', 'email', 'description', 'founded_on'];

export function GroupStep({ form, onChange, options, sending }: StepProps) {
  const { group } = form;
  const errors = errorsUnder('group.', sending.write.errors);
  // Copies both levels, so a change to one field keeps the group's other fields as well as the
  // slots and the note.
  const change = (changes: Partial<ProposalGroupForm>) =>
    onChange({ ...form, group: { ...group, ...changes } });
  return (
    <>
      <Field
        label={editor.name}
        max={200}
        value={group.name}
        onChange={(name) => change({ name })}
        errors={errors.name}
      />
      <Choice
        label={texts.fellowship}
        options={options.fellowships.map(({ code, name }) => ({ value: code, label: name }))}
        value={group.fellowship}
        onChange={(fellowship) => change({ fellowship })}
        errors={errors.fellowship}
      />
      <Choice
        label={texts.region}
        options={[
          { value: null, label: texts.regionNone },
          ...options.regions.map(({ code, name }) => ({ value: code, label: name })),
        ]}
        value={group.region}
        onChange={(region) => change({ region })}
        errors={errors.region}
      />
      <Field
        label={editor.email}
        keyboard="email-address"
        value={group.email}
        onChange={(email) => change({ email })}
        errors={errors.email}
      />
      <Field
        label={editor.description}
        multiline
        max={options.limits.description_max}
        value={group.description}
        onChange={(description) => change({ description })}
        errors={errors.description}
      />
      <Field
        label={editor.foundedOn}
        hint={common.dateHint}
        value={group.foundedOn}
        onChange={(foundedOn) => change({ foundedOn })}
        errors={errors.founded_on}
      />
      <OtherErrors errors={errors} known={OWN_FIELDS} />
    </>
  );
}
