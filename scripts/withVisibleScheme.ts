import { type ConfigPlugin, withAndroidManifest } from 'expo/config-plugins';

/** Android tells the app whether anything opens a scheme only when its manifest names the scheme. */
export const withVisibleScheme: ConfigPlugin<string> = (config, scheme) =>
  withAndroidManifest(config, (manifestConfig) => {
    const { manifest } = manifestConfig.modResults;
    const intent = {
      action: [{ $: { 'android:name': 'android.intent.action.VIEW' } }],
      data: [{ $: { 'android:scheme': scheme } }],
    };
    const [queries, ...others] = manifest.queries;
    manifest.queries = [{ ...queries, intent: [...(queries?.intent ?? []), intent] }, ...others];
    return manifestConfig;
  });
