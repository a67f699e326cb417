/*
 * Opens the workshops from the Więcej tab and follows two of them, one under way and one called
 * off. The first has its poster loaded before the network is cut, and the poster and the calendar
 * must then still work. The second must say that it is cancelled and offer no calendar entry.
 */
import { expect, type Page } from '@playwright/test';
import { test } from './fixtures';

async function openWorkshops(app: Page) {
  await app.getByRole('tab', { name: 'Więcej' }).click();
  await app.getByRole('button', { name: 'Warsztaty', exact: true }).click();
}

test('a workshop with its poster is found, also without a network', async ({
  app,
  phone,
  context,
}) => {
  await openWorkshops(app);
  await expect(app.getByRole('heading', { name: 'Trwają' })).toBeVisible();
  const weekend = app.getByRole('button', { name: /^Weekend z Krokiem Czwartym/ });
  await weekend.click();
  const poster = app.getByRole('button', { name: 'Plakat warsztatu Weekend z Krokiem Czwartym' });
  await expect(poster).toBeVisible();

  // The poster has to be visible before this line, since it can't be fetched afterwards.
  await context.setOffline(true);
  await poster.click();
  await app.getByRole('button', { name: 'Zamknij plakat' }).click();
  await app.getByRole('button', { name: 'Dodaj do kalendarza' }).click();
  await app.getByRole('alertdialog').getByRole('button', { name: 'Dalej' }).click();
  await expect(phone.handedOver()).toContainText('Wydarzenie');
  // The calendar gets a neutral word for the event, and the workshop's title must not leave the
  // app.
  await expect(phone.handedOver()).not.toContainText('Krokiem');

  await app.getByRole('button', { name: 'Wstecz' }).click();
  await app.getByRole('button', { name: /^Odwołany. Sponsor i podopieczny/ }).click();
  await expect(app.getByText('Ten warsztat został odwołany.')).toBeVisible();
  await expect(app.getByRole('button', { name: 'Dodaj do kalendarza' })).toHaveCount(0);
});
