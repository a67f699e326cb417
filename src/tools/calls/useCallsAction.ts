import { useAction } from '@/frame/kit/useAction';
import { afterUnfinishedClear } from '@/reminders/afterUnfinishedClear';
import { pl } from '@/text/pl';
import type { CallsResult } from './CallsService';

/** A change of the calls goal, and why it could not be saved. */
export function useCallsAction() {
  const { isBusy, message, say, run } = useAction();
  const change = (operation: () => Promise<CallsResult>) =>
    run(async () => {
      const result = await operation();
      if (result.ok) return;
      await afterUnfinishedClear(result.reason);
      say(pl.calls.errors[result.reason]);
    });
  return { isBusy, message, run: change };
}
