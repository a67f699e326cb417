/*
 * Lists the reports about a group page by page and lets an admin resolve or reject new ones. The
 * first page comes from a focus load of its own, apart from the group editor; `useMore` adds the
 * later pages to it. An answered report isn't loaded again: the record from the answer is laid
 * over the listed one until a new first page arrives. Failures of writing and of paging share one
 * notice.
 */
import { useCallback, useMemo, useState } from 'react';
import { Button } from '@/frame/kit/Button';
import { useMore } from '@/frame/kit/useMore';
import { getMeetingPanelService } from '@/services';
import { pl } from '@/text/pl';
import { displayDateTime } from '../../kit/dateTexts';
import { isGone, readFailureText } from '../../kit/failureTexts';
import { LoadedData } from '../../kit/LoadedData';
import { NoticeView } from '../../kit/NoticeView';
import { Body, ButtonRow, Card, CardTitle, Heading } from '../../kit/PanelTexts';
import { RefreshScope } from '../../kit/RefreshScope';
import { useFocusLoad } from '../../kit/useFocusLoad';
import { useWrite } from '../../kit/useWrite';
import type { MeetingReport, MeetingReportsPage } from '../records/reports';

const { editor: texts, reasons } = pl.meetingPanel;

/** What people say is out of date. */
export function ReportsSection({ groupId, isClosed }: { groupId: number; isClosed: boolean }) {
  // Keeps its identity until the group changes, so that `useFocusLoad` isn't handed a new reader
  // on each render.
  const read = useCallback(() => getMeetingPanelService().reports(groupId), [groupId]);
  const load = useFocusLoad(read);
  return (
    <RefreshScope failure={load.failure}>
      <Heading level={2}>{texts.reportsHeading}</Heading>
      <LoadedData load={load}>
        {(first) => (
          <Reports groupId={groupId} isClosed={isClosed} first={first} onReload={load.refresh} />
        )}
      </LoadedData>
    </RefreshScope>
  );
}

interface ReportsProps {
  groupId: number;
  isClosed: boolean;
  first: MeetingReportsPage;
  onReload: () => void;
}

/**
 * Renames a reports page to the shape that `useMore` works with; `next` is the `before` of the
 * following call.
 */
const pageOf = ({ results, next_before }: MeetingReportsPage) => ({
  items: results,
  next: next_before,
});

function Reports({ groupId, isClosed, first, onReload }: ReportsProps) {
  // The identity of `base` stands for one loading of the list. Without the memo it would change
  // with each render, and `resolved.of` would never match it.
  const base = useMemo(() => pageOf(first), [first]);
  // Only a good answer is reshaped; a failure is passed on as it is and shows up as
  // `more.failure`.
  const more = useMore(base, async (before) => {
    const result = await getMeetingPanelService().reports(groupId, before);
    return result.kind === 'ok' ? { kind: 'ok', data: pageOf(result.data) } : result;
  });
  const { isBusy, notice, say, send } = useWrite();
  /** Those resolved here, until the list is loaded anew. */
  const [resolved, setResolved] = useState<{ of: typeof base; reports: MeetingReport[] }>();
  // A new first page makes the kept answers void without clearing them: their `of` no longer
  // matches, so the freshly loaded reports show as they are.
  const changed = resolved?.of === base ? resolved.reports : [];

  const resolve = async (id: string, status: 'resolved' | 'rejected') => {
    const result = await send(() => getMeetingPanelService().resolveReport(groupId, id, status));
    // `base` is the one from the press. If the list was loaded anew while the answer was under
    // way, this entry names the old base and is ignored.
    if (result?.kind === 'ok') setResolved({ of: base, reports: [...changed, result.data] });
    // Somebody else was faster, so the listed status is out of date and the list is loaded again
    // to show theirs.
    if (result?.kind === 'conflict' && result.code === 'already_resolved') onReload();
  };
  // Gives a failed page the form of a notice. It is shown only when there is no notice from a
  // write, which goes first.
  const pageFailure = useMemo(
    () => more.failure && { text: readFailureText(more.failure), isGone: isGone(more.failure) },
    [more.failure],
  );

  return (
    <>
      {more.items.length === 0 && <Body>{texts.reportsNone}</Body>}
      {more.items.map((listed) => {
        // The answer takes the place of the listed report, so the order stays. Once its status is
        // no longer `new`, its buttons disappear.
        const report = changed.find(({ id }) => id === listed.id) ?? listed;
        const reason = reasons[report.reason];
        return (
          <Card key={report.id}>
            <CardTitle>{reason}</CardTitle>
            {report.message !== '' && <Body>{report.message}</Body>}
            <Body small>
              {texts.reportLine(
                displayDateTime(report.created_at),
                texts.reportStatus[report.status],
              )}
            </Body>
            {report.status === 'new' && !isClosed && (
              <ButtonRow>
                <Button
                  label={texts.resolve}
                  accessibilityLabel={texts.resolveA11y(reason)}
                  busy={isBusy}
                  onPress={() => resolve(report.id, 'resolved')}
                />
                <Button
                  label={texts.reject}
                  accessibilityLabel={texts.rejectA11y(reason)}
                  busy={isBusy}
                  onPress={() => resolve(report.id, 'rejected')}
                />
              </ButtonRow>
            )}
          </Card>
        );
      })}
      {more.hasMore && (
        <Button label={texts.reportsMore} busy={more.isLoading} onPress={more.loadMore} />
      )}
      <NoticeView
        notice={notice ?? pageFailure}
        onReload={() => {
          // Clears the write's notice first; it would otherwise outlive the reload and go on
          // hiding a page failure.
          say(null);
          onReload();
        }}
      />
    </>
  );
}
