/*
 * Shows how far an appeal has come, with one branch for each state. For a decided appeal it adds
 * what a reversal changes for the member, worked out by `reversedEffects`, and quotes both sides
 * through `Quote`.
 */
import { Text } from '@/device/text';
import { useThemedStyles } from '@/frame/kit/ThemeProvider';
import { formatDate } from '@/frame/time/formatDate';
import { pl } from '@/text/pl';
import type { AccountNotice } from '../api/noticesApi';
import { makeStyles } from './noticeStyles';

interface AppealStatusProps {
  notice: AccountNotice;
  /** Whether the account is still frozen or banned, maybe by another decision. */
  stillFrozen: boolean;
}

/** What has become of the appeal; nothing while the member can still write one. */
export function AppealStatus({ notice, stillFrozen }: AppealStatusProps) {
  const styles = useThemedStyles(makeStyles);
  const { state, submittedAt, decidedAt, outcome, message, response } = notice.appeal;
  const texts = pl.notices.appeal;
  switch (state) {
    // NoticeCard shows the form in this state, so there is nothing to add.
    case 'available':
      return null;
    case 'closed':
      return <Text style={styles.text}>{texts.closed}</Text>;
    case 'pending':
      return (
        <>
          <Text style={styles.strong}>
            {texts.pending(formatDate(submittedAt ?? notice.createdAt))}
          </Text>
          <Quote label={texts.yours} text={message} />
        </>
      );
    case 'decided': {
      // The date of the notice itself stands in when there is no date of the decision, as it does
      // above for a pending appeal.
      const date = formatDate(decidedAt ?? notice.createdAt);
      // Any other outcome, a missing one included, reads as upheld.
      const isReversed = outcome === 'reversed';
      return (
        <>
          {!notice.seen && <Text style={styles.strong}>{texts.newResponse}</Text>}
          <Text style={styles.strong}>
            {isReversed ? texts.reversed(date) : texts.upheld(date)}
          </Text>
          {isReversed &&
            reversedEffects(notice, stillFrozen).map((effect) => (
              <Text key={effect} style={styles.text}>
                {effect}
              </Text>
            ))}
          <Quote label={texts.yours} text={message} />
          <Quote label={texts.response} text={response} />
        </>
      );
    }
  }
}

function Quote({ label, text }: { label: string; text: string | null }) {
  const styles = useThemedStyles(makeStyles);
  // Without a text the label goes, too, so no heading stands over nothing.
  if (!text) return null;
  return (
    <>
      <Text style={styles.small}>{label}</Text>
      <Text style={styles.text}>{text}</Text>
    </>
  );
}

function reversedEffects({ kind, subject }: AccountNotice, stillFrozen: boolean): string[] {
  const { reversedFrozen, reversedEffect } = pl.notices.appeal;
  const effects: string[] = [];
  // A reversed freeze doesn't free an account that another decision still holds, so the line is
  // left out then.
  if ((kind === 'freeze' || kind === 'ban') && !stillFrozen) effects.push(reversedFrozen);
  // The kind goes before the subject, so a 'photo' notice about an 'avatar' yields the photo line
  // once; twice would also repeat a React key. A 'freeze' about an 'avatar' can yield two lines:
  // the account's and the photo's.
  if (kind === 'photo' || kind === 'offer' || kind === 'sponsor') {
    effects.push(reversedEffect[kind]);
  } else if (subject === 'avatar') {
    effects.push(reversedEffect.photo);
  }
  return effects;
}
