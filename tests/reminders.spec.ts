/*
 * Follows reminders from the form in the app to the phone's list of scheduled notifications, and
 * from a tapped notification back to a screen. The app and the phone are separate pages: saving in
 * one fills `scheduled` in the other, ringing moves a notification to `onDisplay`, and pressing it
 * there reaches the app. A hook opens the scheduled list before each test, and the first group
 * also grants the permission, so no question interrupts saving. The later tests cover a refused
 * permission and a database that can't be read.
 */
import { expect, type Page } from '@playwright/test';
import { members } from '../server/worlds/members';
import { type Phone, test } from './fixtures';

/**
 * Starts from the tab bar, so a screen without tabs has to be left first.
 */
async function openReminders(app: Page) {
  await app.getByRole('tab', { name: 'Więcej' }).click();
  await app.getByRole('button', { name: 'Przypomnienia', exact: true }).click();
}

/**
 * Returns right after the click on save. Callers wait for the row before they ring or reload, and
 * in the refusal test the phone's question comes in between.
 */
async function addReminder(app: Page, text: string) {
  await app.getByRole('button', { name: 'Dodaj nowe przypomnienie' }).click();
  await app.getByRole('textbox', { name: 'Treść przypomnienia' }).fill(text);
  await app.getByRole('button', { name: 'Zapisz' }).click();
}

/**
 * The full stop closes the text inside the button's longer name, and the anchor keeps 'Oddech'
 * from matching 'Głęboki oddech'. The name enters the pattern unescaped, so it must hold no
 * special characters.
 */
const row = (app: Page, name: string) =>
  app.getByRole('button', { name: new RegExp(`^${name}\\.`) });
const textField = (app: Page) => app.getByRole('textbox', { name: 'Treść przypomnienia' });

const scheduled = (phone: Phone) => phone.page.getByRole('list', { name: 'Scheduled' });
const onDisplay = (phone: Phone) => phone.page.getByRole('list', { name: 'On display' });

/**
 * Takes the first scheduled entry, which is enough while there is one reminder. The entry stays
 * scheduled, so the same reminder can ring several times in a test.
 */
async function ring(phone: Phone) {
  await scheduled(phone).getByRole('button', { name: 'Ring now' }).first().click();
}

const press = (phone: Phone, button: string) =>
  onDisplay(phone).getByRole('button', { name: button }).first().click();

/** A reading's notification, as the phone keeps it. */
const READING = {
  identifier: 'rem:reading:d:0123abcd',
  trigger: { channelId: 'przypomnienia' },
  content: {
    title: 'Przypomnienie',
    body: 'Masz przypomnienie',
    data: { reminderId: 'reading', snooze: '15' },
    categoryIdentifier: 'czytanka',
  },
};

test.beforeEach(async ({ phone }) => {
  // A string given to `getByText` may match part of the text, so whatever follows the bracket does
  // not matter.
  await phone.page.getByText('Scheduled (').click();
});

test.describe('with the permission to show notifications', () => {
  test.beforeEach(async ({ phone }) => {
    await phone.choose('Notifications', 'allowed');
  });

  test('a reminder is written, changed, shown with its text and removed', async ({
    app,
    phone,
  }) => {
    await openReminders(app);
    await expect(app.getByText('Nie masz jeszcze przypomnień.')).toBeVisible();
    await addReminder(app, 'Zadzwoń do Marka');
    await row(app, 'Zadzwoń do Marka').click();
    // 24 is just outside the range 0-23 and must be refused with the form still open, so that the
    // hour can be corrected in place.
    await app.getByRole('textbox', { name: 'Godzina (0-23)' }).fill('24');
    await app.getByRole('button', { name: 'Zapisz' }).click();
    await expect(app.getByRole('alert')).toHaveText(/Godzina musi być z zakresu/);
    await app.getByRole('textbox', { name: 'Godzina (0-23)' }).fill('7');
    await app.getByRole('button', { name: 'Wybrane dni' }).click();
    // The days are pressed in the wrong order on purpose: the row must list them in the order of
    // the week, 'Pn, Śr', and show the hour 7 as 07:00.
    for (const day of ['środa', 'poniedziałek'])
      await app.getByRole('button', { name: day }).click();
    await app.getByRole('button', { name: 'Zapisz' }).click();
    await expect(row(app, 'Zadzwoń do Marka')).toContainText('Pn, Śr o 07:00');
    // Two chosen days make two notifications. Both carry the neutral text, since showing the
    // content has not been switched on yet.
    await expect(scheduled(phone).getByRole('listitem')).toHaveText([
      /Masz przypomnienie/,
      /Masz przypomnienie/,
    ]);

    await app.getByRole('switch', { name: 'Pokazuj treść' }).click();
    // The switch must also reach notifications that were scheduled before it was turned.
    await expect(scheduled(phone)).toContainText('Zadzwoń do Marka');
    await app.getByRole('switch', { name: 'Włączone: Zadzwoń do Marka' }).click();
    await expect(scheduled(phone).getByRole('listitem')).toHaveCount(0);

    await row(app, 'Zadzwoń do Marka').click();
    await app.getByRole('button', { name: 'Usuń przypomnienie' }).click();
    // `exact` tells the confirming button from 'Usuń przypomnienie', which contains the same word.
    await app.getByRole('button', { name: 'Usuń', exact: true }).click();
    await expect(app.getByText('Nie masz jeszcze przypomnień.')).toBeVisible();
  });

  test('a tap opens the reminder, whether the app is in front, behind or closed', async ({
    app,
    phone,
  }) => {
    await openReminders(app);
    await addReminder(app, 'Oddech');
    await expect(row(app, 'Oddech')).toBeVisible();
    await ring(phone);
    await press(phone, 'Open');
    await expect(textField(app)).toHaveValue('Oddech');

    // The same one again must not open a second form over the first.
    await textField(app).fill('Głęboki oddech');
    await phone.choose('The app is', 'in the background');
    await ring(phone);
    await press(phone, 'Open');
    await app.getByRole('button', { name: 'Zapisz' }).click();
    // A second form would have held the stored 'Oddech', and saving it would not have produced
    // this row.
    await expect(row(app, 'Głęboki oddech')).toBeVisible();

    // Leaving for a blank page stands for closing the app, so the reminder rings with nobody to
    // receive it.
    await app.goto('about:blank');
    await ring(phone);
    await app.goto('/');
    // Starting the app without a tap must leave the notification on display. The app is then
    // closed again, so that the tap comes before the start.
    await expect(onDisplay(phone)).toContainText('Masz przypomnienie');
    await app.goto('about:blank');
    await press(phone, 'Open');
    await app.goto('/');
    await expect(textField(app)).toHaveValue('Głęboki oddech');
  });

  test('a reminder opens a text that the member has bookmarked', async ({ app, phone }) => {
    await app.getByRole('tab', { name: 'Materiały' }).click();
    await app.getByRole('button', { name: /^Na trudne chwile/ }).click();
    await app.getByRole('button', { name: /^Dzień wypłaty/ }).click();
    await app.getByRole('button', { name: 'Zapisz w zakładkach' }).click();
    // The button is enabled again under its new name once the bookmark is made. Loading the start
    // page earlier could cut the saving short.
    await expect(app.getByRole('button', { name: 'Usuń z zakładek' })).toBeEnabled();

    await app.goto('/');
    await openReminders(app);
    await app.getByRole('button', { name: 'Dodaj nowe przypomnienie' }).click();
    await textField(app).fill('Plan na dziś');
    await app.getByRole('button', { name: 'Materiał albo czytanka z zakładek' }).click();
    await app.getByRole('radio', { name: 'Dzień wypłaty' }).click();
    await app.getByRole('button', { name: 'Zapisz' }).click();
    await expect(row(app, 'Plan na dziś')).toContainText('Otwiera: Dzień wypłaty');
    await ring(phone);
    await press(phone, 'Open');
    // The sentence comes from the text itself, so it proves that the reading matter was opened and
    // not just its title in the list.
    await expect(app.getByText(/przelew na koncie bywa trudniejszy/)).toBeVisible();
  });

  test('a tap leaves an unsaved text alone unless the member gives it up', async ({
    app,
    phone,
  }) => {
    await openReminders(app);
    await app.getByRole('button', { name: 'Dodaj nowe przypomnienie' }).click();
    await textField(app).fill('Miting');
    // This reminder leads to a screen instead of its own form, so a tap has to leave the page
    // where the member is writing.
    await app.getByRole('radio', { name: 'Moje mitingi' }).click();
    await app.getByRole('button', { name: 'Zapisz' }).click();
    await expect(row(app, 'Miting')).toBeVisible();
    await app.getByRole('button', { name: 'Wstecz' }).click();
    await app.getByRole('button', { name: 'Wdzięczność', exact: true }).click();
    const point = app.getByRole('textbox', { name: 'Punkt 1' });
    await point.fill('Za dzisiejszy spokój');

    await ring(phone);
    await press(phone, 'Open');
    await app.getByRole('button', { name: 'Anuluj' }).click();
    await expect(point).toHaveValue('Za dzisiejszy spokój');
    // The first notification was used up by the tap that was cancelled, so the reminder has to
    // ring again.
    await ring(phone);
    await press(phone, 'Open');
    await app.getByRole('button', { name: 'Odrzuć' }).click();
    await expect(app.getByRole('heading', { name: 'Moje mitingi' })).toBeVisible();
    // A single tab of this name shows that the screen was not opened along with a second tab bar.
    await expect(app.getByRole('tab', { name: 'Mitingi' })).toHaveCount(1);
  });

  test('a tap returns to the screen that is open, wherever in the stack', async ({
    app,
    phone,
  }) => {
    await openReminders(app);
    // Three reminders lead to screens and carry the screen's name as their text. The last, with
    // null, keeps the default and opens its own form.
    for (const screen of ['Wdzięczność', 'Dzisiejsza czytanka', 'Moje mitingi', null]) {
      await app.getByRole('button', { name: 'Dodaj nowe przypomnienie' }).click();
      await textField(app).fill(screen ?? 'Oddech');
      if (screen) await app.getByRole('radio', { name: screen }).click();
      await app.getByRole('button', { name: 'Zapisz' }).click();
      await expect(row(app, screen ?? 'Oddech')).toBeVisible();
    }
    // Without this every notification would read 'Masz przypomnienie', and `tap` could not find
    // one by its text.
    await app.getByRole('switch', { name: 'Pokazuj treść' }).click();
    const tap = async (text: string) => {
      const rings = scheduled(phone).getByRole('listitem').filter({ hasText: text });
      await rings.getByRole('button', { name: 'Ring now' }).click();
      await press(phone, 'Open');
    };

    await tap('Wdzięczność');
    // Screens lower in the stack stay in the document, hidden, so only the visible field is meant.
    // The locator is resolved anew at each use.
    const point = app.getByRole('textbox', { name: 'Punkt 1' }).filter({ visible: true });
    await point.fill('Za dzisiejszy spokój');
    // Nothing is asked here: the form opens above the unsaved gratitude page and takes nothing
    // away from it.
    await tap('Oddech');
    await textField(app).fill('Cisza');
    // Given up above a text that is kept, a form stays too, and is asked about again.
    await tap('Moje mitingi');
    // The first answer gives up the form, the second keeps the gratitude text beneath it. Since
    // one screen refuses to go, neither goes, and the form can still be filled.
    await app.getByRole('button', { name: 'Odrzuć' }).click();
    await app.getByRole('button', { name: 'Anuluj' }).click();
    await textField(app).fill('Głęboki oddech');
    // The target lies under the form, so only the form's text is in question. Cancelling keeps it,
    // and discarding uncovers the gratitude page with its text untouched.
    await tap('Wdzięczność');
    await app.getByRole('button', { name: 'Anuluj' }).click();
    await expect(textField(app)).toHaveValue('Głęboki oddech');
    await tap('Wdzięczność');
    await app.getByRole('button', { name: 'Odrzuć' }).click();
    await expect(point).toHaveValue('Za dzisiejszy spokój');

    // By now its address is that of a series and a day.
    const reading = app.getByRole('button', { name: 'Następny dzień' }).filter({ visible: true });
    const back = app.getByRole('button', { name: 'Wstecz' }).filter({ visible: true });
    await tap('Dzisiejsza czytanka');
    await expect(reading).toBeVisible();
    await tap('Oddech');
    // The edits made above were never saved, so a newly opened form shows the stored text.
    await expect(textField(app)).toHaveValue('Oddech');
    // The form is unchanged this time, so it closes without a question and the reading below it
    // comes back.
    await tap('Dzisiejsza czytanka');
    await expect(reading).toBeVisible();
    // The two steps back count the stack: one reading above the gratitude page, and that page
    // above the list. A screen opened twice would break this order.
    await back.click();
    await expect(point).toHaveValue('Za dzisiejszy spokój');
    await back.click();
    await app.getByRole('button', { name: 'Odrzuć' }).click();
    await expect(row(app, 'Oddech')).toBeVisible();
  });

  test('a tap at the locked app opens the reminder once it is unlocked', async ({ app, phone }) => {
    await openReminders(app);
    await addReminder(app, 'Oddech');
    await expect(row(app, 'Oddech')).toBeVisible();
    await app.goBack();
    await app.getByRole('button', { name: 'Ustawienia' }).click();
    await app.getByRole('button', { name: /^Blokada aplikacji/ }).click();
    await app.getByRole('button', { name: 'Włącz blokadę' }).click();
    await app.getByLabel('Nowy kod blokady').fill('4826');
    await app.getByLabel('Powtórz kod blokady').fill('4826');
    await app.getByRole('button', { name: 'Włącz blokadę' }).click();
    // The lock must be in place before the page is loaded again, or the app would start unlocked.
    await expect(app.getByText('Blokada włączona.')).toBeVisible();

    await app.goto('/');
    // The code is typed before the tap and not again after it, so the tap must neither open the
    // form over the lock nor empty the field.
    await app.getByLabel('Kod blokady aplikacji', { exact: true }).fill('4826');
    await ring(phone);
    await press(phone, 'Open');
    await expect(textField(app)).toBeHidden();
    await app.getByRole('button', { name: 'Odblokuj' }).click();
    await expect(textField(app)).toHaveValue('Oddech');
  });

  test('a reading is put off without opening the app', async ({ app, phone }) => {
    await openReminders(app);
    await addReminder(app, 'Oddech');
    await expect(row(app, 'Oddech')).toBeVisible();
    await phone.choose('The app is', 'in the background');
    // The notification is put straight into the phone's stored tray. Spreading `tray` keeps the
    // scheduled reminder, and only `presented` is replaced. `READING` goes in as an argument
    // because the function runs in the page and can't see the constants of the test.
    await app.evaluate((reading) => {
      const tray = JSON.parse(localStorage.getItem('phone:tray') ?? '{}');
      const presented = [{ date: Date.now(), request: reading }];
      localStorage.setItem('phone:tray', JSON.stringify({ ...tray, presented }));
    }, READING);
    await press(phone, 'Odłóż');
    await expect(onDisplay(phone).getByRole('listitem')).toHaveCount(0);
    // One is the reminder added above, the other the reading that was put off.
    await expect(scheduled(phone).getByRole('listitem')).toHaveCount(2);
    await expect(phone.page.getByRole('combobox', { name: 'The app is' })).toHaveValue(
      'in the background',
    );
  });

  test('a clear that was interrupted is finished at the next start', async ({ app, phone }) => {
    await openReminders(app);
    await addReminder(app, 'Oddech');
    await expect(row(app, 'Oddech')).toBeVisible();
    await ring(phone);
    // Switched on only now, so that there is a stored reminder and a shown notification to remove
    // when the clearing breaks off.
    await phone.tick('Fails', 'secure delete');
    await app.getByRole('button', { name: 'Wyczyść dane prywatne' }).click();
    await app.getByRole('button', { name: 'Wyczyść', exact: true }).click();
    await expect(app.getByText(/Nie udało się usunąć wszystkiego/)).toBeVisible();
    await phone.untick('Fails', 'secure delete');
    await app.reload();
    await expect(app.getByText('Dane prywatne zostały usunięte z tego telefonu.')).toBeVisible();
    await app.getByRole('button', { name: 'OK', exact: true }).click();
    await openReminders(app);
    await expect(app.getByText('Nie masz jeszcze przypomnień.')).toBeVisible();
    await expect(app.getByText('Nie wszystkie przypomnienia są ustawione')).toBeHidden();
    // The notification rang before the clearing, so finishing it has to empty the display as well
    // as the list.
    await expect(onDisplay(phone).getByRole('listitem')).toHaveCount(0);
    // A new reminder shows that the storage can be used again after the clearing.
    await addReminder(app, 'Spacer');
    await expect(row(app, 'Spacer')).toBeVisible();
  });

  test('what the phone refuses is tried again', async ({ app, phone }) => {
    await phone.tick('Fails', 'notification schedule');
    await openReminders(app);
    await addReminder(app, 'Oddech');
    await expect(app.getByText('Nie wszystkie przypomnienia są ustawione')).toBeVisible();
    await phone.untick('Fails', 'notification schedule');
    await app.getByRole('button', { name: 'Spróbuj teraz' }).click();
    await expect(app.getByText('Nie wszystkie przypomnienia są ustawione')).toBeHidden();
    // Exactly one: trying again must not schedule the reminder twice.
    await expect(scheduled(phone).getByRole('listitem')).toHaveCount(1);
  });
});

test('whoever refuses notifications is told how to allow them', async ({ app, phone }) => {
  await openReminders(app);
  await expect(app.getByText('Przy pierwszym przypomnieniu telefon zapyta')).toBeVisible();
  await addReminder(app, 'Oddech');
  await app.getByRole('button', { name: 'Nie zezwalaj' }).click();
  // The refusal concerns notifications only, and the reminder itself is kept.
  await expect(row(app, 'Oddech')).toBeVisible();
  await app.getByRole('button', { name: 'Otwórz ustawienia' }).click();
  await expect(phone.handedOver()).toContainText('APPLICATION_DETAILS_SETTINGS');
  // The permission changes while the app is behind, as it would in the phone's settings. The
  // notice has to go when the app returns, without a reload.
  await phone.choose('The app is', 'in the background');
  await phone.choose('Notifications', 'allowed');
  await phone.choose('The app is', 'in front');
  await expect(app.getByText('Powiadomienia są wyłączone')).toBeHidden();
});

test.describe('a phone that fails to tell of the reminders', () => {
  test.use({ member: members.anna });

  // Each entry gives the tab, the buttons to press from there, the message on failure and a text
  // that appears only after a successful read.
  for (const { tab, way, failure, loaded } of [
    {
      tab: 'Ludzie',
      way: ['Ustawienia', /^Ustaw przypomnienie/],
      failure: /^Nie udało się odczytać przypomnień/,
      loaded: 'Przypominaj o włączeniu dostępności',
    },
    {
      tab: 'Więcej',
      way: [/^Wdzięczność/],
      failure: /^Nie udało się odczytać przypomnień/,
      loaded: 'Przypominaj wieczorem',
    },
    {
      tab: 'Mitingi',
      way: ['Moje mitingi'],
      failure: /^Nie udało się odczytać moich mitingów/,
      loaded: /^Nie masz jeszcze moich mitingów/,
    },
  ]) {
    test(`is asked again by the member, on the way from "${tab}"`, async ({ app, phone }) => {
      await app.getByRole('tab', { name: 'Więcej' }).click();
      // Waits until the app has this row on show before reads begin to fail, so that the failure
      // meets the screen under test and not the start.
      await expect(app.getByRole('button', { name: /^Wdzięczność/ })).toBeVisible();
      await phone.tick('Fails', 'database read');
      await app.getByRole('tab', { name: tab }).click();
      for (const name of way) await app.getByRole('button', { name }).click();
      await expect(app.getByText(failure)).toBeVisible();
      await phone.untick('Fails', 'database read');
      // The journal has failed above it, and has a button of its own.
      await app.getByRole('button', { name: 'Spróbuj ponownie' }).last().click();
      await expect(app.getByText(loaded)).toBeVisible();
      await expect(app.getByText(failure)).toBeHidden();
    });
  }
});
