/*
 * Builds the bottom tab bar and its screens from one list, in which the module switches decide
 * what is shown. Every tab is registered as a route, shown or not, but only the shown ones get the
 * custom button and count towards the positions put into the accessibility labels. Colours and
 * fonts come from the theme, the bar's height from the font scale and the bottom inset. When the
 * version status requires an update, the update screen takes the place of all the tabs.
 */
import { type BottomTabNavigationOptions, Tabs } from 'expo-router/js-tabs';
import { type StyleProp, StyleSheet, type TextStyle, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { useFontScale } from '@/device/fontScale';
import { useModuleEnabled, useVersionStatus } from '@/frame/config/ConfigProvider';
import { UpdateRequiredScreen } from '@/frame/config/UpdateRequiredScreen';
import { HelpNowButton } from '@/frame/help/HelpNowButton';
import { Icon } from '@/frame/kit/Icon';
import type { IconName } from '@/frame/kit/icons';
import { useTheme } from '@/frame/kit/ThemeProvider';
import { fontSizes, radius, type Theme, touchTarget } from '@/frame/kit/theme';
import { pl } from '@/text/pl';
import { TabBarButton } from './TabBarButton';
import { TabHeaderTitle } from './TabHeaderTitle';
import { TabLabel } from './TabLabel';
import { tabAccessibilityLabel, tabBarHeight } from './tabBar';

interface Tab {
  name: string;
  title: string;
  icon: IconName;
  shown: boolean;
}

function useTabs(): Tab[] {
  const meetings = useModuleEnabled('meetings');
  const content = useModuleEnabled('content');
  const presence = useModuleEnabled('presence');
  const sponsorship = useModuleEnabled('sponsorship');
  const accounts = useModuleEnabled('accounts');
  // Accounts are a must here, and one of the other two is enough: with accounts off the tab is
  // hidden even if presence and sponsorship are both on.
  const people = accounts && (presence || sponsorship);
  return [
    { name: 'index', title: pl.tabs.today, icon: 'sloneczko', shown: true },
    { name: 'meetings', title: pl.tabs.meetings, icon: 'kalendarz', shown: meetings },
    { name: 'people', title: pl.tabs.people, icon: 'ludzie', shown: people },
    { name: 'materials', title: pl.tabs.materials, icon: 'ksiazka', shown: content },
    { name: 'more', title: pl.tabs.more, icon: 'wiecej', shown: true },
  ];
}

export function TabsLayout() {
  const tabs = useTabs();
  const { updateRequired } = useVersionStatus();
  const theme = useTheme();
  const fontScale = useFontScale();
  const { bottom } = useSafeAreaInsets();

  // Stands after all the hooks, since React needs the same hooks in each render, whichever way
  // updateRequired turns.
  if (updateRequired) return <UpdateRequiredScreen />;

  // The filter keeps the same objects, so indexOf finds a tab by identity. With meetings and
  // people hidden and materials shown, materials gets index 1 of 3, not 3 of 5.
  const shownTabs = tabs.filter((tab) => tab.shown);
  return (
    <Tabs screenOptions={barOptions(theme, tabBarHeight(fontScale, bottom))}>
      {tabs.map((tab) => (
        <Tabs.Screen
          key={tab.name}
          name={tab.name}
          options={{
            title: tab.title,
            tabBarIcon: ({ focused }) => (
              <View style={[styles.icon, focused && { backgroundColor: theme.colors.tabActive }]}>
                <Icon
                  name={tab.icon}
                  size={22}
                  color={focused ? theme.colors.primary : theme.colors.muted}
                />
              </View>
            ),
            tabBarAccessibilityLabel: tabAccessibilityLabel(
              tab.title,
              shownTabs.indexOf(tab),
              shownTabs.length,
            ),
            // A switched-off tab keeps its route, so that links to it still arrive.
            ...(tab.shown ? { tabBarButton: TabBarButton } : { href: null }),
          }}
        />
      ))}
    </Tabs>
  );
}

/**
 * These options go to the navigator as a whole, so they hold for each tab; a screen adds only its
 * title, icon, label for screen readers and button. The theme and the height are passed in, as
 * this is a plain function and may call no hooks.
 */
function barOptions(theme: Theme, height: number): BottomTabNavigationOptions {
  const { colors, fonts } = theme;
  return {
    headerStyle: { backgroundColor: colors.bg },
    headerShadowVisible: false,
    headerTintColor: colors.text,
    // The header could animate its title's style; the one below is plain.
    headerTitle: ({ style, ...props }) => (
      <TabHeaderTitle {...props} style={style as StyleProp<TextStyle>} />
    ),
    headerTitleAlign: 'left',
    headerTitleStyle: { ...fonts.semibold, fontSize: fontSizes.title - 2 },
    headerTitleContainerStyle: styles.titleContainer,
    headerRight: () => <HelpNowButton />,
    headerRightContainerStyle: styles.rightContainer,
    sceneStyle: { backgroundColor: colors.bg },
    tabBarStyle: { height, backgroundColor: colors.surface, borderTopColor: colors.border },
    tabBarItemStyle: styles.tab,
    tabBarIconStyle: styles.iconPlace,
    tabBarActiveTintColor: colors.primary,
    tabBarInactiveTintColor: colors.muted,
    // The bar hands over the colour and the position; the theme is added from outside, as TabLabel
    // reads no context itself.
    tabBarLabel: ({ color, children, position }) => (
      <TabLabel color={color} theme={theme} position={position}>
        {children}
      </TabLabel>
    ),
  };
}

/**
 * In the header the title's container grows and shrinks while the right one keeps its natural
 * width, so a long title gives way to the help button.
 */
const styles = StyleSheet.create({
  titleContainer: { flexGrow: 1, flexShrink: 1 },
  rightContainer: { flexGrow: 0, flexShrink: 0, flexBasis: 'auto' },
  tab: { minHeight: touchTarget },
  // With the label below, this just fits the bar.
  iconPlace: { height: 26 },
  icon: { paddingHorizontal: 14, paddingVertical: 2, borderRadius: radius.pill },
});
