/*
 * Tests what people may do to each other's standing: verify, allow to sponsor, make an admin, and
 * take or give any of these back. Each group of tests signs in as one member, whose roles decide
 * which tools are on offer. A person is pointed out by a code, which the server issues for a phone
 * number and the admin types in. Several tests lose an answer and then check how the app finds out
 * what really happened.
 */
import { expect, type Page } from '@playwright/test';
import { members } from '../../server/worlds/members';
import { test } from '../fixtures';

const { anna, ewa, marek, piotr } = members;

/**
 * Unlike a version with first(), this fails when two buttons match. Strings therefore have to
 * match in full: 'Odbierz' must not also find 'Odbierz: Anna · Kraków · AH'.
 */
const press = (app: Page, name: string | RegExp) =>
  app.getByRole('button', { name, exact: typeof name === 'string' }).click();

/**
 * Takes the last match, since the same text may also stand earlier in the page.
 */
const sees = (app: Page, text: string) =>
  expect(app.getByText(text, { exact: true }).last()).toBeVisible();

async function openAccount(app: Page) {
  await app.getByRole('tab', { name: 'Więcej' }).click();
  await press(app, 'Konto');
}

async function openTool(app: Page, name: string) {
  await openAccount(app);
  await press(app, 'Administracja');
  await press(app, name);
}

async function giveCode(app: Page, code: string) {
  await app.getByLabel('Kod osoby (8 znaków)').fill(code);
  await press(app, 'Sprawdź kod');
}

test.describe('Ewa, who runs one meeting', () => {
  test.use({ member: ewa });

  test('verifies a person, and finds out by a new code when the answer is lost', async ({
    app,
    server,
  }) => {
    await openTool(app, 'Zweryfikuj osobę');
    await giveCode(app, await server('issueHandleCode', marek.phone));
    await sees(app, 'Ta osoba jest już zweryfikowana.');

    await giveCode(app, await server('issueHandleCode', anna.phone));
    // Her only group needs no choosing.
    await sees(app, 'Nowy Początek');
    await server('orderNext', 'POST /api/admin/verifications', { lost: 'answer' });
    await press(app, 'Tak, znam tę osobę - zweryfikuj');
    await sees(app, 'Nie wiemy, czy operacja się udała - sprawdzamy');
    await press(app, 'Sprawdź nowym kodem osoby');
    // The verification was saved and only its answer lost, so a new code for the same person shows
    // her as verified.
    await giveCode(app, await server('issueHandleCode', anna.phone));
    await sees(app, 'Ta osoba jest zweryfikowana - operacja się udała.');
  });

  test('meets everybody whom her group has verified, though a page fails once', async ({
    app,
    server,
  }) => {
    // Two people are on the list already, so 118 more make 120: pages of 50, 50 and 20.
    await server('fillVerified', anna.phone, 11, 118);
    await openTool(app, 'Zweryfikowani przez grupę');
    const people = app.getByRole('button', { name: /^Odbierz weryfikację: / });
    await expect(people).toHaveCount(50);
    const endpoint = 'GET /api/admin/groups/{group_id}/verified';
    await server('orderNext', endpoint, { answer: { status: 503 } });
    await press(app, 'Pokaż więcej');
    await sees(app, 'Brak odpowiedzi serwera. Sprawdź połączenie.');
    // The failed page is asked for again by the same button, and the count must go to 100, with
    // nothing skipped or doubled.
    await press(app, 'Pokaż więcej');
    await expect(people).toHaveCount(100);
    await press(app, 'Pokaż więcej');
    await expect(people).toHaveCount(120);
  });

  test('lets a verified person sponsor, looks it up and takes it back', async ({ app, server }) => {
    await openTool(app, 'Nadaj „może sponsorować”');
    await giveCode(app, await server('issueHandleCode', anna.phone));
    await sees(app, 'Ta osoba nie jest zweryfikowana. Najpierw ją zweryfikuj.');
    await press(app, 'Wróć');

    // Verified behind the panel's back, so the same person, refused a moment ago, can now be given
    // the permission.
    await server('setVerified', anna.phone, true);
    await giveCode(app, await server('issueHandleCode', anna.phone));
    await server('orderNext', 'POST /api/admin/sponsor-permissions', { lost: 'answer' });
    await press(app, 'Nadaj');
    // The answer is lost, so the group's list has to tell whether the permission was given.
    await press(app, 'Sprawdź listę sponsorów grupy');
    await expect(app.getByText(/^Anna · Kraków · AH - od .*, bez ogłoszenia$/)).toBeVisible();
    await press(app, 'Odbierz: Anna · Kraków · AH');
    await press(app, 'Odbierz');
    await sees(app, 'Uprawnienie odebrane.');
    await expect(app.getByText(/^Anna/)).toHaveCount(0);
  });

  test('gives up being a sponsor', async ({ app }) => {
    await openAccount(app);
    await sees(app, 'Może sponsorować (nadane przez: Nowy Początek)');
    await press(app, 'Zrezygnuj z „może sponsorować”');
    await press(app, 'Zrezygnuj');
    await sees(app, 'Zrezygnowano z uprawnienia.');
  });

  test('gives up her role, also when nobody answers that', async ({ app, server }) => {
    await openAccount(app);
    await sees(app, 'Admin mitingu. Miting: Nowy Początek');
    await server('orderNext', 'POST /api/account/roles/{grant_id}/resign', { lost: 'answer' });
    await press(app, 'Zrezygnuj z roli: Nowy Początek');
    await press(app, 'Zrezygnuj');
    // Success is reported although the answer to the resignation got lost. As this was her only
    // role, the way to the admin tools goes too.
    await sees(app, 'Zrezygnowano z roli.');
    await expect(app.getByRole('button', { name: 'Administracja' })).toHaveCount(0);
  });
});

test.describe('Marek, who looks after a fellowship', () => {
  test.use({ member: marek });

  test('makes a person an admin of a meeting and takes the role back', async ({ app, server }) => {
    await openTool(app, 'Admini mitingów');
    // Typed without the Polish letter, and 'Nowy Początek' must be found all the same.
    await app.getByLabel('Szukaj grupy po nazwie').fill('poczatek');
    await press(app, 'Szukaj');
    await press(app, 'Nowy Początek (AH, pomorskie)');
    await giveCode(app, await server('issueHandleCode', anna.phone));
    await press(app, 'Zweryfikuj i nadaj rolę');
    await sees(app, 'Nadano rolę: Anna · Kraków · AH.');
    await sees(app, 'Anna · Kraków · AH - aktywna');
    await press(app, 'Odbierz: Anna · Kraków · AH');
    await press(app, 'Odbierz rolę');
    // The entry stays on the list and only changes from 'aktywna' to 'odebrana'.
    await sees(app, 'Anna · Kraków · AH - odebrana');
  });

  test('can do nothing more once his role is gone', async ({ app, server }) => {
    await openTool(app, 'Zweryfikuj osobę');
    // The tool is already open when the roles go, so the refusal can come only when the code is
    // checked.
    await server('setRoles', marek.phone, []);
    await giveCode(app, await server('issueHandleCode', anna.phone));
    await sees(app, 'Nie masz uprawnień do tej operacji.');
  });
});

test.describe('Piotr, who runs two meetings', () => {
  test.use({ member: piotr });

  test('chooses the one that he asks about', async ({ app }) => {
    await openAccount(app);
    await sees(
      app,
      'Admin mitingu. Miting: Cisza (wygasła - poproś admina głównego o przywrócenie)',
    );
    await press(app, 'Administracja');
    await press(app, 'Zweryfikowani przez grupę');
    // His role in this group has expired, so it is not among those to choose from.
    await expect(app.getByRole('button', { name: /^Cisza/ })).toHaveCount(0);
    await press(app, 'Wytrwałość (AH, mazowieckie)');
    await sees(app, 'Nikt nie został jeszcze zweryfikowany przez tę grupę.');
  });
});

test.describe('Anna, a plain member', () => {
  test.use({ member: anna });

  test('shows a code, and the verification that it brought her', async ({ app, server }) => {
    await openAccount(app);
    await expect(app.getByRole('button', { name: 'Administracja' })).toHaveCount(0);
    await press(app, 'Kod dla administratora');
    await expect(
      app.getByRole('heading', { name: /^Kod dla administratora, grupy/ }),
    ).toBeVisible();
    // Happens while the code is on the screen; once that is closed, the account must show the
    // verification without a restart.
    await server('setVerified', anna.phone, true);
    await press(app, 'Gotowe');
    await expect(app.getByRole('heading', { name: /^Zweryfikowany przez/ })).toBeVisible();
  });
});
