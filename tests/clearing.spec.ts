/*
 * Follows a clear of the phone's private data through interruptions. The tests hold chosen server
 * calls, confirm the clear or the sign-out everywhere, then reload or restart the app while the
 * answers are outstanding. What the app still shows and does after that can only come from what it
 * kept in storage, since the page's memory is gone. The `server` control and the `phone` settings
 * set up the circumstances, `AccountSteps` and the page play the person, and the results are read
 * from the screen, from the server's list of available people and from the stored files.
 */
import { expect, type Page } from '@playwright/test';
import type { Control } from '../server/controlClient';
import { members } from '../server/worlds/members';
import { AccountSteps } from './account/steps';
import { test } from './fixtures';
import { storedFiles } from './storedFiles';

test.use({ member: members.anna });

/**
 * Held and released as a pair. Both loops go through this one list, so no call that was held is
 * forgotten at release and left without an answer.
 */
const AT_SERVER = ['DELETE /api/account/availability', 'POST /api/auth/logout'] as const;
const SIGN_OUT_ALL = 'POST /api/account/logout-all';

/**
 * Loading '/' starts the app afresh, so a reminder seen after this was read from storage, not left
 * over in memory.
 */
async function restartAtReminders(app: Page, account: AccountSteps) {
  await app.goto('/');
  await app.getByRole('tab', { name: 'Więcej' }).click();
  await account.press('Przypomnienia');
}

async function becomeVisible(app: Page, account: AccountSteps, server: Control) {
  await app.getByRole('tab', { name: 'Ludzie' }).click();
  await account.press('Mogę porozmawiać');
  await app.getByRole('switch', { name: /^Ukrywaj mnie/ }).click();
  await account.press('Włącz: Mogę porozmawiać');
  // The press returns without waiting for the server, hence the poll. The tests rely on the entry
  // with tag 1000 being there before they clear anything.
  await expect
    .poll(() => server('availablePeople'))
    .toContainEqual(expect.objectContaining({ tag: '1000' }));
}

async function addReminder(app: Page, text: string) {
  await app.getByRole('button', { name: 'Dodaj nowe przypomnienie' }).click();
  await app.getByRole('textbox', { name: 'Treść przypomnienia' }).fill(text);
  await app.getByRole('button', { name: 'Zapisz', exact: true }).click();
}

test('a confirmed clear is gone through with, though the app is closed before the server answers', async ({
  app,
  phone,
  server,
}) => {
  const account = new AccountSteps(app, server);
  // Moves inside the running app, without the fresh start of `restartAtReminders`, so the app must
  // already be loaded.
  const openReminders = async () => {
    await app.getByRole('tab', { name: 'Więcej' }).click();
    await account.press('Przypomnienia');
  };
  // Locators are looked up anew at each use, which is why `running` and `reveal` still work after
  // the reload below.
  const running = app.getByText('Usuwam dane prywatne…');
  const reveal = app.getByRole('switch', { name: 'Pokazuj treść' });
  await phone.choose('Notifications', 'allowed');
  await becomeVisible(app, account, server);
  await openReminders();
  await reveal.click();
  await addReminder(app, 'Telefon do Wiktora');
  await expect(app.getByRole('button', { name: /^Telefon do Wiktora\./ })).toBeVisible();

  // Must come before the clear is confirmed; otherwise the answers could arrive before the reload
  // and nothing would be interrupted.
  for (const call of AT_SERVER) await server('hold', call);
  await account.press('Wyczyść dane prywatne');
  await account.press('Wyczyść');
  await expect(running).toBeVisible();
  await expect(app.getByRole('button', { name: /^Telefon do Wiktora\./ })).toBeHidden();
  // `press` sends the key without waiting for the button to be enabled, as `click` would. A second
  // request during a running clear must open no further confirmation.
  await account.button('Wyczyść dane prywatne').press('Enter');
  await expect(app.getByRole('alertdialog')).toHaveCount(0);
  // A reminder written while the clear runs must be refused, and the person told so.
  await addReminder(app, 'List do Wiktora');
  await account.sees('Dane zostały wyczyszczone - ta zmiana nie została zapisana.');

  await app.reload();
  await expect(running).toBeVisible();
  // Listening starts before the release, or the response could pass unseen and the wait would
  // never end.
  const toldServer = app.waitForResponse(/\/api\/auth\/logout$/);
  for (const call of AT_SERVER) await server('release', call);
  await toldServer;
  await account.sees('Dane prywatne zostały usunięte z tego telefonu.');
  await expect(running).toBeHidden();
  await account.press('OK');
  expect(await server('availablePeople')).not.toContainEqual(
    expect.objectContaining({ tag: '1000' }),
  );
  // The stem is common to 'Telefon do Wiktora', saved before the clear, and 'List do Wiktora',
  // refused during it.
  expect(await storedFiles(app)).not.toContain('Wiktor');
  await app.goto('/');
  await openReminders();
  await account.sees('Nie masz jeszcze przypomnień.');
  await expect(reveal).toBeChecked();
  await app.goBack();
  await account.press('Konto');
  await expect(account.button('Otwórz Telegram')).toBeVisible();
});

test('whoever stays visible hears of it, though the session ended during the clear', async ({
  app,
  phone,
  server,
}) => {
  const account = new AccountSteps(app, server);
  await becomeVisible(app, account, server);
  for (const call of AT_SERVER) await server('hold', call);
  await app.getByRole('tab', { name: 'Więcej' }).click();
  await account.press('Wyczyść dane prywatne');
  await account.press('Wyczyść');
  await account.sees('Usuwam dane prywatne…');
  // The session ends while both calls are held, so they are released to a server that has already
  // signed the member out. The clear must still finish on the phone, with a warning that
  // availability could not be turned off.
  await server('signOutEverywhere', members.anna.phone);
  await phone.tick('Fails', 'database read');
  await app.reload();
  // Makes sure the app has started with failing reads before the calls are released and the reads
  // mended.
  await expect(app.getByRole('tab', { name: 'Więcej' })).toBeVisible();
  for (const call of AT_SERVER) await server('release', call);

  await phone.untick('Fails', 'database read');
  // Going to the background and back gives the running app an occasion to take up the clear
  // without another reload.
  await phone.choose('The app is', 'in the background');
  await phone.choose('The app is', 'in front');
  await account.sees('Dane prywatne zostały usunięte z tego telefonu.');
  await account.sees(/^Nie udało się wyłączyć dostępności/);
});

test('signing out everywhere clears the phone, though the app is closed before the answer', async ({
  app,
  phone,
  server,
}) => {
  const account = new AccountSteps(app, server);
  const signOut = async (pin: string) => {
    await account.confirm(pin, 'Potwierdź');
    await account.press('Usuń dane i wyloguj');
  };
  await phone.choose('Notifications', 'allowed');
  await restartAtReminders(app, account);
  await addReminder(app, 'Telefon do Wiktora');
  await expect(app.getByRole('button', { name: /^Telefon do Wiktora\./ })).toBeVisible();
  await account.restart();
  await account.press('Wyloguj ze wszystkich urządzeń');
  // A wrong PIN uses up one attempt, leaving 4, and must clear nothing: the reminder is looked for
  // again after a fresh start.
  await signOut('1111');
  await account.sees('Błędny PIN. Zostało prób: 4.');
  await restartAtReminders(app, account);
  await expect(app.getByRole('button', { name: /^Telefon do Wiktora\./ })).toBeVisible();

  await account.restart();
  await account.press('Wyloguj ze wszystkich urządzeń');
  await server('hold', SIGN_OUT_ALL);
  const sent = app.waitForRequest(/logout-all$/);
  await signOut(members.anna.pin);
  // Without this wait the reload could come before the request left, and the case of an unknown
  // outcome would not arise.
  await sent;
  await app.reload();
  await account.sees('Dane prywatne zostały usunięte z tego telefonu.');
  await account.sees('Nie wiadomo, czy inne urządzenia zostały wylogowane.');
  await server('release', SIGN_OUT_ALL);
  expect(await storedFiles(app)).not.toContain('Wiktor');
});

test('a wish to clear the phone spares whoever has signed in since', async ({
  app,
  phone,
  server,
}) => {
  const account = new AccountSteps(app, server);
  const reminder = app.getByRole('button', { name: /^List do brata\./ });
  await phone.choose('Notifications', 'allowed');
  await account.open();
  await account.press('Wyloguj ze wszystkich urządzeń');
  await server('hold', SIGN_OUT_ALL);
  const sent = app.waitForRequest(/logout-all$/);
  await account.confirm(members.anna.pin, 'Potwierdź');
  await account.press('Usuń dane i wyloguj');
  await sent;
  // Reads fail across the restart, and the session is ended at the server meanwhile. The account
  // screen then offers signing in while the earlier wish to clear is still unsettled.
  await phone.tick('Fails', 'database read');
  await account.restart();
  await server('release', SIGN_OUT_ALL);
  await server('signOutEverywhere', members.anna.phone);
  await app.goBack();
  await account.press('Konto');
  await expect(account.button('Otwórz Telegram')).toBeVisible();
  await phone.untick('Fails', 'database read');

  // Another member signs in and writes a reminder. It must survive a restart, where the old wish
  // could be taken up, and also an ordinary sign-out, which does not remove reminders.
  await account.signIn(members.marek);
  await app.goBack();
  await account.press('Przypomnienia');
  await addReminder(app, 'List do brata');
  await expect(reminder).toBeVisible();
  await restartAtReminders(app, account);
  await expect(reminder).toBeVisible();
  await account.restart();
  await account.signOut();
  await restartAtReminders(app, account);
  await expect(reminder).toBeVisible();
});
