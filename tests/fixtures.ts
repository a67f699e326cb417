import { test as base, expect, type Locator, type Page } from '@playwright/test';
import { type Control, createControlClient } from '../server/controlClient';
import { type RunningServer, startServer } from '../server/startServer';
import { World } from '../server/world';
import type { Member } from '../server/worlds/members';

interface Fixtures {
  /** Who is signed in when the app opens: `test.use({ member: members.anna })`. */
  member: Member | null;
  running: RunningServer;
  /** What happens on the server's side: `await server('setModules', { feedback: false })`. */
  server: Control;
  /** The app, opened at its start as a person opens it. */
  app: Page;
  /** The rest of the phone, with the switches that a person has on the phone page. */
  phone: Phone;
}

export const test = base.extend<Fixtures>({
  member: [null, { option: true }],
  // biome-ignore lint/correctness/noEmptyPattern: the runner reads a fixture's needs from here.
  running: async ({}, use) => {
    const running = await startServer({ world: new World(), app: { folder: 'dist' } });
    await use(running);
    await running.close();
  },
  baseURL: ({ running }, use) => use(running.url),
  server: ({ running }, use) => use(createControlClient(running.url)),
  storageState: async ({ member, running, server }, use) => {
    const signIn = async ({ phone }: Member) => ({
      origin: running.url,
      localStorage: [await server('signIn', phone)],
    });
    await use({ cookies: [], origins: member ? [await signIn(member)] : [] });
  },
  phone: async ({ context, running }, use) => {
    const page = await context.newPage();
    await page.goto(`${running.url}/phone?alone`);
    await use(new Phone(page));
  },
  app: async ({ page, running }, use) => {
    await page.goto(running.url);
    await use(page);
  },
});

/** As a link of the app's own opens a screen; by its address, only the open ones can be reached. */
export async function openLink(app: Page, path: string) {
  await app.goto('/');
  // Shown once the app knows for sure what is switched on.
  await app.getByRole('tab', { name: 'Więcej' }).click();
  await expect(app.getByRole('button', { name: 'Konto', exact: true })).toBeVisible();
  await app.evaluate((address) => {
    history.pushState(null, '', address);
    dispatchEvent(new PopStateEvent('popstate'));
  }, path);
}

/** As when the first tap of a double tap has brought this under the finger. */
export async function secondTapOn(target: Locator) {
  await target.hover();
  const { mouse } = target.page();
  await mouse.down({ clickCount: 2 });
  await mouse.up({ clickCount: 2 });
}

export class Phone {
  constructor(readonly page: Page) {}

  /** For example `choose('Text size', '2 ×')`. */
  async choose(setting: string, option: string) {
    await this.page.getByLabel(setting, { exact: true }).selectOption(option);
  }

  async tick(setting: string, item: string) {
    await this.page.getByRole('group', { name: setting }).getByLabel(item).check();
  }

  async untick(setting: string, item: string) {
    await this.page.getByRole('group', { name: setting }).getByLabel(item).uncheck();
  }

  handedOver() {
    return this.page.getByRole('list', { name: 'Handed to other apps' });
  }
}
