/*
 * Offers one radio row for each entry of `VISIBILITIES` and reports the pressed one, leaving it to
 * the parent to keep it. The entries double as keys into the sheet's texts, so a new visibility
 * needs a text of the same name.
 */
import { View } from 'react-native';
import { Text } from '@/device/text';
import { makeFormStyles } from '@/frame/kit/formStyles';
import { RadioRow } from '@/frame/kit/RadioRow';
import { useThemedStyles } from '@/frame/kit/ThemeProvider';
import { pl } from '@/text/pl';
import { VISIBILITIES, type Visibility } from '../records';

const texts = pl.people.sheet;

interface VisibilityChoiceProps {
  /**
   * Names the group for screen readers even when it isn't shown as text.
   */
  label: string;
  /** Otherwise a heading says the same already. */
  isLabelShown?: boolean;
  visibility: Visibility;
  onChange: (visibility: Visibility) => void;
}

export function VisibilityChoice({
  label,
  isLabelShown = false,
  visibility,
  onChange,
}: VisibilityChoiceProps) {
  const styles = useThemedStyles(makeFormStyles);
  return (
    <View role="radiogroup" aria-label={label}>
      {isLabelShown && <Text style={styles.text}>{label}</Text>}
      {VISIBILITIES.map((option) => (
        <RadioRow
          key={option}
          label={texts[option]}
          selected={option === visibility}
          onPress={() => onChange(option)}
        />
      ))}
      <Text style={styles.small}>{texts.everyoneHint}</Text>
    </View>
  );
}
