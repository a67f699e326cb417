/*
 * Goes through the card on Dziś that offers a new member reminders and a daily goal of calls. The
 * first test takes it as a visitor who refuses notifications, then wipes the private data to get
 * the card back and declines it. The signed-in tests take the goal of two calls through
 * setUpCalls, then leave for a call and return with the clock moved. How long the call seems to
 * have lasted decides whether it is counted without asking.
 */
import { expect, type Page } from '@playwright/test';
import { members } from '../../server/worlds/members';
import { type Phone, test } from '../fixtures';

/**
 * The exact option applies to names given as text; a regular expression is matched as it is
 * written. The filter leaves out screens that are still in the document but covered or hidden.
 */
const button = (app: Page, name: string | RegExp) =>
  app.getByRole('button', { name, exact: true }).filter({ visible: true });
const press = (app: Page, name: string | RegExp) => button(app, name).first().click();
const choose = (app: Page, name: string) => app.getByRole('radio', { name }).click();
const sees = (app: Page, text: string) =>
  expect(app.getByText(text).filter({ visible: true }).first()).toBeVisible();
const toggle = (app: Page, name: RegExp) => app.getByRole('switch', { name }).click();

/**
 * Turns the three other offers off, as they start switched on, and leaves the goal of calls. It
 * has to start on Dziś with the card shown and notifications allowed, because there is no step
 * here for the permission question.
 */
async function setUpCalls(app: Page, people: string) {
  await press(app, 'Ustaw');
  for (const item of [/^Poranna czytanka/, /^Wieczorna/, /^Przed ulubionymi/]) {
    await toggle(app, item);
  }
  await choose(app, people);
  await press(app, 'Włącz wybrane');
  await press(app, 'Gotowe');
}

test('the first day sets up what the member wants, and leads back to Today', async ({
  app,
  phone,
}) => {
  await press(app, 'Ustaw');
  // 24 is the first hour past the range 0-23, so the choices are not taken until it is put right.
  await app.getByRole('textbox', { name: 'Godzina (0-23)' }).first().fill('24');
  await press(app, 'Włącz wybrane');
  await sees(app, 'Godzina musi być z zakresu 0-23, a minuta 0-59.');
  await app.getByRole('textbox', { name: 'Godzina (0-23)' }).first().fill('7');
  await toggle(app, /^Wieczorna wdzięczność/);
  await press(app, 'Włącz wybrane');
  // Refusing the permission does not lose the choices: they are still listed, with a note that
  // notifications are off.
  await press(app, 'Nie zezwalaj');
  await sees(app, 'Poranna czytanka - codziennie o 7:00');
  await sees(app, 'Przed ulubionymi mitingami - 60 min przed');
  await sees(app, 'Powiadomienia są wyłączone');
  await expect(app.getByText('Wieczorna wdzięczność -')).toBeHidden();

  await press(app, 'Gotowe');
  await sees(app, 'Rozmowy na dziś: 0 z 1');
  // The offer is gone once it has been used, and finishing leads back to the same tabs, not to a
  // second set.
  await expect(button(app, 'Ustaw')).toHaveCount(0);
  await expect(app.getByRole('tab', { name: 'Dziś' })).toHaveCount(1);

  await phone.choose('Notifications', 'allowed');
  await app.getByRole('tab', { name: 'Więcej' }).click();
  await press(app, 'Wyczyść dane prywatne');
  await press(app, 'Wyczyść');
  await app.getByRole('button', { name: 'OK' }).click();
  await app.getByRole('tab', { name: 'Dziś' }).click();
  // The goal went with the private data, so there is no call to tick off, while the card is back
  // and can be declined.
  await expect(button(app, 'Odhacz rozmowę')).toHaveCount(0);
  await press(app, 'Nie teraz');
  await expect(button(app, 'Ustaw')).toHaveCount(0);
});

test.describe('signed in', () => {
  test.use({ member: members.anna });
  test.beforeEach(({ phone }) => phone.choose('Notifications', 'allowed'));

  /** The clock is moved while the app is away, as a call takes its time. */
  async function awayFor(phone: Phone, time: string) {
    await phone.choose('The app is', 'in the background');
    await phone.choose('Clock', time);
    await phone.choose('The app is', 'in front');
  }

  test('a call from the app counts once the member is back, unless they say no', async ({
    app,
    phone,
  }) => {
    await setUpCalls(app, 'Zadzwoń do 2 osób');
    await press(app, 'Do kogo zadzwonić');
    await press(app, /^Pokaż numer/);
    await press(app, /^Zadzwoń pod/);
    // With the clock in step hardly any time has passed, so the call is not counted by itself and
    // the member is asked. Ticking it off makes 1 of 2.
    await awayFor(phone, 'in step');
    await sees(app, 'Nie odhaczyliśmy');
    await press(app, 'Odhacz');
    await sees(app, 'Rozmowy na dziś: 1 z 2');

    await press(app, /^Zadzwoń pod/);
    // After 30 seconds the call counts without a question, and 1 becomes 2 of 2. Taking it back
    // returns to 1.
    await awayFor(phone, '30 seconds ahead');
    await sees(app, 'Odhaczyliśmy rozmowę (2 z 2 na dziś).');
    await sees(app, 'Na dziś wystarczy - 2 z 2');
    await press(app, 'Cofnij');
    await sees(app, 'Rozmowy na dziś: 1 z 2');

    // A new goal changes the target and keeps the calls already made: 1 of 2 becomes 1 of 3. The
    // reminder's form below must open with the same 3.
    await choose(app, 'Cel na dziś: 3 osoby');
    await sees(app, 'Rozmowy na dziś: 1 z 3');
    await app.getByRole('switch', { name: 'Pokazuj cel na Dziś' }).click();
    await press(app, 'Zmień przypomnienie');
    await expect(app.getByRole('radio', { name: 'Zadzwoń do 3 osób' })).toBeChecked();
    await press(app, 'Pomiń');
    // The goal was switched off for Dziś above, so the button for ticking off a call must be
    // absent there.
    await expect(button(app, 'Odhacz rozmowę')).toHaveCount(0);
  });
});
