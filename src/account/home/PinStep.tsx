import { type ReactNode, useState } from 'react';
import { Button } from '@/frame/kit/Button';
import type { Action } from '@/frame/kit/useAction';
import { pl } from '@/text/pl';
import { type AccountFailure, isPinRefused } from '../accountFailure';
import { PinForm } from '../codes/PinForm';
import { flowMessage } from '../flowMessage';

interface PinStepProps {
  title?: string;
  body: string;
  action: Action;
  /** Does what the PIN is for, and answers what there is to explain when that failed. */
  onPin: (pin: string) => Promise<AccountFailure | null>;
  submit?: string;
  /** False for what nobody should press lightly. */
  primary?: boolean;
  cancel?: string;
  onCancel: () => void;
  /** Shown above the field. */
  children?: ReactNode;
}

/** Asks for the PIN before something that only the account's owner may do. */
export function PinStep({
  action,
  onPin,
  submit = pl.account.home.confirmPin,
  cancel = pl.account.home.cancel,
  onCancel,
  ...form
}: PinStepProps) {
  const [pin, setPin] = useState('');

  const tryPin = async () => {
    const failure = await onPin(pin);
    if (!failure) return;
    if (isPinRefused(failure)) setPin('');
    action.say(flowMessage(failure));
  };
  return (
    <>
      <PinForm
        {...form}
        label={pl.account.home.pinLabel}
        pin={pin}
        onPinChange={setPin}
        message={action.message}
        busy={action.isBusy}
        submit={submit}
        onSubmit={() => action.run(tryPin)}
      />
      <Button label={cancel} onPress={onCancel} />
    </>
  );
}
