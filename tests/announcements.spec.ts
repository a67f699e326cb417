import { expect, type Page } from '@playwright/test';
import { members } from '../server/worlds/members';
import { test } from './fixtures';

const press = (app: Page, name: string | RegExp) =>
  app.getByRole('button', { name, exact: true }).filter({ visible: true }).first().click();

const row = (app: Page, title: string) =>
  app.getByRole('button', { name: `Otwórz ogłoszenie: ${title}` }).filter({ visible: true });

async function openList(app: Page) {
  await app.getByRole('tab', { name: 'Więcej' }).click();
  await press(app, 'Ogłoszenia');
}

test('everybody reads what is meant for everybody, also without a network', async ({
  app,
  server,
}) => {
  await expect(row(app, 'Święta nie muszą być samotne')).toBeVisible();
  await expect(row(app, 'Dzień otwarty dla bliskich')).toHaveCount(0);
  await press(app, 'Wszystkie ogłoszenia (7)');
  await expect(row(app, 'Dzień otwarty dla bliskich')).toBeVisible();
  await expect(row(app, 'Nowy kod do drzwi')).toHaveCount(0);

  await app.getByRole('radio', { name: 'Dotyczące moich mitingów' }).click();
  await expect(row(app, 'Wspólny spacer po plaży')).toHaveCount(0);
  await row(app, 'Szukamy osób do służby').click();
  await expect(app.getByRole('heading', { name: 'Kogo szukamy' })).toBeVisible();
  await expect(app.getByRole('button', { name: /^Zgłoś/ })).toHaveCount(0);

  await server('orderNext', 'GET /api/announcements/public-set', { lost: 'request', times: 9 });
  await app.goto('/');
  await expect(row(app, 'Święta nie muszą być samotne')).toBeVisible();
});

test('a first start without a network says so, and trying again helps', async ({
  page,
  server,
}) => {
  await server('orderNext', 'GET /api/announcements/public-set', { lost: 'request' });
  await page.goto('/');
  await openList(page);
  await expect(page.getByText('Potrzebne połączenie z internetem.')).toBeVisible();
  await press(page, 'Spróbuj ponownie');
  await expect(row(page, 'Dzień otwarty dla bliskich')).toBeVisible();
});

test.describe('a member', () => {
  test.use({ member: members.anna });

  test('also reads what is for members, and may report it', async ({ app }) => {
    await openList(app);
    await expect(row(app, 'Nowy kod do drzwi')).toBeVisible();
    await expect(row(app, 'Zebranie grupy')).toHaveCount(0);
    await row(app, 'Nowy kod do drzwi').click();
    await press(app, 'Zgłoś: Nowy kod do drzwi');
    await app.getByRole('radio').first().click();
    await press(app, 'Wyślij zgłoszenie');
    await expect(app.getByRole('heading', { name: 'Zgłoszenie wysłane' })).toBeVisible();

    // The list has been read, and what everybody may read is still there.
    await app.goBack();
    await app.goBack();
    await app.goBack();
    await app.getByRole('tab', { name: 'Dziś' }).click();
    await expect(row(app, 'Święta nie muszą być samotne')).toBeVisible();
    await expect(row(app, 'Nowy kod do drzwi')).toHaveCount(0);
  });

  test('sees the announcements of a group on its card', async ({ app }) => {
    await app.getByRole('tab', { name: 'Mitingi' }).click();
    await app.getByRole('textbox', { name: 'Szukaj mitingu' }).fill('Nowy Początek');
    await app
      .getByRole('button', { name: /^.*Nowy Początek/ })
      .first()
      .click();
    await expect(row(app, 'Miting w Nowy Rok')).toBeVisible();
    await expect(row(app, 'Nowy kod do drzwi')).toBeVisible();
  });
});
