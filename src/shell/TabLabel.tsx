/*
 * Draws a tab's label on one line in the colour it is given, shrinking the text to fit rather than
 * wrapping it.
 */
import { type ColorValue, StyleSheet } from 'react-native';
import { Text } from '@/device/text';
import { BAR_MIN_FONT_SCALE } from '@/frame/kit/barText';
import { fontSizes, maxFontScaleBars, type Theme } from '@/frame/kit/theme';
import { TAB_LABEL_LINE } from './tabBar';

interface TabLabelProps {
  color: ColorValue;
  children: string;
  theme: Theme;
  position?: 'below-icon' | 'beside-icon';
}

export function TabLabel({ color, children, theme, position = 'below-icon' }: TabLabelProps) {
  return (
    <Text
      style={[
        styles.label,
        theme.fonts.semibold,
        { color },
        position === 'beside-icon' && styles.besideIcon,
      ]}
      numberOfLines={1}
      adjustsFontSizeToFit
      minimumFontScale={BAR_MIN_FONT_SCALE}
      maxFontSizeMultiplier={maxFontScaleBars}
    >
      {children}
    </Text>
  );
}

/**
 * besideIcon stands last in the label's style list, so its flexShrink of 1 replaces the 0 of
 * label: beside an icon the text gives way in the row, below one it does not.
 */
const styles = StyleSheet.create({
  label: {
    flexShrink: 0,
    fontSize: fontSizes.caption,
    lineHeight: TAB_LABEL_LINE,
    textAlign: 'center',
  },
  besideIcon: { marginStart: 5, marginEnd: 12, flexShrink: 1 },
});
