/*
 * Asks for the PIN and withdraws the scheduled deletion with it.
 */
import { useAction } from '@/frame/kit/useAction';
import { pl } from '@/text/pl';
import type { AccountService } from '../AccountService';
import { PinStep } from './PinStep';

interface CancelDeletionProps {
  service: AccountService;
  onClose: () => void;
}

export function CancelDeletion({ service, onClose }: CancelDeletionProps) {
  const action = useAction();

  const cancelDeletion = async (pin: string) => {
    const answer = await service.cancelDeletion(pin);
    // A failure goes back to PinStep and the prompt stays open; only an ok closes it, and null
    // then means that nothing is left to report.
    if (answer.kind !== 'ok') return answer;
    onClose();
    return null;
  };
  return (
    <PinStep
      body={pl.account.deletion.cancelPin}
      action={action}
      onPin={cancelDeletion}
      onCancel={onClose}
    />
  );
}
