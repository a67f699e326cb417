import { useState } from 'react';
import { pl } from '@/text/pl';
import type { AccountService } from '../AccountService';
import { flowMessage } from '../flowMessage';
import { useAction } from '../useAction';
import { PinStep } from './PinStep';

interface CancelDeletionProps {
  service: AccountService;
  onClose: () => void;
}

export function CancelDeletion({ service, onClose }: CancelDeletionProps) {
  const action = useAction();
  const [pin, setPin] = useState('');

  const cancelDeletion = async () => {
    const answer = await service.cancelDeletion(pin);
    if (answer.kind === 'ok') onClose();
    else action.say(flowMessage(answer));
  };
  return (
    <PinStep
      body={pl.account.deletion.cancelPin}
      pin={pin}
      onPinChange={setPin}
      action={action}
      onSubmit={() => action.start(cancelDeletion)}
      onCancel={onClose}
    />
  );
}
