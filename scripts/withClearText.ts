import { AndroidConfig, type ConfigPlugin, withAndroidManifest } from 'expo/config-plugins';

/** Lets the app talk to a server without encryption, such as the one on the developer's machine. */
export const withClearText: ConfigPlugin<boolean> = (config, isAllowed) =>
  withAndroidManifest(config, (manifestConfig) => {
    const application = AndroidConfig.Manifest.getMainApplicationOrThrow(manifestConfig.modResults);
    // Said either way: the native project may be left from another kind of build.
    application.$['android:usesCleartextTraffic'] = isAllowed ? 'true' : 'false';
    return manifestConfig;
  });
