/*
 * Takes an administrator through writing, previewing, publishing and changing workshops. The tests
 * work the form in the app and, through the server fixture, arrange what goes wrong meanwhile: an
 * answer that is lost, a change by another administrator, a session that ends. They then compare
 * what the screen claims with what the server holds, as the two can differ after a lost answer.
 * openList leads to the list of workshops, and openDraft and writeNew go on from there to a form.
 */
import { expect, type Page } from '@playwright/test';
import Jimp from 'jimp-compact';
import { samplePhoto } from '../server/people/samplePhoto';
import { members } from '../server/worlds/members';
import { AccountSteps } from './account/steps';
import { test } from './fixtures';

test.use({ member: members.marek });

const WORKSHOPS = '/api/admin/workshops';

const button = (app: Page, name: string | RegExp) =>
  app.getByRole('button', { name, exact: true }).filter({ visible: true });
const press = (app: Page, name: string | RegExp) => button(app, name).last().click();
/**
 * The exact label is needed because getByLabel otherwise matches a part of it, in any letter case.
 */
const field = (app: Page, name: string) => app.getByLabel(name, { exact: true });
const sees = (app: Page, text: string | RegExp) =>
  expect(app.getByText(text).filter({ visible: true }).last()).toBeVisible();

/** Answers the question that has just come up. */
async function agree(app: Page, name: string) {
  await app.getByRole('alertdialog').getByRole('button', { name, exact: true }).click();
}

async function openList(app: Page) {
  await app.getByRole('tab', { name: 'Więcej' }).click();
  // The order is the path through the screens: each button is found on the screen that the one
  // before it opened.
  for (const name of ['Konto', 'Administracja', 'Warsztaty']) await press(app, name);
}

async function openDraft(app: Page, title: string) {
  await openList(app);
  await app.getByRole('radio', { name: 'Pokaż: Szkice' }).click();
  await press(app, `Otwórz warsztat: ${title}`);
  // Waits until the form holds the workshop, so that a test doesn't type into fields that are
  // still to be filled.
  await expect(field(app, 'Tytuł')).toHaveValue(title);
}

/**
 * Leaves the form filled in but not saved. The caller decides which button sends it first.
 */
async function writeNew(app: Page) {
  await openList(app);
  await press(app, 'Dodaj warsztat');
  await field(app, 'Tytuł').fill('Spokój w portfelu');
  await field(app, 'Organizator').fill('Intergrupa AH');
  await field(app, 'Pierwszy dzień').fill('5.6.2027');
  await field(app, 'Ostatni dzień').fill('6.6.2027');
  await field(app, 'Miasto').fill('Sopot');
}

async function choosePoster(app: Page) {
  // The wait starts before the press, as the file chooser could otherwise open before anyone
  // listens for it. It is awaited only once the picture is ready.
  const chooser = app.waitForEvent('filechooser');
  await press(app, /^(Wgraj|Zmień) plakat$/);
  // The size is fixed so that the form can be checked for it later, as 600x800.
  const picture = (await Jimp.read(samplePhoto(90))).resize(600, 800);
  const buffer = await picture.getBufferAsync('image/png');
  await (await chooser).setFiles({ name: 'plakat.png', mimeType: 'image/png', buffer });
  await expect(app.getByRole('img', { name: 'Podgląd plakatu' }).first()).toBeVisible();
}

test('a workshop is drafted, gets a poster, is looked at and published', async ({ app }) => {
  await writeNew(app);
  // June has 30 days, so the 31st is refused although it is written in the right form.
  await field(app, 'Pierwszy dzień').fill('31.6.2027');
  await press(app, 'Zapisz szkic');
  await sees(app, 'Wpisz datę w formacie DD.MM.RRRR.');
  await field(app, 'Pierwszy dzień').fill('5.6.2027');
  await press(app, 'Zapisz szkic');
  await sees(app, 'Szkic - niewidoczny dla użytkowników.');

  await choosePoster(app);
  // The chosen poster is still only in the browser. The preview asks about that first, and
  // cancelling stays in the form, where it can be sent.
  await press(app, 'Podgląd');
  await sees(app, 'Plakat nie został wysłany.');
  await agree(app, 'Anuluj');
  await press(app, 'Wyślij plakat');
  await sees(app, 'Zapisano plakat.');
  await sees(app, 'Plakat: jest (600x800)');
  await press(app, 'Podgląd');
  await expect(app.getByRole('img', { name: 'Plakat - widoczny po publikacji' })).toBeVisible();
  await press(app, 'Opublikuj');
  await expect(button(app, 'Otwórz warsztat: Spokój w portfelu')).toBeVisible();

  // Loads the app anew and looks for the workshop where members find it, outside the
  // administration.
  await app.goto('/');
  await app.getByRole('tab', { name: 'Więcej' }).click();
  await press(app, 'Warsztaty');
  await press(app, /^Spokój w portfelu/);
  // Two days in the same month are drawn together: 5.6.2027 and 6.6.2027 become '5-6 czerwca
  // 2027'.
  await sees(app, '5-6 czerwca 2027');
  await expect(button(app, 'Plakat warsztatu Spokój w portfelu')).toBeVisible();
});

test('a creation whose answer is lost leaves one draft, however often it is sent', async ({
  app,
  server,
}) => {
  await writeNew(app);
  // The draft may be stored although the app hears nothing back. The form is locked from then on,
  // so that what is sent again is the same as what was sent before.
  await server('orderNext', `POST ${WORKSHOPS}`, { lost: 'answer' });
  await press(app, 'Podgląd');
  await sees(app, /Formularz jest zablokowany/);
  // A refusal of the second attempt tells nothing about the first, so the form must still offer to
  // try again and ask before it is left.
  await server('orderNext', `POST ${WORKSHOPS}`, { answer: { status: 429 } });
  await press(app, 'Spróbuj ponownie');
  await sees(app, 'Za dużo zmian, spróbuj za chwilę.');
  await press(app, 'Wstecz');
  await agree(app, 'Anuluj');
  await press(app, 'Spróbuj ponownie');
  await sees(app, 'Podgląd - tak zobaczą to użytkownicy');
  await press(app, 'Wróć do edycji');
  await expect(field(app, 'Tytuł')).toHaveValue('Spokój w portfelu');
  const all = await server('workshops');
  // The creation was sent by three presses, one unanswered, one refused and one answered, and the
  // server must hold a single draft.
  expect(all.filter(({ title }) => title === 'Spokój w portfelu')).toHaveLength(1);
});

test('a contact that may have been stored is not called taken back', async ({ app, server }) => {
  const contact = field(app, 'Kontakt do zapisów (widoczny tylko dla administratorów)');
  await openDraft(app, 'Krok Jedenasty w praktyce');
  await contact.fill('Basia, 600 100 200');
  // The server may have stored the contact even though no answer came, so the app can't tell
  // whether it is there.
  await server('orderNext', `PATCH ${WORKSHOPS}/{id}`, { lost: 'answer' });
  await press(app, 'Zapisz szkic');
  await sees(app, /^Brak odpowiedzi serwera/);
  // Emptying the field is not proof that the contact is gone from the server. The form must go on
  // saying that there was no answer, and must not report a save.
  await contact.fill('');
  await press(app, 'Zapisz szkic');
  await sees(app, /^Brak odpowiedzi serwera/);
  await expect(app.getByText('Zapisano.')).toHaveCount(0);
  // Loading the current version shows what is really stored, and the contact can then be removed
  // from it. The last check asks the server, not the screen.
  await press(app, 'Wczytaj aktualny');
  await press(app, 'Usuń kontakt');
  await press(app, 'Zapisz szkic');
  await sees(app, 'Zapisano.');
  expect((await server('workshops')).find(({ id }) => id === 11)?.contact).toBe('');
});

test('changes of two admins are brought together', async ({ app, server }) => {
  await openDraft(app, 'Krok Jedenasty w praktyce');
  await field(app, 'Tytuł').fill('Krok Jedenasty');
  // The change is made behind the open form, which still rests on the older version. Both
  // administrators change the title, but the city is changed by the other one alone.
  await server('changeWorkshop', 11, { title: 'Krok 11', city: 'Bydgoszcz' });
  await press(app, 'Zapisz szkic');
  await sees(app, 'Ktoś inny zmienił ten warsztat.');
  await press(app, 'Wczytaj aktualny');
  await sees(app, 'Inny administrator zmienił na: Krok 11');
  // Where both changed a field, the member's own text stays and the other value is shown beside
  // it. Where only the other did, the new value is taken over.
  await expect(field(app, 'Tytuł')).toHaveValue('Krok Jedenasty');
  await expect(field(app, 'Miasto')).toHaveValue('Bydgoszcz');
  await press(app, 'Zapisz szkic');
  await sees(app, 'Zapisano.');
  const saved = (await server('workshops')).find(({ id }) => id === 11);
  expect(saved).toMatchObject({ title: 'Krok Jedenasty', city: 'Bydgoszcz' });
});

test('a published workshop changes only after a question', async ({ app, server }) => {
  await openList(app);
  await press(app, 'Otwórz warsztat: Pierwszy rok bez gry');
  await field(app, 'Miasto').fill('Tarnów');
  await press(app, 'Zapisz');
  await agree(app, 'Anuluj');
  // Asks the server anew at each call, so the same function serves before and after the save.
  const city = async () => (await server('workshops')).find(({ id }) => id === 3)?.city;
  // Cancelling must send nothing, so the server still has the old city.
  expect(await city()).toBe('Kraków');
  await press(app, 'Zapisz');
  await agree(app, 'Zapisz');
  await sees(app, 'Zapisano.');
  expect(await city()).toBe('Tarnów');
  await press(app, 'Cofnij publikację');
  await agree(app, 'Cofnij publikację');
  await sees(app, 'Cofnięto publikację - warsztat jest szkicem.');

  await press(app, 'Podgląd');
  // The preview has to be open before the title changes on the server, or it would already show
  // the new one.
  await button(app, 'Opublikuj').waitFor();
  await server('changeWorkshop', 3, { title: 'Rok bez gry' });
  await press(app, 'Opublikuj');
  // What is published must be what was looked at. The changed workshop is shown instead, and it
  // takes another press to publish it.
  await sees(app, 'Warsztat zmienił się od podglądu - obejrzyj go jeszcze raz.');
  await sees(app, 'Rok bez gry');

  // The publishing succeeds but its answer is lost. The app must find out how the workshop stands
  // and show it as published, without the message about a missing answer.
  await server('orderNext', `POST ${WORKSHOPS}/{id}/publish`, { lost: 'answer' });
  await press(app, 'Opublikuj');
  await sees(app, 'Warsztat jest opublikowany - tak widzą go użytkownicy.');
  await expect(app.getByText(/^Brak odpowiedzi serwera/)).toHaveCount(0);
});

test('a session that ends hides the form and takes nothing away', async ({ app, server }) => {
  await openDraft(app, 'Krok Jedenasty w praktyce');
  await field(app, 'Opis').fill('Długi opis.');
  // The session is ended on the server, so the app learns of it only when it tries to save.
  await server('signOutEverywhere', members.marek.phone);
  await press(app, 'Zapisz szkic');
  await sees(app, 'Zaloguj się, żeby korzystać z panelu.');
  // The form is hidden while nobody is signed in, but its unsaved text is kept. After signing in,
  // going back must bring it up again unchanged.
  await expect(field(app, 'Opis')).toBeHidden();
  await press(app, 'Przejdź do konta');
  await new AccountSteps(app, server).signIn(members.marek);
  await press(app, 'Wstecz');
  await expect(field(app, 'Opis')).toHaveValue('Długi opis.');
});
