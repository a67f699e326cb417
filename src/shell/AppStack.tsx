import { DefaultTheme, Stack, ThemeProvider } from 'expo-router';
import { NavigationContext } from 'expo-router/react-navigation';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { useConfigSettled, useRemoteConfig } from '@/frame/config/ConfigProvider';
import type { ModuleKey } from '@/frame/config/moduleKeys';
import { HelpNowButton } from '@/frame/help/HelpNowButton';
import { useThemedStyles } from '@/frame/kit/ThemeProvider';
import type { Theme } from '@/frame/kit/theme';
import { StackHeader } from './StackHeader';
import { stackScreens } from './stackScreens';

/** The screens over the tabs, each open only while its features are available. */
export function AppStack() {
  const { bottom } = useSafeAreaInsets();
  const { modules } = useRemoteConfig();
  const settled = useConfigSettled();
  const isOn = (feature: ModuleKey) => settled && modules[feature];

  return (
    <ThemeProvider value={useThemedStyles(navigationTheme)}>
      <Stack
        screenOptions={{
          // Phones draw it outside of its screen, and its buttons ask whether that is in view.
          header: (props) => (
            <NavigationContext value={props.navigation}>
              <StackHeader {...props} />
            </NavigationContext>
          ),
          // The phone's navigation bar lies over the end of the app.
          contentStyle: { paddingBottom: bottom },
        }}
      >
        <Stack.Screen name="(tabs)" options={{ headerShown: false, contentStyle: null }} />
        {stackScreens.map(({ name, title, needs = [], needsOneOf, offersHelp }) => (
          <Stack.Protected key={name} guard={needs.every(isOn) && (needsOneOf?.some(isOn) ?? true)}>
            <Stack.Screen
              name={name}
              options={{ title, ...(offersHelp && { headerRight: () => <HelpNowButton /> }) }}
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
