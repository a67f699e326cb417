import { mkdtemp, rm } from 'node:fs/promises';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { chromium, type Page } from '@playwright/test';
import { startServer } from '../../server/startServer';
import { World } from '../../server/world';
import { installedChromium } from '../browser.mjs';

const STARTS = 9;

/** By its role: a greeting under the cover of the app lock does not show yet. */
const greeting = (page: Page) => page.getByRole('heading', { name: 'Dzień dobry' });

async function timeUntilGreeting(page: Page): Promise<number> {
  await page.reload({ waitUntil: 'commit' });
  await greeting(page).waitFor();
  return page.evaluate(() => performance.now());
}

/** The middle one of several starts of the app in this folder, after one that fills its storage. */
async function startTime(folder: string): Promise<number> {
  const server = await startServer({ world: new World(), app: { folder } });
  const profile = await mkdtemp(join(tmpdir(), 'bench-'));
  const browser = await chromium.launchPersistentContext(profile, {
    executablePath: installedChromium(),
  });
  try {
    const page = await browser.newPage();
    await page.goto(server.url);
    await greeting(page).waitFor();
    await page.waitForLoadState('networkidle');
    const times: number[] = [];
    while (times.length < STARTS) times.push(await timeUntilGreeting(page));
    return times.sort((a, b) => a - b)[Math.floor(STARTS / 2)] ?? 0;
  } finally {
    await browser.close();
    await server.close();
    await rm(profile, { recursive: true, force: true });
  }
}

/** How much longer the app takes until Today shows than an empty app until its one text does. */
export async function benchStart(appFolder: string, emptyFolder: string): Promise<number> {
  const empty = await startTime(emptyFolder);
  return (await startTime(appFolder)) / empty;
}
