import { mkdtemp, rm } from 'node:fs/promises';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { chromium, type Page } from '@playwright/test';
import { startServer } from '../../server/startServer';
import { World } from '../../server/world';
import { installedChromium } from '../browser.mjs';

const STARTS = 15;

/** By its role: a greeting under the cover of the app lock does not show yet. */
const greeting = (page: Page) => page.getByRole('heading', { name: 'Dzień dobry' });

async function timeUntilGreeting(page: Page): Promise<number> {
  await page.reload({ waitUntil: 'commit' });
  await greeting(page).waitFor();
  return page.evaluate(() => performance.now());
}

interface StartingApp {
  start: () => Promise<number>;
  close: () => Promise<void>;
}

/** The app in this folder, after a first start that fills its storage. */
async function openApp(folder: string): Promise<StartingApp> {
  const server = await startServer({ world: new World(), app: { folder } });
  const profile = await mkdtemp(join(tmpdir(), 'bench-'));
  const browser = await chromium.launchPersistentContext(profile, {
    executablePath: installedChromium(),
  });
  const page = await browser.newPage();
  await page.goto(server.url);
  await greeting(page).waitFor();
  await page.waitForLoadState('networkidle');
  return {
    start: () => timeUntilGreeting(page),
    close: async () => {
      await browser.close();
      await server.close();
      await rm(profile, { recursive: true, force: true });
    },
  };
}

/** How much longer the app takes until Today shows than an empty app until its one text does. */
export async function benchStart(appFolder: string, emptyFolder: string): Promise<number> {
  const app = await openApp(appFolder);
  const empty = await openApp(emptyFolder);
  // In turn, and the best of several: another program's work on this machine must not decide.
  let appTime = Number.POSITIVE_INFINITY;
  let emptyTime = Number.POSITIVE_INFINITY;
  for (let round = 0; round < STARTS; round++) {
    appTime = Math.min(appTime, await app.start());
    emptyTime = Math.min(emptyTime, await empty.start());
  }
  await Promise.all([app.close(), empty.close()]);
  return appTime / emptyTime;
}
