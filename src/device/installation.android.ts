/*
 * Reads the app's version, Android's API level and the server's address from the phone and the
 * build.
 */
import { nativeApplicationVersion } from 'expo-application';
import Constants from 'expo-constants';
import { Platform } from 'react-native';
import settings from '../../settings.json';
import type { Installation } from './installation.contract';

export const installation = {
  appVersion: () => nativeApplicationVersion ?? Constants.expoConfig?.version ?? null,
  osVersion: () => String(Platform.Version ?? '') || null,
  // An address set in the environment at build time goes before the one in settings.json.
  serverAddress: () => process.env.EXPO_PUBLIC_API_URL ?? settings.apiUrl,
} satisfies Installation;
