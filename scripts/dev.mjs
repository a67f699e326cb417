/*
 * Installs the packages, then starts Expo's bundler beside the project's server in its development
 * mode.
 */
import { spawn } from 'node:child_process';
import { installPackages, run } from './steps.mjs';

installPackages();
const bundler = spawn('node_modules/.bin/expo', ['start', '--port', '8081'], {
  stdio: ['ignore', 'inherit', 'inherit'],
  env: { ...process.env, EXPO_OFFLINE: '1', EXPO_NO_TELEMETRY: '1' },
});
// The bundler would otherwise outlive this process.
process.on('exit', () => bundler.kill());
run('npx', 'tsx', 'server/main.ts', '--dev');
