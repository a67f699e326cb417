import { type ReactNode, useEffect, useRef, useState } from 'react';
import { type LayoutChangeEvent, type StyleProp, View, type ViewStyle } from 'react-native';

/** As long as a finger needs that was on its way already. */
const REACTION_MS = 400;

interface SteadyColumnProps {
  style?: StyleProp<ViewStyle>;
  children: ReactNode;
}

/**
 * A column whose parts come when they are ready and push the rest down. A tap just after that was
 * meant for what stood there before, so it does nothing rather than open something else.
 */
export function SteadyColumn({ style, children }: SteadyColumnProps) {
  const height = useRef<number | null>(null);
  const [moves, setMoves] = useState(0);
  const [settledMoves, setSettledMoves] = useState(0);

  const follow = ({ nativeEvent }: LayoutChangeEvent) => {
    const before = height.current;
    height.current = nativeEvent.layout.height;
    if (before !== null && before !== height.current) setMoves((count) => count + 1);
  };

  useEffect(() => {
    const timer = setTimeout(() => setSettledMoves(moves), REACTION_MS);
    return () => clearTimeout(timer);
  }, [moves]);

  return (
    <View
      style={style}
      pointerEvents={moves === settledMoves ? 'auto' : 'none'}
      // Else Android makes it a view of its own only while it takes no taps: all within would move
      // there and back, and a field that is being typed into would lose the keyboard.
      collapsable={false}
      onLayout={follow}
    >
      {children}
    </View>
  );
}
