import { hideAsync, preventAutoHideAsync } from 'expo-splash-screen';

/** The picture that covers the app while it starts. Without one there is nothing to keep or hide. */
export const splash = {
  keep: () => {
    preventAutoHideAsync().catch(() => {});
  },
  hide: () => {
    hideAsync().catch(() => {});
  },
};
