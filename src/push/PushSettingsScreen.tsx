/*
 * Draws the screen on which the member chooses which push messages to get. What the server offers
 * decides between a notice that push is unavailable and a column with the permission, the progress
 * of a change, the phone's switch and the account's switches. The switches ask the push service
 * for a change, and the progress lines show its outcome from the same snapshot.
 */
import { useRouter } from 'expo-router';
import { useEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import { useAccount } from '@/account/useAccount';
import { Text } from '@/device/text';
import { Button } from '@/frame/kit/Button';
import { FormScreen } from '@/frame/kit/FormScreen';
import { makeFormStyles } from '@/frame/kit/formStyles';
import { LiveMessage } from '@/frame/kit/LiveMessage';
import { Section } from '@/frame/kit/Section';
import { SteadyColumn } from '@/frame/kit/SteadyColumn';
import { useThemedStyles } from '@/frame/kit/ThemeProvider';
import { spacing } from '@/frame/kit/theme';
import { useSnapshot } from '@/frame/state/useSnapshot';
import { getSponsorshipService } from '@/services';
import { pl } from '@/text/pl';
import { PermissionSection } from './PermissionSection';
import { PushSwitch } from './PushSwitch';
import { problemText } from './problemText';
import { usePush } from './usePush';
import { usePushAvailable } from './usePushAvailable';

const texts = pl.pushSettings;

export function PushSettingsScreen() {
  const styles = useThemedStyles(makeFormStyles);
  const available = usePushAvailable();
  // Keeps the account section, with its heading or its invitation to sign in, off the screen when
  // the server offers none of the account's kinds.
  const hasAccountKinds = available.needTalk || available.announcement || available.sponsor;
  return (
    <FormScreen>
      {available.push ? (
        <SteadyColumn style={layout.column}>
          <Text style={styles.text}>{texts.intro}</Text>
          <PermissionSection />
          <Progress />
          {available.meetings && (
            <Section title={texts.device.section}>
              <PushSwitch
                kind="meetings_changed"
                label={texts.device.meetings}
                hint={texts.device.meetingsHint}
              />
            </Section>
          )}
          {available.accounts && hasAccountKinds && <AccountSection />}
        </SteadyColumn>
      ) : (
        <Text style={styles.text}>{pl.push.serverUnavailable}</Text>
      )}
    </FormScreen>
  );
}

/** Keeps room for a line when it is empty, so that only a longer message moves the switches. */
function Progress() {
  const { kinds, deviceKinds, sendingAvailable, busy, problem } = usePush().snapshot;
  // Compared with false because null means that the server has not told yet. The warning also
  // needs something switched on: one phone kind and no account kinds add up to 1, which is enough.
  const isSilenced = sendingAvailable === false && kinds.length + deviceKinds.length > 0;
  return (
    <View style={layout.progress}>
      <LiveMessage kind="info" text={isSilenced ? pl.push.serverUnavailable : null} />
      <LiveMessage assertive text={problemText(problem)} />
      <LiveMessage kind="progress" text={busy ? pl.push.needTalk.working : null} />
    </View>
  );
}

function AccountSection() {
  const router = useRouter();
  const styles = useThemedStyles(makeFormStyles);
  const { needTalk, announcement, sponsor } = usePushAvailable();
  const { snapshot, service } = usePush();
  const { status } = useAccount().state;
  const isSignedIn = status === 'signed-in';
  // False as well while the service has no snapshot.
  const canSponsor = useSnapshot(getSponsorshipService())?.canSponsor === true;
  // Compares the account's registration with the server's when the section opens or the member
  // signs in; one that the server has lost is sent again.
  useEffect(() => {
    if (isSignedIn) service.account.sync();
  }, [isSignedIn, service]);
  // Brings canSponsor up to date, which decides below whether the sponsor switch appears.
  useEffect(() => {
    if (isSignedIn && sponsor) getSponsorshipService().refresh();
  }, [isSignedIn, sponsor]);

  const { account } = texts;
  // Until the account is read, showing the sign-in button could mislead a member who is signed in.
  // The hooks stay above these returns because React needs them in the same order at each render.
  if (status === 'loading') return null;
  if (!isSignedIn) {
    return (
      <Section title={account.section}>
        <Text style={styles.text}>{account.signedOut}</Text>
        <Button primary label={account.signIn} onPress={() => router.push('/account/verify')} />
      </Section>
    );
  }
  // The sponsor switch also stays for a member who can't sponsor now but still has the kind on,
  // since without it they could not turn it off here.
  return (
    <Section title={account.section}>
      {needTalk && (
        <PushSwitch kind="need_talk" label={account.needTalk} hint={account.needTalkHint} />
      )}
      {announcement && (
        <PushSwitch
          kind="announcement"
          label={account.announcement}
          hint={account.announcementHint}
        />
      )}
      {sponsor && (canSponsor || snapshot.kinds.includes('sponsor_confirm')) && (
        <PushSwitch kind="sponsor_confirm" label={account.sponsor} hint={account.sponsorHint} />
      )}
    </Section>
  );
}

const layout = StyleSheet.create({
  column: { gap: spacing.lg },
  progress: { minHeight: 24, gap: spacing.sm },
});
