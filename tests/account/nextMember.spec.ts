/*
 * Follows two members who use the same running app one after the other, and checks that the second
 * finds nothing of the first. The first leaves traces in several places: a read chapter, a
 * labelled contact, a sponsor's offer, a revealed number. These are then searched for after
 * signing out and again offline, when the server can't refresh anything. The second test covers
 * the opposite duty: an unconfirmed recovery code must be hidden from others but kept for its
 * owner.
 */
import { expect, type Page } from '@playwright/test';
import { members } from '../../server/worlds/members';
import { test } from '../fixtures';
import { AccountSteps } from './steps';

/**
 * Screens stay open underneath, so the same button can exist more than once; only the visible one
 * counts.
 */
const button = (app: Page, name: string | RegExp) =>
  app.getByRole('button', { name, exact: true }).filter({ visible: true });
const tab = (app: Page, name: string) => app.getByRole('tab', { name, exact: true }).click();

/** Which of the texts are anywhere in the app, also in screens that stay open underneath. */
const held = (app: Page, texts: string[]) =>
  app.evaluate((sought) => {
    // What is typed into a field is its value and doesn't appear in innerHTML, so the values are
    // added to the search.
    const fields = document.querySelectorAll<HTMLInputElement>('input, textarea');
    const all = [document.body.innerHTML, ...[...fields].map(({ value }) => value)].join('\n');
    return sought.filter((text) => all.includes(text));
  }, texts);

test.use({ member: members.ewa });

const label = 'Sąsiadka z czwartków';
const number = '+48000000305';
const offer = 'Prowadzę miting';
const chapter = 'Grałam w nocy';

test('whoever signs in next meets nothing of the last member, though the app was never closed', async ({
  app,
  context,
  server,
}) => {
  const account = new AccountSteps(app, server);
  // The next member needs this permission to open the form for an offer, where a leftover text
  // would show.
  await server('allowSponsoring', members.anna.phone);

  await tab(app, 'Materiały');
  await button(app, /^Nasze historie/).click();
  await button(app, /^Ewa/).click();
  await account.sees(new RegExp(`^${chapter}`));
  await app.goBack();
  await app.goBack();
  await tab(app, 'Ludzie');
  await button(app, 'Więcej działań: Halina').click();
  await button(app, 'Zapisz osobę Halina w moich kontaktach').click();
  await button(app, 'Dodaj etykietę lub notatkę').click();
  await app.getByRole('textbox', { name: 'Etykieta' }).fill(label);
  await button(app, 'Zapisz').click();
  await account.sees('Zapisano.');
  await app.goBack();
  await tab(app, 'Sponsorzy');
  await account.sees(new RegExp(`^${offer}`));
  await button(app, 'Usuń ogłoszenie').click();
  await expect(button(app, 'Opublikuj ponownie')).toBeVisible();
  await tab(app, 'Rozmowa teraz');
  await button(app, /^Pokaż numer.*Halina/).click();
  await account.sees(number);
  // Proves that the search does find the number while it is there, which gives the empty results
  // below their meaning.
  expect(await held(app, [number])).toEqual([number]);

  await account.open();
  await account.sees('Moje role');
  await account.signOut();
  expect(await held(app, [label, number, offer, chapter])).toEqual([]);
  await account.signIn(members.anna);
  await expect(button(app, 'Administracja')).toHaveCount(0);
  await app.goBack();

  await tab(app, 'Ludzie');
  await tab(app, 'Sponsorzy');
  await button(app, 'Dodaj ogłoszenie sponsorskie').click();
  await expect(app.getByLabel('Krótki opis')).toHaveValue('');
  await app.goBack();
  // Now there is only what the phone itself still has.
  await context.setOffline(true);
  await tab(app, 'Rozmowa teraz');
  await account.sees(/^Brak połączenia - lista jest ukryta/);
  await button(app, /^Moje kontakty/).click();
  await account.sees(/^Nie masz jeszcze zapisanych osób/);
  await app.goBack();
  await tab(app, 'Materiały');
  await button(app, /^Nasze historie/).click();
  await button(app, /^Ewa/).click();
  await account.sees('Rozdział będzie dostępny po połączeniu z internetem');
  // Searched again after the screens were reopened, since stored data might come back only then.
  expect(await held(app, [label, number, offer, chapter])).toEqual([]);
});

test('a recovery code in doubt waits unseen until its account is back', async ({ app, server }) => {
  const account = new AccountSteps(app, server);
  await account.open();
  await account.press('Nowy kod odzyskiwania');
  await account.confirm(members.ewa.pin, 'Potwierdź');
  await server('orderNext', 'POST /api/account/recovery-code', { lost: 'request' });
  const paper = await account.writeCodeDown();
  await account.sees('Brak odpowiedzi serwera.');
  // The session ends from the server's side while the code is still unconfirmed, so the member
  // gets no chance to settle it.
  await server('signOutEverywhere', members.ewa.phone);
  await account.restart();
  await account.sees('Zostałeś wylogowany.');

  await account.signIn(members.anna);
  await account.sees('O koncie');
  expect(await held(app, [paper])).toEqual([]);
  await account.signOut();
  await account.signIn(members.ewa);
  // The code was on the phone all along, tied to its account, and returns with it.
  await account.sees(paper);
});
