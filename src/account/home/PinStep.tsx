import type { ComponentProps } from 'react';
import { Button } from '@/frame/kit/Button';
import { pl } from '@/text/pl';
import { PinForm } from '../codes/PinForm';
import type { Action } from '../useAction';

type PinStepProps = Omit<
  ComponentProps<typeof PinForm>,
  'label' | 'message' | 'busy' | 'submit'
> & {
  action: Action;
  submit?: string;
  cancel?: string;
  onCancel: () => void;
};

/** Asks for the PIN before something that only the account's owner may do. */
export function PinStep({
  action,
  submit = pl.account.home.confirmPin,
  cancel = pl.account.home.cancel,
  onCancel,
  ...form
}: PinStepProps) {
  return (
    <>
      <PinForm
        {...form}
        label={pl.account.home.pinLabel}
        message={action.message}
        busy={action.isBusy}
        submit={submit}
      />
      <Button label={cancel} onPress={onCancel} />
    </>
  );
}
