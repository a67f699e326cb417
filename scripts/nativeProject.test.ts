import { execFileSync } from 'node:child_process';
import { cpSync, existsSync, mkdtempSync, readFileSync, rmSync, symlinkSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { afterAll, beforeAll, expect, test } from 'vitest';
import { environment } from './steps.mjs';

const root = join(import.meta.dirname, '..');
const SOURCES = ['app.config.ts', 'package.json', 'settings.json', 'assets', 'modules', 'scripts'];
const MANIFEST = 'src/main/AndroidManifest.xml';

let project: string;
let manifest: string;
let linked: { packageName: string; projects: { sourceDir: string }[] }[];

const expoTool = (tool: string, ...parameters: string[]) =>
  execFileSync(join(root, 'node_modules/.bin', tool), parameters, {
    cwd: project,
    env: environment,
    encoding: 'utf8',
  });

const resource = (name: string) =>
  readFileSync(join(project, 'android/app/src/main/res', name), 'utf8');

/** In a folder of its own, so that nobody finds an `android/` that they didn't ask for. */
beforeAll(() => {
  project = mkdtempSync(join(tmpdir(), 'tavelin-native-'));
  for (const source of [...SOURCES, 'src/frame/kit/theme.ts']) {
    cpSync(join(root, source), join(project, source), { recursive: true });
  }
  symlinkSync(join(root, 'node_modules'), join(project, 'node_modules'));
  expoTool('expo', 'prebuild', '--platform', 'android', '--no-install');
  manifest = readFileSync(join(project, 'android/app', MANIFEST), 'utf8');
  linked = JSON.parse(
    expoTool('expo-modules-autolinking', 'resolve', '--platform', 'android', '--json'),
  ).modules;
}, 180_000);

afterAll(() => rmSync(project, { recursive: true, force: true }));

function permissionsIn(text: string) {
  const requests = [...text.matchAll(/<uses-permission[^>]*"android\.permission\.(\w+)"[^>]*>/g)];
  return requests.map(([request, name = '']) => ({
    name,
    isBlocked: request.includes('tools:node="remove"'),
  }));
}

test('the app asks for no permission that it does not use', () => {
  const libraries = linked
    .flatMap(({ projects }) => projects.map(({ sourceDir }) => join(sourceDir, MANIFEST)))
    .filter((path) => existsSync(path))
    .map((path) => readFileSync(path, 'utf8'));
  const all = [manifest, ...libraries].flatMap(permissionsIn);
  const blocked = new Set(all.filter(({ isBlocked }) => isBlocked).map(({ name }) => name));
  const asked = new Set(all.map(({ name }) => name).filter((name) => !blocked.has(name)));

  expect([...asked].sort()).toEqual([
    'ACCESS_COARSE_LOCATION',
    // The library that blocks screenshots also listens for them, and would end the app without it.
    'DETECT_SCREEN_CAPTURE',
    'FOREGROUND_SERVICE',
    'FOREGROUND_SERVICE_SPECIAL_USE',
    'INTERNET',
    'POST_NOTIFICATIONS',
    'READ_PHONE_STATE',
    'RECEIVE_BOOT_COMPLETED',
    'USE_BIOMETRIC',
    'USE_FINGERPRINT',
    'VIBRATE',
    'WAKE_LOCK',
  ]);
});

test('nothing leaves the phone by a backup or a transfer to a new one', () => {
  expect(manifest).toContain('android:allowBackup="false"');
  expect(manifest).toContain('android:fullBackupContent="@xml/backup_rules"');
  expect(manifest).toContain('android:dataExtractionRules="@xml/transfer_rules"');

  const transfer = resource('xml/transfer_rules.xml');
  const [cloud = '', device = ''] = transfer.split('</cloud-backup>');
  for (const rules of [resource('xml/backup_rules.xml'), cloud, device]) {
    expect(rules).not.toContain('<include');
    for (const domain of ['root', 'file', 'database', 'sharedpref', 'external', 'device_root']) {
      expect(rules).toContain(`<exclude domain="${domain}" path="."/>`);
    }
  }
});

test('the app opens its own links, and sees whether Telegram is there', () => {
  const [, filters = ''] = manifest.split('<activity');
  expect(filters).toContain('<data android:scheme="tavelin"/>');
  const [queries = ''] = manifest.split('</queries>');
  expect(queries).toContain('<data android:scheme="tg"/>');
});

test("the app's own modules are linked", () => {
  const names = linked.map(({ packageName }) => packageName);
  expect(names).toEqual(expect.arrayContaining(['call-state', 'lost-alarms', 'phone-clock']));
});

test('Google hears of the phone only once push messages are asked for', () => {
  expect(manifest).toContain(
    '<meta-data android:name="firebase_messaging_auto_init_enabled" android:value="false"/>',
  );
});
