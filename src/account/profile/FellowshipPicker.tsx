import { StyleSheet, View } from 'react-native';
import { Text } from '@/device/text';
import { Chip } from '@/frame/kit/Chip';
import { makeFormStyles } from '@/frame/kit/formStyles';
import { useThemedStyles } from '@/frame/kit/ThemeProvider';
import { spacing } from '@/frame/kit/theme';
import { pl } from '@/text/pl';
import type { Profile } from './profileApi';

interface FellowshipPickerProps {
  available: Profile['available'];
  /** Codes, in the order in which they were chosen. */
  chosen: string[];
  onChange: (codes: string[]) => void;
}

export function FellowshipPicker({ available, chosen, onChange }: FellowshipPickerProps) {
  const styles = useThemedStyles(makeFormStyles);
  const { fellowships, fellowshipsHint } = pl.account.profile;
  const toggle = (code: string) =>
    onChange(chosen.includes(code) ? chosen.filter((other) => other !== code) : [...chosen, code]);
  return (
    <View style={layout.picker}>
      <Text style={styles.text}>{fellowships}</Text>
      <Text style={styles.small}>{fellowshipsHint}</Text>
      <View style={layout.chips}>
        {available.map(({ code, name }) => (
          <Chip
            key={code}
            label={code}
            accessibilityLabel={`${code}, ${name}`}
            selected={chosen.includes(code)}
            onPress={() => toggle(code)}
          />
        ))}
      </View>
    </View>
  );
}

const layout = StyleSheet.create({
  picker: { gap: spacing.sm },
  chips: { flexDirection: 'row', flexWrap: 'wrap', gap: spacing.sm },
});
