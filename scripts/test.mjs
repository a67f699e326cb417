/*
 * Runs the project's checks. Arguments on the command line skip the parallel checks: the browser
 * build is made and the arguments go on to Playwright. Without arguments the checks run side by
 * side, and the browser tests follow only when none has failed.
 */
import { availableParallelism } from 'node:os';
import { installChromium } from './browser.mjs';
import { appBuild, buildForBrowser, installPackages, outcome, run } from './steps.mjs';

/** What needs no browser, the longest first. */
const CHECKS = {
  'Android bundle': appBuild('android', 'dist-android'),
  'browser build': appBuild('web', 'dist'),
  logic: 'npx vitest run',
  'types on Android': 'npx tsc -p tsconfig.json',
  'types in the browser': 'npx tsc -p tsconfig.web.json',
  'types of server and tests': 'npx tsc -p tsconfig.tools.json',
  'format and lint': 'npx biome check --error-on-warnings',
};

const startedAt = Date.now();

function print(line) {
  const seconds = Math.round((Date.now() - startedAt) / 1000);
  process.stdout.write(`[${String(seconds).padStart(3)} s] ${line}\n`);
}

/** Several at once; what a check wrote is shown only when it failed. */
async function runChecks() {
  const waiting = Object.entries(CHECKS);
  let failed = 0;
  const work = async () => {
    // Nothing is awaited between taking a check and testing it, so two workers cannot get the same
    // one. A worker ends when the list is empty.
    for (let next = waiting.shift(); next; next = waiting.shift()) {
      const [name, command] = next;
      print(`${name} …`);
      const { succeeded, text } = await outcome(command);
      print(succeeded ? `${name}: passed` : `${name}: FAILED\n\n${text}`);
      if (!succeeded) failed += 1;
    }
  };
  // Half the processors: 8 give four workers, while 1 gives 0, which is raised to one.
  const atOnce = Math.max(1, Math.floor(availableParallelism() / 2));
  await Promise.all(Array.from({ length: atOnce }, work));
  return failed;
}

function runBrowserTests(...chosen) {
  print('Chromium …');
  installChromium();
  print('browser tests …');
  // A failing run ends the process here, so the closing summary is printed only after success.
  run('npx', 'playwright', 'test', ...chosen);
}

const chosen = process.argv.slice(2);

print('packages …');
installPackages();
if (chosen.length > 0) {
  print('browser build …');
  buildForBrowser();
  runBrowserTests(...chosen);
} else {
  const failed = await runChecks();
  if (failed > 0) {
    print(`Steps: ${failed} failed`);
    process.exit(1);
  }
  runBrowserTests();
  // The packages and the browser tests are steps too.
  print(`Steps: ${Object.keys(CHECKS).length + 2} passed, 0 failed`);
}
