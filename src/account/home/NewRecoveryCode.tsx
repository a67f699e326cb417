/*
 * Replaces the account's recovery code in two stages held by one component. While `code` is null
 * the PIN is asked for; after that a prepared code is shown, and confirming it sends the kept PIN
 * to the server. Setting `code` back to null therefore leads back to the PIN.
 */
import { useState } from 'react';
import { Button } from '@/frame/kit/Button';
import { LiveMessage } from '@/frame/kit/LiveMessage';
import { success } from '@/frame/kit/message';
import { pl } from '@/text/pl';
import { isPinRefused } from '../accountFailure';
import { RecoveryCodeView } from '../codes/RecoveryCodeView';
import { flowMessage } from '../flowMessage';
import type { PendingCode } from '../pendingCodes';
import { PinStep } from './PinStep';
import type { StepProps } from './steps';

/** The new code is written down before the server hears of it, so that it can't be lost. */
export function NewRecoveryCode({ service, action, onBack }: StepProps) {
  const [pin, setPin] = useState('');
  const [code, setCode] = useState<PendingCode | null>(null);
  const { home, code: texts } = pl.account;

  // Answers null for whatever PIN is given, as nothing has judged it yet. A wrong one comes to
  // light in `rotate`, by which time PinStep and its own copy of the PIN are gone.
  const prepareCode = async (given: string) => {
    setPin(given);
    setCode(await service.preparePendingCode('rotate'));
    return null;
  };
  if (!code) {
    return (
      <PinStep
        title={home.newCode}
        body={home.newCodePin}
        action={action}
        onPin={prepareCode}
        onCancel={onBack}
      />
    );
  }

  const rotate = async () => {
    const answer = await service.rotateRecoveryCode(pin);
    if (answer.kind === 'ok') {
      action.say(success(home.codeChanged));
      return onBack();
    }
    // The next code's ref is the view's key, so a different ref mounts the view afresh, without
    // what it held for the old code.
    if (answer.kind === 'ref-taken') setCode(await service.preparePendingCode('rotate', true));
    // PinStep then starts with an empty field and shows the message said below.
    if (isPinRefused(answer)) setCode(null);
    action.say(flowMessage(answer));
  };
  return (
    <>
      <RecoveryCodeView
        key={code.ref}
        code={code}
        title={texts.title}
        intro={texts.warning}
        busy={action.isBusy}
        onConfirmed={() => action.run(rotate)}
      />
      <LiveMessage {...action.message} />
      <Button label={home.cancel} onPress={onBack} />
    </>
  );
}
