/*
 * Lists announcements by state and scope and adds further pages on request. Both filters feed
 * loadPage, which serves the first load and the later pages alike, so a page that is added answers
 * the same query as the first. useMore gathers the items, while ManagedList gets the first page as
 * its source: row changes stay when more is loaded and are dropped when the first page is loaded
 * anew.
 */
import { useRouter } from 'expo-router';
import { useCallback, useState } from 'react';
import type { ReadResult } from '@/account/session/callResults';
import { Alarm } from '@/admin/kit/Alarm';
import { Choice } from '@/admin/kit/Choice';
import { readFailureText } from '@/admin/kit/failureTexts';
import { LoadedData } from '@/admin/kit/LoadedData';
import { PanelScreen } from '@/admin/kit/PanelScreen';
import { Heading } from '@/admin/kit/PanelTexts';
import { useFocusLoad } from '@/admin/kit/useFocusLoad';
import { Button } from '@/frame/kit/Button';
import { useMore } from '@/frame/kit/useMore';
import { getAnnouncementsService } from '@/services';
import { pl } from '@/text/pl';
import { NEW_HREF } from '../addresses';
import type { ManagedQuery } from '../announcementsApi';
import type { ManagedAnnouncement } from '../records/managed';
import { SCOPES, type Scope } from '../records/vocabulary';
import { ManagedList } from './ManagedList';

const texts = pl.announcements.admin;

const STATES = [
  { value: 'current', label: texts.tabCurrent },
  { value: 'ended', label: texts.tabEnded },
] as const;
/**
 * The empty value stands for all scopes and is left out of the query.
 */
const SCOPE_FILTERS: { value: Scope | ''; label: string }[] = [
  { value: '', label: texts.scopeAll },
  ...SCOPES.map((value) => ({ value, label: texts.scopes[value] })),
];

interface Page {
  items: ManagedAnnouncement[];
  next: string | null;
}

export function ManagedAnnouncementsScreen() {
  const router = useRouter();
  const [state, setState] = useState<ManagedQuery['state']>('current');
  const [scope, setScope] = useState<Scope | ''>('');
  // An empty scope or a missing `before` spreads nothing: the first page without a filter asks for
  // { state: 'current' } alone. A changed filter makes a new function, and with it a new first
  // load.
  const loadPage = useCallback(
    (before?: string) => pageOf({ state, ...(scope && { scope }), ...(before && { before }) }),
    [state, scope],
  );
  // Wrapped so that the first load can't be handed a `before` by its caller.
  const load = useFocusLoad(useCallback(() => loadPage(), [loadPage]));
  // Null until the first page is there, as there is nothing to continue from.
  const more = useMore(load.state.kind === 'ready' ? load.state.data : null, loadPage);
  return (
    <PanelScreen refreshFailure={load.failure}>
      <Heading>{texts.title}</Heading>
      <Button primary label={texts.add} onPress={() => router.push(NEW_HREF)} />
      <Choice label={texts.tabs} options={STATES} value={state} onChange={setState} />
      <Choice label={texts.scopeFilter} options={SCOPE_FILTERS} value={scope} onChange={setScope} />
      <LoadedData load={load}>
        {(first) => (
          <>
            <ManagedList records={more.items} source={first} />
            {more.hasMore && (
              <Button label={texts.more} busy={more.isLoading} onPress={more.loadMore} />
            )}
            <Alarm text={more.failure && readFailureText(more.failure)} />
          </>
        )}
      </LoadedData>
    </PanelScreen>
  );
}

/**
 * Brings the service's answer into the shape of Page, with `next_before` as the mark that the next
 * call sends as `before`. A failure goes on unchanged.
 */
async function pageOf(query: ManagedQuery): Promise<ReadResult<Page>> {
  const result = await getAnnouncementsService().managed(query);
  if (result.kind === 'failed') return result;
  return { kind: 'ok', data: { items: result.data.results, next: result.data.next_before } };
}
