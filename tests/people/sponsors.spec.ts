/*
 * Covers the sponsors' list from three sides: a member looking for a sponsor, a sponsor managing
 * their own offer, and an administrator withdrawing the permission. The `sponsors` fixture hands
 * over the app with that list open; the test that enters through the link about confirming uses
 * plain `app` instead. `rows` counts people and `shows` waits for visible text, while `server`
 * changes stored offers or spoils the next answer. Row counts rest on the sample world, where the
 * unfiltered list has 13 sponsors, Ewa among them.
 */
import { expect, type Page } from '@playwright/test';
import { members } from '../../server/worlds/members';
import { AccountSteps } from '../account/steps';
import { test as base } from '../fixtures';

const test = base.extend<{ sponsors: Page }>({
  /** The app, opened at the sponsors. */
  sponsors: async ({ app }, use) => {
    await openSponsors(app);
    await use(app);
  },
});

const button = (app: Page, name: string | RegExp) => app.getByRole('button', { name, exact: true });
/**
 * The same text can occur several times or on a hidden screen, and an assertion on several matches
 * would fail, so the first visible one is taken.
 */
const shows = (app: Page, text: string | RegExp) =>
  expect(app.getByText(text).filter({ visible: true }).first()).toBeVisible();
/**
 * Each person has one such button, so counting them counts the rows.
 */
const rows = (app: Page) => app.getByRole('button', { name: /^Więcej działań/ });

async function openSponsors(app: Page) {
  await app.getByRole('tab', { name: 'Ludzie', exact: true }).click();
  await app.getByRole('tab', { name: 'Sponsorzy', exact: true }).click();
}

test.describe('somebody who looks for a sponsor', () => {
  test.use({ member: members.anna });

  test('finds one nearby and sees how to reach them', async ({ sponsors, server }) => {
    await expect(rows(sponsors)).toHaveCount(13);
    // The filters are traced by count: 13 in all, 1 in the member's own town, 6 once remote
    // sponsors are let in as well.
    await button(sponsors, 'Moje miasto').click();
    await expect(rows(sponsors)).toHaveCount(1);
    await sponsors.getByRole('switch', { name: 'Także sponsorzy zdalni' }).click();
    await expect(rows(sponsors)).toHaveCount(6);
    await shows(sponsors, 'Może przyjąć: 12 osób');

    await button(sponsors, /^Pokaż numer.*Jan/).click();
    await expect(button(sponsors, /WhatsApp/)).toBeVisible();
    // Jan is reached by WhatsApp, so no call button may be offered along with his number.
    await expect(button(sponsors, /^Zadzwoń/)).toBeHidden();

    // The list on screen is now out of date: Wojciech's row is still there, but asking for his
    // number has to say that it is gone.
    await server('withdrawSponsors');
    await button(sponsors, /^Pokaż numer.*Wojciech/).click();
    await shows(sponsors, /Numer nie jest już dostępny/);
    await sponsors.getByRole('radio', { name: /^AA/ }).click();
    // Two kinds of empty are told apart: nothing for the chosen filters, and, once these are
    // cleared, no offers at all.
    await shows(sponsors, 'Brak sponsorów dla wybranych filtrów.');
    await button(sponsors, 'Wyczyść filtry').click();
    await shows(sponsors, 'Nikt jeszcze nie dodał ogłoszenia sponsorskiego.');
  });

  test('never sees again whom they have blocked', async ({ sponsors }) => {
    await button(sponsors, /^Więcej działań: Ewa/).click();
    await button(sponsors, /^Zablokuj: Ewa/).click();
    await button(sponsors, 'Zablokuj').click();
    await shows(sponsors, 'Zablokowano. Ta osoba zniknęła z listy.');
    await expect(rows(sponsors)).toHaveCount(12);
    // The row has already gone from the screen; starting the app again shows that the block also
    // holds for a newly loaded list of 13 - 1 = 12.
    await sponsors.reload();
    await openSponsors(sponsors);
    await expect(rows(sponsors)).toHaveCount(12);
    await expect(button(sponsors, /^Więcej działań: Ewa/)).toBeHidden();
  });

  test('reads how to ask for it', async ({ sponsors }) => {
    await sponsors.getByRole('link', { name: 'Jak poprosić kogoś o sponsorowanie' }).click();
    await expect(sponsors).toHaveURL(/materials\/article/);
  });

  test('sees nobody whose offer may be gone', async ({ sponsors, server }) => {
    await expect(rows(sponsors)).toHaveCount(13);
    // Choosing a filter loads the list anew, and that answer is lost. The old rows must go too, as
    // any of them could be withdrawn by now; the retry keeps the filter and brings 2.
    await server('orderNext', 'GET /api/people/sponsors', { lost: 'answer' });
    await sponsors.getByRole('radio', { name: /^AA/ }).click();
    await shows(sponsors, /^Brak połączenia - lista jest ukryta/);
    await expect(rows(sponsors)).toHaveCount(0);
    await button(sponsors, 'Spróbuj ponownie').click();
    await expect(rows(sponsors)).toHaveCount(2);
  });
});

test.describe('a sponsor', () => {
  test.use({ member: members.ewa });

  test('confirms, withdraws and republishes, though every answer is lost', async ({
    app,
    server,
  }) => {
    const { phone } = members.ewa;
    await app.getByRole('link', { name: /czeka na potwierdzenie$/ }).click();
    await app.getByRole('tab', { name: 'Sponsorzy', exact: true }).click();
    // Each lost answer below follows a change that the server has made, so the screen has to end
    // up showing success. The server is asked directly where the screen alone would not prove it.
    await server('orderNext', 'POST /api/account/sponsorship/offer/confirm', { lost: 'answer' });
    await button(app, /^Tak, aktualne/).click();
    await shows(app, 'Dziękujemy - ogłoszenie jest aktualne.');

    await server('orderNext', 'DELETE /api/account/sponsorship/offer', { lost: 'answer' });
    await button(app, 'Usuń ogłoszenie').click();
    await shows(app, 'Ogłoszenie usunięte.');
    expect(await server('sponsorOffer', phone)).toBeNull();

    await button(app, 'Opublikuj ponownie').click();
    const note = app.getByLabel('Krótki opis');
    // Publishing again starts from the note of the deleted offer, not from an empty form.
    await expect(note).toHaveValue(/^Prowadzę miting/);
    await note.fill('Dzwoń: 600 100 200');
    await button(app, 'Opublikuj').click();
    await shows(app, /^Nie wpisuj numeru/);

    // "Razem raźniej. " has 15 characters, so this is 15 × 19 + 14 = 299, followed by an emoji of
    // two UTF-16 units: 301 against a limit of 300. The counter's 299 means that the emoji was
    // left out whole; keeping half of it would give 300.
    await note.fill(`${'Razem raźniej. '.repeat(19)}${'a'.repeat(14)}🌅`);
    await shows(app, '299 / 300');
    await app.getByRole('radio', { name: 'Mogę przyjąć: 3 osoby' }).click();
    // Ordered only now, after the refused note, so that it is spent on the publishing that is
    // meant to succeed.
    await server('orderNext', 'PUT /api/account/sponsorship/offer', { lost: 'answer' });
    await button(app, 'Opublikuj').click();
    await shows(app, 'Może przyjąć: 3 osoby');
    await expect(app.getByText('Ogłoszenie usunięte.')).toBeHidden();
    expect(await server('sponsorOffer', phone)).toMatchObject({ capacity: 3 });
  });

  test('keeps what was written when it could not be saved', async ({ sponsors, server }) => {
    await button(sponsors, 'Edytuj').click();
    const remote = sponsors.getByRole('switch', { name: 'Mogę sponsorować także zdalnie' });
    await remote.click();
    // Here the request itself is lost, so nothing has been saved and the app must say so, with the
    // switch left as the member set it.
    await server('orderNext', 'PUT /api/account/sponsorship/offer', { lost: 'request' });
    await button(sponsors, 'Zapisz zmiany').click();
    await shows(sponsors, 'Nie zapisano - brak połączenia');
    await expect(remote).toBeChecked();

    await server('signOutEverywhere', members.ewa.phone);
    await button(sponsors, 'Zapisz zmiany').click();
    await shows(sponsors, 'Zaloguj się ponownie.');
    await button(sponsors, 'Przejdź do konta').click();
    // The steps are built by hand around the same page, because going through a fixture would
    // start elsewhere and lose the unsaved form that `goBack` returns to.
    await new AccountSteps(sponsors, server).signIn(members.ewa);
    await sponsors.goBack();
    await expect(remote).toBeChecked();

    await server('allowSponsoring', members.ewa.phone, false);
    await button(sponsors, 'Zapisz zmiany').click();
    await shows(sponsors, /^Nie masz już uprawnienia/);
    await button(sponsors, 'Wróć').click();
    // Without the permission Ewa's own offer is gone as well, which leaves 12 of the 13.
    await expect(rows(sponsors)).toHaveCount(12);
    await expect(sponsors.getByText('Twoje ogłoszenie sponsorskie')).toBeHidden();
  });
});

test.describe('an admin', () => {
  test.use({ member: members.marek });

  test('takes the permission back', async ({ sponsors }) => {
    await button(sponsors, 'Więcej działań: Wojciech').click();
    await button(sponsors, 'Odbierz „może sponsorować”').click();
    await button(sponsors, 'Odbierz').click();
    await shows(sponsors, 'Uprawnienie odebrane. Ogłoszenie zniknęło z listy.');
    await expect(button(sponsors, 'Więcej działań: Wojciech')).toBeHidden();
  });
});
