import { View } from 'react-native';
import { Text } from '@/device/text';
import { Button } from '@/frame/kit/Button';
import { makeFormStyles } from '@/frame/kit/formStyles';
import { Section } from '@/frame/kit/Section';
import { useThemedStyles } from '@/frame/kit/ThemeProvider';
import { pl } from '@/text/pl';
import { PrivateCodes } from '../codes/PrivateCodes';
import { useAccountPage } from './accountPage';

/**
 * Recovery codes of which nobody knows whose they are; one may be somebody's only valid code. Those
 * known to be another account's wait for it unseen: whoever reads one can take the account.
 */
export function PreviousCodes() {
  const styles = useThemedStyles(makeFormStyles);
  const { service, state, action } = useAccountPage();
  const previous = state.pendingCodes.filter(
    (code) => code.status !== 'prepared' && code.accountId === null,
  );
  if (previous.length === 0) return null;

  const texts = pl.account.home.previous;
  return (
    <PrivateCodes>
      <Section title={texts.title}>
        <Text style={styles.text}>{texts.body}</Text>
        {previous.map(({ ref, display, phoneMasked }) => (
          <View key={ref} style={styles.card}>
            <Text selectable style={styles.heading}>
              {display}
            </Text>
            <Text style={styles.text}>
              {phoneMasked ? texts.forNumber(phoneMasked) : texts.unknownNumber}
            </Text>
            <Button
              label={texts.discard}
              busy={action.isBusy}
              onPress={() => action.run(() => service.discardPendingCode(ref))}
            />
          </View>
        ))}
      </Section>
    </PrivateCodes>
  );
}
