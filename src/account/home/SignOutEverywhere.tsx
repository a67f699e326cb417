/*
 * Signs the member out on all devices once the PIN has been typed and the questions are answered.
 * PinStep shows whatever failure `signOut` returns; this component only adds a note when the
 * attempt failed but has hidden the member all the same.
 */
import { useState } from 'react';
import { LiveMessage } from '@/frame/kit/LiveMessage';
import { getPresenceService } from '@/services';
import { pl } from '@/text/pl';
import { PinStep } from './PinStep';
import { signOutEverywhereAfterAsking } from './signOutAfterAsking';
import { askClearPrivate } from './signOutQuestions';
import type { StepProps } from './steps';

const isAvailable = async () => (await getPresenceService().localGeneration()) !== null;

export function SignOutEverywhere({ service, action, onBack }: StepProps) {
  const [wasHidden, setHidden] = useState(false);

  const signOut = async (pin: string) => {
    const clearPrivate = await askClearPrivate();
    // Null tells PinStep that there is nothing to explain, so the form stays as it is.
    if (clearPrivate === null) return null;
    // Read before the attempt, so that a member who was hidden already isn't told that this
    // attempt did it.
    const wasAvailable = await isAvailable();
    const failure = await signOutEverywhereAfterAsking(service, pin, clearPrivate);
    // The member was hidden before the server looked at the PIN.
    if (failure && wasAvailable && !(await isAvailable())) setHidden(true);
    return failure;
  };
  return (
    <PinStep
      title={pl.account.home.logoutAll}
      body={pl.account.home.logoutAllPin}
      action={action}
      onPin={signOut}
      onCancel={onBack}
    >
      {wasHidden && <LiveMessage kind="info" text={pl.account.home.hiddenAlready} />}
    </PinStep>
  );
}
