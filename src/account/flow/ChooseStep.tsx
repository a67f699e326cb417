/*
 * Lets a member without an account on this path choose between creating one and using a recovery
 * code. Creating goes through `newAccount.begin`, recovering only changes the step. Back starts
 * the flow over, because no step comes before this one.
 */
import { Button } from '@/frame/kit/Button';
import { LiveMessage } from '@/frame/kit/LiveMessage';
import { pl } from '@/text/pl';
import { FormIntro } from '../codes/FormIntro';
import type { NewAccountStepProps } from './steps';

export function ChooseStep({ flow, newAccount }: NewAccountStepProps) {
  const { title, body, create, haveCode } = pl.account.choose;
  return (
    <>
      <FormIntro title={title} body={body} />
      <LiveMessage {...flow.message} />
      <Button primary label={create} onPress={() => newAccount.begin('register')} />
      <Button label={haveCode} onPress={() => flow.go('recover')} />
      <Button label={pl.account.back} busy={flow.isBusy} onPress={flow.startOver} />
    </>
  );
}
