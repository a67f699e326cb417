/*
 * Lists the available people who aren't contacts, each with a way to reveal their number. The
 * state of the list decides what stands around the rows: progress while it loads or is stale, a
 * failure with a retry when it is hidden, a note when a current list is empty. While the list
 * isn't current the rows are hidden in place and not unmounted, as long as the same people are
 * still handed in.
 */
import { useState } from 'react';
import { failureText } from '@/availability/failureText';
import type { usePeopleList } from '@/availability/list/usePeopleList';
import type { AvailablePerson } from '@/availability/records';
import { Text } from '@/device/text';
import { Button } from '@/frame/kit/Button';
import { makeFormStyles } from '@/frame/kit/formStyles';
import { LiveMessage } from '@/frame/kit/LiveMessage';
import { openTab } from '@/frame/kit/openTab';
import { useThemedStyles } from '@/frame/kit/ThemeProvider';
import { RevealPhone } from '@/people/reveal/RevealPhone';
import { pl } from '@/text/pl';
import { CallRow } from './CallRow';
import { GroupHeading } from './GroupHeading';
import { KeptInPlace } from './KeptInPlace';
import { keepInView, MAX_AVAILABLE_ROWS } from './whomToCall';

const texts = pl.calls.suggestions;

interface AvailableToCallProps {
  list: ReturnType<typeof usePeopleList>;
  /** Those of the list who aren't the member's contacts. */
  people: readonly AvailablePerson[];
}

export function AvailableToCall({ list, people }: AvailableToCallProps) {
  const styles = useThemedStyles(makeFormStyles);
  const inView = useKeptInView(people);
  const { isCurrent, retry } = list;
  const { status, failure } = list.state;
  // A hidden list without a failure reads as offline as well. The null check here also leaves
  // failureText with a real failure only.
  const isOffline = failure === null || failure === 'network';
  return (
    <>
      <GroupHeading>{texts.available}</GroupHeading>
      {(status === 'loading' || status === 'stale') && (
        <LiveMessage kind="progress" text={pl.people.listLoading} />
      )}
      {status === 'hidden' && (
        <>
          <LiveMessage text={isOffline ? pl.people.offline : failureText(failure)} />
          <Button label={pl.people.retry} onPress={retry} />
        </>
      )}
      {isCurrent && people.length === 0 && <Text style={styles.small}>{texts.noneAvailable}</Text>}
      <KeptInPlace isShown={isCurrent}>
        {inView.map(({ personId, display, tag }) => (
          <CallRow key={personId} name={display} note={pl.people.row.tag(tag)}>
            <RevealPhone provider="available" target={personId} name={display} />
          </CallRow>
        ))}
      </KeptInPlace>
      {isCurrent && people.length > MAX_AVAILABLE_ROWS && (
        <Button label={texts.morePeople} onPress={() => openTab('/people')} />
      )}
    </>
  );
}

/**
 * Remembers the ids in view from one render to the next, so that keepInView can leave people in
 * their rows when the list comes back in another order.
 */
function useKeptInView(people: readonly AvailablePerson[]): AvailablePerson[] {
  const [shownIds, setShownIds] = useState<string[]>([]);
  const inView = keepInView(shownIds, people);
  const ids = inView.map(({ personId }) => personId);
  // Setting state while rendering makes React render again at once. The comparison ends that:
  // given its own ids and the same people, each listed once, keepInView returns the same order.
  // Without it the renders would never stop.
  if (ids.join() !== shownIds.join()) setShownIds(ids);
  return inView;
}
