// What `npm start`, `npm run dev` and `npm test` share. Runs before anything is installed, so it
// needs nothing but Node.
import { spawnSync } from 'node:child_process';
import { existsSync, statSync } from 'node:fs';

export const environment = {
  ...process.env,
  // The build tools ask nobody, report nothing and live with the placeholders in settings.json.
  CI: '1',
  EXPO_OFFLINE: '1',
  EXPO_NO_TELEMETRY: '1',
  TAVELIN_TRIAL_BUILD: '1',
};

export function run(command, ...parameters) {
  const { status } = spawnSync(command, parameters, { stdio: 'inherit', env: environment });
  if (status !== 0) process.exit(status ?? 1);
}

export function succeeds(command, ...parameters) {
  return spawnSync(command, parameters, { stdio: 'ignore', env: environment }).status === 0;
}

export function installPackages() {
  const installed = 'node_modules/.package-lock.json';
  const isCurrent =
    existsSync(installed) && statSync(installed).mtimeMs >= statSync('package-lock.json').mtimeMs;
  if (!isCurrent) run('npm', 'ci');
}

export function buildForBrowser() {
  run('npx', 'expo', 'export', '--platform', 'web', '--output-dir', 'dist');
}
