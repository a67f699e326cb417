/*
 * Searches the groups page by page and reports the chosen one through `onPick`. The typed text
 * becomes the query only on search, and a new query gives `usePages` a new `load`. When the
 * unfiltered list holds a single group, an effect picks it and nothing is drawn.
 */
import { useCallback, useEffect, useEffectEvent, useState } from 'react';
import type { GroupBrief } from '@/account/standing';
import { Field } from '@/admin/kit/Field';
import { Body } from '@/admin/kit/PanelTexts';
import { Button } from '@/frame/kit/Button';
import { ListCard } from '@/frame/kit/ListCard';
import { LiveMessage } from '@/frame/kit/LiveMessage';
import { TextButton } from '@/frame/kit/TextButton';
import { usePages } from '@/frame/kit/usePages';
import { getRolesService } from '@/services';
import { pl } from '@/text/pl';
import { groupChoice } from './groupTexts';
import { numberedPage } from './numberedPage';

const { admins } = pl.account.roles;

type OnPick = (group: GroupBrief) => void;

export function GroupButtons({ groups, onPick }: { groups: GroupBrief[]; onPick: OnPick }) {
  if (groups.length === 0) return null;
  return (
    <ListCard>
      {groups.map((group) => (
        <TextButton key={group.id} label={groupChoice(group)} onPress={() => onPick(group)} />
      ))}
    </ListCard>
  );
}

/** Finds one of the groups that the admin looks after; a single one is picked without asking. */
export function GroupPicker({ onPick }: { onPick: OnPick }) {
  const [text, setText] = useState('');
  // Kept apart from `text` so that typing alone sends no request.
  const [query, setQuery] = useState('');
  const load = useCallback(
    async (page: number | null) => numberedPage(await getRolesService().groups(query, page ?? 1)),
    [query],
  );
  const { items, count, isLoading, failure, hasMore, loadMore, reload } = usePages(load);

  // A search that narrows 20 groups to 1 still shows that one as a button, because only the
  // unfiltered list counts here.
  const only = query === '' && count === 1 ? items?.[0] : undefined;
  // Lets the effect call the newest `onPick` without depending on it, so a new callback from the
  // parent does not pick again.
  const pick = useEffectEvent(onPick);
  // Picking waits until after rendering, since the callback may set state in the parent.
  useEffect(() => {
    if (only) pick(only);
  }, [only]);
  if (only) return null;

  // The same words again ask only when there was no answer to them.
  const search = () => (text === query ? failure && reload() : setQuery(text));
  return (
    <>
      <Field label={admins.search} value={text} onChange={setText} />
      <Button label={admins.searchAction} onPress={search} />
      <LiveMessage text={failure} />
      {items?.length === 0 && <Body>{admins.noGroups}</Body>}
      <GroupButtons groups={items ?? []} onPick={onPick} />
      {hasMore && (
        <>
          <Body small>{admins.shown(items?.length ?? 0, count)}</Body>
          <Button label={admins.more} busy={isLoading} onPress={loadMore} />
        </>
      )}
    </>
  );
}
