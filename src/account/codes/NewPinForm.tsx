/*
 * Takes a new PIN twice and hands it to `onValid` once `pinProblem` finds nothing against it and
 * both entries agree. Both entries and the error are local state, so a caller sees a PIN only
 * after the check has passed. The button and the submit action of the second field run the same
 * `check`.
 */
import { useState } from 'react';
import { Button } from '@/frame/kit/Button';
import { LabelledField } from '@/frame/kit/LabelledField';
import { LiveMessage } from '@/frame/kit/LiveMessage';
import { PIN_MIN_LENGTH, PinInput } from '@/frame/kit/PinInput';
import { pl } from '@/text/pl';
import { pinProblem } from '../pin';
import { FormIntro } from './FormIntro';

interface NewPinFormProps {
  title?: string;
  body?: string;
  label: string;
  submit: string;
  onValid: (pin: string) => void;
  busy?: boolean;
  disabled?: boolean;
}

export function NewPinForm({
  title,
  body,
  label,
  submit,
  onValid,
  busy = false,
  disabled = false,
}: NewPinFormProps) {
  const [pin, setPin] = useState('');
  const [repeated, setRepeated] = useState('');
  const [error, setError] = useState<string | null>(null);

  // The shorter entry decides, so a full PIN with a half-typed repetition is not ready.
  const isReady = !busy && !disabled && Math.min(pin.length, repeated.length) >= PIN_MIN_LENGTH;
  const check = () => {
    // The second field can submit while the button is disabled, so the condition has to be tested
    // here too.
    if (!isReady) return;
    // A problem with the PIN itself comes before a mismatch, which is looked at only when
    // `pinProblem` returns nothing.
    const problem = pinProblem(pin) ?? (pin === repeated ? null : 'mismatch');
    // Without a problem this stores null, which takes an earlier error away.
    setError(problem && pl.account.pin[problem]);
    if (!problem) onValid(pin);
  };

  return (
    <>
      <FormIntro title={title} body={body} />
      <LabelledField label={label}>
        <PinInput label={label} value={pin} onChange={setPin} />
      </LabelledField>
      <LabelledField label={pl.account.pin.repeatLabel}>
        <PinInput
          label={pl.account.pin.repeatLabel}
          value={repeated}
          onChange={setRepeated}
          onSubmit={check}
        />
      </LabelledField>
      <LiveMessage text={error} />
      <Button primary label={submit} busy={busy} disabled={!isReady} onPress={check} />
    </>
  );
}
