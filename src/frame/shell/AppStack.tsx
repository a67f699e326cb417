/*
 * Declares the navigation stack: the tabs at the bottom, and over them the screens listed in
 * stackScreens. The remote config decides through each screen's guard whether it can be opened.
 * The theme supplies the colours of headers and backgrounds, and screens that offer help give up
 * part of the title's width to the button. The last two screens stand behind a guard that is
 * always false, so they can't be navigated to.
 */
import { DefaultTheme, Stack, ThemeProvider } from 'expo-router';
import { useWindowDimensions } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { useFontScale } from '@/device/fontScale';
import { useConfigSettled, useRemoteConfig } from '../config/ConfigProvider';
import type { ModuleKey } from '../config/moduleKeys';
import { useTheme, useThemedStyles } from '../kit/ThemeProvider';
import { fontSizes, maxFontScaleBars, type Theme } from '../kit/theme';
import { HelpNowButton } from './HelpNowButton';
import { stackScreens } from './stackScreens';

const BACK_WIDTH = 72;
const HELP_WIDTH = 135;

/** The screens over the tabs, each open only while its features are available. */
export function AppStack() {
  const theme = useTheme();
  const { width } = useWindowDimensions();
  const { bottom } = useSafeAreaInsets();
  const { modules } = useRemoteConfig();
  const settled = useConfigSettled();
  // Until the config has settled, every feature counts as off. A screen without needs is open even
  // then, since every() is true for an empty list. A missing needsOneOf asks for nothing, but an
  // empty one would keep its screen closed.
  const isOn = (feature: ModuleKey) => settled && modules[feature];

  // The width reserved for the button grows with the font only up to the limit for bars. At a
  // factor of 1 in a window 400 wide, the title gets 400 - 72 - 135 = 193.
  const helpWidth = HELP_WIDTH * Math.min(useFontScale(), maxFontScaleBars);
  const titleStyle = { ...theme.fonts.semibold, fontSize: fontSizes.title - 2 };
  // The phone's own header makes room for the button by itself; the browser's has to be told.
  const titleBesideHelp = { ...titleStyle, maxWidth: width - BACK_WIDTH - helpWidth };

  return (
    <ThemeProvider value={useThemedStyles(navigationTheme)}>
      <Stack
        screenOptions={{
          headerShadowVisible: false,
          headerTintColor: theme.colors.text,
          headerTitleStyle: titleStyle,
          // The phone's navigation bar lies over the end of the app.
          contentStyle: { paddingBottom: bottom },
        }}
      >
        <Stack.Screen name="(tabs)" options={{ headerShown: false, contentStyle: null }} />
        {stackScreens.map(({ name, title, needs = [], needsOneOf, offersHelp }) => (
          <Stack.Protected key={name} guard={needs.every(isOn) && (needsOneOf?.some(isOn) ?? true)}>
            <Stack.Screen
              name={name}
              options={
                offersHelp
                  ? {
                      title,
                      headerRight: () => <HelpNowButton />,
                      headerTitleStyle: titleBesideHelp,
                    }
                  : { title }
              }
            />
          </Stack.Protected>
        ))}
        <Stack.Protected guard={false}>
          <Stack.Screen name="call-diagnostics" />
          <Stack.Screen name="components-catalog" />
        </Stack.Protected>
      </Stack>
    </ThemeProvider>
  );
}

/** The router paints headers, and what shows between two screens, in these colours. */
function navigationTheme({ mode, colors }: Theme): typeof DefaultTheme {
  // The router's default fonts stay in place; header titles get theirs from titleStyle instead.
  return {
    dark: mode === 'dark',
    colors: {
      primary: colors.primary,
      background: colors.bg,
      card: colors.bg,
      text: colors.text,
      border: colors.border,
      notification: colors.help,
    },
    fonts: DefaultTheme.fonts,
  };
}
