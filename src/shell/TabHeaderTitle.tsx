/*
 * Draws a tab's title in the header as a level-one heading, on a single line that shrinks to fit,
 * down to the minimum set for bar text. The tint is put after the passed style, so a given
 * tintColor wins over a colour in that style.
 */
import type { ColorValue, LayoutChangeEvent, StyleProp, TextStyle } from 'react-native';
import { Text } from '@/device/text';
import { BAR_MIN_FONT_SCALE } from '@/frame/kit/barText';
import { maxFontScaleBars } from '@/frame/kit/theme';

interface TabHeaderTitleProps {
  children: string;
  tintColor?: ColorValue;
  onLayout?: (event: LayoutChangeEvent) => void;
  style?: StyleProp<TextStyle>;
}

export function TabHeaderTitle({ children, tintColor, onLayout, style }: TabHeaderTitleProps) {
  return (
    <Text
      role="heading"
      aria-level={1}
      style={[style, tintColor ? { color: tintColor } : null]}
      onLayout={onLayout}
      numberOfLines={1}
      adjustsFontSizeToFit
      minimumFontScale={BAR_MIN_FONT_SCALE}
      maxFontSizeMultiplier={maxFontScaleBars}
    >
      {children}
    </Text>
  );
}
