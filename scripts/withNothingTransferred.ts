import { mkdir, writeFile } from 'node:fs/promises';
import {
  AndroidConfig,
  type ConfigPlugin,
  withAndroidManifest,
  withDangerousMod,
} from 'expo/config-plugins';

const DOMAINS = ['root', 'file', 'database', 'sharedpref', 'external'].flatMap((domain) =>
  domain === 'external' ? [domain] : [domain, `device_${domain}`],
);
const exclusions = DOMAINS.map((domain) => `<exclude domain="${domain}" path="."/>`).join('');

const RULES = {
  // Up to Android 11, and from Android 12 on.
  backup_rules: `<full-backup-content>${exclusions}</full-backup-content>`,
  transfer_rules: `<data-extraction-rules><cloud-backup>${exclusions}</cloud-backup><device-transfer>${exclusions}</device-transfer></data-extraction-rules>`,
};

/**
 * Some makers carry an app's data to a new phone even when it forbids backups. The texts of
 * reminders, which the phone keeps for the app, would ring there for whoever holds that phone.
 */
export const withNothingTransferred: ConfigPlugin = (config) =>
  withAndroidManifest(
    withDangerousMod(config, [
      'android',
      async (modConfig) => {
        const folder = `${modConfig.modRequest.platformProjectRoot}/app/src/main/res/xml`;
        await mkdir(folder, { recursive: true });
        for (const [name, rules] of Object.entries(RULES)) {
          await writeFile(
            `${folder}/${name}.xml`,
            `<?xml version="1.0" encoding="utf-8"?>\n${rules}\n`,
          );
        }
        return modConfig;
      },
    ]),
    (manifestConfig) => {
      const application = AndroidConfig.Manifest.getMainApplicationOrThrow(
        manifestConfig.modResults,
      );
      application.$['android:fullBackupContent'] = '@xml/backup_rules';
      application.$['android:dataExtractionRules'] = '@xml/transfer_rules';
      return manifestConfig;
    },
  );
