import { StyleSheet, View } from 'react-native';
import { useFontScale } from '@/device/fontScale';
import { LabelledValue } from '@/frame/kit/LabelledValue';
import { spacing } from '@/frame/kit/theme';

/** At the usual size of letters, two of them stand side by side on the narrowest phones. */
const WIDTH = 130;

interface Fact {
  label: string;
  value: string;
  /** Somebody's own words, which take a row. */
  isLong?: boolean;
}

/** Named values of a word or two, which would waste a row each. */
export function Facts({ facts }: { facts: readonly Fact[] }) {
  const flexBasis = WIDTH * useFontScale();
  return (
    <View style={layout.facts}>
      {facts
        .filter(({ value }) => value.trim() !== '')
        .map(({ label, value, isLong = false }) => (
          <View key={label} style={[layout.fact, { flexBasis: isLong ? '100%' : flexBasis }]}>
            <LabelledValue label={label} value={value} />
          </View>
        ))}
    </View>
  );
}

const layout = StyleSheet.create({
  facts: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    columnGap: spacing.lg,
    rowGap: spacing.lg,
  },
  fact: { flexGrow: 1, flexShrink: 1 },
});
