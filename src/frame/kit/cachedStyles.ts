import type { Theme } from './theme';

const sheets = new WeakMap<object, Map<Theme, unknown>>();

/** The style sheet that `makeStyles` builds from the theme, built once and then reused. */
export function cachedStyles<Styles>(makeStyles: (theme: Theme) => Styles, theme: Theme): Styles {
  let byTheme = sheets.get(makeStyles);
  if (!byTheme) {
    byTheme = new Map();
    sheets.set(makeStyles, byTheme);
  }
  if (!byTheme.has(theme)) byTheme.set(theme, makeStyles(theme));
  return byTheme.get(theme) as Styles;
}
