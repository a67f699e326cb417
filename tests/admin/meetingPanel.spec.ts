/*
 * Tests the panel in which an admin edits a meeting group, signed in as Ewa. They follow a change
 * from the panel to what a stranger sees, and then disturb it: another admin saves first, an
 * answer is late or lost, or the session ends. The server function makes those things happen, and
 * has to be called after the panel has loaded its data and before the press that sends the change.
 * The common thread is that the panel must neither claim more than it knows nor lose what was
 * typed.
 */
import { expect, type Page } from '@playwright/test';
import { members } from '../../server/worlds/members';
import { AccountSteps } from '../account/steps';
import { test } from '../fixtures';

test.use({ member: members.ewa });

/**
 * The braces are part of the name by which orderNext() knows the endpoint; no number is put in.
 */
const GROUP = '/api/admin/meetings/groups/{id}';
/**
 * Has to be the group that openGroup() opens, or the changes made on the server would not collide
 * with those in the panel.
 */
const EWAS_GROUP = 11;

/**
 * Takes the first match, as a name may occur more than once. Where the button of the topmost
 * screen is meant, the tests ask for last() themselves.
 */
const press = (app: Page, name: string | RegExp) =>
  app.getByRole('button', { name, exact: true }).first().click();

async function openGroup(app: Page) {
  await app.getByRole('tab', { name: 'Więcej' }).click();
  for (const name of ['Konto', 'Administracja', 'Moje mitingi', /^Otwórz miting Nowy Początek/]) {
    await press(app, name);
  }
}

const cancelButtons = (app: Page) => app.getByRole('button', { name: /^Odwołaj termin / });

async function findMeeting(app: Page, name: string) {
  await app.goto('/');
  await app.getByRole('tab', { name: 'Mitingi' }).click();
  await app.getByRole('textbox', { name: 'Szukaj mitingu' }).fill(name);
}

test('what an admin changes is what everybody sees', async ({ app, browser, baseURL }) => {
  await openGroup(app);
  await app.getByLabel('Nazwa', { exact: true }).fill('Nowy Dzień');
  await press(app, 'Zapisz zmiany');
  await expect(app.getByText('Zapisano zmiany.')).toBeVisible();
  await press(app, 'Potwierdź, że całość jest aktualna');
  await expect(app.getByText('Dziękujemy - zapisano potwierdzenie.')).toBeVisible();
  await cancelButtons(app).first().click();
  await app.getByLabel('Komunikat (opcjonalny)').fill('Awaria prądu.');
  // The first click only opened the form with the message; this one, on a button whose name begins
  // the same way, sends it.
  await cancelButtons(app).first().click();
  await expect(app.getByText(/ - odwołany$/)).toBeVisible();

  // A context of its own, with the stored session explicitly left out, so the page sees what
  // anybody sees who has not signed in.
  const stranger = await browser.newPage({ baseURL, storageState: undefined });
  await findMeeting(stranger, 'Nowy Dzień');
  const meetings = stranger.getByRole('button', { name: /Nowy Dzień/ });
  await expect(meetings.first()).toHaveAccessibleName(/Odwołany/);

  await press(app, 'Zmień status');
  await app.getByRole('radio', { name: /zamknięty/ }).click();
  await press(app, 'Zapisz status');
  // The question about closing does not accept an answer given at once, so the test waits before
  // pressing.
  await app.waitForTimeout(600);
  await press(app, 'Zamknij miting');
  await expect(app.getByText(/Przywrócić go może administrator główny/).first()).toBeVisible();
  await findMeeting(stranger, 'Nowy Dzień');
  // A count of zero is also true of a page that is still loading, so the heading is awaited first.
  await expect(stranger.getByRole('heading', { name: 'Mitingi' })).toBeVisible();
  await expect(meetings).toHaveCount(0);
  await stranger.close();
});

test('two admins do not overwrite each other unseen', async ({ app, server }) => {
  await openGroup(app);
  await app.getByLabel('Opis', { exact: true }).fill('Mój opis');
  // Saved between the typing and the press, so the panel sends a change based on data that is no
  // longer current.
  await server('changeGroup', EWAS_GROUP, { description: 'Opis Marka' });
  await press(app, 'Zapisz zmiany');
  await expect(app.getByText('Ktoś inny zmienił ten miting.')).toBeVisible();
  await press(app, 'Wczytaj aktualne dane');
  // Loading the current data would replace the typed text, so it is shown once more before
  // 'Wczytaj' confirms that.
  await expect(app.getByText('Opis: Mój opis')).toBeVisible();
  await app.waitForTimeout(600);
  await press(app, 'Wczytaj');
  await expect(app.getByLabel('Opis', { exact: true })).toHaveValue('Opis Marka');

  await press(app, 'Zmień status');
  await app.getByLabel('Komunikat dla wszystkich').fill('Zapraszamy.');
  const suspended = { status: 'suspended', status_note: 'Remont sali.' } as const;
  await server('changeGroup', EWAS_GROUP, suspended);
  await press(app, 'Zapisz status');
  await expect(app.getByText('Ktoś inny zmienił ten miting.')).toBeVisible();
  // Looks at what is published: the refused save must have left the other admin's note, not
  // 'Zapraszamy.'.
  const { notices } = await server('publishedMeetings');
  expect(notices.find(({ group_id }) => group_id === EWAS_GROUP)?.note).toBe('Remont sali.');
  await press(app, 'Wczytaj aktualne dane');
  await expect(app.getByText('Obecny status: czasowo zawieszony')).toBeVisible();
});

test('a save without an answer is neither called lost nor blamed on anybody', async ({
  app,
  server,
}) => {
  const unknown = 'Brak odpowiedzi serwera - nie wiemy, czy zmiana się zapisała.';
  const description = app.getByLabel('Opis', { exact: true });
  await openGroup(app);
  const before = await description.inputValue();
  await description.fill('Kawa o 17');
  await server('orderNext', `PATCH ${GROUP}`, { lost: 'answer' });
  await press(app, 'Zapisz zmiany');
  await expect(app.getByText(unknown)).toBeVisible();
  // The screens underneath have back buttons too, and the last one belongs to the screen on top.
  await app.getByRole('button', { name: 'Wstecz' }).last().click();
  const question = app.getByRole('alertdialog');
  await expect(question).toContainText(unknown);
  await question.getByRole('button', { name: 'Anuluj' }).click();
  // Taken back, it may be public all the same.
  await description.fill(before);
  await app.getByRole('button', { name: 'Wstecz' }).last().click();
  await expect(question).toContainText(unknown);
  await question.getByRole('button', { name: 'Anuluj' }).click();
  // The field holds what was first loaded, but the server has 'Kawa o 17'. The save must be sent
  // all the same, and the admin's own lost change must not be taken for somebody else's.
  await press(app, 'Zapisz zmiany');
  await expect(app.getByText('Zapisano zmiany.')).toBeVisible();
  await expect(description).toHaveValue(before);

  // Sent a second time, it would be refused: a closed group is no longer this admin's.
  await press(app, 'Zmień status');
  await app.getByRole('radio', { name: /zamknięty/ }).click();
  await server('orderNext', `POST ${GROUP}/status`, { lost: 'answer' });
  const close = async () => {
    await press(app, 'Zapisz status');
    await app.waitForTimeout(600);
    await press(app, 'Zamknij miting');
  };
  await close();
  await expect(app.getByText(unknown)).toBeVisible();
  // The group is closed by now, so the second try has to end in the closed state and not in a
  // refusal.
  await close();
  await expect(app.getByText(/Przywrócić go może administrator główny/).first()).toBeVisible();
});

test('answers that come late or not at all hide nothing', async ({ app, server }) => {
  await openGroup(app);
  const called = app.getByText(/ - odwołany$/);
  const callOff = async () => {
    await cancelButtons(app).first().click();
    await cancelButtons(app).first().click();
  };
  // The first answer overtakes nobody: it comes when the second date is called off already.
  let isFirst = true;
  await app.route('**/cancellations', async (route) => {
    // Read and cleared before the first await, so the second request already finds false. The
    // server handles both at once; just the first answer is held back for 1500 ms.
    const mustWait = isFirst;
    isFirst = false;
    const response = await route.fetch();
    if (mustWait) await new Promise((resolve) => setTimeout(resolve, 1500));
    await route.fulfill({ response });
  });
  await callOff();
  // Index 1 picks another date than the one whose answer is still held back.
  await cancelButtons(app).nth(1).click();
  await cancelButtons(app).nth(1).click();
  await expect(called).toHaveCount(2);
  // Longer than the 1500 ms of the delay, so the late answer has arrived by the second count. It
  // must not bring back the date that was called off in the meantime.
  await app.waitForTimeout(1700);
  await expect(called).toHaveCount(2);
  await app.unroute('**/cancellations');

  await server('orderNext', `POST ${GROUP}/slots/{slot}/cancellations`, { lost: 'answer' });
  await callOff();
  const unknown = app.getByText(/nie wiemy, czy zmiana się zapisała/);
  await expect(unknown).toBeVisible();
  // The lost cancellation did reach the server, so loading the data makes it the third, and the
  // warning has nothing left to warn of.
  await press(app, 'Wczytaj aktualne dane');
  await expect(called).toHaveCount(3);
  await expect(unknown).toHaveCount(0);
});

test('a slot whose answer got lost is not added twice', async ({ app, server }) => {
  await openGroup(app);
  await press(app, 'Dodaj termin');
  await app.getByRole('radio', { name: 'Dzień tygodnia: sobota' }).click();
  await press(app, 'Dodaj termin');
  await expect(app.getByText('Wpisz miasto.')).toBeVisible();
  await app.getByLabel('Miasto', { exact: true }).fill('Sopot');
  await server('orderNext', `POST ${GROUP}/slots`, { lost: 'answer' });
  await press(app, 'Dodaj termin');
  await expect(app.getByText(/nie wiemy, czy termin został dodany/)).toBeVisible();
  // While nobody knows whether the slot exists, it cannot be sent again; the way on is to load the
  // current data.
  await expect(app.getByRole('button', { name: 'Dodaj termin' }).last()).toBeDisabled();
  await press(app, 'Wczytaj aktualne dane');
  // The test typed no hour, so 18:00 is what the form offered by itself.
  const added = app.getByRole('button', { name: 'Edytuj termin: co tydzień, sobota, 18:00' });
  await expect(added).toHaveCount(1);

  await added.click();
  await app.getByLabel('Godzina rozpoczęcia (GG:MM)').fill('9:15');
  await press(app, 'Zapisz termin');
  // The hour typed as '9:15' comes back with two digits, and the button's name with it.
  await press(app, 'Edytuj termin: co tydzień, sobota, 09:15');
  await expect(app.getByLabel('Miasto', { exact: true })).toHaveValue('Sopot');
});

test('a session that ends hides the group, and keeps what was typed for its admin alone', async ({
  app,
  server,
}) => {
  const account = new AccountSteps(app, server);
  const { ewa, marek } = members;
  const description = app.getByLabel('Opis', { exact: true });
  const endSession = async (phone: string) => {
    await server('signOutEverywhere', phone);
    // The page does not notice the end of the session by itself; it takes a request that the
    // server refuses.
    await press(app, 'Potwierdź, że dane są aktualne');
    await account.sees('Zaloguj się, żeby korzystać z panelu.');
    await expect(description).toBeHidden();
    await press(app, 'Przejdź do konta');
  };
  const back = () => app.getByRole('button', { name: 'Wstecz' }).last().click();

  await openGroup(app);
  await description.fill('Zaczynamy od herbaty.');
  await endSession(ewa.phone);
  await account.signIn(ewa);
  await back();
  await expect(description).toHaveValue('Zaczynamy od herbaty.');

  await endSession(ewa.phone);
  await account.signIn(marek);
  await back();
  // The text was still in the form when Ewa's session ended, but another admin on the same device
  // must not find it.
  await expect(description).not.toHaveValue('Zaczynamy od herbaty.');
});
