/*
 * Starts the app under different conditions and checks which screen comes up: stored or withheld
 * features, storage held by another page, no server, an old version, odd addresses. What a start
 * should remember is first brought about in the running app, then the page is reloaded or opened
 * anew. Other tests keep the app running and change the phone or the server under it, sending the
 * app to the background and back where it has to notice.
 */
import { expect } from '@playwright/test';
import { test } from './fixtures';

const tab = (name: string) => ({ name, exact: true });

test('a first start opens on Today with its five tabs', async ({ app }) => {
  await expect(app.getByRole('heading', { name: 'Dzień dobry' })).toBeVisible();
  for (const name of ['Dziś', 'Mitingi', 'Ludzie', 'Materiały', 'Więcej']) {
    await expect(app.getByRole('tab', tab(name))).toBeVisible();
  }
});

test('the last known features show before the server has answered', async ({ app, server }) => {
  // The features must have arrived once before the answer is held back, or there would be none to
  // remember.
  await expect(app.getByRole('tab', tab('Mitingi'))).toBeVisible();
  await server('hold', 'GET /api/config');
  await app.reload();

  await expect(app.getByRole('tab', tab('Mitingi'))).toBeVisible();
  await app.getByRole('tab', tab('Więcej')).click();
  const account = app.getByRole('button', { name: 'Konto', exact: true });
  await expect(app.getByRole('button', { name: 'Ustawienia', exact: true })).toBeVisible();
  // The account button waits for the real answer, so its absence proves that the tabs above came
  // from what was stored.
  await expect(account).toBeHidden();

  await server('release', 'GET /api/config');
  await expect(account).toBeVisible();
});

test('a page waits until the one before has let go of the stored data', async ({
  app,
  context,
  baseURL,
}) => {
  // Offered only to somebody whose reminders could be read.
  const offer = 'Ustaw kilka spokojnych przypomnień';
  await expect(app.getByText(offer)).toBeVisible();
  // A page of the same context shares the stored data with the first one, which still has it open.
  const next = await context.newPage();
  await next.goto(baseURL ?? '');
  // A real pause, so that the second page meets the data while it is taken and has to go on
  // waiting until the first closes.
  await next.waitForTimeout(3000);
  await app.close();
  await expect(next.getByText(offer)).toBeVisible();
});

test('a first start that was broken off costs no data', async ({ phone, page, running }) => {
  // This test does not ask for `app`, so the leftover folder with a single file is there before
  // the app is first loaded.
  await phone.page.evaluate(async () => {
    const root = await navigator.storage.getDirectory();
    const folder = await root.getDirectoryHandle('expo-sqlite', { create: true });
    await folder.getFileHandle('the only one', { create: true });
  });
  await page.goto(running.url);
  await expect(page.getByText('Ustaw kilka spokojnych przypomnień')).toBeVisible();
});

test('a card that has just moved under the finger can not be pressed by mistake', async ({
  app,
}) => {
  await app.setViewportSize({ width: 390, height: 1400 });
  // The last of the cards to come.
  await expect(app.getByText('Ustaw kilka spokojnych przypomnień')).toBeVisible();
  const reading = app.getByRole('button', { name: /^Poranna kawa: / });
  // A trial click makes all of Playwright's checks without pressing, which shows that the row can
  // be reached before anything moves.
  await reading.click({ trial: true });

  // Not awaited here: the watching has to begin before the card above is closed, or the short
  // moment could be missed.
  const isOutOfReach = reading.evaluate(
    (row) =>
      new Promise<boolean>((resolve) => {
        const look = () => {
          const { left, top, width, height } = row.getBoundingClientRect();
          const target = document.elementFromPoint(left + width / 2, top + height / 2);
          // Looks at every frame for what lies at the middle of the row. As soon as it is
          // something else the answer is `isConnected`, so a row that was removed instead of
          // shielded gives false.
          if (row.contains(target)) requestAnimationFrame(look);
          else resolve(row.isConnected);
        };
        look();
      }),
  );
  await app.getByRole('button', { name: 'Zamknij' }).click();
  expect(await isOutOfReach).toBe(true);
  // Playwright waits until the row takes clicks again, so this also shows that the shield is
  // lifted.
  await reading.click();
  await expect(app.getByRole('button', { name: 'Odsłuchaj ten tekst' })).toBeVisible();
});

test('a feature that the server switches off leaves the screens', async ({
  app,
  server,
  phone,
}) => {
  await app.getByRole('tab', tab('Więcej')).click();
  const feedback = app.getByRole('button', { name: 'Uwagi o aplikacji' });
  await expect(feedback).toBeVisible();
  await server('setModules', { feedback: false, meetings: null });

  // The app asks again when it comes back, though not within five minutes.
  await phone.choose('Time since the start', '1 hour ahead');
  await phone.choose('The app is', 'in the background');
  await phone.choose('The app is', 'in front');
  await expect(feedback).toBeHidden();
  await expect(app.getByRole('tab', tab('Mitingi'))).toBeHidden();
});

test('too old an app asks for an update and still gives help', async ({ app, server }) => {
  await expect(app.getByRole('tab', tab('Dziś'))).toBeVisible();
  await server('setVersions', { min: '1.1.0' });
  await app.reload();
  await expect(app.getByRole('heading', { name: 'Zaktualizuj aplikację' })).toBeVisible();
  await expect(app.getByRole('tab')).toHaveCount(0);

  await app.getByRole('button', { name: 'Pomoc teraz' }).click();
  await expect(app.getByRole('heading', { name: 'Numer alarmowy 112' })).toBeVisible();
  // Help stays available on the update screen, but without the way to meetings.
  await expect(app.getByRole('button', { name: 'Najbliższy miting' })).toBeHidden();
});

test('the app starts without its fonts and without a server', async ({ app, phone, context }) => {
  await phone.tick('Fails', 'fonts');
  await phone.choose('Server', 'no address');
  await app.reload();
  await expect(app.getByRole('heading', { name: 'Dzień dobry' })).toBeVisible();
  await expect(app.getByRole('tab', tab('Więcej'))).toBeVisible();
  // Cut off only after the reload, because the page itself still has to be loaded.
  await context.setOffline(true);
  await app.getByRole('tab', tab('Więcej')).click();
  await expect(app.getByRole('button', { name: 'O aplikacji', exact: true })).toBeVisible();
});

test('screens for developers and closed features open by no address', async ({ app, running }) => {
  for (const path of ['/call-diagnostics', '/components-catalog']) {
    await app.goto(running.url + path);
    await expect(app.getByRole('heading', { name: 'Dzień dobry' })).toBeVisible();
  }
});

test('a link that says something twice opens its screen', async ({ app, running }) => {
  // A repeated key has two values, so a screen that expects a single string could stumble over it.
  await app.goto(`${running.url}/meetings?mode=nearest&mode=b&mine=0&mine=1`);
  await expect(app.getByRole('button', { name: 'Użyj mojej lokalizacji' })).toBeVisible();
});

test('an unknown address opens Today, and a screen opened by its address has a way back', async ({
  app,
  running,
}) => {
  // `/_sitemap` is a page that Expo Router adds by itself, and it must lead to Today like any
  // unknown address.
  for (const address of ['/no/such/screen', '/_sitemap']) {
    await app.goto(running.url + address);
    await expect(app.getByRole('heading', { name: 'Dzień dobry' })).toBeVisible();
  }
  // Opened directly, this screen has nothing of the app behind it, so Back has to lead to Today.
  await app.goto(`${running.url}/settings/applock`);
  await app.getByRole('button', { name: 'Wstecz' }).click();
  await expect(app.getByRole('heading', { name: 'Dzień dobry' })).toBeVisible();
});

test('after a flight the day is that of the place', async ({ app, phone }) => {
  // The 'en-CA' form is year-month-day, which `Date` reads as midnight UTC. Formatting in UTC
  // therefore keeps the day: '2027-03-01' stays 1 March, while New York time would make it 28
  // February.
  const dayIn = (timeZone: string) => {
    const now = new Date().toLocaleDateString('en-CA', { timeZone });
    return new Date(now).toLocaleDateString('pl-PL', {
      weekday: 'long',
      day: 'numeric',
      month: 'long',
      timeZone: 'UTC',
    });
  };
  // One of the two is on another day than Warsaw for most of any day.
  for (const [place, zone] of [
    ['Tokyo', 'Asia/Tokyo'],
    ['New York', 'America/New_York'],
  ] as const) {
    // In winter Tokyo is 8 hours ahead of Warsaw and New York 6 behind, so for 14 hours of the 24
    // one of them has another date.
    await phone.choose('The app is', 'in the background');
    await phone.choose('Time zone', place);
    await phone.choose('The app is', 'in front');
    await expect(app.getByText(dayIn(zone))).toBeVisible();
  }
});

test('a second tap on a screen that the first has left does nothing', async ({ app }) => {
  // Clicks the element directly, because Playwright's own click would wait for it to be reachable
  // and never hit a screen that is leaving. `last` picks the topmost screen, as those below can
  // still be in the document.
  const tapTwice = (name: string) =>
    app
      .getByRole('button', { name, exact: true })
      .last()
      .evaluate(async (button: HTMLElement) => {
        button.click();
        await new Promise((resolve) => setTimeout(resolve, 50));
        button.click();
      });
  await tapTwice('Pomoc teraz');
  await app.getByRole('button', { name: 'Wstecz' }).click();
  await app.getByRole('tab', { name: 'Więcej' }).click();
  await tapTwice('Ustawienia');
  await app.getByRole('button', { name: /^Licznik dni/ }).click();
  await tapTwice('Wstecz');
  // Two taps on Back may go only one step, to the settings and not past them.
  await expect(app.getByRole('heading', { name: 'Ustawienia' })).toBeVisible();
  await app.getByRole('button', { name: 'Wstecz' }).click();
  await expect(app.getByRole('tab', { name: 'Więcej' })).toBeVisible();
});
