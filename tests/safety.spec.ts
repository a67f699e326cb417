/*
 * Checks that the safety card stays away after it was read, even over a restart, and comes back
 * when closing it could not be stored.
 */
import { expect } from '@playwright/test';
import { test } from './fixtures';

test('the safety card leads to the guide once, also after a restart', async ({ app }) => {
  const read = app.getByRole('button', { name: 'Przeczytaj' });
  await read.click();
  await expect(app.getByRole('heading', { name: 'Nikt tu nie ma nad Tobą władzy' })).toBeVisible();
  await app.goBack();
  await expect(app.getByRole('heading', { name: 'Dzień dobry' })).toBeVisible();
  await expect(read).toBeHidden();

  await app.reload();
  // Waits for other content of Today first, since a card that is merely late would also count as
  // hidden.
  await expect(app.getByRole('heading', { name: 'Czytanki na dziś' })).toBeVisible();
  await expect(app.getByRole('tab', { name: 'Mitingi' })).toBeVisible();
  await expect(read).toBeHidden();
});

test('a phone that cannot save shows the card again after a restart', async ({ app, phone }) => {
  const close = app.getByRole('button', { name: 'Zamknij kartę Bezpiecznie we wspólnocie' });
  await expect(close).toBeVisible();
  await phone.tick('Fails', 'database write');
  await close.click();
  await expect(close).toBeHidden();
  // Writing works again before the restart, so the card returns only because the closing was not
  // saved.
  await phone.untick('Fails', 'database write');
  await app.reload();
  await expect(close).toBeVisible();
});
