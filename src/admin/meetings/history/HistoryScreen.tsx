/*
 * Lists the changes made to a group, page by page. The first page comes through useFocusLoad and
 * becomes the base for useMore, which gets further pages with the mark of where the last one
 * ended. The two can fail separately: a failed first page shows a failure with a retry, a failed
 * later one an alarm under the entries.
 */
import { useCallback, useMemo } from 'react';
import { Button } from '@/frame/kit/Button';
import { useMore } from '@/frame/kit/useMore';
import { getMeetingPanelService } from '@/services';
import { pl } from '@/text/pl';
import { Alarm } from '../../kit/Alarm';
import { displayDateTime } from '../../kit/dateTexts';
import { readFailureText } from '../../kit/failureTexts';
import { LoadFailure } from '../../kit/LoadFailure';
import { PanelScreen } from '../../kit/PanelScreen';
import { Body, Card, CardTitle, Heading, Lines } from '../../kit/PanelTexts';
import { useFocusLoad } from '../../kit/useFocusLoad';
import type { HistoryEntry, HistoryPage } from '../records/changes';
import { changeLines, own } from './changeLines';

const { common, history: texts } = pl.meetingPanel;

/**
 * Brings a page into the shape that useMore works with; next_before is handed back as "before" to
 * get the page that follows.
 */
const pageOf = ({ results, next_before }: HistoryPage) => ({ items: results, next: next_before });

/** Who has changed what about a group. */
export function HistoryScreen({ groupId }: { groupId: number }) {
  const read = useCallback(() => getMeetingPanelService().history(groupId), [groupId]);
  const { state, reload } = useFocusLoad(read);
  const first = state.kind === 'ready' ? state.data : null;
  // Memoized so that base stays the same object until the first page itself is replaced. Without
  // it, each render would hand useMore a new one.
  const base = useMemo(() => first && pageOf(first), [first]);
  const more = useMore(base, async (before) => {
    const result = await getMeetingPanelService().history(groupId, before);
    // Only a success needs reshaping; a failure goes through as it is and is worded by the alarm
    // below.
    return result.kind === 'ok' ? { kind: 'ok', data: pageOf(result.data) } : result;
  });

  return (
    <PanelScreen>
      <Heading>{texts.title}</Heading>
      <Body small>{texts.info}</Body>
      {state.kind === 'loading' && <Body>{common.loading}</Body>}
      {state.kind === 'failed' && <LoadFailure reason={state.reason} onRetry={reload} />}
      {first && more.items.length === 0 && <Body>{texts.empty}</Body>}
      {more.items.map((entry) => (
        <Entry key={entry.id} entry={entry} />
      ))}
      {more.hasMore && <Button label={texts.more} busy={more.isLoading} onPress={more.loadMore} />}
      <Alarm text={more.failure && readFailureText(more.failure)} />
    </PanelScreen>
  );
}

/**
 * An action with no text of its own is shown by its code. A null slot_id means that no slot is
 * named, so that line is left out.
 */
function Entry({ entry }: { entry: HistoryEntry }) {
  const { action, created_at, actor, slot_id } = entry;
  return (
    <Card>
      <CardTitle>{own(texts.actions, action) ?? action}</CardTitle>
      <Lines
        lines={[
          texts.line(displayDateTime(created_at), actor),
          ...(slot_id === null ? [] : [texts.slot(slot_id)]),
          ...changeLines(entry),
        ]}
      />
    </Card>
  );
}
