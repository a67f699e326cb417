/*
 * Hands the member over through React Native's Linking and Share and Expo's intent launcher. Their
 * results are dropped, so a caller learns only of success or failure.
 */
import { startActivityAsync } from 'expo-intent-launcher';
import { Linking, Share } from 'react-native';
import type { OtherApps } from './otherApps.contract';

export const otherApps: OtherApps = {
  canOpen: (address) => Linking.canOpenURL(address),
  open: async (address) => {
    await Linking.openURL(address);
  },
  startActivity: async (action, parameters) => {
    await startActivityAsync(action, parameters);
  },
  shareText: async (text, title) => {
    await Share.share({ message: text, title }, { dialogTitle: title });
  },
};
