/*
 * Plays a report through from four accounts: the member who files it, the member it is about, the
 * administrator who decides and an administrator who is himself reported. Presses go through
 * `app`, while `server` works behind the screen: it reads or decides stored reports and orders how
 * the next request to a route will end. Such an order has to be placed before the press that sends
 * the request. The recurring question is what the screen says, and what text it keeps, when the
 * answer never arrives.
 */
import { expect, type Page } from '@playwright/test';
import { members } from '../server/worlds/members';
import { openLink, test } from './fixtures';

const { anna, ewa, marek, halina } = members;
const NOTE = 'Trzy osoby zgłosiły to samo. Prosimy o przerwę.';

/**
 * `exact` keeps "Zablokuj" from also matching "Zablokuj tę osobę", and the visibility filter drops
 * buttons that are in the page but not shown. Playwright refuses to click a locator with several
 * matches, so both matter.
 */
const press = (app: Page, name: string) =>
  app.getByRole('button', { name, exact: true }).filter({ visible: true }).click();

test.describe('a member', () => {
  test.use({ member: anna });

  test('reports and blocks somebody; a lost answer files no second report', async ({
    app,
    server,
  }) => {
    await openLink(app, `/moderation/report?person=${ewa.id}`);
    await press(app, 'Wyślij zgłoszenie');
    await expect(app.getByRole('alert')).toHaveText('Wybierz powód zgłoszenia.');
    await app.getByRole('radio', { name: 'Nękanie lub groźby' }).click();
    await app.getByLabel('Opis (opcjonalnie)').fill('  Dzwoni w nocy.  ');

    // Ordered after the refused attempt, so that it meets the one with a reason. Losing the answer
    // means the server has already stored the report while the app believes it has failed.
    await server('orderNext', 'POST /api/account/reports', { lost: 'answer' });
    await press(app, 'Wyślij zgłoszenie');
    await expect(app.getByRole('alert')).toHaveText('Potrzebne połączenie z internetem.');
    await press(app, 'Spróbuj ponownie');
    await expect(app.getByRole('heading', { name: 'Zgłoszenie wysłane' })).toBeVisible();
    // The text was typed with two spaces on either side, so this finds only a trimmed message.
    // Exactly one match proves that the retry added no second report; an untrimmed one would give
    // 0.
    const filed = (await server('reports')).filter(({ message }) => message === 'Dzwoni w nocy.');
    expect(filed).toHaveLength(1);

    await press(app, 'Zablokuj tę osobę');
    await app.getByRole('alertdialog').getByRole('button', { name: 'Zablokuj' }).click();
    await expect(app.getByText('Osoba zablokowana.')).toBeVisible();

    await openLink(app, `/account/blocked`);
    await app.getByRole('button', { name: /^Odblokuj: Ewa/ }).click();
    await expect(app.getByText('Osoba odblokowana.')).toBeVisible();
    await expect(app.getByRole('button', { name: /^Odblokuj: Ewa/ })).toHaveCount(0);

    // The length was asserted to be 1 above, so the fallback to 0 only satisfies the type checker.
    await server('decideReport', filed[0]?.id ?? 0, 'warning', NOTE);
    await openLink(app, `/account/reports`);
    await expect(app.getByText(`Uzasadnienie: ${NOTE}`)).toBeVisible();
  });
});

test.describe('a reported member', () => {
  test.use({ member: ewa });

  test('reads the decision, never who asked for it, and appeals once', async ({ app, server }) => {
    await app.getByRole('tab', { name: 'Więcej' }).click();
    await press(app, 'Konto');
    await press(app, 'Zobacz decyzje administratorów');
    await expect(app.getByText('Dwie osoby zgłosiły prośby o pożyczkę.')).toBeVisible();
    // The decision is awaited first; on a screen still loading, a count of 0 would prove nothing.
    await expect(app.getByText(/Anna/)).toHaveCount(0);
    await app.getByLabel('Treść odwołania').fill('To było nieporozumienie, oddałam pieniądze.');
    await server('orderNext', 'POST /api/account/notices/{notice_id}/appeal', { lost: 'answer' });
    await press(app, 'Wyślij odwołanie');
    await expect(app.getByText(/sprawdź, czy odwołanie dotarło/)).toBeVisible();
    await expect(app.getByText('To było nieporozumienie, oddałam pieniądze.')).toBeVisible();
    // Unlike a report, an appeal offers no second sending after a lost answer: the text stays
    // readable, but the button is gone.
    await expect(app.getByRole('button', { name: 'Wyślij odwołanie' })).toHaveCount(0);
  });
});

test.describe('a main administrator', () => {
  test.use({ member: halina });

  test('decides, also when the answer is lost, and keeps what was written', async ({
    app,
    server,
  }) => {
    await openLink(app, `/account/admin/reports`);
    await expect(app.getByRole('img', { name: 'Zgłoszone zdjęcie' }).first()).toBeVisible();
    await press(app, 'Rozstrzygnij zgłoszenie nr 27');
    await app.getByRole('radio', { name: /^Ostrzeżenie/ }).click();
    await app.getByLabel('Uzasadnienie decyzji').fill(NOTE);

    await server('orderNext', 'POST /api/admin/reports/{id}/decide', { answer: { status: 429 } });
    await press(app, 'Zatwierdź decyzję');
    await expect(app.getByText('Za dużo prób, spróbuj za chwilę.')).toBeVisible();
    await press(app, 'Rozstrzygnij zgłoszenie nr 27');
    // The refusal closed the form, so the text has to come back on reopening, and again below
    // after a visit to the other tab.
    await expect(app.getByLabel('Uzasadnienie decyzji')).toHaveValue(NOTE);

    await app.getByRole('tab', { name: 'Rozstrzygnięte' }).click();
    await expect(app.getByText(/^Zgłoszenie nr 1 /)).toBeVisible();
    await app.getByRole('tab', { name: 'Otwarte' }).click();
    await press(app, 'Rozstrzygnij zgłoszenie nr 27');
    await expect(app.getByLabel('Uzasadnienie decyzji')).toHaveValue(NOTE);

    await server('orderNext', 'POST /api/admin/reports/{id}/decide', { lost: 'answer' });
    await press(app, 'Zatwierdź decyzję');
    await expect(app.getByText(/^Nie wiemy, czy decyzja została zapisana/)).toBeVisible();
    // Report 26 shows that the open list is there, so the missing 27 has really left it.
    await expect(app.getByText(/^Zgłoszenie nr 26 /)).toBeVisible();
    await expect(app.getByText(/^Zgłoszenie nr 27 /)).toHaveCount(0);
  });
});

test.describe('a reported administrator', () => {
  test.use({ member: marek });

  test('never sees the report about himself', async ({ app }) => {
    await openLink(app, `/account/admin/reports`);
    // Seeing 27 first proves that the list has loaded before 26 is declared absent.
    await expect(app.getByText(/^Zgłoszenie nr 27 /)).toBeVisible();
    await expect(app.getByText(/^Zgłoszenie nr 26 /)).toHaveCount(0);
  });
});
