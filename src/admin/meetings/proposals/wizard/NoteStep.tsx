/*
 * Draws the single input of the note step; the value is form.note, while its errors are keyed
 * note_for_reviewer, with no prefix to strip.
 */
import { pl } from '@/text/pl';
import { Field } from '../../../kit/Field';
import type { StepProps } from './stepProps';

const { proposal: texts } = pl.meetingPanel;

export function NoteStep({ form, onChange, sending }: StepProps) {
  return (
    <Field
      label={texts.noteLabel}
      hint={texts.noteHint}
      multiline
      max={500}
      value={form.note}
      onChange={(note) => onChange({ ...form, note })}
      errors={sending.write.errors.note_for_reviewer}
    />
  );
}
