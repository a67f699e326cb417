import { View } from 'react-native';
import { Text } from '@/device/text';
import { Button } from '@/frame/kit/Button';
import { makeFormStyles } from '@/frame/kit/formStyles';
import { Section } from '@/frame/kit/Section';
import { useThemedStyles } from '@/frame/kit/ThemeProvider';
import { pl } from '@/text/pl';
import { PrivateCodes } from '../codes/PrivateCodes';
import type { PendingCodeList } from '../pendingCodes';

interface PreviousCodesProps {
  codes: PendingCodeList;
  accountId: string;
  isBusy: boolean;
  onDiscard: (ref: string) => void;
}

/** Recovery codes left from attempts with other accounts; one may be somebody's only valid code. */
export function PreviousCodes({ codes, accountId, isBusy, onDiscard }: PreviousCodesProps) {
  const styles = useThemedStyles(makeFormStyles);
  const previous = codes.filter(
    (code) => code.status !== 'prepared' && code.accountId !== accountId,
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
            <Button label={texts.discard} disabled={isBusy} onPress={() => onDiscard(ref)} />
          </View>
        ))}
      </Section>
    </PrivateCodes>
  );
}
