/*
 * Follows a member who makes herself available for a talk: how others see her, how she extends or
 * ends it, and how signing out, a reminder or a phone call affects it. The screen shows what the
 * app believes and `availablePeople` what the server tells others, and many tests compare the two
 * after a lost request or answer. Tests often leave a tab and return to it, as this makes the app
 * fetch afresh. Where the server's list is read directly, a text on the screen is usually awaited
 * first, so that the request has finished.
 */
import { type Browser, expect, type Page } from '@playwright/test';
import type { Control } from '../server/controlClient';
import { members } from '../server/worlds/members';
import { AccountSteps } from './account/steps';
import { test } from './fixtures';

test.use({ member: members.anna });

const button = (app: Page, name: string | RegExp) => app.getByRole('button', { name, exact: true });
const openTab = (app: Page, name: string) => app.getByRole('tab', { name, exact: true }).click();

/** Half an hour, as the sheet proposes. */
async function becomeAvailable(app: Page, kind = 'Mogę porozmawiać') {
  await openTab(app, 'Ludzie');
  // `kind` names both the button that opens the sheet and, after "Włącz:", the one that confirms.
  await button(app, kind).click();
  // Turns off hiding during calls, which is on at first. Tests that leave it on have to deal with
  // permissions and the background service.
  await app.getByRole('switch', { name: /^Ukrywaj mnie/ }).click();
  await button(app, `Włącz: ${kind}`).click();
}

/**
 * Exact, because longer texts such as "Jesteś widoczny do 20:00" begin with the same words.
 */
const visible = (app: Page) => app.getByText('Jesteś widoczny', { exact: true });
const row = (app: Page, name: string) =>
  app.getByRole('button', { name: `Więcej działań: ${name}` });

/**
 * `toContainEqual` compares whole entries, so each field has to agree. "can_talk" belongs to the
 * default kind of `becomeAvailable`.
 */
const ANNA = { display: 'Anna · Kraków · AH', tag: '1000', kind: 'can_talk' };

test('two people find each other, until one of them has had enough', async ({
  app,
  browser,
  running,
  server,
}) => {
  // Empties the list first, so that the only number Marek can ask for is Anna's.
  await server('leaveAvailable');
  await becomeAvailable(app);
  await expect(visible(app)).toBeVisible();
  await openTab(app, 'Dziś');
  await expect(app.getByRole('link', { name: /^Jesteś widoczny do \d\d:\d\d$/ })).toBeVisible();

  const marek = await otherPhone(browser, running.url, await server('signIn', members.marek.phone));
  await openTab(marek, 'Ludzie');
  await marek.getByRole('button', { name: /^Pokaż numer/ }).click();
  await expect(marek.getByRole('button', { name: /^Zadzwoń/ })).toBeVisible();
  await expect(marek.getByText(/000 ?000 ?101/)).toBeVisible();

  await openTab(app, 'Ludzie');
  await button(app, 'Wyłącz dostępność').click();
  await expect(app.getByText('Dostępność wyłączona.')).toBeVisible();
  // Marek's list is fetched again when he comes back to the tab; his open page is not expected to
  // change by itself.
  await openTab(marek, 'Dziś');
  await openTab(marek, 'Ludzie');
  await expect(marek.getByText('Nikt teraz nie zgłosił gotowości do rozmowy.')).toBeVisible();
});

/**
 * A context of its own keeps the two members' storage apart. The session is in local storage
 * before the first load, so the page opens signed in. `url` serves both as the origin of that
 * storage and as the address to open.
 */
async function otherPhone(
  browser: Browser,
  url: string,
  session: { name: string; value: string },
): Promise<Page> {
  const context = await browser.newContext({
    storageState: { cookies: [], origins: [{ origin: url, localStorage: [session] }] },
  });
  const page = await context.newPage();
  await page.goto(url);
  return page;
}

test('a lost answer is no reason to stay visible without knowing it', async ({ app, server }) => {
  // Two lost answers use up the request and one repeat, which leaves the app unsure. The server
  // has switched her on all the same, as the check of its list shows.
  await server('orderNext', 'PUT /api/account/availability', { lost: 'answer', times: 2 });
  await becomeAvailable(app);
  await expect(app.getByText('Nie wiemy, czy dostępność się włączyła.')).toBeVisible();
  expect(await server('availablePeople')).toContainEqual(ANNA);

  await app.reload();
  await openTab(app, 'Dziś');
  // After the restart the app can't ask whether she is visible. It must still offer to switch off,
  // going by what it had noted before.
  await server('orderNext', 'GET /api/account/availability', { lost: 'request', times: 9 });
  await openTab(app, 'Ludzie');
  await openTab(app, 'Dziś');
  await button(app, 'Wyłącz dostępność').first().click();
  // Waits until the button is gone, since the server may only be asked once the switching off has
  // gone through.
  await expect(button(app, 'Wyłącz dostępność')).toHaveCount(0);
  expect(await server('availablePeople')).not.toContainEqual(ANNA);
});

test('an availability that ends while the member extends it is switched on anew', async ({
  app,
  server,
}) => {
  await becomeAvailable(app);
  await button(app, 'Przedłuż dostępność').click();
  await expect(app.getByText(/^Obecnie do/)).toBeVisible();
  // With 0 the availability ends at once, while the form for extending it is still open. On return
  // the form for a new one must stand there, recognised by its switch.
  await server('takeOverAvailability', members.anna.phone, 0);
  await openTab(app, 'Dziś');
  await openTab(app, 'Ludzie');
  await expect(app.getByText(/^Obecnie do/)).toHaveCount(0);
  await expect(app.getByRole('switch', { name: /^Ukrywaj mnie/ })).toBeVisible();
});

test('an extension never shortens what another phone has extended by more', async ({
  app,
  server,
}) => {
  await becomeAvailable(app);
  await button(app, 'Przedłuż dostępność').click();
  const choice = app.getByRole('radio', { name: '1 godzina' });
  await choice.click();
  // Another phone extends by 180, beyond the one hour chosen here. Sending the old choice would
  // cut the time short, so the option disappears and the button is disabled until something else
  // is chosen.
  await server('takeOverAvailability', members.anna.phone, 180);
  await openTab(app, 'Dziś');
  await openTab(app, 'Ludzie');
  await expect(choice).toHaveCount(0);
  await expect(button(app, 'Włącz: Mogę porozmawiać')).toBeDisabled();
});

test('Today tells of an availability that another phone has switched on', async ({
  app,
  server,
}) => {
  await server('takeOverAvailability', members.anna.phone);
  await app.reload();
  await expect(app.getByRole('link', { name: /^Jesteś widoczny do/ })).toBeVisible();
});

test.describe('whoever leaves is hidden first', () => {
  let account: AccountSteps;
  // She has to be visible first, or the check after each test would pass without anything having
  // been switched off.
  test.beforeEach(async ({ app, server }) => {
    await becomeAvailable(app);
    await expect(visible(app)).toBeVisible();
    account = new AccountSteps(app, server);
  });

  // Makes the same demand of each way of leaving. It polls, because the last test ends with a tap
  // and does not wait for its effect.
  test.afterEach(async ({ server }) => {
    await expect.poll(() => server('availablePeople')).not.toContainEqual(ANNA);
  });

  test('by signing out, which asks when it does not work', async ({ server }) => {
    await account.open();
    // Hiding comes before signing out. When that request is lost, the app asks instead of leaving
    // her visible without a word, and the second try gets through.
    await server('orderNext', 'DELETE /api/account/availability', { lost: 'request' });
    await account.press('Wyloguj');
    await account.press('Wyloguj, zostaw dane');
    await account.sees('Dostępność nadal może być włączona');
    await account.press('Spróbuj ponownie');
    await account.sees('Wylogowano. Dane prywatne zostały na telefonie.');
  });

  test('by signing out everywhere', async () => {
    await account.open();
    await account.press('Wyloguj ze wszystkich urządzeń');
    // A wrong PIN stops the signing out, but by then she is already hidden. Both messages must
    // appear, so that she knows her availability is off although she is still signed in.
    await account.confirm('1111', 'Potwierdź');
    await account.press('Wyloguj, zostaw dane');
    await account.sees('Błędny PIN.');
    await account.sees('Dostępność została wyłączona.');
    await account.confirm(members.anna.pin, 'Potwierdź');
    await account.press('Wyloguj, zostaw dane');
    await account.sees('Wylogowano.');
  });

  test('by clearing the phone', async ({ app }) => {
    await openTab(app, 'Więcej');
    await account.press('Wyczyść dane prywatne');
    // Exact, or it would also match the button "Wyczyść dane prywatne" that opened the question.
    await app.getByRole('button', { name: 'Wyczyść', exact: true }).click();
  });
});

test('whoever became visible while the disk was full hears of it when signing out', async ({
  app,
  phone,
  server,
}) => {
  // The server switches her on while the phone can't write it down. The fault ends before the
  // restart, so from then on only the missing note is left of it.
  await phone.tick('Fails', 'database write');
  await becomeAvailable(app);
  await expect(visible(app)).toBeVisible();
  await phone.untick('Fails', 'database write');
  await app.goto('/');
  await expect(app.getByRole('link', { name: /^Jesteś widoczny do/ })).toBeVisible();

  const account = new AccountSteps(app, server);
  await account.open();
  await account.press('Wyloguj');
  await account.press('Wyloguj, zostaw dane');
  await account.sees('Dostępność nadal może być włączona');
  // While the question is open she is still on the server's list, so the warning is true. Trying
  // again takes her off.
  expect(await server('availablePeople')).toContainEqual(ANNA);
  await account.press('Spróbuj ponownie');
  await account.sees('Wylogowano. Dane prywatne zostały na telefonie.');
  expect(await server('availablePeople')).not.toContainEqual(ANNA);
});

test('the list hides rather than show who may have left', async ({ app, server }) => {
  await openTab(app, 'Ludzie');
  await expect(row(app, 'Halina')).toBeVisible();
  // Leaves the tab before the loss is ordered, so that the next visit is the request that fails.
  await openTab(app, 'Dziś');
  await server('orderNext', 'GET /api/people/available', { lost: 'request' });
  await openTab(app, 'Ludzie');
  await expect(app.getByText('Brak połączenia - lista jest ukryta')).toBeVisible();
  // The rows loaded a moment ago must go as well: they could show somebody who has left since.
  await expect(row(app, 'Halina')).toHaveCount(0);
  await app.getByRole('button', { name: 'Spróbuj ponownie' }).click();
  await expect(row(app, 'Halina')).toBeVisible();

  await app.getByRole('tab', { name: 'Potrzebują rozmowy' }).click();
  await expect(row(app, 'Robert')).toBeVisible();
  await expect(row(app, 'Halina')).toHaveCount(0);
});

test('whom the member blocks is gone for good', async ({ app }) => {
  await openTab(app, 'Ludzie');
  await row(app, 'Halina').click();
  await button(app, 'Zablokuj: Halina').click();
  // The first tap opened a question with a button of its own; the last match is the one that
  // confirms.
  await app.getByRole('button', { name: 'Zablokuj', exact: true }).last().click();
  await expect(app.getByText('Zablokowano. Ta osoba zniknęła z listy.')).toBeVisible();
  await openTab(app, 'Dziś');
  await openTab(app, 'Ludzie');
  // Jan's row shows that the new list has loaded, so Halina is missing from the list itself.
  await expect(row(app, 'Jan')).toBeVisible();
  await expect(row(app, 'Halina')).toHaveCount(0);
});

test('a tap on the reminder switches on, once', async ({ app, phone, server }) => {
  // Five past six lies inside the reminder's proposed hours, 18:00 to 20:00. This comes before the
  // phone's settings, because it overwrites them.
  await setClock(app, server, '18:05');
  await phone.choose('Notifications', 'allowed');
  await openReminder(app);
  await button(app, 'Zapisz').click();
  const entry = button(app, 'Przypomnienie o włączeniu: codziennie 18:00, do 20:00');
  await expect(entry).toBeVisible();
  await app.getByRole('tab', { name: 'Więcej' }).click();
  await button(app, 'Przypomnienia').click();
  // Without this the notification keeps its text to itself, and the test could not recognise it.
  await app.getByRole('switch', { name: 'Pokazuj treść' }).click();

  await phone.page.getByText('Scheduled (').click();
  // Scheduled anew with its text: what is there before that will never ring.
  const scheduled = phone.page.getByRole('list', { name: 'Scheduled' });
  await expect(scheduled).toContainText('Włączyć dostępność do 20:00?');
  await scheduled.getByRole('button', { name: 'Ring now' }).first().click();
  const shown = phone.page.getByRole('list', { name: 'On display' });
  // Given before the tap, so that opening the notification switches on without another question.
  await phone.choose('Reading whether a call is on', 'allowed');
  await expect(shown).toContainText('Włączyć dostępność do 20:00?');
  await shown.getByRole('button', { name: 'Open' }).click();
  await expect(app.getByText('Włączono z przypomnienia - jesteś widoczny do 20:00')).toBeVisible();

  await button(app, 'Wyłącz dostępność').click();
  await expect(app.getByText('Dostępność wyłączona.')).toBeVisible();
  // A restart must not act on the same tap again, or she would be visible once more after
  // switching off.
  await app.reload();
  await expect(app.getByText('Nie jesteś teraz widoczny dla innych.')).toBeVisible();
  expect(await server('availablePeople')).not.toContainEqual(ANNA);
});

test('a call takes the member off the list until it is over', async ({ app, phone, server }) => {
  await phone.choose('Notifications', 'allowed');
  await openTab(app, 'Ludzie');
  await button(app, 'Mogę porozmawiać').click();
  // The switch for hiding during calls stays on here, so two requests for permission follow.
  await button(app, 'Włącz: Mogę porozmawiać').click();
  await button(app, 'Zezwól').click();
  await button(app, 'Zezwól').click();
  await expect(visible(app)).toBeVisible();
  // The notification that stays on the phone for as long as she is available; it has to follow
  // each change below.
  const ongoing = phone.page.getByRole('note');
  await expect(ongoing).toContainText('Jesteś widoczny jako dostępny: Do ');

  await phone.choose('On the line', 'in a messenger');
  await expect(app.getByText(/^Trwa rozmowa - na liście Cię teraz nie ma/)).toBeVisible();
  await expect(ongoing).toContainText('Teraz nie widać Cię na liście');
  expect(await server('availablePeople')).not.toContainEqual(ANNA);
  // She comes back to the list by herself when the call ends, without a tap.
  await phone.choose('On the line', 'nobody');
  await expect(visible(app)).toBeVisible();
  expect(await server('availablePeople')).toContainEqual(ANNA);

  await button(app, 'Wyłącz dostępność').click();
  await expect(ongoing).toHaveCount(0);
});

test('a phone that can’t hide the member during calls says so, and shows them to nobody', async ({
  app,
  phone,
}) => {
  // Both permissions are granted in advance, so the failing background service is the only
  // obstacle. She must then not be made visible at all.
  await phone.choose('Notifications', 'allowed');
  await phone.choose('Reading whether a call is on', 'allowed');
  await phone.tick('Fails', 'background service');
  await openTab(app, 'Ludzie');
  await button(app, 'Mogę porozmawiać').click();
  await button(app, 'Włącz: Mogę porozmawiać').click();
  await expect(app.getByText(/^Nie udało się uruchomić działania w tle/)).toBeVisible();
  await expect(app.getByText('Nie jesteś teraz widoczny dla innych.')).toBeVisible();
});

async function openReminder(app: Page) {
  await openTab(app, 'Ludzie');
  await button(app, 'Ustawienia').click();
  await button(app, /^Ustaw przypomnienie/).click();
}

/** The next time that it is so late in Poland, for the phone and the server. */
async function setClock(app: Page, server: Control, time: string) {
  // Gives a time such as "18:05:09". The seconds are ignored below, so the clock may end up to 59
  // seconds past the wanted minute.
  const inWarsaw = (instant: number) =>
    new Date(instant).toLocaleTimeString('pl', { timeZone: 'Europe/Warsaw' });
  const minutesOf = (clock: string) => {
    const [hour = 0, minute = 0] = clock.split(':').map(Number);
    return hour * 60 + minute;
  };
  // Adding a day before the remainder keeps the result between 0 and 1439. At 20:30, asking for
  // 18:05 gives (1085 - 1230 + 1440) % 1440 = 1295 minutes, which is 21 h 35 min ahead, on the
  // next day.
  const ahead = (minutesOf(time) - minutesOf(inWarsaw(Date.now())) + 1440) % 1440;
  await server('moveClock', ahead * 60_000);
  // The server and the phone move by the same amount, so they agree on the time. The stored entry
  // is replaced whole, so earlier choices on the phone's controls are lost, and the reload makes
  // the new one count.
  await app.evaluate(
    (wallClockAheadMs) =>
      localStorage.setItem('phone:controls', JSON.stringify({ wallClockAheadMs })),
    ahead * 60_000,
  );
  await app.reload();
}

test.describe('signed out', () => {
  // Overrides the member set for the whole file.
  test.use({ member: null });

  test('people learn that somebody is there', async ({ app, server }) => {
    await openTab(app, 'Ludzie');
    // Signed out, people get a number instead of names; when nobody is left, an invitation to sign
    // in takes its place.
    await expect(app.getByText(/^7 osób może teraz porozmawiać/)).toBeVisible();
    await server('leaveAvailable');
    await openTab(app, 'Dziś');
    await openTab(app, 'Ludzie');
    await expect(app.getByText(/^Po zalogowaniu zobaczysz osoby/)).toBeVisible();
  });
});
