import { type Href, router } from 'expo-router';

/** The tabs lie under every other screen: opened over one, they would be there twice. */
export function openTab(tab: Href) {
  if (router.canDismiss()) router.dismissAll();
  router.navigate(tab);
}
