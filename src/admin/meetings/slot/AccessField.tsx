/*
 * Edits one access value of a slot as a change to be made, because only flags tell of the stored
 * one. The parent holds that change: keep, replace or remove. Together with the flags it decides
 * between three looks: a card for a removed value, a card for a stored one, or an open input.
 */
import { Button } from '@/frame/kit/Button';
import { pl } from '@/text/pl';
import { Alarm } from '../../kit/Alarm';
import { Field } from '../../kit/Field';
import { Body, ButtonRow, Card, CardTitle } from '../../kit/PanelTexts';
import { type AccessChange, type AccessKey, KEEP } from '../forms/slotForm';
import type { AccessFlags } from '../records/values';

const { slot: texts } = pl.meetingPanel;

const LABELS: Record<AccessKey, string> = {
  join_url: texts.joinUrl,
  meeting_id: texts.meetingId,
  passcode: texts.passcode,
  contact_phone: texts.contactPhone,
};

/**
 * The keys missing here, meeting_id and passcode, leave the input's keyboard unset.
 */
const KEYBOARDS = { join_url: 'url', contact_phone: 'phone-pad' } as const;

/** What is told of a stored value; null when there is none. */
function storedText(key: AccessKey, flags: AccessFlags | null): string | null {
  if (!flags) return null;
  // The link has no has_ flag; its host tells whether there is one. Without a host this gives an
  // empty string, not null, so callers must test for truthiness.
  if (key === 'join_url') return flags.join_url_host && texts.setWithHost(flags.join_url_host);
  // The flag's name is built from the key: passcode reads has_passcode.
  return flags[`has_${key}`] ? texts.isSet : null;
}

interface AccessFieldProps {
  name: AccessKey;
  /** Null for a slot that isn't stored yet. */
  flags: AccessFlags | null;
  change: AccessChange;
  onChange: (change: AccessChange) => void;
  errors?: readonly string[];
  disabled: boolean;
}

/** One value for joining online, which can be replaced or taken away, but never read. */
export function AccessField({
  name,
  flags,
  change,
  onChange,
  errors = [],
  disabled,
}: AccessFieldProps) {
  const label = LABELS[name];
  const stored = storedText(name, flags);
  const undo = <Button label={texts.undo} disabled={disabled} onPress={() => onChange(KEEP)} />;

  if (change.kind === 'remove') {
    return (
      <Card>
        <CardTitle>{label}</CardTitle>
        <Body small>{texts.removed}</Body>
        {undo}
      </Card>
    );
  }
  // With nothing stored, "keep" falls through to the open input.
  if (stored && change.kind === 'keep') {
    return (
      <Card>
        <CardTitle>{label}</CardTitle>
        <Body small>{stored}</Body>
        <ButtonRow>
          <Button
            label={texts.change}
            accessibilityLabel={texts.changeA11y(label)}
            disabled={disabled}
            onPress={() => onChange({ kind: 'replace', value: '' })}
          />
          <Button
            label={texts.remove}
            accessibilityLabel={texts.removeA11y(label)}
            disabled={disabled}
            onPress={() => onChange({ kind: 'remove' })}
          />
        </ButtonRow>
        <Alarm text={errors.join(' ')} />
      </Card>
    );
  }
  // Emptying the input depends on what is stored. With nothing stored, the change goes back to
  // KEEP. With a stored value it stays a replacement by an empty text, since KEEP would close the
  // input and bring the card back in the middle of typing; the undo button is the way back.
  return (
    <>
      <Field
        secret
        label={label}
        hint={stored ? undefined : texts.notSet}
        keyboard={name in KEYBOARDS ? KEYBOARDS[name as keyof typeof KEYBOARDS] : undefined}
        value={change.kind === 'replace' ? change.value : ''}
        onChange={(value) => onChange(value || stored ? { kind: 'replace', value } : KEEP)}
        errors={errors}
        editable={!disabled}
      />
      {stored && undo}
    </>
  );
}
