/*
 * Draws a labelled switch with a hint below it. It holds no state of its own: a flip goes to the
 * push service, and the new position comes back through the shared snapshot.
 */
import { StyleSheet, View } from 'react-native';
import { Text } from '@/device/text';
import { makeFormStyles } from '@/frame/kit/formStyles';
import { SwitchRow } from '@/frame/kit/SwitchRow';
import { useThemedStyles } from '@/frame/kit/ThemeProvider';
import { spacing } from '@/frame/kit/theme';
import type { PushKind } from './pushKinds';
import { usePush } from './usePush';

interface PushSwitchProps {
  kind: PushKind;
  label: string;
  hint: string;
}

/** Switches one kind of message on and off. It moves once the server has agreed. */
export function PushSwitch({ kind, label, hint }: PushSwitchProps) {
  const styles = useThemedStyles(makeFormStyles);
  // Both lists are searched, so callers need not say where a kind is registered. As busy is
  // shared, one change disables the other switches too.
  const { snapshot, service } = usePush();
  return (
    <View style={layout.row}>
      <SwitchRow
        label={label}
        value={[...snapshot.kinds, ...snapshot.deviceKinds].includes(kind)}
        disabled={snapshot.busy}
        onValueChange={(isWanted) => service.switchKind(kind, isWanted)}
      />
      <Text style={styles.small}>{hint}</Text>
    </View>
  );
}

const layout = StyleSheet.create({ row: { gap: spacing.xs } });
