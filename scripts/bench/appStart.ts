import { randomBytes } from 'node:crypto';
import { mkdtemp, rm } from 'node:fs/promises';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { chromium, type Page } from '@playwright/test';
import { meetingControls } from '../../server/meetings/meetingControls';
import { startServer } from '../../server/startServer';
import { posterFile } from '../../server/workshops/records';
import { workshops } from '../../server/workshops/workshops';
import { World } from '../../server/world';
import { installedChromium } from '../browser.mjs';
import { middle } from './middle';

const STARTS = 15;
const ENDING_MS = 1_500;
const QUIET_MS = 4_000;
const POSTER_BYTES = 1_000_000;

/** By its role: a greeting under the cover of the app lock does not show yet. */
const greeting = (page: Page) => page.getByRole('heading', { name: 'Dzień dobry' });

async function timeUntilGreeting(page: Page, address: string): Promise<number> {
  // A phone starts an app that has ended; here the one before takes a moment to let go of its data.
  await page.goto('about:blank');
  await page.waitForTimeout(ENDING_MS);
  await page.goto(address, { waitUntil: 'commit' });
  await greeting(page).waitFor();
  return page.evaluate(() => performance.now());
}

/** Until nothing more has been written for some seconds: posters come one after the other. */
async function untilAllIsStored(page: Page) {
  const storedBytes = () => page.evaluate(async () => (await navigator.storage.estimate()).usage);
  let before: number | undefined;
  for (let now = await storedBytes(); now !== before; now = await storedBytes()) {
    before = now;
    await page.waitForTimeout(QUIET_MS);
  }
}

interface StartingApp {
  start: () => Promise<number>;
  close: () => Promise<void>;
}

/** A town in which there is as much to store as there may ever be. */
function fullWorld(): World {
  const world = new World();
  meetingControls.fillMeetings(world, 5000);
  const posters = workshops(world).filter(({ published }) => published);
  const [example] = posters.flatMap(({ poster }) => (poster?.bytes ? [poster] : []));
  if (!example?.bytes) throw new Error('No workshop has a poster');
  for (const workshop of posters) {
    // What follows a picture's end is not looked at; each has to be another file.
    const bytes = Buffer.concat([example.bytes, randomBytes(POSTER_BYTES)]);
    workshop.poster = posterFile(bytes, example);
  }
  return world;
}

/** The app in this folder, after a first start that fills its storage. */
async function openApp(folder: string): Promise<StartingApp> {
  const server = await startServer({ world: fullWorld(), app: { folder } });
  const profile = await mkdtemp(join(tmpdir(), 'bench-'));
  const browser = await chromium.launchPersistentContext(profile, {
    executablePath: installedChromium(),
  });
  const page = await browser.newPage();
  await page.goto(server.url);
  await greeting(page).waitFor();
  await untilAllIsStored(page);
  return {
    start: () => timeUntilGreeting(page, server.url),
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
  // In turn: another program's work on this machine must not decide.
  const appTimes: number[] = [];
  const emptyTimes: number[] = [];
  for (let round = 0; round < STARTS; round++) {
    appTimes.push(await app.start());
    emptyTimes.push(await empty.start());
  }
  await Promise.all([app.close(), empty.close()]);
  return middle(appTimes) / middle(emptyTimes);
}
