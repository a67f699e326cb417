/*
 * Lists the admins of a meeting's group, with a way to reveal each one's phone number. The outer
 * component decides by modules and sign-in whether to show nothing, an invitation to sign in, or
 * the list. The list loads its data itself, and is mounted anew after each visit, so loaded people
 * and the blocked ones go together. A failed load shows a message with the step that fits its
 * reason.
 */
import { useFocusEffect, useRouter } from 'expo-router';
import { useCallback, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { MemberScreens } from '@/account/MemberScreens';
import type { FailureReason } from '@/account/session/callResults';
import { useAccount } from '@/account/useAccount';
import { useFocusLoad } from '@/admin/kit/useFocusLoad';
import type { MeetingAdmin } from '@/admin/meetings/records/meetingAdmins';
import { Text } from '@/device/text';
import { useModuleAvailable } from '@/frame/config/ConfigProvider';
import { Button } from '@/frame/kit/Button';
import { cardFrame } from '@/frame/kit/frames';
import { LiveMessage } from '@/frame/kit/LiveMessage';
import { Section } from '@/frame/kit/Section';
import { useThemedStyles } from '@/frame/kit/ThemeProvider';
import { bodyText, smallText, strongText } from '@/frame/kit/textStyles';
import { spacing, type Theme } from '@/frame/kit/theme';
import { usePrivateScreen } from '@/frame/privacy/usePrivateScreen';
import { PersonHeader } from '@/people/avatars/PersonHeader';
import { MoreActions } from '@/people/MoreActions';
import { RevealPhone } from '@/people/reveal/RevealPhone';
import { getMeetingPanelService } from '@/services';
import { pl } from '@/text/pl';

const texts = pl.meetingPanel.admins;

/** Who runs the meeting, and how to call them; for signed-in members only. */
export function AdminsSection({ groupId }: { groupId: number }) {
  const router = useRouter();
  const styles = useThemedStyles(makeStyles);
  const accounts = useModuleAvailable('accounts');
  const panel = useModuleAvailable('meeting_panel');
  const { status } = useAccount().state;
  // Called before the early returns, as hooks must run in the same order on each render.
  const visit = useVisit();
  // While the account is still loading nothing is shown, or signed-in members would briefly see
  // the invitation to sign in.
  if (!accounts || !panel || status === 'loading') return null;
  if (status !== 'signed-in') {
    return (
      <>
        <Text style={styles.text}>{texts.signedOut}</Text>
        <Button label={texts.signIn} onPress={() => router.push('/account/verify')} />
      </>
    );
  }
  // The key joins group and visit: leaving the screen turns "7 0" into "7 1", and React drops the
  // old list with all its state.
  return (
    <MemberScreens>
      <Admins key={`${groupId} ${visit}`} groupId={groupId} />
    </MemberScreens>
  );
}

/** Another number after each time that the screen was left: nothing of the people on it is kept. */
function useVisit(): number {
  const [visit, setVisit] = useState(0);
  // The effect does nothing on focus; its cleanup counts when focus is lost. The callback must
  // stay the same between renders, or each render would run the cleanup, change the number and
  // render again.
  useFocusEffect(useCallback(() => () => setVisit((before) => before + 1), []));
  return visit;
}

function Admins({ groupId }: { groupId: number }) {
  const styles = useThemedStyles(makeStyles);
  // Changes only with the group, so a mere render doesn't hand the loader a new function.
  const load = useCallback(() => getMeetingPanelService().meetingAdmins(groupId), [groupId]);
  const { state, reload } = useFocusLoad(load);
  // Hides people at once after a block, without loading the list again.
  const [blocked, setBlocked] = useState<readonly string[]>([]);
  // Filtering goes by person while the cards are keyed by grant, so somebody with two grants
  // disappears from both. The message for an empty list looks at what is left, and so also appears
  // once the last person is blocked.
  const admins =
    state.kind === 'ready' ? state.data.filter(({ personId }) => !blocked.includes(personId)) : [];
  return (
    <Section title={texts.title}>
      <LiveMessage kind="progress" text={state.kind === 'loading' ? texts.loading : null} />
      {state.kind === 'failed' && <Failure reason={state.reason} onRetry={reload} />}
      {state.kind === 'ready' && admins.length === 0 && (
        <Text style={styles.text}>{texts.empty}</Text>
      )}
      {admins.map((admin) => (
        <AdminCard
          key={admin.grantId}
          admin={admin}
          onBlocked={() => setBlocked((ids) => [...ids, admin.personId])}
        />
      ))}
    </Section>
  );
}

function AdminCard({ admin, onBlocked }: { admin: MeetingAdmin; onBlocked: () => void }) {
  // Called in the card and not in the section, so it is in force only while somebody is shown.
  usePrivateScreen();
  const styles = useThemedStyles(makeStyles);
  // The two ids aren't interchangeable: the phone is asked for by grant, as a string, while
  // blocking works by person. Your own card has neither action.
  const { grantId, personId, displayName, tag, isMe, avatar } = admin;
  return (
    <View style={styles.card}>
      <PersonHeader avatar={avatar} name={displayName}>
        <Text style={styles.name}>{displayName}</Text>
        <Text style={styles.small}>{texts.tag(tag)}</Text>
      </PersonHeader>
      {isMe ? (
        <Text style={styles.text}>{texts.itsYou}</Text>
      ) : (
        <>
          <RevealPhone provider="meeting_admin" target={String(grantId)} name={displayName} />
          <MoreActions person={{ personId, display: displayName, avatar }} onBlocked={onBlocked} />
        </>
      )}
    </View>
  );
}

function Failure({ reason, onRetry }: { reason: FailureReason; onRetry: () => void }) {
  const router = useRouter();
  const toAccount = () => router.push('/account/verify');
  // Missing consents and an ended session are settled on the account screen, so those two lead
  // there instead of offering a retry.
  switch (reason) {
    case 'consents':
      return (
        <>
          <LiveMessage text={texts.consents} />
          <Button primary label={pl.common.goToAccount} onPress={toAccount} />
        </>
      );
    case 'signed-out':
      return (
        <>
          <LiveMessage text={texts.sessionEnded} />
          <Button primary label={texts.signIn} onPress={toAccount} />
        </>
      );
    // These may pass by themselves, so they offer another try; only the rate limit has its own
    // words.
    case 'network':
    case 'error':
    case 'rate-limited':
      return (
        <>
          <LiveMessage text={reason === 'rate-limited' ? texts.rateLimited : texts.offline} />
          <Button label={texts.retry} onPress={onRetry} />
        </>
      );
    // Any other reason gets a message without a button.
    default:
      return <LiveMessage text={texts.unavailable} />;
  }
}

const makeStyles = ({ colors, fonts }: Theme) =>
  StyleSheet.create({
    card: { padding: spacing.lg, gap: spacing.sm, ...cardFrame(colors) },
    name: strongText(colors, fonts),
    text: bodyText(colors, fonts),
    small: smallText(colors, fonts),
  });
