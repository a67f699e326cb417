/*
 * Warns before a fresh start and begins it only on confirmation. `begin` gets 'start-fresh' here,
 * where `ChooseStep` passes 'register'; cancelling goes back to 'forgot'.
 */
import { Button } from '@/frame/kit/Button';
import { LiveMessage } from '@/frame/kit/LiveMessage';
import { pl } from '@/text/pl';
import { FormIntro } from '../codes/FormIntro';
import type { NewAccountStepProps } from './steps';

export function FreshWarningStep({ newAccount, onBack }: NewAccountStepProps) {
  const { fresh, freshWarning, freshConfirm } = pl.account.forgot;
  return (
    <>
      <FormIntro title={fresh} />
      <LiveMessage text={freshWarning} />
      <Button primary label={freshConfirm} onPress={() => newAccount.begin('start-fresh')} />
      <Button label={pl.account.home.cancel} onPress={onBack} />
    </>
  );
}
