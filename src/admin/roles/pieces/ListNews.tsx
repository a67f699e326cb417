/*
 * Puts the messages of a list in one place: its loading failure, the outcome of a change, and a
 * prompt to check the list when that outcome is uncertain.
 */
import { Button } from '@/frame/kit/Button';
import { LiveMessage } from '@/frame/kit/LiveMessage';
import { pl } from '@/text/pl';
import { Uncertain } from './Uncertain';
import type { useListChange } from './useListChange';

interface ListNewsProps {
  /**
   * Only these three members are needed, so the result of usePages fits, and so does that of
   * useLoaded with its `data` passed as `items`.
   */
  list: { items: readonly unknown[] | null; failure: string | null; reload: () => void };
  changes: Pick<ReturnType<typeof useListChange>, 'message' | 'isUncertain' | 'checkList'>;
}

/** What came of loading a list of people and of changing it. */
export function ListNews({ list, changes }: ListNewsProps) {
  return (
    <>
      <LiveMessage text={list.failure} />
      {list.failure && !list.items && (
        <Button label={pl.meetingPanel.common.retry} onPress={list.reload} />
      )}
      <LiveMessage {...changes.message} />
      {changes.isUncertain && (
        <Uncertain>
          <Button
            primary
            label={pl.account.roles.uncertain.checkList}
            onPress={changes.checkList}
          />
        </Uncertain>
      )}
    </>
  );
}
