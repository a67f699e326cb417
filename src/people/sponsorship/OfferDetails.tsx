import { StyleSheet, View } from 'react-native';
import { Text } from '@/device/text';
import { makeFormStyles } from '@/frame/kit/formStyles';
import { useThemedStyles } from '@/frame/kit/ThemeProvider';
import { spacing } from '@/frame/kit/theme';
import { pl } from '@/text/pl';
import { methodsOf, type OfferFields } from './records';

const { row } = pl.sponsorship;

/** What a sponsor offers, line by line. */
export function OfferDetails({ offer }: { offer: OfferFields }) {
  const styles = useThemedStyles(makeFormStyles);
  const { fellowships, stepsDone, capacity, contact, note } = offer;
  const lines = [
    fellowships.join(', '),
    placeOf(offer),
    stepsDone !== null && row.steps(stepsDone),
    row.capacity(capacity),
    note,
  ].filter((line) => typeof line === 'string' && line !== '');
  return (
    <View style={layout.details}>
      {lines.map((line) => (
        <Text key={String(line)} style={styles.text}>
          {line}
        </Text>
      ))}
      <Text style={styles.small}>
        {row.contact(methodsOf(contact).map((method) => row.methods[method]))}
      </Text>
    </View>
  );
}

const layout = StyleSheet.create({ details: { gap: spacing.xs } });

function placeOf({ city, remoteOk }: OfferFields): string {
  if (!city) return remoteOk ? row.remoteOnly : '';
  return remoteOk ? `${city.name}, ${row.remote}` : city.name;
}
