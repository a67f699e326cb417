/*
 * Tests the events announced for a meeting: who gets to see them, and how a group's admin adds,
 * changes and deletes them. The describe blocks set who is signed in, and the first test runs with
 * nobody. Through orderNext a test makes the coming request fail, or lets the request or its
 * answer get lost, and then presses the same button again. The outcome is read from the screen
 * and, where doubles matter, from the server's own list of events.
 */
import { expect, type Page } from '@playwright/test';
import { members } from '../server/worlds/members';
import { test } from './fixtures';

/** Of Ewa's group, on Thursdays. */
const THURSDAYS = 1102;

/**
 * Limited to visible buttons, so a button of the same name that is in the page but not shown does
 * not get in the way. The exact flag affects strings; a RegExp is matched as written.
 */
const button = (app: Page, name: string | RegExp) =>
  app.getByRole('button', { name, exact: true }).filter({ visible: true });

async function openCard(app: Page, slotId = THURSDAYS) {
  await app.goto(`/meetings/${slotId}`);
  // Waiting for the heading keeps a caller from testing a page that has not been drawn yet.
  await expect(app.getByRole('heading', { name: 'Wydarzenia' })).toBeVisible();
}

const forAll = 'Spikerka: Jak przestałem uciekać';
const forMembers = 'Spikerka - Teresa: Krok czwarty';

test('anybody sees what is meant for all, also on Today and without a network', async ({
  app,
  context,
}) => {
  await openCard(app);
  await expect(app.getByText(forAll)).toBeVisible();
  // A count of 0 is also met by a list still loading, so this comes after the text for all has
  // appeared.
  await expect(app.getByText(forMembers)).toHaveCount(0);
  await expect(button(app, /^Zgłoś: /)).toHaveCount(0);
  await button(app, 'Dodaj do moich mitingów').click();
  // Waits until the meeting is kept as one's own, since the page load that follows could cut off a
  // save still under way.
  await expect(button(app, 'Usuń z moich mitingów')).toBeVisible();

  await app.goto('/');
  await expect(button(app, /^Nowy Początek: Spikerka: Jak/)).toBeVisible();
  await context.setOffline(true);
  await button(app, /^Nowy Początek: Spikerka: Jak/).click();
  await expect(app.getByText('Weź kubek, będzie ciasto.')).toBeVisible();
});

test.describe('signed in', () => {
  test.use({ member: members.anna });

  test('a member sees and reports more, and nothing of it stays', async ({ app, server }) => {
    await openCard(app);
    await expect(app.getByText(forMembers)).toBeVisible();
    await button(app, `Zgłoś: ${forMembers}`).click();
    await app.getByRole('radio', { name: 'Łamanie anonimowości' }).click();
    await button(app, 'Wyślij zgłoszenie').click();
    await expect(app.getByText(/^Dziękujemy/)).toBeVisible();
    await app.getByRole('button', { name: 'Wstecz' }).click();
    // Reporting an event does not hide it from the member who sent the report.
    await expect(app.getByText(forMembers)).toBeVisible();

    // The next fetch of events fails just as the card is loaded anew. The text for all still shows
    // from what was kept, while the members' text must be absent although it was on screen a
    // moment ago.
    await server('orderNext', 'GET /api/meetings/groups/{id}/events', { answer: { status: 500 } });
    await openCard(app);
    await expect(app.getByText(forAll)).toBeVisible();
    await expect(app.getByText(forMembers)).toHaveCount(0);
  });
});

test.describe('as the admin of a group', () => {
  test.use({ member: members.ewa });

  const EVENTS = 'POST /api/admin/meetings/groups/{id}/events';
  const EVENT = '/api/admin/meetings/groups/{id}/events/{event}';
  // Expected both when the request is lost and when its answer is, because from the app's side the
  // two look alike.
  const unanswered = /nie wiemy, czy zmiana się zapisała/;

  async function openGroup(app: Page) {
    await app.getByRole('tab', { name: 'Więcej' }).click();
    for (const name of ['Konto', 'Administracja', 'Moje mitingi', /^Otwórz miting Nowy Początek/]) {
      // The click waits for its button to appear, so the loop goes one screen deeper with each
      // name and needs no waits in between.
      await button(app, name).first().click();
    }
  }

  /** A second press right after a question has opened counts for nothing. */
  async function agree(app: Page, name: string) {
    await app.waitForTimeout(600);
    await app.getByRole('alertdialog').getByRole('button', { name }).click();
  }

  test('an anniversary is announced, changed and taken back', async ({
    app,
    server,
    browser,
    baseURL,
  }) => {
    // The year is taken three days ahead, not today. In the last days of December that is already
    // the next year: 2030 − 2012 = 18, where today's year would give 17.
    const years = new Date(Date.now() + 3 * 86_400_000).getFullYear() - 2012;
    const anniversary = `${years}. rocznica mitingu`;
    const addAnniversary = button(app, `Dodaj ${years}. rocznicę mitingu`);
    await openGroup(app);
    await expect(app.getByText(`Za 3 dni ${anniversary}`)).toBeVisible();
    await addAnniversary.click();
    await button(app, 'Zapisz').click();
    await expect(button(app, `Edytuj wydarzenie: ${anniversary}`)).toBeVisible();
    await expect(addAnniversary).toHaveCount(0);

    // Relies on the server listing the newest event last. Its slot_id picks the card to open; if
    // it were undefined, openCard would fall back to THURSDAYS.
    const event = (await server('meetingEvents')).at(-1);
    // A page with a browser context of its own. Naming storageState outright keeps the admin's
    // sign-in out of it, and baseURL lets openCard use a bare path.
    const stranger = await browser.newPage({ baseURL, storageState: undefined });
    await openCard(stranger, event?.slot_id);
    await expect(stranger.getByText(anniversary)).toBeVisible();
    await stranger.close();

    await button(app, `Edytuj wydarzenie: ${anniversary}`).click();
    await app.getByRole('radio', { name: 'Rodzaj: Rocznica członka' }).click();
    await app.getByLabel('Imię', { exact: true }).fill('Ola');
    await app.getByLabel('Która rocznica (liczba lat)').fill('3');
    // Pressed with the switch still off: the form has to ask for the confirmation first, and the
    // second press, with the switch on, goes through.
    await button(app, 'Zapisz').click();
    await expect(app.getByText(/^Potwierdź, że ta osoba wie/)).toBeVisible();
    await app.getByRole('switch', { name: /^Ta osoba wie/ }).click();
    await button(app, 'Zapisz').click();

    // The title is put together from the name and the number, with the Polish form to match: 1
    // rok, 3 lata, 5 lat.
    await button(app, 'Edytuj wydarzenie: Rocznica: Ola - 3 lata').click();
    await button(app, 'Usuń wydarzenie').click();
    await agree(app, 'Usuń');
    await expect(addAnniversary).toBeVisible();
    await expect(app.getByText('Rocznica: Ola - 3 lata')).toHaveCount(0);
  });

  test('two members of one name keep an anniversary each', async ({ app, server }) => {
    const years = app.getByLabel('Która rocznica (liczba lat)');
    const write = async () => {
      await button(app, 'Dodaj wydarzenie').click();
      await app.getByRole('radio', { name: 'Rodzaj: Rocznica członka' }).click();
      await app
        .getByRole('radio', { name: /^Termin: / })
        .first()
        .click();
      await app.getByLabel('Imię', { exact: true }).fill('Ola');
      await years.fill('1');
      await app.getByRole('switch', { name: /^Ta osoba wie/ }).click();
    };
    await openGroup(app);
    await write();
    await button(app, 'Zapisz').click();
    await write();
    // The second event never reaches the server, yet one just like it, Ola with 1 year, is there
    // from the first save. Were the app to take that for its own, the next press would turn it
    // into 5 years and the first member's anniversary would be lost.
    await server('orderNext', EVENTS, { lost: 'request' });
    await button(app, 'Zapisz').click();
    await expect(app.getByText(unanswered)).toBeVisible();
    await years.fill('5');
    await button(app, 'Zapisz').click();
    await expect(button(app, 'Edytuj wydarzenie: Rocznica: Ola - 5 lat')).toBeVisible();
    await expect(button(app, 'Edytuj wydarzenie: Rocznica: Ola - 1 rok')).toBeVisible();
  });

  test('a lost answer neither doubles an event nor blames anybody', async ({ app, server }) => {
    const saved = async (title: string) =>
      (await server('meetingEvents')).filter((event) => event.title === title);
    await openGroup(app);
    await button(app, 'Dodaj wydarzenie').click();
    await app
      .getByRole('radio', { name: /^Termin: / })
      .first()
      .click();
    await app.getByLabel('Tytuł', { exact: true }).fill('Moja historia');
    // This time the server stores the event and the answer goes missing. The second press, now
    // with a note, must complete that same event and not add another.
    await server('orderNext', EVENTS, { lost: 'answer' });
    await button(app, 'Zapisz').click();
    await expect(app.getByText(unanswered)).toBeVisible();
    await app.getByLabel('Dopisek (opcjonalnie)').fill('Zapraszamy z bliskimi.');
    await button(app, 'Zapisz').click();
    await button(app, 'Edytuj wydarzenie: Spikerka: Moja historia').click();
    // Asked after the event's button could be pressed, as saved looks at the server once and does
    // not wait. A single note rules out a double as well as a save that kept the older text.
    expect((await saved('Moja historia')).map(({ note }) => note)).toEqual([
      'Zapraszamy z bliskimi.',
    ]);

    await app.getByLabel('Tytuł', { exact: true }).fill('Nasza historia');
    // The new title is stored, but the app does not hear of it. At the second press the server's
    // event differs from the one the form was opened with, and this must not be put down to
    // somebody else.
    await server('orderNext', `PATCH ${EVENT}`, { lost: 'answer' });
    await button(app, 'Zapisz').click();
    await expect(app.getByText(unanswered)).toBeVisible();
    await button(app, 'Zapisz').click();
    await button(app, 'Edytuj wydarzenie: Spikerka: Nasza historia').click();

    const [event] = await saved('Nasza historia');
    // Now the change does come from outside while the form is open, so saving has to stop and
    // offer the current data. Loading them replaces the title typed here.
    await server('changeMeetingEvent', event?.id ?? '', { title: 'Historia Marka' });
    await app.getByLabel('Tytuł', { exact: true }).fill('Inna historia');
    await button(app, 'Zapisz').click();
    await expect(app.getByText('Ktoś inny zmienił to wydarzenie.')).toBeVisible();
    await button(app, 'Wczytaj aktualne dane').click();
    await agree(app, 'Wczytaj');
    await expect(app.getByLabel('Tytuł', { exact: true })).toHaveValue('Historia Marka');

    // The event is gone after the first try, so the second one asks to delete what no longer
    // exists and still has to end as a success.
    await server('orderNext', `DELETE ${EVENT}`, { lost: 'answer' });
    await button(app, 'Usuń wydarzenie').click();
    await agree(app, 'Usuń');
    await expect(app.getByText(unanswered)).toBeVisible();
    await button(app, 'Usuń wydarzenie').click();
    await agree(app, 'Usuń');
    await expect(button(app, 'Dodaj wydarzenie')).toBeVisible();
    expect(await saved('Historia Marka')).toEqual([]);
  });
});
