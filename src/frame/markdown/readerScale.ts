/*
 * Builds style sheets drawn at the reading scale and keeps each one, so a view gets the same sheet
 * again for the same maker, theme and scale. The scale comes from the nearest provider, or is 1
 * without one.
 */
import { createContext, useContext } from 'react';
import { useTheme } from '../kit/ThemeProvider';
import type { Theme } from '../kit/theme';

/** How much larger than normal the reading views are drawn. */
export const ReaderScaleContext = createContext(1);

function useReaderScale(): number {
  return useContext(ReaderScaleContext);
}

/**
 * Rounds to two decimals: 17 at a scale of 1.125 is 19.125 and comes out as 19.13.
 */
export function scaled(value: number, scale: number): number {
  return Math.round(value * scale * 100) / 100;
}

type MakeReaderStyles<Styles> = (theme: Theme, scale: number) => Styles;

/**
 * Keyed by the maker function itself, so makers belong outside components: one made anew at each
 * drawing would never find its earlier sheet.
 */
const sheets = new WeakMap<object, Map<Theme, Map<number, unknown>>>();

function cachedScaledStyles<Styles>(
  makeStyles: MakeReaderStyles<Styles>,
  theme: Theme,
  scale: number,
): Styles {
  const byTheme = sheets.get(makeStyles) ?? new Map<Theme, Map<number, unknown>>();
  const byScale = byTheme.get(theme) ?? new Map<number, unknown>();
  if (!byScale.has(scale)) {
    byScale.set(scale, makeStyles(theme, scale));
    sheets.set(makeStyles, byTheme.set(theme, byScale));
  }
  return byScale.get(scale) as Styles;
}

export function useReaderStyles<Styles>(makeStyles: MakeReaderStyles<Styles>): Styles {
  return cachedScaledStyles(makeStyles, useTheme(), useReaderScale());
}
