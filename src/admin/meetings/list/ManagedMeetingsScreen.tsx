/*
 * Lists the meetings that the service returns for a search, with a card for each that opens it.
 * Page 1 comes through useFocusLoad and later pages through useMore, and the two are joined at
 * render. Typing changes only the field; pressing the search button makes a new search object, on
 * which both the first load and the further pages depend.
 */
import { useRouter } from 'expo-router';
import { useCallback, useState } from 'react';
import { Button } from '@/frame/kit/Button';
import { useMore, withoutRepeats } from '@/frame/kit/useMore';
import { getMeetingPanelService } from '@/services';
import { pl } from '@/text/pl';
import { Alarm } from '../../kit/Alarm';
import { Field } from '../../kit/Field';
import { readFailureText } from '../../kit/failureTexts';
import { LoadFailure } from '../../kit/LoadFailure';
import { PanelScreen } from '../../kit/PanelScreen';
import { Body, Heading } from '../../kit/PanelTexts';
import { PressableCard } from '../../kit/PressableCard';
import { useFocusLoad } from '../../kit/useFocusLoad';
import { meetingHref } from '../addresses';
import type { ManagedGroup } from '../records/managed';

const { common, list, statuses } = pl.meetingPanel;

/** Each search is one of its own, even for the same text: the pages after the first belong to it. */
const newSearch = (text: string) => ({
  text: text.trim(),
  furtherPages: { items: [] as ManagedGroup[], next: 2 },
});

export function ManagedMeetingsScreen() {
  const [typed, setTyped] = useState('');
  const [search, setSearch] = useState(() => newSearch(''));
  // Depends on the search object and not on its text, so that searching for the same text again
  // gives a new load function.
  const load = useCallback(() => getMeetingPanelService().managed(search.text, 1), [search]);
  const { state, reload } = useFocusLoad(load);
  // Starts at page 2, since load reads page 1. Each answer names the next page by adding one,
  // whether or not it exists: what ends the paging is the button below, shown only while fewer
  // groups than first.count are listed.
  const more = useMore(search.furtherPages, async (page) => {
    const result = await getMeetingPanelService().managed(search.text, page);
    if (result.kind === 'failed') return result;
    return { kind: 'ok', data: { items: result.data.results, next: page + 1 } };
  });

  const first = state.kind === 'ready' ? state.data : null;
  // Page numbers shift when groups are added or removed between two reads, so one group may come
  // twice; repeated ids would also clash as React keys.
  const groups = first && withoutRepeats([...first.results, ...more.items]);
  return (
    <PanelScreen>
      <Heading>{list.title}</Heading>
      <Field label={list.search} value={typed} onChange={setTyped} />
      <Button label={list.searchButton} onPress={() => setSearch(newSearch(typed))} />
      {state.kind === 'loading' && <Body>{common.loading}</Body>}
      {state.kind === 'failed' && <LoadFailure reason={state.reason} onRetry={reload} />}
      {groups?.length === 0 && <Body>{search.text ? list.emptySearch : list.empty}</Body>}
      {groups?.map((group) => (
        <MeetingItem key={group.id} group={group} />
      ))}
      {first && groups && groups.length < first.count && (
        <Button label={list.more} busy={more.isLoading} onPress={more.loadMore} />
      )}
      <Alarm text={more.failure && readFailureText(more.failure)} />
    </PanelScreen>
  );
}

function MeetingItem({ group }: { group: ManagedGroup }) {
  const router = useRouter();
  // Comparing new_reports with 0 gives false, not the number 0, so filtering out false is enough
  // to remove each line that doesn't apply.
  const lines = [
    list.status(statuses[group.status]),
    group.return_overdue && list.returnOverdue,
    group.needs_confirmation && list.needsConfirmation,
    group.new_reports > 0 && list.newReports(group.new_reports),
  ].filter((line) => line !== false);
  return (
    <PressableCard
      title={group.name}
      lines={lines}
      opens={list.openA11y(group.name)}
      onPress={() => router.push(meetingHref(group.id))}
    />
  );
}
