import { chromium, type Page } from '@playwright/test';
import { createControlClient } from '../../server/controlClient';
import { startServer } from '../../server/startServer';
import { World } from '../../server/world';
import { installedChromium } from '../browser.mjs';
import { middle } from './middle';

const LETTERS = 'nadziejaw';

/** Milliseconds between a letter typed into the search and the list painted anew. */
async function repaintTime(page: Page, letter: string): Promise<number> {
  // In an object, since the promise itself would be waited for before the letter is typed.
  const repaint = await page.evaluateHandle(() => ({
    time: new Promise<number>((resolve) => {
      document.addEventListener(
        'input',
        ({ timeStamp }) =>
          requestAnimationFrame(() => setTimeout(() => resolve(performance.now() - timeStamp))),
        { capture: true, once: true },
      );
    }),
  }));
  await page.keyboard.press(letter);
  return repaint.evaluate(({ time }) => time);
}

/** The middle one of several letters, with 5,000 meetings in the list. */
export async function benchMeetingsSearch(appFolder: string): Promise<number> {
  const server = await startServer({ world: new World(), app: { folder: appFolder } });
  const browser = await chromium.launch({ executablePath: installedChromium() });
  try {
    await createControlClient(server.url)('fillMeetings', 5000);
    const page = await browser.newPage({ viewport: { width: 390, height: 844 } });
    await page.goto(`${server.url}/meetings`);
    await page.getByRole('textbox', { name: 'Szukaj mitingu' }).click();
    const times: number[] = [];
    for (const letter of LETTERS) times.push(await repaintTime(page, letter));
    return middle(times);
  } finally {
    await browser.close();
    await server.close();
  }
}
