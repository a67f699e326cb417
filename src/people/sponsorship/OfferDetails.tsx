/*
 * Turns an offer's fields into lines of text and leaves out the empty ones. The contact methods
 * follow in smaller type, whatever the other fields hold.
 */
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
  // The order of the keys is the order on the screen. A line that is false, null or empty is
  // skipped, but 0 steps still gets its line, because only null is ruled out.
  const lines = {
    fellowships: fellowships.join(', '),
    place: placeOf(offer),
    steps: stepsDone !== null && row.steps(stepsDone),
    capacity: row.capacity(capacity),
    note,
  };
  return (
    <View style={layout.details}>
      {Object.entries(lines).map(
        ([name, line]) =>
          line && (
            <Text key={name} style={styles.text}>
              {line}
            </Text>
          ),
      )}
      <Text style={styles.small}>
        {row.contact(methodsOf(contact).map((method) => row.methods[method]))}
      </Text>
    </View>
  );
}

const layout = StyleSheet.create({ details: { gap: spacing.xs } });

function placeOf({ city, remoteOk }: OfferFields): string {
  // Without a city and without remote contact the text is empty, which drops the line.
  if (!city) return remoteOk ? row.remoteOnly : '';
  return remoteOk ? `${city.name}, ${row.remote}` : city.name;
}
