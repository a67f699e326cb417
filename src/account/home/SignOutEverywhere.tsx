import { useState } from 'react';
import { pl } from '@/text/pl';
import { flowMessage } from '../flowMessage';
import { PinStep } from './PinStep';
import { signOutEverywhereAfterAsking } from './signOutAfterAsking';
import { askClearPrivate } from './signOutQuestions';
import type { StepProps } from './steps';

export function SignOutEverywhere({ service, action, onBack }: StepProps) {
  const [pin, setPin] = useState('');

  const submit = async () => {
    const clearPrivate = await askClearPrivate();
    if (clearPrivate === null) return;
    action.start(async () => {
      const failure = await signOutEverywhereAfterAsking(service, pin, clearPrivate);
      if (failure) action.say(flowMessage(failure));
    });
  };
  return (
    <PinStep
      title={pl.account.home.logoutAll}
      body={pl.account.home.logoutAllPin}
      pin={pin}
      onPinChange={setPin}
      action={action}
      onSubmit={submit}
      onCancel={onBack}
    />
  );
}
