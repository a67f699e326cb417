// Finds a Chromium for the browser tests, or installs one.
import { existsSync } from 'node:fs';
import { delimiter, join } from 'node:path';
import { run, succeeds } from './steps.mjs';

// The one without windows starts fastest.
const NAMES = ['chromium-headless-shell', 'chromium', 'chromium-browser', 'google-chrome'];

/**
 * Goes through the folders of PATH in their order and tries the names within each, so any of them
 * in an earlier folder wins over the headless one in a later folder. Answers undefined if there is
 * none.
 */
export function installedChromium() {
  const folders = (process.env.PATH ?? '').split(delimiter);
  return folders.flatMap((folder) => NAMES.map((name) => join(folder, name))).find(existsSync);
}

export function installChromium() {
  if (installedChromium()) return;
  // Windows has no getuid, hence the optional call.
  const isDebianRoot = process.getuid?.() === 0 && existsSync('/etc/debian_version');
  if (isDebianRoot) {
    run('apt-get', 'update');
    run('apt-get', 'install', '--yes', '--no-install-recommends', 'chromium-headless-shell');
  } else if (!succeeds('npx', 'playwright', 'install', 'chromium')) {
    // Reached only when Playwright's own download has failed as well.
    process.stderr.write('The browser tests need Chromium: install it, so that it is on PATH.\n');
    process.exit(1);
  }
}
