/*
 * Installs, builds, then serves; a step that fails ends the process.
 */
import { buildForBrowser, installPackages, run } from './steps.mjs';

installPackages();
buildForBrowser();
run('npx', 'tsx', 'server/main.ts');
