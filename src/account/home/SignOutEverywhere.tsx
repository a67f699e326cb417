import { pl } from '@/text/pl';
import { PinStep } from './PinStep';
import { signOutEverywhereAfterAsking } from './signOutAfterAsking';
import { askClearPrivate } from './signOutQuestions';
import type { StepProps } from './steps';

export function SignOutEverywhere({ service, action, onBack }: StepProps) {
  const signOut = async (pin: string) => {
    const clearPrivate = await askClearPrivate();
    return clearPrivate === null ? null : signOutEverywhereAfterAsking(service, pin, clearPrivate);
  };
  return (
    <PinStep
      title={pl.account.home.logoutAll}
      body={pl.account.home.logoutAllPin}
      action={action}
      onPin={signOut}
      onCancel={onBack}
    />
  );
}
