import { StyleSheet, View } from 'react-native';
import { Button } from '@/frame/kit/Button';
import { LiveMessage } from '@/frame/kit/LiveMessage';
import { spacing } from '@/frame/kit/theme';
import { pl } from '@/text/pl';

const texts = pl.people.card;

interface OwnUncertainProps {
  /** "stale": what was known may be over; "unconfirmed": nobody knows whether it ever began. */
  type: 'unconfirmed' | 'stale';
  text: string;
  busy: boolean;
  onCheck: () => void;
  onDisable: () => void;
}

/** Nobody stays visible without knowing it: the two ways to be sure. */
export function OwnUncertain({ type, text, busy, onCheck, onDisable }: OwnUncertainProps) {
  const disable = (
    <Button
      key="disable"
      label={texts.disable}
      accessibilityLabel={texts.disableA11y}
      busy={busy}
      onPress={onDisable}
    />
  );
  const isStale = type === 'stale';
  const check = (
    <Button
      key="check"
      label={isStale ? texts.retry : texts.check}
      accessibilityLabel={isStale ? undefined : texts.checkA11y}
      busy={busy}
      onPress={onCheck}
    />
  );
  return (
    <View style={styles.box}>
      <LiveMessage text={text} />
      <View style={styles.buttons}>{isStale ? [disable, check] : [check, disable]}</View>
    </View>
  );
}

const styles = StyleSheet.create({
  box: { gap: spacing.md },
  buttons: { flexDirection: 'row', flexWrap: 'wrap', gap: spacing.sm },
});
