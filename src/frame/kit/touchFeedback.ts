import type { PressableProps, StyleProp, ViewStyle } from 'react-native';
import { platform } from '@/device/platform';
import { cachedStyles } from './cachedStyles';
import { pressedOpacity, type Theme } from './theme';

export interface TouchOptions {
  /** Without a ripple the element dims while it is pressed. */
  ripple?: boolean;
  /** The element is filled with a strong colour. */
  filled?: boolean;
  os?: typeof platform;
}

const makeRipples = ({ colors }: Theme) => ({
  plain: { color: colors.ripple, borderless: false, foreground: true },
  filled: { color: colors.rippleOnFilled, borderless: false, foreground: true },
});

/** Keeps the ripple inside rounded corners. */
const clipped: ViewStyle = { overflow: 'hidden' };

/** The properties by which a pressable answers a finger, its style among them. */
export function touchFeedback(
  theme: Theme,
  style: StyleProp<ViewStyle>,
  { ripple = true, filled = false, os = platform }: TouchOptions = {},
): Pick<PressableProps, 'android_ripple' | 'style'> {
  if (os === 'android' && ripple) {
    const ripples = cachedStyles(makeRipples, theme);
    return { android_ripple: filled ? ripples.filled : ripples.plain, style: [style, clipped] };
  }
  return { style: ({ pressed }) => [style, pressed && { opacity: pressedOpacity }] };
}
