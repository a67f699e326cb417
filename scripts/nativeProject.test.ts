/*
 * Checks what the app's configuration becomes in the Android project that Expo generates. Before
 * the tests, the sources it needs are copied to a temporary folder and prebuild runs there twice,
 * first as a trial build and then as a release build over it. The tests only read what came of
 * that: both manifests, kept as text, the resources and Gradle file as the second run left them,
 * and the list of linked native modules.
 */
import { execFileSync } from 'node:child_process';
import {
  cpSync,
  existsSync,
  mkdtempSync,
  readdirSync,
  readFileSync,
  rmSync,
  symlinkSync,
} from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { afterAll, beforeAll, expect, test } from 'vitest';
import { environment } from './steps.mjs';
import { versionCode } from './versionCode';

const root = join(import.meta.dirname, '..');
const SOURCES = ['app.config.ts', 'package.json', 'settings.json', 'assets', 'modules', 'scripts'];
const MANIFEST = 'src/main/AndroidManifest.xml';

let project: string;
let manifest: string;
let trialManifest: string;
let linked: { packageName: string; projects: { sourceDir: string }[] }[];

const expoTool = (tool: string, parameters: string[], variables = {}) =>
  execFileSync(join(root, 'node_modules/.bin', tool), parameters, {
    cwd: project,
    env: { ...environment, ...variables },
    encoding: 'utf8',
    // Its warnings say nothing to whoever runs the tests.
    stdio: 'pipe',
  });

function writtenManifest(variables: { TAVELIN_TRIAL_BUILD: string }) {
  expoTool('expo', ['prebuild', '--platform', 'android', '--no-install'], variables);
  return readFileSync(join(project, 'android/app', MANIFEST), 'utf8');
}

const resource = (name: string) =>
  readFileSync(join(project, 'android/app/src/main/res', name), 'utf8');

/** In a folder of its own, so that nobody finds an `android/` that they didn't ask for. */
beforeAll(() => {
  project = mkdtempSync(join(tmpdir(), 'tavelin-native-'));
  // The configuration also reaches into `src`: androidFonts takes the font names from the theme. A
  // file that it newly imports from there has to be copied here too, or prebuild cannot load it.
  for (const source of [...SOURCES, 'src/frame/kit/theme.ts', 'src/text/product.ts']) {
    cpSync(join(root, source), join(project, source), { recursive: true });
  }
  // Linked, so that prebuild finds the installed packages without a copy of them.
  symlinkSync(join(root, 'node_modules'), join(project, 'node_modules'));
  // Read at once, since the next run writes the same file again.
  trialManifest = writtenManifest({ TAVELIN_TRIAL_BUILD: '1' });
  // Over the first one, as a developer does it.
  manifest = writtenManifest({ TAVELIN_TRIAL_BUILD: '' });
  linked = JSON.parse(
    expoTool('expo-modules-autolinking', ['resolve', '--platform', 'android', '--json']),
  ).modules;
}, 180_000);

// This removes the link to `node_modules`, not the folder behind it.
afterAll(() => rmSync(project, { recursive: true, force: true }));

function permissionsIn(text: string) {
  // A request for android.permission.CAMERA marked tools:node="remove" gives the name CAMERA with
  // isBlocked true. Names that don't start with android.permission are passed over.
  const requests = [...text.matchAll(/<uses-permission[^>]*"android\.permission\.(\w+)"[^>]*>/g)];
  return requests.map(([request, name = '']) => ({
    name,
    isBlocked: request.includes('tools:node="remove"'),
  }));
}

/** Gradle puts them together with the app's own. */
const libraryManifests = () =>
  linked
    .flatMap(({ projects }) => projects.map(({ sourceDir }) => join(sourceDir, MANIFEST)))
    .filter((path) => existsSync(path))
    .map((path) => readFileSync(path, 'utf8'));

test('the app asks for no permission that it does not use', () => {
  const all = [manifest, ...libraryManifests()].flatMap(permissionsIn);
  // A removal in the app's manifest also strikes out what a library asks for when the manifests
  // are merged. So a name that is blocked in one place is left out, however many libraries request
  // it.
  const blocked = new Set(all.filter(({ isBlocked }) => isBlocked).map(({ name }) => name));
  const asked = new Set(all.map(({ name }) => name).filter((name) => !blocked.has(name)));

  // Complete on purpose: a library that brings a new permission fails this test until the
  // permission is listed here or blocked in the configuration.
  expect([...asked].sort()).toEqual([
    'ACCESS_COARSE_LOCATION',
    'ACCESS_NETWORK_STATE',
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
  // The file has one part for cloud backups and one for transfers between devices. They are
  // checked apart, since a rule in one does not count for the other; without the closing tag the
  // second part is empty and fails.
  const [cloud = '', device = ''] = transfer.split('</cloud-backup>');
  for (const rules of [resource('xml/backup_rules.xml'), cloud, device]) {
    expect(rules).not.toContain('<include');
    // Without an include Android takes everything that is not excluded, so each domain needs a
    // rule of its own.
    for (const domain of ['root', 'file', 'database', 'sharedpref', 'external', 'device_root']) {
      expect(rules).toContain(`<exclude domain="${domain}" path="."/>`);
    }
  }
});

test('the app opens its own links, and sees whether Telegram and speech engines are there', () => {
  // The text from the first activity to the next one or its first alias, so the scheme has to
  // stand in the main activity's own filters.
  const [, filters = ''] = manifest.split('<activity');
  expect(filters).toContain('<data android:scheme="tavelin"/>');
  const [queries = ''] = manifest.split('</queries>');
  expect(queries).toContain('<data android:scheme="tg"/>');
  // This query comes from a library's manifest, not the app's. The s flag lets the pattern run
  // over line ends.
  expect(libraryManifests().join()).toMatch(/<queries>.*intent\.action\.TTS_SERVICE.*<\/queries>/s);
});

test("the app's own modules are linked", () => {
  const names = linked.map(({ packageName }) => packageName);
  // Libraries are linked as well, so the folders in `modules` need only be among the names. Each
  // folder has to be called like its package.
  expect(names).toEqual(expect.arrayContaining(readdirSync(join(root, 'modules'))));
});

test('the launcher shows one of two entries, and all else opens the activity itself', () => {
  // The first piece holds everything before the aliases, the main activity included; each further
  // piece starts with one alias.
  const [activity = '', ...entries] = manifest.split('<activity-alias').map((part) => part.trim());
  const [, ownFilters = ''] = activity.split('<activity ');
  // Asked for an app's launch intent, Android looks for INFO before LAUNCHER, so the activity can
  // be opened this way without an entry of its own in the launcher.
  expect(ownFilters).toContain('android.intent.category.INFO');
  expect(ownFilters).not.toContain('android.intent.category.LAUNCHER');

  const [plain = '', discreet = ''] = entries;
  expect(entries).toHaveLength(2);
  // Just one of the two is enabled at first; otherwise the launcher would show both or none.
  for (const [entry, ...attributes] of [
    [plain, 'name="tavelin.launchericon.defaultEntry"', 'enabled="true"', 'label="Tavelin"'],
    [discreet, 'name="tavelin.launchericon.discreetEntry"', 'enabled="false"', 'label="Vizuzare"'],
  ] as const) {
    for (const attribute of attributes) expect(entry).toContain(`android:${attribute}`);
    expect(entry).toContain('android:targetActivity=".MainActivity"');
    expect(entry).toContain('android.intent.category.LAUNCHER');
  }

  expect(discreet).toContain('android:icon="@drawable/notes_icon"');
  const adaptive = resource('drawable-v26/notes_icon.xml');
  for (const layer of ['background', 'foreground', 'monochrome']) {
    // A layer that is missing leaves the name undefined, and reading `undefined.xml` then fails
    // the test.
    const [, drawable] = adaptive.match(`<${layer} android:drawable="@drawable/(\\w+)"`) ?? [];
    expect(resource(`drawable/${drawable}.xml`)).toContain('<');
  }
  // For Android before version 8 (API 26), which knows no adaptive icons.
  expect(resource('drawable/notes_icon.xml')).toContain('@drawable/notes_sheet');
});

test('only a trial build talks to a server without encryption', () => {
  expect(trialManifest).toContain('android:usesCleartextTraffic="true"');
  // The trial build ran in the same folder before, so this also shows that a release build takes
  // its permission back.
  expect(manifest).toContain('android:usesCleartextTraffic="false"');
});

test('a store takes every new version for a newer one', () => {
  const gradle = readFileSync(join(project, 'android/app/build.gradle'), 'utf8');
  const [, version = ''] = gradle.match(/versionName "(.+)"/) ?? [];
  expect(gradle).toContain(`versionCode ${versionCode(version)}`);

  const codes = ['1.0.0', '1.0.1', '1.0.10', '1.2.0', '1.10.0', '2.0.0'].map(versionCode);
  // Equal only if the codes rise strictly: the set drops duplicates and the sort compares numbers.
  // 1.0.10 has to come after 1.0.1 and before 1.2.0.
  expect(codes).toEqual([...new Set(codes)].sort((a, b) => a - b));
  expect(codes[0]).toBeGreaterThan(1);
});

test('Google hears of the phone only once push messages are asked for', () => {
  expect(manifest).toContain(
    '<meta-data android:name="firebase_messaging_auto_init_enabled" android:value="false"/>',
  );
});
