/*
 * Offers a member who can't enter the PIN two ways: the recovery code, or a fresh start. The
 * second leads to a warning first and begins nothing yet.
 */
import { Button } from '@/frame/kit/Button';
import { pl } from '@/text/pl';
import { FormIntro } from '../codes/FormIntro';
import type { StepProps } from './steps';

export function ForgotStep({ flow, onBack }: StepProps) {
  const { title, haveCode, fresh } = pl.account.forgot;
  return (
    <>
      <FormIntro title={title} />
      <Button primary label={haveCode} onPress={() => flow.go('recover')} />
      <Button label={fresh} onPress={() => flow.go('fresh-warning')} />
      <Button label={pl.account.back} onPress={onBack} />
    </>
  );
}
