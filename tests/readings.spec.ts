/*
 * Walks through the reading screens in the app's page and plays the phone from a second page,
 * where voices, sound and failures are chosen and where the spoken text can be seen. A test acts
 * on one page and then looks at the app, or at the phone's status, for the effect. The fake clock
 * is shared by the tests and is moved by hand where midnight or speech matters. Failures are
 * switched on only after the steps that need a working phone or server.
 */
import { expect, type Page } from '@playwright/test';
import { type Phone, test } from './fixtures';
import { storedFiles } from './storedFiles';

/**
 * With a string, `exact` demands the whole name, so 'Poranna kawa' does not find the row 'Poranna
 * kawa: ...'. A RegExp ignores `exact`, hence the anchors in the patterns.
 */
const button = (app: Page, name: string | RegExp) => app.getByRole('button', { name, exact: true });
const title = (app: Page, name: string) => app.getByRole('heading', { name, exact: true });
const spoken = (phone: Phone) => phone.page.getByRole('status', { name: 'Read aloud' });
const position = (app: Page) => app.getByText(/^Fragment \d+ z \d+$/);

/**
 * Opens an address inside the running app, as a tapped reminder does: the browser goes forward to a
 * page that was there before, under another address.
 */
async function follow(app: Page, address: string) {
  await button(app, /^Poranna kawa: /).click();
  await expect(button(app, 'Następny dzień')).toBeVisible();
  // The state is copied while the reading is open, because after going back `history.state` is
  // that of Today.
  const page = await app.evaluate(() => history.state);
  await app.goBack();
  await expect(title(app, 'Czytanki na dziś')).toBeVisible();
  await app.evaluate(
    ([state, target]) => {
      history.pushState(state, '', target);
      // `pushState` changes the address without firing an event, so `popstate` is sent by hand to
      // make the app look at it.
      dispatchEvent(new PopStateEvent('popstate'));
    },
    [page, address],
  );
}

async function openSettings(app: Page) {
  await app.getByRole('tab', { name: 'Więcej' }).click();
  await button(app, 'Ustawienia').click();
  await button(app, /^Czytanki/).click();
}

test.beforeEach(async ({ page }) => {
  // Two hours before midnight on the last day of February 2027, which is no leap year, so the next
  // day is 1 March. The hook asks for `page` alone, so the clock is installed before Playwright
  // sets up what only the test body asks for.
  await page.clock.install({ time: '2027-02-28T22:00:00+01:00' });
});

test('a person reads today’s page, a day back, another series, and is back at once', async ({
  app,
}) => {
  await button(app, /^Listy do siebie: /).click();
  await expect(app.getByText('To tylko początek. Całość przeczytasz u źródła.')).toBeVisible();
  await button(app, 'Następny dzień').click();
  await expect(button(app, 'Wybierz dzień: 1 marca')).toBeVisible();
  await button(app, 'Wybierz dzień: 1 marca').click();
  await button(app, 'Miesiąc: grudzień').click();
  await button(app, '24 grudnia').click();
  await button(app, 'Poranna kawa').click();
  await expect(title(app, 'Jedno wolne krzesło')).toBeVisible();
  // One step back must reach Today, though two changes of day and one of series came before: none
  // of them may leave an entry in the history.
  await app.goBack();
  await expect(title(app, 'Czytanki na dziś')).toBeVisible();
});

test('at midnight Today turns the page', async ({ app, server }) => {
  await server('changeReading', 'poranna-kawa', { month: 3, day: 1 }, null);
  await expect(button(app, /^Poranna kawa: /)).toBeVisible();
  // 22:00:00 plus 02:00:02 gives 00:00:02 on 1 March, the day whose text was taken away above.
  await app.clock.fastForward('02:00:02');
  await button(app, 'Poranna kawa: na ten dzień nie mamy jeszcze czytanki').click();
  await expect(title(app, 'Na ten dzień nie mamy jeszcze czytanki')).toBeVisible();
});

test('the chosen series are there offline, and the others leave the phone', async ({
  app,
  server,
}) => {
  await openSettings(app);
  await app.getByRole('switch', { name: 'Pytanie na wieczór: wyłączona' }).click();
  const coffee = app.getByRole('switch', { name: 'Poranna kawa: włączona' });
  // The state is part of the switch's name, so a changed switch needs a new locator. Waiting for
  // it to be enabled keeps the next click from coming too early.
  await expect(coffee).toBeEnabled();
  await coffee.click();
  await expect(app.getByRole('switch', { name: 'Poranna kawa: wyłączona' })).toBeEnabled();

  const chosen = 'readings:index["listy-do-siebie","pytanie-na-wieczor"]';
  // The file for exactly these two series must be stored before requests start to get lost, or the
  // offline start would have nothing to show.
  await expect.poll(() => storedFiles(app)).toContain(chosen);

  await server('orderNext', 'GET /api/readings/sources', { lost: 'request', times: 99 });
  await app.goto('/');
  // The pattern would also find the series that was switched off. `toHaveText` with a list checks
  // number and order, so a third row fails the test.
  const rows = app.getByRole('button', { name: /^(Listy|Pytanie|Poranna).*: / });
  await expect(rows).toHaveText([/^Listy do siebie/, /^Pytanie na wieczór/]);
});

test('a choice that can’t be stored is taken back aloud', async ({ app, phone }) => {
  await openSettings(app);
  await phone.tick('Fails', 'database write');
  const coffee = app.getByRole('switch', { name: 'Poranna kawa: włączona' });
  await coffee.click();
  await expect(app.getByText('Nie udało się zapisać. Spróbuj ponownie.')).toBeVisible();
  // The locator includes 'włączona', so both the name and the checked state must have returned.
  await expect(coffee).toBeChecked();
});

test('a text is read aloud, paused, resumed and stopped', async ({ app, phone }) => {
  await button(app, /^Poranna kawa: /).click();
  await button(app, 'Odsłuchaj ten tekst').click();
  await expect(spoken(phone)).toHaveText('Poranna kawa.');
  await app.clock.runFor(2000);
  // A range, because the exact fragment reached after two seconds is not what is tested.
  await expect(position(app)).toHaveText(/^Fragment [3-5]/);
  await phone.choose('Sound', 'headphones pulled out');
  await expect(app.getByText('Odsłuch wstrzymany - odłączono słuchawki.')).toBeVisible();
  const stoppedAt = await position(app).innerText();
  await expect(spoken(phone)).toHaveText('Silence.');

  await app.goBack();
  await button(app, /^Poranna kawa: /).click();
  await button(app, 'Wznów').click();
  // Leaving the page and coming back must keep the place: resuming starts at the fragment noted
  // above, not at the first.
  await expect(position(app)).toHaveText(stoppedAt);
  await phone.choose('Sound', 'taken by another app');
  await expect(app.getByText(/Odsłuch przerwany przez inne nagranie/)).toBeVisible();
  // While another app holds the sound, resuming is refused with a message of its own. It works
  // only after 'free' is chosen.
  await button(app, 'Wznów').click();
  await expect(app.getByText(/trwa połączenie albo inne nagranie/)).toBeVisible();
  await phone.choose('Sound', 'free');
  await button(app, 'Wznów').click();
  await button(app, 'Zatrzymaj').click();
  await expect(button(app, 'Odsłuchaj ten tekst')).toBeVisible();
  await expect(spoken(phone)).toHaveText('Silence.');
});

test('without a Polish voice the bar leads to where there is one', async ({ app, phone }) => {
  await phone.choose('Polish voice', 'none');
  await button(app, /^Poranna kawa: /).click();
  await expect(app.getByText(/w telefonie nie ma polskiego głosu/)).toBeVisible();
  // With the phone unable to open its settings screen, the button has to fall back to telling the
  // person to open it by hand.
  await phone.tick('Fails', 'activity');
  await button(app, 'Ustawienia mowy').click();
  await expect(app.getByText(/Otwórz je ręcznie/)).toBeVisible();
});

test('asked to read aloud, the page waits for the engine to wake, and begins once', async ({
  app,
  phone,
}) => {
  await phone.choose('Polish voice', 'no speech engine');
  await follow(app, '/readings/today?listen=1&day=1224');
  await expect(app.getByText(/w telefonie nie ma polskiego głosu/)).toBeVisible();
  await phone.choose('Polish voice', 'on the phone');
  await app.clock.runFor(6000);
  // The address has lost `listen=1` and names a series and a day, so it no longer carries the
  // request to read aloud.
  await expect(app).toHaveURL(/\/readings\/poranna-kawa\/1224$/);
  await button(app, 'Zatrzymaj').click();
  await expect(button(app, 'Odsłuchaj ten tekst')).toBeVisible();
});

// 'constructor' is a name that plain JavaScript objects inherit, so a careless lookup by key would
// find something. 0230 is 30 February, a day in no year. The third series exists but starts
// switched off.
for (const [address, says] of [
  ['/readings/constructor/0101', 'Nie ma takiej serii czytanek.'],
  ['/readings/poranna-kawa/0230', 'Nie ma takiego dnia.'],
  ['/readings/pytanie-na-wieczor/0101', /^Ta seria czytanek jest wyłączona/],
] as const) {
  test(`${address} says why it shows no reading`, async ({ app }) => {
    await follow(app, address);
    await expect(app.getByText(says)).toBeVisible();
  });
}
