/*
 * Small text and layout pieces that give administration screens one look. Each takes its styles
 * from `makePanelStyles` through the theme hook, so a change there reaches all of them, and none
 * keeps state.
 */
import type { ReactNode } from 'react';
import { type Role, View } from 'react-native';
import { Text } from '@/device/text';
import { useThemedStyles } from '@/frame/kit/ThemeProvider';
import { makePanelStyles } from './panelStyles';

/**
 * The level changes only the style; both levels have the same heading role.
 */
export function Heading({ level = 1, children }: { level?: 1 | 2; children: ReactNode }) {
  const styles = useThemedStyles(makePanelStyles);
  return (
    <Text role="heading" style={level === 1 ? styles.heading : styles.subheading}>
      {children}
    </Text>
  );
}

export function Body({ small = false, children }: { small?: boolean; children: ReactNode }) {
  const styles = useThemedStyles(makePanelStyles);
  return <Text style={small ? styles.small : styles.text}>{children}</Text>;
}

/** Names the record that a card is about. */
export function CardTitle({ children }: { children: ReactNode }) {
  const styles = useThemedStyles(makePanelStyles);
  return <Text style={styles.label}>{children}</Text>;
}

/** Short facts about one record. */
export function Lines({ lines }: { lines: readonly string[] }) {
  // Each line serves as its own key, so the lines of one record must differ from one another.
  const styles = useThemedStyles(makePanelStyles);
  return (
    <View style={styles.field}>
      {lines.map((line) => (
        <Text key={line} style={styles.small}>
          {line}
        </Text>
      ))}
    </View>
  );
}

/** Buttons side by side, as far as there is room. */
export function ButtonRow({ role, children }: { role?: Role; children: ReactNode }) {
  // A `role` such as 'radiogroup' goes on the row itself; without one it is plain layout.
  const styles = useThemedStyles(makePanelStyles);
  return (
    <View role={role} style={styles.choices}>
      {children}
    </View>
  );
}

/** Holds what belongs together. */
export function Card({ children }: { children: ReactNode }) {
  const styles = useThemedStyles(makePanelStyles);
  return <View style={styles.card}>{children}</View>;
}
