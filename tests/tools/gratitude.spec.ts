/*
 * Checks that the gratitude journal keeps what a member types. A day's entry is written in
 * numbered points and saved, and the tests then disturb it: midnight passes, another entry is
 * tapped, or a second journal opens over the first. Text that is not saved holds the form on its
 * day, while a saved entry lets it move on. openJournal leads to the form that write fills, and
 * aDayLater moves the phone's clock between the steps.
 */
import { expect, type Page } from '@playwright/test';
import { type Phone, test } from '../fixtures';

/**
 * Two journals can be open one over the other, and the filter picks the fields of the one on the
 * screen.
 */
const point = (app: Page, number: number) =>
  app.getByRole('textbox', { name: `Punkt ${number}` }).filter({ visible: true });
const press = (app: Page, name: string) =>
  app.getByRole('button', { name, exact: true }).filter({ visible: true }).last().click();
/**
 * The words match a part of the name, so 'Spacer' also finds the row 'Spacer, Telefon do brata'.
 * The check that no such row is left after the removal relies on this.
 */
const row = (app: Page, words: string) => app.getByRole('button', { name: words });

async function openJournal(app: Page) {
  await app.getByRole('tab', { name: 'Więcej' }).click();
  await press(app, 'Wdzięczność');
}

async function write(app: Page, words: string) {
  await point(app, 1).fill(words);
  await press(app, 'Zapisz');
  await expect(app.getByText('Zapisano.')).toBeVisible();
}

/** The app learns the hour when it comes back to the front. */
async function aDayLater(phone: Phone) {
  await phone.choose('The app is', 'in the background');
  await phone.choose('Clock', '1 day ahead');
  await phone.choose('The app is', 'in front');
}

test('typed words survive midnight, a stray tap and the way back', async ({ app, phone }) => {
  await openJournal(app);
  await press(app, 'Zapisz');
  await expect(app.getByText('Wpisz przynajmniej jeden punkt.')).toBeVisible();
  await write(app, 'Spacer');
  // Saved once more as it is, it is nobody else's.
  await press(app, 'Zapisz');

  // The second point is left unsaved when the day changes, so the form has to stay with
  // yesterday's entry and say so in its heading.
  await point(app, 2).fill('Telefon do brata');
  await aDayLater(phone);
  const ofYesterday = app.getByRole('heading', { name: /^Wpis z dnia/ });
  await expect(ofYesterday).toBeVisible();
  // Without the second point the form equals the saved entry again. It must still not jump to the
  // new day under the member's hands.
  await point(app, 2).clear();
  await expect(ofYesterday).toBeVisible();
  await point(app, 2).fill('Telefon do brata');
  await expect(point(app, 2)).toHaveValue('Telefon do brata');
  // These are functions so that each way out is tried in its own turn. Each one raises a question,
  // and cancelling must leave the unsaved point in place for the next.
  for (const leave of [
    () => row(app, 'Spacer').click(),
    () => press(app, 'Przejdź do dzisiejszego wpisu'),
    () => press(app, 'Wstecz'),
  ]) {
    await leave();
    await app.getByRole('button', { name: 'Anuluj' }).click();
    await expect(point(app, 2)).toHaveValue('Telefon do brata');
  }
  // Saving after midnight adds the point to yesterday's entry, as the row shows; today's entry
  // still starts empty.
  await press(app, 'Zapisz');
  await expect(row(app, 'Spacer, Telefon do brata')).toBeVisible();

  await press(app, 'Przejdź do dzisiejszego wpisu');
  await expect(point(app, 2)).toHaveValue('');
  await write(app, 'Cisza');
  await row(app, 'Spacer, Telefon do brata').click();
  await press(app, 'Usuń wpis');
  await press(app, 'Usuń');
  await expect(row(app, 'Spacer')).toBeHidden();
  // With the older entry removed, the form turns to today's entry and shows its saved text.
  await expect(point(app, 1)).toHaveValue('Cisza');
});

test('what was said of one day’s entry is gone with that day', async ({ app, phone }) => {
  await openJournal(app);
  await write(app, 'Spacer');
  // Nothing is unsaved here, so the form goes to the new day by itself, empty and without the
  // message about the old one.
  await aDayLater(phone);
  await expect(point(app, 1)).toHaveValue('');
  await expect(app.getByText('Zapisano.')).toBeHidden();
});

test('an old draft does not replace what has been written since unless the member says so', async ({
  app,
  phone,
}) => {
  await openJournal(app);
  await app.getByRole('switch', { name: 'Przypominaj wieczorem' }).click();
  await press(app, 'Zezwól');
  await point(app, 1).fill('Stary szkic');
  // The list of reminders opens over the journal, and leads to a second one.
  await phone.page.evaluate(() => {
    const content = { title: '', body: '', data: {}, categoryIdentifier: null };
    const request = { identifier: 'rem:gone:d:1', trigger: null, content };
    const response = { actionIdentifier: 'tap', notification: { date: 1, request } };
    localStorage.setItem('phone:arrival:1', JSON.stringify({ kind: 'response', response }));
  });
  await row(app, 'Wdzięczność (z ekranu').click();
  // The second journal saves an entry for the same day while the first one, underneath, still
  // holds its old draft.
  await write(app, 'Herbata');
  // The first step back closes the second journal, the next one the list of reminders.
  await press(app, 'Wstecz');
  await press(app, 'Wstecz');

  // The stored entry is newer than the draft, so saving asks first. Cancelling keeps both, the
  // stored entry in the list and the draft in the form; only the second answer replaces one with
  // the other.
  await press(app, 'Zapisz');
  await press(app, 'Anuluj');
  await expect(row(app, 'Herbata')).toBeVisible();
  await expect(point(app, 1)).toHaveValue('Stary szkic');
  await press(app, 'Zapisz');
  await press(app, 'Zastąp');
  await expect(row(app, 'Stary szkic')).toBeVisible();
});

test('the evening reminder rings at its hour and opens the journal', async ({ app, phone }) => {
  await openJournal(app);
  const reminder = app.getByRole('switch', { name: 'Przypominaj wieczorem' });
  await app.getByRole('textbox', { name: 'Godzina (0-23)' }).fill('24');
  await reminder.click();
  await expect(app.getByText('Godzina musi być z zakresu 0-23')).toBeVisible();
  // A refused hour must leave the switch off, or the member would count on a reminder that was not
  // set.
  await expect(reminder).not.toBeChecked();

  await app.getByRole('textbox', { name: 'Godzina (0-23)' }).fill('20');
  await reminder.click();
  await press(app, 'Zezwól');
  await expect(app.getByText('Przypomnienie zapisane.')).toBeVisible();

  // The journal is left first, so that it is the reminder that opens it again. The write below
  // fails if it doesn't.
  await app.goBack();
  await phone.page.getByText('Scheduled (').click();
  await phone.page.getByRole('button', { name: 'Ring now' }).click();
  await phone.page.getByRole('button', { name: 'Open', exact: true }).click();
  await write(app, 'Herbata');
  await expect(row(app, 'Herbata')).toBeVisible();
});
