import { type ConfigPlugin, withAndroidManifest } from 'expo/config-plugins';

/** Android tells the app whether anything opens a scheme only when its manifest names the scheme. */
export const withVisibleScheme: ConfigPlugin<string> = (config, scheme) =>
  withAndroidManifest(config, (manifestConfig) => {
    const { manifest } = manifestConfig.modResults;
    const query = {
      intent: [
        {
          action: [{ $: { 'android:name': 'android.intent.action.VIEW' } }],
          data: [{ $: { 'android:scheme': scheme } }],
        },
      ],
    };
    manifest.queries = [...(manifest.queries ?? []), query];
    return manifestConfig;
  });
