/*
 * Lists the reports the member has sent, each with its subject, reason, date and outcome.
 * MyReportsScreen wraps the list in MemberScreen, MyReports loads it and offers a reload after a
 * failure, and outcomeText picks the sentence for each card.
 */
import { View } from 'react-native';
import { Text } from '@/device/text';
import { Button } from '@/frame/kit/Button';
import { makeFormStyles } from '@/frame/kit/formStyles';
import { useThemedStyles } from '@/frame/kit/ThemeProvider';
import { useLoaded } from '@/frame/kit/useLoaded';
import { formatDate } from '@/frame/time/formatDate';
import { getModerationService } from '@/services';
import { pl } from '@/text/pl';
import { ListIntro } from '../ListIntro';
import { MemberScreen } from '../MemberScreen';
import type { MyReport } from '../moderationApi';

const texts = pl.moderation.mine;
const { subjects, reasons } = pl.moderation.report;

/** What became of the member's own reports. */
export function MyReportsScreen() {
  return (
    <MemberScreen>
      <MyReports />
    </MemberScreen>
  );
}

function MyReports() {
  // The method itself is handed over, not its result, so it has to work without `this` coming from
  // the call.
  const list = useLoaded(getModerationService().myReports);
  return (
    <>
      <ListIntro texts={texts} list={list} />
      {list.data?.map((report) => (
        <ReportCard key={report.id} report={report} />
      ))}
      {list.failure && <Button label={texts.reload} onPress={list.reload} />}
    </>
  );
}

function ReportCard({ report }: { report: MyReport }) {
  const styles = useThemedStyles(makeFormStyles);
  // The moderator's note shows only on a decided report and only when it isn't empty.
  const { subject, reason, createdAt, status, decisionNote } = report;
  return (
    <View style={styles.card}>
      <Text style={styles.text}>{`${subjects[subject]} - ${reasons[reason]}`}</Text>
      <Text style={styles.small}>{texts.sent(formatDate(createdAt))}</Text>
      <Text style={styles.text}>{outcomeText(report)}</Text>
      {status === 'decided' && decisionNote !== '' && (
        <Text style={styles.text}>{texts.note(decisionNote)}</Text>
      )}
    </View>
  );
}

/**
 * A decided report whose actionTaken is null still reads as open; only then do true and false
 * choose between actionTaken and noAction.
 */
function outcomeText({ status, actionTaken }: MyReport): string {
  if (status === 'open' || actionTaken === null) return texts.open;
  return actionTaken ? texts.actionTaken : texts.noAction;
}
