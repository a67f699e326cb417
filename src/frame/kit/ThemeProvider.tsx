import { createContext, type ReactNode, useCallback, useContext } from 'react';
import { type StyleProp, useColorScheme, type ViewStyle } from 'react-native';
import { cachedStyles } from './cachedStyles';
import { getTheme, type Theme, type ThemeMode } from './theme';
import { type TouchOptions, touchFeedback } from './touchFeedback';

const FontsLoaded = createContext(false);
const ForcedMode = createContext<ThemeMode | null>(null);

export function FontsLoadedProvider({
  loaded,
  children,
}: {
  loaded: boolean;
  children: ReactNode;
}) {
  return <FontsLoaded.Provider value={loaded}>{children}</FontsLoaded.Provider>;
}

interface ForcedThemeModeProps {
  /** Null follows the phone again, also inside a forced part of the screen. */
  mode: ThemeMode | null;
  children: ReactNode;
}

export function ForcedThemeMode({ mode, children }: ForcedThemeModeProps) {
  return <ForcedMode.Provider value={mode}>{children}</ForcedMode.Provider>;
}

export function useTheme(): Theme {
  const phoneMode = useColorScheme() === 'dark' ? 'dark' : 'light';
  const forcedMode = useContext(ForcedMode);
  return getTheme(forcedMode ?? phoneMode, useContext(FontsLoaded));
}

/** Each screen has one `makeStyles` function, defined once outside of its components. */
export function useThemedStyles<Styles>(makeStyles: (theme: Theme) => Styles): Styles {
  return cachedStyles(makeStyles, useTheme());
}

/** `<Pressable {...touch(styles.row)} />` gives the row its press feedback. */
export function useTouch() {
  const theme = useTheme();
  return useCallback(
    (style: StyleProp<ViewStyle>, options?: TouchOptions) => touchFeedback(theme, style, options),
    [theme],
  );
}
