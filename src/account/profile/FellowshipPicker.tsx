/*
 * Shows fellowships as chips that are switched on and off by pressing. It keeps no state of its
 * own: a press hands the caller a new list of codes, and the chips change once that list returns
 * as chosen. Codes in unavailable follow the offered ones and carry their own wording, but share
 * the same toggle.
 */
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
  /** Codes that may only be taken back. */
  unavailable?: string[];
  hint: string;
  /** Codes, in the order in which they were chosen. */
  chosen: string[];
  /**
   * Receives the complete new list, not just the code that was pressed.
   */
  onChange: (codes: string[]) => void;
}

export function FellowshipPicker({
  available,
  unavailable = [],
  hint,
  chosen,
  onChange,
}: FellowshipPickerProps) {
  const styles = useThemedStyles(makeFormStyles);
  const { fellowshipUnavailable, fellowshipUnavailableA11y } = pl.sponsorship.editor;
  // Removing keeps the order of the rest, and adding appends. With A and B chosen, pressing A
  // leaves B, and pressing A again gives B, A. A new array is built each time, so the caller's
  // list is not changed in place.
  const toggle = (code: string) =>
    onChange(chosen.includes(code) ? chosen.filter((other) => other !== code) : [...chosen, code]);
  return (
    <View style={layout.picker}>
      <Text style={styles.text}>{pl.account.profile.fellowships}</Text>
      <Text style={styles.small}>{hint}</Text>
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
        {unavailable.map((code) => (
          <Chip
            key={code}
            label={fellowshipUnavailable(code)}
            accessibilityLabel={fellowshipUnavailableA11y(code)}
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
