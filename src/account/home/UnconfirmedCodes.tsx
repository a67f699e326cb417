/*
 * Lists the signed-in account's recovery codes that were sent to the server without a settled
 * outcome. A code whose check is done can be discarded; one still waiting for it shows progress
 * instead. All buttons share the page's action, so discarding one code makes the others busy, too.
 */
import { View } from 'react-native';
import { Text } from '@/device/text';
import { Button } from '@/frame/kit/Button';
import { makeFormStyles } from '@/frame/kit/formStyles';
import { LiveMessage } from '@/frame/kit/LiveMessage';
import { Section } from '@/frame/kit/Section';
import { useThemedStyles } from '@/frame/kit/ThemeProvider';
import { pl } from '@/text/pl';
import { PrivateCodes } from '../codes/PrivateCodes';
import { useAccountPage } from './accountPage';

/** Recovery codes of this account of which nobody knows yet whether they are in force. */
export function UnconfirmedCodes() {
  const styles = useThemedStyles(makeFormStyles);
  const { service, state, account, action, checkAgain } = useAccountPage();
  const { isBusy, run } = action;
  // A sent code whose accountId is null isn't listed here but by PreviousCodes.
  const unconfirmed = state.pendingCodes.filter(
    (code) => code.status === 'sent' && code.accountId === account.id,
  );
  if (unconfirmed.length === 0) return null;

  const texts = pl.account.home.unconfirmed;
  // `checkedAfterSend` decides what each card offers, and a single unchecked code is enough for
  // the retry button under the list. With one checked and one unchecked code there is one discard
  // button, one progress line and one retry button.
  return (
    <PrivateCodes>
      <Section title={texts.title}>
        <Text style={styles.text}>{texts.body}</Text>
        {unconfirmed.map(({ ref, display, checkedAfterSend }) => (
          <View key={ref} style={styles.card}>
            <Text selectable style={styles.heading}>
              {display}
            </Text>
            {checkedAfterSend ? (
              <>
                <Text style={styles.text}>{texts.replaced}</Text>
                <Button
                  label={texts.discard}
                  busy={isBusy}
                  onPress={() => run(() => service.discardPendingCode(ref))}
                />
              </>
            ) : (
              <LiveMessage kind="progress" text={texts.checking} />
            )}
          </View>
        ))}
        {unconfirmed.some(({ checkedAfterSend }) => !checkedAfterSend) && (
          <Button label={pl.account.retry} busy={isBusy} onPress={checkAgain} />
        )}
      </Section>
    </PrivateCodes>
  );
}
