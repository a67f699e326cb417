/*
 * Lets the member choose the PIN of a new account and passes it to `newAccount.choosePin`. The
 * entries live in the form, so both fields are empty when the member returns to this step.
 */
import { Button } from '@/frame/kit/Button';
import { LiveMessage } from '@/frame/kit/LiveMessage';
import { pl } from '@/text/pl';
import { NewPinForm } from '../codes/NewPinForm';
import type { NewAccountStepProps } from './steps';

export function NewPinStep({ flow, newAccount, onBack }: NewAccountStepProps) {
  const { title, body, label, next } = pl.account.pin;
  return (
    <>
      <NewPinForm
        title={title}
        body={body}
        label={label}
        submit={next}
        busy={flow.isBusy}
        onValid={newAccount.choosePin}
      />
      <LiveMessage {...flow.message} />
      <Button label={pl.account.back} busy={flow.isBusy} onPress={onBack} />
    </>
  );
}
