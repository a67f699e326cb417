/*
 * Drives the app in a browser as a signed-out reader, a member, a main administrator and somebody
 * who runs a meeting, and checks which announcements each can read, report, publish, edit,
 * withdraw or remove. The tests act through the Polish labels on the screen, while the `server`
 * fixture loses chosen requests or answers, changes records behind the app's back and lists what
 * is stored. A loss has to be ordered before the tap or page load that it should hit. After an
 * uncertain write, the screen or the stored records show whether repeating it left one result.
 */
import { expect, type Page } from '@playwright/test';
import type { Control } from '../server/controlClient';
import { members } from '../server/worlds/members';
import { test } from './fixtures';

/**
 * Playwright refuses to click when several elements match, so this takes the first visible one.
 * `exact` counts for string names only; a RegExp matches as it is written.
 */
const press = (app: Page, name: string | RegExp) =>
  app.getByRole('button', { name, exact: true }).filter({ visible: true }).first().click();

/**
 * The title may be just a part of the real one, since a string name without `exact` matches
 * substrings. Hidden copies are left out, so a count of 0 means that no such row can be seen.
 */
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
  // Waiting for a row that must be there comes first: a count of 0 would also pass while the list
  // is still loading.
  await expect(row(app, 'Święta nie muszą być samotne')).toBeVisible();
  await expect(row(app, 'Dzień otwarty dla bliskich')).toHaveCount(0);
  await press(app, 'Wszystkie ogłoszenia (7)');
  await expect(row(app, 'Dzień otwarty dla bliskich')).toBeVisible();
  // This title is for members: the member signed in further down does find it in the list.
  await expect(row(app, 'Nowy kod do drzwi')).toHaveCount(0);

  await app.getByRole('radio', { name: 'Dotyczące moich mitingów' }).click();
  await expect(row(app, 'Wspólny spacer po plaży')).toHaveCount(0);
  await row(app, 'Szukamy osób do służby').click();
  await expect(app.getByRole('heading', { name: 'Kogo szukamy' })).toBeVisible();
  // The heading above proves that the announcement is open, so the button for reporting is really
  // absent and not just late.
  await expect(app.getByRole('button', { name: /^Zgłoś/ })).toHaveCount(0);

  // Up to nine requests get lost, which leaves room for retries after the page load. The row seen
  // next must therefore come from what the phone has kept.
  await server('orderNext', 'GET /api/announcements/public-set', { lost: 'request', times: 9 });
  await app.goto('/');
  await expect(row(app, 'Święta nie muszą być samotne')).toBeVisible();
});

test('a first start without a network says so, and trying again helps', async ({
  page,
  server,
}) => {
  // Takes the bare `page`, because `app` is handed over already opened and could have fetched the
  // list by then. Only one request is lost, so the tap on trying again gets through.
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
    // An announcement for the members of one group stays out of the general list, even for
    // somebody signed in.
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
    // The start screen shows the public announcement but not the one for members, although this
    // member has just read it in the list.
    await expect(row(app, 'Nowy kod do drzwi')).toHaveCount(0);
  });

  test('sees the announcements of a group on its card', async ({ app }) => {
    await app.getByRole('tab', { name: 'Mitingi' }).click();
    await app.getByRole('textbox', { name: 'Szukaj mitingu' }).fill('Nowy Początek');
    // The pattern finds the group's name anywhere in the first line of the label, so other words
    // may stand before it. Several cards can match, hence the first.
    await app
      .getByRole('button', { name: /^.*Nowy Początek/ })
      .first()
      .click();
    await expect(row(app, 'W święta spotykamy')).toBeVisible();
    await expect(row(app, 'Nowy kod do drzwi')).toBeVisible();
  });
});

const NEW_ANNOUNCEMENT = 'POST /api/admin/announcements';

/**
 * The presses wait for one another because each button is on the screen that the press before it
 * opens.
 */
async function openManaged(app: Page) {
  await app.getByRole('tab', { name: 'Więcej' }).click();
  for (const name of ['Konto', 'Administracja', 'Ogłoszenia']) await press(app, name);
}

/**
 * Compares whole titles and returns an empty array when nothing matches. Callers can so tell a
 * missing record from a doubled one.
 */
const published = async (server: Control, title: string) =>
  (await server('announcements')).filter((one) => one.title === title);

test.describe('a main administrator', () => {
  test.use({ member: members.marek });

  test('publishes once, also when the answer is lost', async ({ app, server }) => {
    await openManaged(app);
    await press(app, 'Pokaż więcej');
    await expect(app.getByText('Dzień otwarty dla bliskich')).toBeVisible();
    await press(app, 'Nowe ogłoszenie');
    // Publishing the empty form only brings up the message; the form stays open and is filled in
    // afterwards.
    await press(app, 'Opublikuj');
    await expect(app.getByText('Popraw zaznaczone pola.')).toBeVisible();
    await app.getByRole('radio', { name: 'Gdzie: Wspólnota' }).click();
    await app.getByRole('radio', { name: 'Wspólnota: Anonimowi Hazardziści' }).click();
    await app.getByLabel('Tytuł', { exact: true }).fill('Nowa sala');
    // The stars are markup for bold. The exact search for "obok" in the preview succeeds only if
    // the word has an element of its own and the stars are gone.
    await app.getByLabel('Treść', { exact: true }).fill('Spotykamy się **obok**.');
    await press(app, 'Podgląd');
    await expect(app.getByText('obok', { exact: true })).toBeVisible();

    // A lost answer means that the server has saved the announcement, but the app does not learn
    // of it.
    await server('orderNext', NEW_ANNOUNCEMENT, { lost: 'answer' });
    await press(app, 'Opublikuj');
    await expect(app.getByText(/nie wiemy, czy zmiana się zapisała/)).toBeVisible();
    // The text is changed before the second try. One record with the new text must result: two
    // bodies would mean a duplicate, the old body a dropped correction.
    await app.getByLabel('Treść', { exact: true }).fill('Spotykamy się naprzeciwko.');
    await press(app, 'Opublikuj');
    await expect(app.getByText('Nowa sala', { exact: true })).toBeVisible();
    const found = await published(server, 'Nowa sala');
    expect(found.map(({ body }) => body)).toEqual(['Spotykamy się naprzeciwko.']);

    await press(app, 'Usuń ogłoszenie: Nowa sala');
    await server('orderNext', 'DELETE /api/admin/announcements/{id}', { lost: 'answer' });
    // A locator looks its element up at each use, so the same one serves the second dialog too.
    const remove = app.getByRole('alertdialog').getByRole('button', { name: 'Usuń' });
    await remove.click();
    await expect(app.getByText(/nie wiemy, czy zmiana się zapisała/)).toBeVisible();
    // The first removal has already worked on the server. Repeating it must still end with the row
    // gone instead of an error about a missing record.
    await press(app, 'Usuń ogłoszenie: Nowa sala');
    await remove.click();
    await expect(app.getByText('Nowa sala', { exact: true })).toHaveCount(0);
  });

  test('publishes once, also when a first try arrives after the second', async ({
    app,
    server,
  }) => {
    const title = app.getByLabel('Tytuł', { exact: true });
    await openManaged(app);
    await press(app, 'Nowe ogłoszenie');
    await app.getByRole('radio', { name: 'Gdzie: Wspólnota' }).click();
    await app.getByRole('radio', { name: 'Wspólnota: Anonimowi Hazardziści' }).click();
    await title.fill('Pierwsza sala');
    await app.getByLabel('Treść', { exact: true }).fill('Spotykamy się obok.');
    // Listening has to start before the tap, or the request could be missed. The promise is left
    // unawaited and settles with the first match, the one carrying "Pierwsza sala". Splitting at
    // the space keeps only the path of the constant.
    const onItsWay = app.waitForRequest(`**${NEW_ANNOUNCEMENT.split(' ')[1]}`);
    await server('orderNext', NEW_ANNOUNCEMENT, { lost: 'request' });
    await press(app, 'Opublikuj');
    await expect(app.getByText(/nie wiemy, czy zmiana się zapisała/)).toBeVisible();
    await title.fill('Druga sala');
    // The first order was used up by the first try, so the second try needs its own.
    await server('orderNext', NEW_ANNOUNCEMENT, { lost: 'request' });
    await press(app, 'Opublikuj');
    await expect(app.getByText(/nie wiemy, czy zmiana się zapisała/)).toBeVisible();

    // Sends the captured first request once more, now past the ordered loss. The server creates
    // the record (201), as if the request had been slow on its way.
    expect((await app.request.fetch(await onItsWay)).status()).toBe(201);
    await title.fill('Trzecia sala');
    await press(app, 'Opublikuj');
    await expect(app.getByText('Trzecia sala', { exact: true })).toBeVisible();
    // The third try has to turn the late "Pierwsza sala" into "Trzecia sala" rather than add to
    // it: none is left under the first title and one is found under the last.
    expect(await published(server, 'Pierwsza sala')).toEqual([]);
    expect(await published(server, 'Trzecia sala')).toHaveLength(1);
  });

  test('publishes a second of the same words beside the first', async ({ app, server }) => {
    const body = app.getByLabel('Treść', { exact: true });
    // Fills in identical words each time, so nothing in the content tells the second announcement
    // from a repeat of the first.
    const write = async () => {
      await press(app, 'Nowe ogłoszenie');
      await app.getByRole('radio', { name: 'Gdzie: Wspólnota' }).click();
      await app.getByRole('radio', { name: 'Wspólnota: Anonimowi Hazardziści' }).click();
      await app.getByLabel('Tytuł', { exact: true }).fill('Zmiana sali');
      await body.fill('W Gdyni spotykamy się obok.');
    };
    await openManaged(app);
    await write();
    await press(app, 'Opublikuj');
    await write();
    await server('orderNext', NEW_ANNOUNCEMENT, { lost: 'request' });
    await press(app, 'Opublikuj');
    await expect(app.getByText(/nie wiemy, czy zmiana się zapisała/)).toBeVisible();
    // The first announcement was confirmed, so this retry belongs to the second one alone. It must
    // create a record and leave the Gdynia text untouched.
    await body.fill('W Sopocie spotykamy się naprzeciwko.');
    await press(app, 'Opublikuj');
    await expect(app.getByText('Zmiana sali', { exact: true })).toHaveCount(2);
    expect((await published(server, 'Zmiana sali')).map((one) => one.body)).toEqual([
      'W Gdyni spotykamy się obok.',
      'W Sopocie spotykamy się naprzeciwko.',
    ]);
  });

  test('does not overwrite somebody else unseen', async ({ app, server }) => {
    const title = 'Szukamy osób do służby na nowy rok';
    await openManaged(app);
    await press(app, `Edytuj ogłoszenie: ${title}`);
    await app.getByLabel('Tytuł', { exact: true }).fill('Mój tytuł');
    // The record is looked up by its old title, so this has to come before the title changes on
    // the server. The form was opened earlier still and holds outdated data when it is saved.
    const [record] = await published(server, title);
    await server('changeAnnouncement', record?.id ?? '', { title: 'Tytuł Haliny' });
    await press(app, 'Zapisz');
    await expect(app.getByText('Ktoś inny zmienił to ogłoszenie.')).toBeVisible();
    await press(app, 'Wczytaj aktualne dane');
    // Loading asks for confirmation because it discards what was typed: the field then holds
    // "Tytuł Haliny", not "Mój tytuł".
    await app.getByRole('alertdialog').getByRole('button', { name: 'Wczytaj' }).click();
    await expect(app.getByLabel('Tytuł', { exact: true })).toHaveValue('Tytuł Haliny');

    await app.getByLabel('Tytuł', { exact: true }).fill('Wspólny tytuł');
    await server('orderNext', 'PATCH /api/admin/announcements/{id}', { lost: 'answer' });
    await press(app, 'Zapisz');
    await expect(app.getByText(/nie wiemy, czy zmiana się zapisała/)).toBeVisible();
    // The first save has reached the server, so the record is newer than the form. The app must
    // not take its own change for somebody else's and has to finish normally.
    await press(app, 'Zapisz');
    await expect(app.getByRole('button', { name: /^Edytuj.*Wspólny tytuł/ })).toBeVisible();

    // Whoever has changed it also reads it so.
    for (const _ of ['Administracja', 'Konto', 'Więcej']) await press(app, 'Wstecz');
    await app.getByRole('tab', { name: 'Dziś' }).click();
    await expect(row(app, 'Wspólny tytuł')).toBeVisible();
  });

  test('withdraws with a reason and restores; signed out, nobody sees the list', async ({
    app,
    server,
    browser,
    baseURL,
  }) => {
    const title = 'W święta spotykamy się jak zwykle';
    await openManaged(app);
    await press(app, `Wycofaj ogłoszenie: ${title}`);
    const reason = app.getByLabel(/^Uzasadnienie/);
    // With its outer spaces this has exactly 10 characters, without them 8. The refusal shows that
    // the spaces do not count towards the minimum.
    await reason.fill(' Za krótk ');
    await press(app, 'Wycofaj ogłoszenie');
    await expect(app.getByText('Uzasadnienie musi mieć co najmniej 10 znaków.')).toBeVisible();
    await reason.fill('Miting jest odwołany.');
    await press(app, 'Wycofaj ogłoszenie');
    await expect(app.getByText('Wycofane - widzą: Wszyscy')).toBeVisible();

    // A page from the browser itself gets a fresh context, so the administrator's session is not
    // shared. It does not take over the configured address either, which is why `baseURL` is
    // passed on.
    const stranger = await browser.newPage({ baseURL, storageState: undefined });
    await stranger.goto('/');
    await openList(stranger);
    // Another row is awaited first, so the withdrawn one is missing from a list that has loaded.
    await expect(row(stranger, 'Szukamy osób')).toBeVisible();
    await expect(row(stranger, title)).toHaveCount(0);
    await stranger.close();

    await press(app, `Przywróć ogłoszenie: ${title}`);
    await expect(app.getByText('Ogłoszenie przywrócone.')).toBeVisible();

    // The session ends on the server while the panel stays open. Switching the list makes the app
    // ask again and find out, and the titles already shown must disappear too.
    await server('signOutEverywhere', members.marek.phone);
    await app.getByRole('radio', { name: 'Lista: Zakończone' }).click();
    await expect(app.getByRole('alert')).toHaveText('Zaloguj się, żeby korzystać z panelu.');
    await expect(app.getByText(title).filter({ visible: true })).toHaveCount(0);
  });
});

test.describe('who runs a meeting', () => {
  test.use({ member: members.ewa });

  test('publishes for its members from its editor', async ({ app, server }) => {
    await app.getByRole('tab', { name: 'Więcej' }).click();
    await press(app, 'Konto');
    await expect(app.getByRole('button', { name: 'Moje ogłoszenia' })).toBeVisible();
    for (const name of ['Administracja', 'Moje mitingi', /^Otwórz miting Nowy Początek/]) {
      await press(app, name);
    }
    await press(app, 'Dodaj ogłoszenie');
    // Started from the meeting's editor, the form already has its place filled in, so the test
    // chooses only the audience.
    await expect(app.getByText('Gdzie: Miting: Nowy Początek')).toBeVisible();
    await app.getByLabel('Tytuł', { exact: true }).fill('Ciasto');
    await app.getByLabel('Treść', { exact: true }).fill('W czwartek będzie ciasto.');
    await app.getByRole('radio', { name: 'Kto widzi: Zalogowani' }).click();
    await press(app, 'Opublikuj');
    await expect(app.getByText('Ciasto', { exact: true })).toBeVisible();
    // Arrays must agree in length, so this also proves that there is one record. Fields not named
    // here are ignored.
    expect(await published(server, 'Ciasto')).toMatchObject([
      { groupId: 11, visibility: 'logged_in' },
    ]);
  });
});
