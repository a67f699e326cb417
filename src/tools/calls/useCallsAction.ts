import { afterUnfinishedClear } from '@/clearing/afterUnfinishedClear';
import { useAction } from '@/frame/kit/useAction';
import { pl } from '@/text/pl';
import type { CallsResult } from './CallsService';

/** Changes the calls goal, and says why a change could not be saved. */
export function useCallsAction() {
  const { isBusy, message, say, run } = useAction();
  const change = async (operation: () => Promise<CallsResult>) => {
    const result = await operation();
    if (result.ok) return say(null);
    await afterUnfinishedClear(result.reason);
    say(pl.calls.errors[result.reason]);
  };
  return {
    isBusy,
    message,
    /** A second press meanwhile does nothing. */
    run: (operation: () => Promise<CallsResult>) => run(() => change(operation)),
    /** Each press counts, and the last one holds. */
    runEach: change,
  };
}
