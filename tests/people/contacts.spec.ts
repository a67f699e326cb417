/*
 * Follows a person from the lists under "Ludzie" into the member's own contacts and on to their
 * phone number. The first test goes through saving, labelling, calling and removing. The second
 * shows that a number already revealed in one list stays available from the contacts when the
 * daily limit is used up.
 */
import { expect } from '@playwright/test';
import { members } from '../../server/worlds/members';
import { test } from '../fixtures';

test.use({ member: members.anna });

test('a person from the list is saved, described, called and forgotten', async ({ app, phone }) => {
  // `exact` has no effect on a regular expression, so those names are anchored with `^` instead.
  const press = (name: string | RegExp) =>
    app.getByRole('button', { name, exact: true }).filter({ visible: true }).click();
  await app.getByRole('tab', { name: 'Ludzie' }).click();
  await press('Więcej działań: Halina');
  await press('Zapisz osobę Halina w moich kontaktach');
  await press('Dodaj etykietę lub notatkę');
  await app.getByRole('textbox', { name: 'Etykieta' }).fill('Sąsiadka z czwartków');
  await press('Zapisz');
  await expect(app.getByText('Zapisano.')).toBeVisible();
  await app.goBack();
  await press(/^Moje kontakty/);
  await press(/^Sąsiadka z czwartków/);
  await press(/^Pokaż numer/);
  await press(/^Zadzwoń/);
  // The call leaves the app, so it is checked by what the phone was handed.
  await expect(phone.handedOver()).toContainText('+48000000305');
  await press('Usuń z kontaktów');
  await press('Usuń');
  await expect(app.getByText('Sąsiadka z czwartków')).toHaveCount(0);
});

test('at the daily limit a contact still shows the number that another list has shown', async ({
  app,
  server,
}) => {
  const press = (name: string | RegExp) =>
    app.getByRole('button', { name, exact: true }).filter({ visible: true }).click();
  await app.getByRole('tab', { name: 'Ludzie' }).click();
  await app.getByRole('tab', { name: 'Sponsorzy', exact: true }).click();
  await press('Więcej działań: Halina');
  await press('Zapisz osobę Halina w moich kontaktach');
  await app.getByRole('tab', { name: 'Rozmowa teraz', exact: true }).click();
  // With a limit of 1, Halina's number uses up the day and Jan's is refused. Opening Halina again
  // from the contacts must therefore not count as a new reveal.
  await server('setRevealLimit', 1);
  await press(/^Pokaż numer.*Halina/);
  await expect(app.getByText('+48000000305')).toBeVisible();
  await press(/^Pokaż numer.*Jan/);
  await expect(app.getByText(/^Dzisiejszy limit/)).toBeVisible();
  await press(/^Moje kontakty/);
  await press(/^Halina/);
  await press(/^Pokaż numer/);
  // The list opened earlier may still hold the same number out of sight, hence the visibility
  // filter.
  await expect(app.getByText('+48000000305').filter({ visible: true })).toBeVisible();
});
