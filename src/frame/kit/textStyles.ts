/*
 * Makes the basic text styles from a theme's colours and fonts, for other styles to spread.
 */
import type { TextStyle } from 'react-native';
import { fontSizes, type Theme } from './theme';

type Make = (colors: Theme['colors'], fonts: Theme['fonts']) => TextStyle;

/** Lines apart enough for tired eyes. */
const BODY_LINE = 27;
const SMALL_LINE = 20;

export const bodyText: Make = (colors, fonts) => ({
  ...fonts.regular,
  fontSize: fontSizes.body,
  lineHeight: BODY_LINE,
  color: colors.text,
});

/**
 * The semibold fragment has to come last, so that its font family or weight replaces the regular
 * one.
 */
export const strongText: Make = (colors, fonts) => ({
  ...bodyText(colors, fonts),
  ...fonts.semibold,
});

export const smallText: Make = (colors, fonts) => ({
  ...fonts.regular,
  fontSize: fontSizes.small,
  lineHeight: SMALL_LINE,
  color: colors.muted,
});
