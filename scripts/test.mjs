import { installChromium } from './browser.mjs';
import { buildForBrowser, installPackages, run } from './steps.mjs';

const steps = {
  packages: installPackages,
  'format and lint': () => run('npx', 'biome', 'check', '--error-on-warnings'),
  'types on Android': () => run('npx', 'tsc', '-p', 'tsconfig.json'),
  'types in the browser': () => run('npx', 'tsc', '-p', 'tsconfig.web.json'),
  'types of server and tests': () => run('npx', 'tsc', '-p', 'tsconfig.tools.json'),
  logic: () => run('npx', 'vitest', 'run'),
  'Android bundle': () =>
    run('npx', 'expo', 'export', '--platform', 'android', '--output-dir', 'dist-android'),
  'browser build': buildForBrowser,
  Chromium: installChromium,
  'browser tests': () => run('npx', 'playwright', 'test'),
};

for (const [name, step] of Object.entries(steps)) {
  process.stdout.write(`\n== ${name}\n`);
  step();
}
process.stdout.write(`\nSteps: ${Object.keys(steps).length} passed, 0 failed\n`);
