import { type Href, router } from 'expo-router';

/**
 * The tabs lie under every other screen: opened over one, they would be there twice. Closing what
 * lies over them is one step with opening the tab, so whoever keeps an unsaved text open stays there.
 */
export function openTab(tab: Href) {
  if (router.canDismiss()) router.dismissTo(tab);
  else router.navigate(tab);
}
