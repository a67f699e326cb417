/*
 * Works the day counter through its form: a member enters the day they count from, and the number
 * of days shows on the Dziś tab behind a card that has to be tapped first. openCounter comes first
 * in both tests, because the field and button helpers look for names on the screen it leads to.
 * The first test also works the phone around the app, ringing the reminder and sending the app to
 * the background, while the second stays in the form.
 */
import { expect, type Page } from '@playwright/test';
import { test } from '../fixtures';

async function openCounter(app: Page) {
  await app.getByRole('tab', { name: 'Więcej' }).click();
  await app.getByRole('button', { name: 'Ustawienia' }).click();
  await app.getByRole('button', { name: 'Licznik dni' }).click();
}

const field = (app: Page, name: string) => app.getByRole('textbox', { name });
/**
 * The last match in the document is clicked, so a name that occurs twice doesn't stop the test on
 * Playwright's demand for a single match.
 */
const press = (app: Page, name: string) =>
  app.getByRole('button', { name, exact: true }).last().click();

/** The card on the screen that is open. */
const card = (app: Page, name: string | RegExp) =>
  app.getByRole('button', { name }).filter({ visible: true });
const HIDDEN = 'Licznik ukryty, dotknij dwukrotnie, żeby zobaczyć';

test('the member counts their days, which only they get to see', async ({ app, phone }) => {
  await phone.choose('Notifications', 'allowed');
  await openCounter(app);
  await app.getByRole('switch', { name: 'Pokazuj licznik dni' }).click();
  await field(app, 'Dzień').fill('29');
  await field(app, 'Miesiąc').fill('2');
  // The year 24 is not taken for 2024, which has a 29 February, so the date is refused until four
  // digits are typed.
  await field(app, 'Rok').fill('24');
  await press(app, 'Zapisz');
  await expect(app.getByText('Wpisz poprawną datę.')).toBeVisible();

  await field(app, 'Rok').fill('2024');
  await field(app, 'Etykieta (opcjonalnie)').fill('Bez gry');
  await app.getByRole('switch', { name: 'Przypomnij w dniu rocznicy' }).click();
  // 29 February is missing from common years, so the next anniversary falls on the 28th or the
  // 29th depending on when the test runs. Both are accepted here and in the phone's list below.
  await expect(app.getByText(/^Następna rocznica: 2[89] lutego 20\d\d$/)).toBeVisible();
  await press(app, 'Zapisz');
  await expect(app.getByText('Zapisano.')).toBeVisible();
  await phone.page.getByText('Scheduled (').click();
  await expect(phone.page.getByRole('list', { name: 'Scheduled' })).toContainText(/2[89]\.02\./);

  await phone.page.getByRole('button', { name: 'Ring now' }).first().click();
  await phone.page.getByRole('button', { name: 'Open', exact: true }).click();
  // One Dziś tab in the document shows that opening the reminder has not laid a second set of tabs
  // over the first.
  await expect(app.getByRole('tab', { name: 'Dziś' })).toHaveCount(1);
  await card(app, HIDDEN).click();
  await expect(card(app, /^Bez gry: \d+ dni$/)).toBeVisible();
  // Leaving the app hides the number again. The click on the hidden card checks this too, since it
  // would time out if the number were still shown. Changing tabs must do the same.
  await phone.choose('The app is', 'in the background');
  await phone.choose('The app is', 'in front');
  await card(app, HIDDEN).click();
  await app.getByRole('tab', { name: 'Więcej' }).click();
  await app.getByRole('tab', { name: 'Dziś' }).click();
  await expect(card(app, HIDDEN)).toBeVisible();
});

test('starting again keeps everything but the day', async ({ app }) => {
  await openCounter(app);
  await app.getByRole('switch', { name: 'Pokazuj licznik dni' }).click();
  await app.getByRole('switch', { name: 'Ukryj liczbę' }).click();
  await field(app, 'Rok').fill('2020');
  await press(app, 'Zapisz');
  await expect(app.getByText('Zapisano.')).toBeInViewport();
  // This label is typed but not saved, so starting again must drop it and leave the field as empty
  // as the saved label was.
  await field(app, 'Etykieta (opcjonalnie)').fill('Niezapisane');
  await press(app, 'Zacznij od nowa');
  await press(app, 'Zacznij od nowa');
  await expect(app.getByText('Dni: 0').last()).toBeVisible();
  await expect(field(app, 'Etykieta (opcjonalnie)')).toHaveValue('');
});
