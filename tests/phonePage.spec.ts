/*
 * Tests the `/phone` page, which shows the app and a Telegram chat in frames of their own beside a
 * list of members. The first test signs in by a code carried from the chat to the app, then
 * switches member from the list. The second opens the page twice in one browser context, where
 * only one tab can keep data.
 */
import { expect } from '@playwright/test';
import { members } from '../server/worlds/members';
import { test } from './fixtures';

test('somebody new signs in, by the chat that opens or beside a name, and goes back', async ({
  page,
  running,
}) => {
  await page.goto(`${running.url}/phone`);
  // A frame locator is resolved at each use, so it can be made before the frame has loaded.
  const app = page.frameLocator('iframe[title="Tavelin"]');
  const button = (name: string) => app.getByRole('button', { name, exact: true });
  const openAccount = async () => {
    await app.getByRole('tab', { name: 'Więcej' }).click();
    await button('Konto').click();
  };
  await openAccount();
  await button('Otwórz Telegram').click();
  const chat = page.frameLocator('iframe[title="Telegram"]');
  await chat.getByLabel('Twój numer').selectOption(members.anna.phone);
  await chat.getByRole('button', { name: 'Udostępnij numer', exact: true }).click();
  const code = await chat.getByRole('status').locator('strong').innerText();
  await app.getByLabel('Kod z Telegrama (6 cyfr)').fill(code);
  await button('Potwierdź').click();
  await expect(button('Zaloguj')).toBeVisible();

  const marek = page.getByRole('listitem').filter({ hasText: 'Marek' });
  await marek.getByRole('button', { name: 'Sign in' }).click();
  await openAccount();
  await expect(app.getByText('Marek · Warszawa')).toBeVisible();
  // Looping over a string runs once per character, so "four" gives 4 presses of Back. Its letters
  // mean nothing else.
  for (const _ of 'four') await page.getByRole('button', { name: 'Back' }).click();
  await expect(app.getByRole('heading', { name: 'Dzień dobry' })).toBeVisible();
});

test('a second tab says that it can keep no data', async ({ page, context, running }) => {
  const warning = /^The app is open in another tab/;
  await page.goto(`${running.url}/phone`);
  const second = await context.newPage();
  await second.goto(`${running.url}/phone`);
  await expect(second.getByRole('alert')).toHaveText(warning);
  // The first tab is reloaded while the second is still open and must keep its place. The heading
  // is awaited so that the warning is not looked for on an empty page.
  await page.reload();
  await expect(page.getByRole('heading', { name: 'Members' })).toBeVisible();
  await expect(page.getByRole('alert')).toBeHidden();
});
