/*
 * Lays out one decision: what was decided and by which rule, the reasoning, the effect, and the
 * appeal. The kind, source, subject and reason are keys into the text tables, so a new value needs
 * its texts there. The appeal part is split between AppealStatus, which draws nothing while an
 * appeal can be written, and AppealForm, which appears only then.
 */
import { View } from 'react-native';
import { Text } from '@/device/text';
import { useThemedStyles } from '@/frame/kit/ThemeProvider';
import { formatDate } from '@/frame/time/formatDate';
import { pl } from '@/text/pl';
import type { AccountNotice } from '../api/noticesApi';
import { AppealForm } from './AppealForm';
import { AppealStatus } from './AppealStatus';
import { makeStyles } from './noticeStyles';
import { ruleText } from './ruleText';

interface NoticeCardProps {
  notice: AccountNotice;
  busy: boolean;
  /**
   * The form knows only its text; the card adds the id, so one handler can serve a whole list.
   */
  onAppeal: (noticeId: number, message: string) => void;
  /** Whether the account is still frozen or banned, maybe by another decision. */
  stillFrozen?: boolean;
  /** An appeal that the member had begun to write. */
  draft?: string;
  /**
   * When this is left out, the form must get undefined and not an empty wrapper: a function there
   * tells it that the text is being kept, and its guard would stay off.
   */
  onDraftChange?: (noticeId: number, text: string) => void;
}

/** One decision about the member's account: its reasoning, its effect and the appeal. */
export function NoticeCard({
  notice,
  busy,
  onAppeal,
  stillFrozen = false,
  draft = '',
  onDraftChange,
}: NoticeCardProps) {
  const styles = useThemedStyles(makeStyles);
  const { id, kind, source, createdAt, text, subject, reason, appeal } = notice;
  const texts = pl.notices;
  const { subjects, reasons } = pl.moderation.report;
  // For an avatar the removal is mentioned with no outcome yet and after an upheld appeal. Once
  // the outcome is 'reversed' the line goes, as AppealStatus then tells what became of the photo.
  const photoRemoved = subject === 'avatar' && appeal.outcome !== 'reversed';
  return (
    <View style={styles.card}>
      <View style={styles.group}>
        <Text accessibilityRole="header" style={styles.heading}>
          {texts.kind[kind]}
        </Text>
        <Text style={styles.small}>{texts.date(formatDate(createdAt))}</Text>
        <Text style={styles.text}>{texts.source[source]}</Text>
        {subject && <Text style={styles.text}>{texts.subject(subjects[subject])}</Text>}
        {reason && <Text style={styles.text}>{texts.reason(reasons[reason])}</Text>}
        <Text style={styles.small}>{ruleText(notice)}</Text>
      </View>
      <View style={styles.group}>
        <Text style={styles.strong}>{texts.textLabel}</Text>
        <Text style={styles.text}>{text}</Text>
      </View>
      <View style={styles.group}>
        <Text style={styles.text}>{texts.effect[kind]}</Text>
        {photoRemoved && <Text style={styles.text}>{texts.avatarRemoved}</Text>}
      </View>
      <View style={styles.group}>
        <Text accessibilityRole="header" style={styles.subheading}>
          {texts.appeal.heading}
        </Text>
        <AppealStatus notice={notice} stillFrozen={stillFrozen} />
        {appeal.state === 'available' && (
          <AppealForm
            deadline={appeal.deadline}
            draft={draft}
            onDraftChange={onDraftChange && ((typed) => onDraftChange(id, typed))}
            busy={busy}
            onAppeal={(message) => onAppeal(id, message)}
          />
        )}
      </View>
    </View>
  );
}
