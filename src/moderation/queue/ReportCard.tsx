/*
 * Renders one report of the queue for a moderator: who reported whom, what about and why, the
 * message, lines of context and, once decided, the decision with its note. Everything but the
 * photo comes straight from the `report` prop: nameOf and reporterName fill in for missing names,
 * and contextOf turns counts and flags into the small lines. ReportedPhoto is mounted only for an
 * open avatar report while the avatars module is available, so no photo is requested for other
 * cards.
 */
import { memo } from 'react';
import { Text } from '@/device/text';
import { useModuleAvailable } from '@/frame/config/ConfigProvider';
import { makeFormStyles } from '@/frame/kit/formStyles';
import { useThemedStyles } from '@/frame/kit/ThemeProvider';
import { formatDate } from '@/frame/time/formatDate';
import { pl } from '@/text/pl';
import type { QueueItem } from '../moderationApi';
import { ReportedPhoto } from './ReportedPhoto';

const texts = pl.moderation.admin;
const { subjects, reasons } = pl.moderation.report;

/** A report, with what helps to judge it. Remembered, for a decision is typed among many of them. */
export const ReportCard = memo(function ReportCard({ report }: { report: QueueItem }) {
  const styles = useThemedStyles(makeFormStyles);
  const avatars = useModuleAvailable('avatars');
  const { subject, status, decision, decidedAt } = report;
  return (
    <>
      <Text role="heading" style={styles.heading}>
        {texts.number(report.id, formatDate(report.createdAt))}
      </Text>
      <Text style={styles.text}>{texts.who(reporterName(report), nameOf(report.target))}</Text>
      <Text style={styles.text}>{texts.subject(subjects[subject], report.subjectRef)}</Text>
      {subject === 'avatar' && status === 'open' && avatars && (
        <ReportedPhoto reportId={report.id} isAvailable={report.avatarAvailable === true} />
      )}
      <Text style={styles.text}>{texts.reason(reasons[report.reason])}</Text>
      <Text style={styles.text}>
        {report.message ? texts.message(report.message) : texts.noMessage}
      </Text>
      {contextOf(report).map((line) => (
        <Text key={line} style={styles.small}>
          {line}
        </Text>
      ))}
      {status === 'decided' && decision && (
        <>
          <Text style={styles.text}>
            {texts.decided(
              texts.decisions[decision],
              decidedAt === null ? '' : formatDate(decidedAt),
            )}
          </Text>
          <Text style={styles.text}>{texts.decisionNote(report.decisionNote)}</Text>
        </>
      )}
    </>
  );
});

/**
 * An empty display name falls back too, which `??` would let through.
 */
const nameOf = ({ display }: { display: string }) => display || texts.noName;
const reporterName = ({ reporter }: QueueItem) =>
  reporter ? nameOf(reporter) : texts.reporterDeleted;

/**
 * `target` here is the rest of the item, not the `target` field that nameOf is given. ReportCard
 * uses each line as its React key, so no two lines may read the same.
 */
function contextOf({ history, openReports, reporterStats, ...target }: QueueItem): string[] {
  const { no_action, warning, freeze, ban } = history;
  // With counts 0, 1, 0, 0 the sum is 1 and the history line appears; four zeros give noHistory.
  const hasHistory = no_action + warning + freeze + ban > 0;
  return [
    hasHistory ? texts.history(no_action, warning, freeze, ban) : texts.noHistory,
    texts.openReports(openReports.total, openReports.reporters),
    ...(reporterStats ? [texts.reporterStats(reporterStats.total, reporterStats.noAction)] : []),
    ...(target.targetFrozen ? [texts.targetFrozen] : []),
    ...(target.targetUnbound ? [texts.targetUnbound] : []),
  ];
}
