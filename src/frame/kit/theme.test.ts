/*
 * Checks that style sheets are reused per theme, and that a press is answered by a ripple or by
 * dimming, never neither.
 */
import { expect, test, vi } from 'vitest';
import { cachedStyles } from './cachedStyles';
import { getTheme, palettes } from './theme';
import { touchFeedback } from './touchFeedback';

test('a style sheet is built once for each colour mode and font state', () => {
  const makeStyles = vi.fn((theme) => ({ color: theme.colors.text }));
  const sheet = () => cachedStyles(makeStyles, getTheme('dark', true));
  expect(sheet()).toBe(sheet());
  cachedStyles(makeStyles, getTheme('dark', false));
  cachedStyles(makeStyles, getTheme('light', true));
  // Dark with the app font, dark without and light with it make three; the second `sheet()` added
  // none.
  expect(makeStyles).toHaveBeenCalledTimes(3);
  expect(cachedStyles(makeStyles, getTheme('light', false)).color).toBe(palettes.light.text);
});

test('a pressed element ripples on Android and dims elsewhere', () => {
  const theme = getTheme('light', true);
  const ripple = (filled: boolean) =>
    touchFeedback(theme, {}, { os: 'android', filled }).android_ripple;
  expect(ripple(false)?.color).toBe(palettes.light.ripple);
  expect(ripple(true)?.color).toBe(palettes.light.rippleOnFilled);
  // Pressables take a new object for a new ripple.
  expect(ripple(true)).toBe(ripple(true));

  // With the ripple turned off, Android has to dim just as the browser does.
  for (const options of [{ os: 'android', ripple: false }, { os: 'browser' }] as const) {
    const { android_ripple, style } = touchFeedback(theme, { margin: 1 }, options);
    expect(android_ripple).toBeUndefined();
    // Were `style` not a function, `pressed` would be false and the next check would fail.
    const pressed = typeof style === 'function' && style({ pressed: true });
    expect(pressed).toEqual([{ margin: 1 }, { opacity: 0.72 }]);
  }
});
