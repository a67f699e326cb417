/*
 * Draws a filled pill that leads to the help page and takes up a limited share of the window's
 * width. The limit follows the window, so it is worked out at each render, while colours and fonts
 * come from the theme. The label stays on one line and shrinks to fit, because the pill can't grow
 * past that limit.
 */
import { useRouter } from 'expo-router';
import { StyleSheet, useWindowDimensions } from 'react-native';
import { Text } from '@/device/text';
import { pl } from '@/text/pl';
import { BAR_MIN_FONT_SCALE } from '../kit/barText';
import { Pressable } from '../kit/Pressable';
import { useThemedStyles, useTouch } from '../kit/ThemeProvider';
import {
  fontSizes,
  maxFontScaleBars,
  radius,
  spacing,
  type Theme,
  touchTarget,
} from '../kit/theme';

const HELP_MAX_WIDTH_SHARE = 0.5;

/**
 * Half the window, rounded down, but no less than a touch target: a window 375 wide gives 187,
 * provided the touch target is smaller than that.
 */
function helpMaxWidth(windowWidth: number): number {
  return Math.max(touchTarget, Math.floor(windowWidth * HELP_MAX_WIDTH_SHARE));
}

/** Crisis help, one tap away from wherever this pill stands. */
export function HelpNowButton() {
  const router = useRouter();
  const styles = useThemedStyles(makeStyles);
  const touch = useTouch();
  const { width } = useWindowDimensions();
  return (
    <Pressable
      {...touch([styles.pill, { maxWidth: helpMaxWidth(width) }], { filled: true })}
      accessibilityRole="button"
      accessibilityLabel={pl.help.button}
      accessibilityHint={pl.help.buttonHint}
      // A second tap finds help open already.
      urgent
      onPress={() => router.navigate('/help')}
    >
      <Text
        style={styles.label}
        numberOfLines={1}
        adjustsFontSizeToFit
        minimumFontScale={BAR_MIN_FONT_SCALE}
        maxFontSizeMultiplier={maxFontScaleBars}
      >
        {pl.help.button}
      </Text>
    </Pressable>
  );
}

/**
 * Both minimums keep the pill big enough to tap when the label is short.
 */
const makeStyles = ({ colors, fonts }: Theme) =>
  StyleSheet.create({
    pill: {
      minWidth: touchTarget,
      minHeight: touchTarget,
      paddingHorizontal: 14,
      marginRight: spacing.md,
      borderRadius: radius.pill,
      alignItems: 'center',
      justifyContent: 'center',
      backgroundColor: colors.help,
    },
    label: { ...fonts.semibold, fontSize: fontSizes.small + 2, color: colors.onHelp },
  });
