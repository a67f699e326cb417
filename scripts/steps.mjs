// What `npm start`, `npm run dev` and `npm test` share. Runs before anything is installed, so it
// needs nothing but Node.
import { spawn, spawnSync } from 'node:child_process';
import { once } from 'node:events';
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

/** Runs the command beside others: answers what it wrote, and whether it succeeded. */
export async function outcome(command) {
  const [program, ...parameters] = command.split(' ');
  const child = spawn(program, parameters, { env: environment });
  const written = [];
  for (const stream of [child.stdout, child.stderr]) {
    stream.on('data', (chunk) => written.push(chunk));
  }
  const [status] = await once(child, 'close');
  return { succeeded: status === 0, text: Buffer.concat(written).toString() };
}

export function installPackages() {
  const installed = 'node_modules/.package-lock.json';
  const isCurrent =
    existsSync(installed) && statSync(installed).mtimeMs >= statSync('package-lock.json').mtimeMs;
  if (!isCurrent) run('npm', 'ci');
}

/** The command that builds the app for the platform into the folder. */
export const appBuild = (platform, folder) =>
  `npx expo export --platform ${platform} --output-dir ${folder}`;

export const buildForBrowser = () => run(...appBuild('web', 'dist').split(' '));
