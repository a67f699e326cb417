/*
 * Reveals the joining details of an online meeting step by step. The outer panel checks that the
 * accounts module is available, SignedPanel checks the account and follows the state of the
 * request, and Shown lays out the data once it is there. The same show function starts the request
 * and repeats it after an error.
 */
import { useRouter } from 'expo-router';
import { StyleSheet, View } from 'react-native';
import { Text } from '@/device/text';
import { useModuleAvailable } from '@/frame/config/ConfigProvider';
import { Button } from '@/frame/kit/Button';
import { LiveMessage } from '@/frame/kit/LiveMessage';
import { openOrExplain } from '@/frame/kit/openOrExplain';
import { Section } from '@/frame/kit/Section';
import { useThemedStyles } from '@/frame/kit/ThemeProvider';
import { bodyText, smallText } from '@/frame/kit/textStyles';
import type { Theme } from '@/frame/kit/theme';
import { WarningCard } from '@/frame/kit/WarningCard';
import { httpsUrl, telUrl } from '@/people/reveal/contactLinks';
import { RevealError } from '@/people/reveal/RevealError';
import type { SlotAccess } from '@/people/reveal/revealApi';
import { useReveal } from '@/people/reveal/useReveal';
import { getRevealService } from '@/services';
import { pl } from '@/text/pl';

const texts = pl.reveal;

/** How to join an online meeting, for signed-in members and only on demand. */
export function SlotAccessPanel({ slotId }: { slotId: number }) {
  // SignedPanel is a component of its own so that its useReveal hook runs only where accounts are
  // available; a hook can't be called conditionally within one component.
  const isAvailable = useModuleAvailable('accounts');
  return isAvailable ? (
    <SignedPanel slotId={slotId} />
  ) : (
    <WarningCard text={pl.meetings.card.onlineAccess} />
  );
}

function SignedPanel({ slotId }: { slotId: number }) {
  const router = useRouter();
  const { state, account, show } = useReveal(() => getRevealService().slotAccess(slotId));
  // The sign-in button is offered only when the account is known to be signed out. Any other state
  // gets the warning alone.
  if (account !== 'signed-in') {
    return (
      <WarningCard text={pl.meetings.card.onlineAccess}>
        {account === 'signed-out' && (
          <Button
            primary
            label={texts.signIn}
            accessibilityLabel={texts.signInA11y}
            onPress={() => router.push('/account/verify')}
          />
        )}
      </WarningCard>
    );
  }
  // Data exists only in the "shown" state, so Shown can't be rendered before a request has
  // succeeded.
  switch (state.kind) {
    case 'idle':
      return <Button primary label={texts.showAccess} onPress={show} />;
    case 'loading':
      return <LiveMessage kind="progress" text={texts.loading} />;
    case 'error':
      return (
        <RevealError
          reason={state.reason}
          unavailable={texts.errors.accessUnavailable}
          onRetry={show}
        />
      );
    case 'shown':
      return <Shown access={state.data} />;
  }
}

function Shown({ access }: { access: SlotAccess }) {
  // When httpsUrl gives no address, only the join button is dropped; the meeting id and passcode
  // below can still be used to join by hand.
  const joinUrl = httpsUrl(access.joinUrl);
  // Trimmed once, so that the link, the displayed number, the spoken label and the failure text
  // all use the same form.
  const phone = access.contactPhone.trim();
  // Only the call button depends on this link. A number that gives none is still displayed as
  // text.
  const tel = telUrl(phone);
  return (
    <Section title={texts.accessTitle}>
      {joinUrl && (
        <Button
          primary
          label={texts.join}
          accessibilityLabel={texts.joinA11y}
          onPress={() => openOrExplain(joinUrl, texts.joinFailed)}
        />
      )}
      <Value label={texts.meetingId} value={access.meetingId} />
      <Value label={texts.passcode} value={access.passcode} />
      <Value label={texts.contactPhone} value={phone} />
      {tel && (
        <Button
          label={texts.call}
          accessibilityLabel={texts.callA11y(phone)}
          onPress={() => openOrExplain(tel, pl.help.callFailed(phone))}
        />
      )}
    </Section>
  );
}

/** Can be selected, to be copied into another app. */
function Value({ label, value }: { label: string; value: string }) {
  const styles = useThemedStyles(makeStyles);
  // A blank value hides its label too. Otherwise the value is shown exactly as received, blanks
  // around it included.
  if (value.trim() === '') return null;
  return (
    <View>
      <Text style={styles.label}>{label}</Text>
      <Text selectable accessibilityLabel={`${label}: ${value}`} style={styles.value}>
        {value}
      </Text>
    </View>
  );
}

const makeStyles = ({ colors, fonts }: Theme) =>
  StyleSheet.create({ label: smallText(colors, fonts), value: bodyText(colors, fonts) });
