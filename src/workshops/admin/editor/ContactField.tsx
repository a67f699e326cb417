/*
 * Edits a contact that can be replaced or removed but not read back. The form carries it as two
 * values, the newly typed text and the mark to clear the stored one. Typing takes the mark away
 * and clearing empties the text, so the handlers here never set both.
 */
import { Field } from '@/admin/kit/Field';
import { Body } from '@/admin/kit/PanelTexts';
import { Button } from '@/frame/kit/Button';
import { pl } from '@/text/pl';
import type { FormView } from './formView';

const { editor: texts } = pl.workshopsAdmin;

interface ContactFieldProps extends FormView {
  max: number;
  /** The server has one, which nobody can read here. */
  isStored: boolean;
}

export function ContactField({ form, onChange, errors, isBusy, max, isStored }: ContactFieldProps) {
  const { contact, clearContact } = form;
  // Remains true while a replacement is typed, so the hint goes on saying that a contact is
  // stored.
  const staysStored = isStored && !clearContact;
  return (
    <>
      <Field
        secret
        label={texts.contact}
        hint={staysStored ? texts.contactSet : texts.contactNone}
        max={max}
        value={contact}
        onChange={(text) => onChange({ contact: text, clearContact: false })}
        errors={errors.contact}
        editable={!isBusy}
      />
      {staysStored && (
        <Button
          label={texts.contactClear}
          disabled={isBusy}
          onPress={() => onChange({ contact: '', clearContact: true })}
        />
      )}
      {isStored && clearContact && (
        <>
          <Body small>{texts.contactCleared}</Body>
          <Button
            label={texts.contactKeep}
            disabled={isBusy}
            onPress={() => onChange({ clearContact: false })}
          />
        </>
      )}
    </>
  );
}
