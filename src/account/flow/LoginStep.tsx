/*
 * Asks for the PIN of an existing account. The typed PIN lives in `flow`, where `flow.login` can
 * reach it, so the form hands over no value on submitting. The other buttons lead to 'forgot' or
 * start over.
 */
import { Button } from '@/frame/kit/Button';
import { pl } from '@/text/pl';
import { PinForm } from '../codes/PinForm';
import type { StepProps } from './steps';

export function LoginStep({ flow }: StepProps) {
  const { title, body, label, submit, forgot } = pl.account.login;
  return (
    <>
      <PinForm
        title={title}
        body={body}
        label={label}
        pin={flow.pin}
        onPinChange={flow.setPin}
        message={flow.message}
        submit={submit}
        onSubmit={flow.login}
        busy={flow.isBusy}
      />
      <Button label={forgot} busy={flow.isBusy} onPress={() => flow.go('forgot')} />
      <Button label={pl.accounts.confirmAgain} busy={flow.isBusy} onPress={flow.startOver} />
    </>
  );
}
