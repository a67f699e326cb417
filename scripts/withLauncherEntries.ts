import { cp } from 'node:fs/promises';
import {
  AndroidConfig,
  type ConfigPlugin,
  withAndroidManifest,
  withDangerousMod,
} from 'expo/config-plugins';
import { product } from '../src/text/product';

const LAUNCHER = 'android.intent.category.LAUNCHER';

/** Phones keep the member's choice under the name, which modules/launcher-icon uses too. */
const entry = (name: string, isShown: boolean, look: Record<string, string>) => ({
  $: {
    'android:name': `tavelin.launchericon.${name}Entry`,
    'android:targetActivity': '.MainActivity',
    'android:enabled': isShown ? 'true' : 'false',
    'android:exported': 'true',
    ...look,
  } as const,
  'intent-filter': [
    {
      action: [{ $: { 'android:name': 'android.intent.action.MAIN' } }],
      category: [{ $: { 'android:name': LAUNCHER } }],
    },
  ],
});

/**
 * Gives the app two entries in the launcher, of which the member chooses one. Notifications and
 * other apps open the activity itself, which no choice switches off: that is what INFO is for.
 */
export const withLauncherEntries: ConfigPlugin = (config) =>
  withAndroidManifest(
    withDangerousMod(config, [
      'android',
      async (modConfig) => {
        const { projectRoot, platformProjectRoot } = modConfig.modRequest;
        const resources = `${platformProjectRoot}/app/src/main/res`;
        await cp(`${projectRoot}/assets/discreet-icon`, resources, { recursive: true });
        return modConfig;
      },
    ]),
    (manifestConfig) => {
      const { modResults } = manifestConfig;
      const activity = AndroidConfig.Manifest.getMainActivityOrThrow(modResults);
      for (const { category = [] } of activity['intent-filter'] ?? []) {
        for (const { $ } of category) {
          if ($['android:name'] === LAUNCHER) $['android:name'] = 'android.intent.category.INFO';
        }
      }
      AndroidConfig.Manifest.getMainApplicationOrThrow(modResults)['activity-alias'] = [
        entry('default', true, { 'android:label': product.displayName }),
        entry('discreet', false, {
          'android:label': product.discreet.displayName,
          'android:icon': '@drawable/notes_icon',
        }),
      ];
      return manifestConfig;
    },
  );
