/*
 * Offers each allowed time in the background as a chip and marks the one in force. It keeps no
 * state: a press goes to the owner, and the mark moves when the new value comes back.
 */
import { StyleSheet, View } from 'react-native';
import { Text } from '@/device/text';
import { Chip } from '@/frame/kit/Chip';
import { makeFormStyles } from '@/frame/kit/formStyles';
import { Section } from '@/frame/kit/Section';
import { useThemedStyles } from '@/frame/kit/ThemeProvider';
import { spacing } from '@/frame/kit/theme';
import { pl } from '@/text/pl';
import { type LockTimeout, TIMEOUT_OPTIONS } from '../lockTimeout';

interface TimeoutChoiceProps {
  value: LockTimeout;
  /**
   * Also called when the chip already selected is pressed.
   */
  onChange: (timeout: LockTimeout) => void;
}

/**
 * The number of seconds serves as key, as value and as index of the label, so a new option needs
 * its own text.
 */
export function TimeoutChoice({ value, onChange }: TimeoutChoiceProps) {
  const styles = useThemedStyles(makeFormStyles);
  return (
    <Section title={pl.appLock.timeoutTitle}>
      <View style={layout.chips}>
        {TIMEOUT_OPTIONS.map((timeout) => (
          <Chip
            key={timeout}
            label={pl.appLock.timeoutOptions[timeout]}
            selected={timeout === value}
            onPress={() => onChange(timeout)}
          />
        ))}
      </View>
      <Text style={styles.small}>{pl.appLock.timeoutNote}</Text>
    </Section>
  );
}

const layout = StyleSheet.create({
  chips: { flexDirection: 'row', flexWrap: 'wrap', gap: spacing.sm },
});
