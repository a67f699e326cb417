import type { TextStyle } from 'react-native';
import type { FontFamily } from '@/device/fontFiles';

export type ThemeMode = 'light' | 'dark';

const light = {
  bg: '#FAF7F2',
  surface: '#FFFFFF',
  text: '#1F2328',
  muted: '#565E66',
  border: '#E4DED3',
  borderStrong: '#8A8174',
  primary: '#1E5A5A',
  onPrimary: '#FFFFFF',
  help: '#A4261D',
  onHelp: '#FFFFFF',
  live: '#7A4B00',
  liveBg: '#FBEFD9',
  tealTint: '#E2F0EE',
  amber: '#E39B3A',
  marker: '#B06A00',
  dawn1: '#FCE6CF',
  /** The dawn ends in the colour of the screen, so that it fades into it. */
  dawn2: '#FAF7F2',
  sun: '#F2B66D',
  sunEvening: '#D9803F',
  hill: '#1E5A5A',
  tabActive: '#DCEDEA',
  danger: '#A4261D',
  warning: '#7A4B00',
  warningBackground: '#FBEFD9',
  success: '#1B6B3A',
  ripple: '#1E5A5A33',
  rippleOnFilled: '#FFFFFF4D',
  pressedOverlay: '#1E5A5A26',
};

export type Palette = Readonly<typeof light>;
export type ColorRole = keyof Palette;

const dark: Palette = {
  bg: '#14181B',
  surface: '#1D2226',
  text: '#ECEAE6',
  muted: '#A9B0B6',
  border: '#2C3338',
  borderStrong: '#6B767D',
  primary: '#7CC4C0',
  onPrimary: '#0D2525',
  help: '#F2948A',
  onHelp: '#2A0B08',
  live: '#F2C27A',
  liveBg: '#3A2E1A',
  tealTint: '#183331',
  amber: '#F2C27A',
  marker: '#F2C27A',
  dawn1: '#2A2320',
  dawn2: '#14181B',
  sun: '#C98A45',
  sunEvening: '#A8602F',
  hill: '#7CC4C0',
  tabActive: '#183331',
  danger: '#F2948A',
  warning: '#F2C27A',
  warningBackground: '#3A2E1A',
  success: '#7FD39B',
  ripple: '#7CC4C04D',
  rippleOnFilled: '#0D25254D',
  pressedOverlay: '#7CC4C03D',
};

export const palettes: Readonly<Record<ThemeMode, Palette>> = { light, dark };

/** Preset avatars look the same in both colour modes. */
export const avatarPresetColors = [
  { id: 'c01', bg: '#B3261E', fg: '#FFFFFF' },
  { id: 'c02', bg: '#C2410C', fg: '#FFFFFF' },
  { id: 'c03', bg: '#F2B705', fg: '#1C1B1F' },
  { id: 'c04', bg: '#4D7C0F', fg: '#FFFFFF' },
  { id: 'c05', bg: '#15803D', fg: '#FFFFFF' },
  { id: 'c06', bg: '#0F766E', fg: '#FFFFFF' },
  { id: 'c07', bg: '#0E7490', fg: '#FFFFFF' },
  { id: 'c08', bg: '#1D4ED8', fg: '#FFFFFF' },
  { id: 'c09', bg: '#4338CA', fg: '#FFFFFF' },
  { id: 'c10', bg: '#7E22CE', fg: '#FFFFFF' },
  { id: 'c11', bg: '#BE185D', fg: '#FFFFFF' },
  { id: 'c12', bg: '#7DD3FC', fg: '#1C1B1F' },
] as const;

export const spacing = { xs: 4, sm: 8, md: 12, lg: 16, xl: 24 } as const;
export const fontSizes = { caption: 12, small: 14, body: 18, title: 22, heading: 28 } as const;
export const radius = { btn: 12, card: 14, chip: 20, pill: 999 } as const;

/** The least height of whatever can be pressed. */
export const touchTarget = 48;
export const pressedOpacity = 0.72;
/** Bars have no room for more; every other text follows the phone's font scale without a limit. */
export const maxFontScaleBars = 1.5;
export const illustrationSize = { width: 160, height: 96 } as const;
export const tavelinHeights = { today: 64, help: 48 } as const;

type Weight = 'regular' | 'semibold' | 'bold';

export const fontFamilies = {
  regular: 'AtkinsonHyperlegibleNext_400Regular',
  semibold: 'AtkinsonHyperlegibleNext_600SemiBold',
  bold: 'AtkinsonHyperlegibleNext_700Bold',
} as const satisfies Record<Weight, FontFamily>;

/** Spread into a text style: names the app's font, or the phone's font in the same weight. */
type FontFragment = Readonly<Pick<TextStyle, 'fontFamily' | 'fontWeight'>>;
type Fonts = Readonly<Record<Weight, FontFragment>>;

const appFonts: Fonts = {
  regular: { fontFamily: fontFamilies.regular },
  semibold: { fontFamily: fontFamilies.semibold },
  bold: { fontFamily: fontFamilies.bold },
};

const phoneFonts: Fonts = {
  regular: { fontWeight: '400' },
  semibold: { fontWeight: '600' },
  bold: { fontWeight: '700' },
};

export interface Theme {
  readonly mode: ThemeMode;
  readonly colors: Palette;
  readonly fonts: Fonts;
}

const themes = {
  light: {
    plain: { mode: 'light', colors: light, fonts: phoneFonts },
    withAppFont: { mode: 'light', colors: light, fonts: appFonts },
  },
  dark: {
    plain: { mode: 'dark', colors: dark, fonts: phoneFonts },
    withAppFont: { mode: 'dark', colors: dark, fonts: appFonts },
  },
} as const satisfies Record<ThemeMode, Record<string, Theme>>;

/** Always the same record for the same answer: style sheets and redraws count on its identity. */
export function getTheme(mode: ThemeMode, areFontsLoaded: boolean): Theme {
  return areFontsLoaded ? themes[mode].withAppFont : themes[mode].plain;
}
