// Lets this file import the TypeScript files beside it.
import 'tsx/cjs';
import { existsSync } from 'node:fs';
import type { ExpoConfig } from 'expo/config';
import { androidFonts } from './scripts/androidFonts';
import { versionCode } from './scripts/versionCode';
import { withClearText } from './scripts/withClearText';
import { withLauncherEntries } from './scripts/withLauncherEntries';
import { withNothingTransferred } from './scripts/withNothingTransferred';
import { withPushOnRequest } from './scripts/withPushOnRequest';
import { withVisibleScheme } from './scripts/withVisibleScheme';
import settings from './settings.json';

/** Of the project's own Firebase account; a build without it has no push messages. */
const googleServicesFile = './google-services.json';

const version = '1.0.0';

const config = {
  name: 'Tavelin',
  slug: 'tavelin',
  scheme: 'tavelin',
  version,
  platforms: ['android', 'web'],
  orientation: 'portrait',
  icon: './assets/icon.png',
  android: {
    package: settings.androidPackage,
    versionCode: versionCode(version),
    adaptiveIcon: { foregroundImage: './assets/adaptive-icon.png', backgroundColor: '#FCE6CF' },
    allowBackup: false,
    ...(existsSync(googleServicesFile) && { googleServicesFile }),
    // Asked for by libraries: one can take pictures and films, where the app has the phone's own
    // picker choose one, and one can tell a house from the next, where the app promises to ask for
    // an approximate place only. Showing errors over other apps is for developers, whose builds ask
    // for it themselves.
    blockedPermissions: [
      'android.permission.ACCESS_FINE_LOCATION',
      'android.permission.CAMERA',
      'android.permission.READ_EXTERNAL_STORAGE',
      'android.permission.RECORD_AUDIO',
      'android.permission.SYSTEM_ALERT_WINDOW',
      'android.permission.WRITE_EXTERNAL_STORAGE',
    ],
  },
  web: { output: 'single', bundler: 'metro', favicon: './assets/favicon.png' },
  plugins: [
    ['expo-router', { root: './src/routes' }],
    ['expo-font', { android: { fonts: androidFonts } }],
    'expo-sqlite',
    ['expo-secure-store', { configureAndroidBackup: false }],
    ['expo-notifications', { icon: './assets/notification.png', color: '#1E5A5A' }],
    [
      'expo-splash-screen',
      {
        backgroundColor: '#FAF7F2',
        dark: { backgroundColor: '#14181B' },
        image: './assets/splash.png',
        imageWidth: 160,
      },
    ],
  ],
} satisfies ExpoConfig;

// The app asks whether Telegram is installed before it starts proving a phone number.
const withTelegram = withVisibleScheme(config, 'tg');

const withPrivacy = withPushOnRequest(withNothingTransferred(withTelegram));

const isTrialBuild = Boolean(process.env.TAVELIN_TRIAL_BUILD);

export default withClearText(withLauncherEntries(withPrivacy), isTrialBuild);
