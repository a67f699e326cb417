import { expect, type Page } from '@playwright/test';
import { members } from '../server/worlds/members';
import { AccountSteps } from './account/steps';
import { test } from './fixtures';
import { storedFiles } from './storedFiles';

test.use({ member: members.anna });

const AT_SERVER = ['DELETE /api/account/availability', 'POST /api/auth/logout'] as const;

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
  const openReminders = async () => {
    await app.getByRole('tab', { name: 'Więcej' }).click();
    await account.press('Przypomnienia');
  };
  const running = app.getByText('Usuwam dane prywatne…');
  const reveal = app.getByRole('switch', { name: 'Pokazuj treść' });
  await phone.choose('Notifications', 'allowed');
  await app.getByRole('tab', { name: 'Ludzie' }).click();
  await account.press('Mogę porozmawiać');
  await app.getByRole('switch', { name: /^Ukrywaj mnie/ }).click();
  await account.press('Włącz: Mogę porozmawiać');
  await expect
    .poll(() => server('availablePeople'))
    .toContainEqual(expect.objectContaining({ tag: '1000' }));
  await openReminders();
  await reveal.click();
  await addReminder(app, 'Telefon do Wiktora');
  await expect(app.getByRole('button', { name: /^Telefon do Wiktora\./ })).toBeVisible();

  for (const call of AT_SERVER) await server('hold', call);
  await account.press('Wyczyść dane prywatne');
  await account.press('Wyczyść');
  await expect(running).toBeVisible();
  await expect(app.getByRole('button', { name: /^Telefon do Wiktora\./ })).toBeHidden();
  await account.button('Wyczyść dane prywatne').press('Enter');
  await expect(app.getByRole('alertdialog')).toHaveCount(0);
  await addReminder(app, 'List do Wiktora');
  await account.sees('Dane zostały wyczyszczone - ta zmiana nie została zapisana.');

  await app.reload();
  await expect(running).toBeVisible();
  const signedOut = app.waitForResponse(/\/api\/auth\/logout$/);
  for (const call of AT_SERVER) await server('release', call);
  expect((await signedOut).ok()).toBe(true);
  await account.sees('Dane prywatne zostały usunięte z tego telefonu.');
  await expect(running).toBeHidden();
  await account.press('OK');
  expect(await server('availablePeople')).not.toContainEqual(
    expect.objectContaining({ tag: '1000' }),
  );
  expect(await storedFiles(app)).not.toContain('Wiktor');
  await app.goto('/');
  await openReminders();
  await account.sees('Nie masz jeszcze przypomnień.');
  await expect(reveal).toBeChecked();
  await app.goBack();
  await account.press('Konto');
  await expect(account.button('Otwórz Telegram')).toBeVisible();
});
