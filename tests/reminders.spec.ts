import { expect, type Page } from '@playwright/test';
import { type Phone, test } from './fixtures';

async function openReminders(app: Page) {
  await app.getByRole('tab', { name: 'Więcej' }).click();
  await app.getByRole('button', { name: 'Przypomnienia', exact: true }).click();
}

async function addReminder(app: Page, text: string) {
  await app.getByRole('button', { name: 'Dodaj nowe przypomnienie' }).click();
  await app.getByRole('textbox', { name: 'Treść przypomnienia' }).fill(text);
  await app.getByRole('button', { name: 'Zapisz' }).click();
}

const scheduled = (phone: Phone) => phone.page.getByRole('list', { name: 'Scheduled' });
const onDisplay = (phone: Phone) => phone.page.getByRole('list', { name: 'On display' });

async function ring(phone: Phone) {
  await scheduled(phone).getByRole('button', { name: 'Ring now' }).first().click();
}

test.beforeEach(async ({ phone }) => {
  await phone.page.getByText('Scheduled (').click();
});

test('a reminder is written, rings, and opens at a tap', async ({ app, phone }) => {
  await openReminders(app);
  await expect(app.getByText('Nie masz jeszcze przypomnień.')).toBeVisible();
  await addReminder(app, 'Zadzwoń do Marka');
  await app.getByRole('button', { name: 'Zezwól', exact: true }).click();
  const row = app.getByRole('button', { name: /^Zadzwoń do Marka. Codziennie o 19:00/ });
  await expect(row).toBeVisible();
  await app.screenshot({ path: '/tmp/shots/list.png', fullPage: true });

  await ring(phone);
  await expect(onDisplay(phone)).toContainText('Masz przypomnienie');
  await onDisplay(phone).getByRole('button', { name: 'Open' }).click();
  await expect(app.getByRole('textbox', { name: 'Treść przypomnienia' })).toHaveValue(
    'Zadzwoń do Marka',
  );
  await app.screenshot({ path: '/tmp/shots/edit.png' });
});
