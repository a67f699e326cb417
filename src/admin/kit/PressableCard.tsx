/*
 * Renders a record as one button with its title and facts inside.
 */
import { Pressable } from '@/frame/kit/Pressable';
import { useThemedStyles, useTouch } from '@/frame/kit/ThemeProvider';
import { CardTitle, Lines } from './PanelTexts';
import { makePanelStyles } from './panelStyles';

interface PressableCardProps {
  /**
   * Seen but not part of the spoken label, so `opens` has to name the record as well: "Open A"
   * with the lines "x" and "y" is read as "Open A, x, y".
   */
  title: string;
  lines: readonly string[];
  /** What pressing it does, named. */
  opens: string;
  onPress: () => void;
}

/** One record of a list, which leads to its screen. */
export function PressableCard({ title, lines, opens, onPress }: PressableCardProps) {
  const styles = useThemedStyles(makePanelStyles);
  const touch = useTouch();
  return (
    <Pressable
      role="button"
      accessibilityLabel={[opens, ...lines].join(', ')}
      onPress={onPress}
      {...touch(styles.pressableCard)}
    >
      <CardTitle>{title}</CardTitle>
      <Lines lines={lines} />
    </Pressable>
  );
}
