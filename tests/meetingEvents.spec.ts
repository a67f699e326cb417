import { expect, type Page } from '@playwright/test';
import { members } from '../server/worlds/members';
import { test } from './fixtures';

/** Of Ewa's group, on Thursdays. */
const THURSDAYS = 1102;

const button = (app: Page, name: string | RegExp) =>
  app.getByRole('button', { name, exact: true }).filter({ visible: true });

async function openCard(app: Page, slotId = THURSDAYS) {
  await app.goto(`/meetings/${slotId}`);
  await expect(app.getByRole('heading', { name: 'Wydarzenia' })).toBeVisible();
}

const forAll = 'Spikerka: Jak przestałem uciekać';
const forMembers = 'Spikerka - Teresa: Krok czwarty';

test('anybody sees what is meant for all, also on Today and without a network', async ({
  app,
  context,
}) => {
  await openCard(app);
  await expect(app.getByText(forAll)).toBeVisible();
  await expect(app.getByText(forMembers)).toHaveCount(0);
  await expect(button(app, /^Zgłoś: /)).toHaveCount(0);
  await button(app, 'Dodaj do moich mitingów').click();
  await expect(button(app, 'Usuń z moich mitingów')).toBeVisible();

  await app.goto('/');
  await expect(button(app, /^Nowy Początek: Spikerka: Jak/)).toBeVisible();
  await context.setOffline(true);
  await button(app, /^Nowy Początek: Spikerka: Jak/).click();
  await expect(app.getByText('Weź kubek, będzie ciasto.')).toBeVisible();
});

test.describe('signed in', () => {
  test.use({ member: members.anna });

  test('a member sees and reports more, and nothing of it stays', async ({ app, server }) => {
    await openCard(app);
    await expect(app.getByText(forMembers)).toBeVisible();
    await button(app, `Zgłoś: ${forMembers}`).click();
    await app.getByRole('radio', { name: 'Łamanie anonimowości' }).click();
    await button(app, 'Wyślij zgłoszenie').click();
    await expect(app.getByText(/^Dziękujemy/)).toBeVisible();
    await app.getByRole('button', { name: 'Wstecz' }).click();
    await expect(app.getByText(forMembers)).toBeVisible();

    await server('orderNext', 'GET /api/meetings/groups/{id}/events', { answer: { status: 500 } });
    await openCard(app);
    await expect(app.getByText(forAll)).toBeVisible();
    await expect(app.getByText(forMembers)).toHaveCount(0);
  });
});
