/*
 * Asks for the PIN as the login step does, with the same labels and the same `flow.login`, but
 * under its own heading. It has no way to 'forgot', only to starting over.
 */
import { Button } from '@/frame/kit/Button';
import { pl } from '@/text/pl';
import { PinForm } from '../codes/PinForm';
import type { StepProps } from './steps';

export function LostStep({ flow }: StepProps) {
  const { title, body } = pl.account.lost;
  return (
    <>
      <PinForm
        title={title}
        body={body}
        label={pl.account.login.label}
        pin={flow.pin}
        onPinChange={flow.setPin}
        message={flow.message}
        submit={pl.account.login.submit}
        onSubmit={flow.login}
        busy={flow.isBusy}
      />
      <Button label={pl.accounts.confirmAgain} busy={flow.isBusy} onPress={flow.startOver} />
    </>
  );
}
