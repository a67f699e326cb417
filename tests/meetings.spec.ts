/*
 * Tests the meeting directory from search to a meeting's card: filters, the nearest meetings,
 * dates, reports, the way into online meetings, admins, and one's own meetings with their
 * reminders. Tests that take app find it opened at its start; those that take page open an address
 * themselves, often after arranging the server first. The phone fixture sets what the device
 * allows and shows what it was handed or told to schedule, while server changes the data or orders
 * a failure for a coming request. Such a setting has to be in place before the step it is meant
 * for.
 */
import { expect, type Page } from '@playwright/test';
import type { Control } from '../server/controlClient';
import { members } from '../server/worlds/members';
import { test } from './fixtures';

/**
 * A string has to be the whole name, so 'Filtry' does not find 'Filtry (2)'; a RegExp may match a
 * part of it.
 */
const button = (app: Page, name: string | RegExp) =>
  app.getByRole('button', { name, exact: typeof name === 'string' });

const openMeetings = (app: Page) => app.getByRole('tab', { name: 'Mitingi' }).click();

/** The slot's next date that the server publishes. */
async function nextDate(server: Control, slotId: number) {
  const { occurrences } = await server('publishedMeetings');
  // Takes the first match, so the date is the next one as long as the server lists dates in order.
  // Cancelled dates are passed over, moved ones are not.
  const date = occurrences.find(
    ({ slot_id, status }) => slot_id === slotId && status !== 'cancelled',
  );
  // Stops with a clear message here, where an undefined date would fail later and less plainly.
  if (!date) throw new Error(`Slot ${slotId} has no date`);
  return date;
}

test('the next meeting of a city, by its name, a filter and a day', async ({ app, phone }) => {
  await openMeetings(app);
  // Small letters and a plain z must still find Żeromskiego.
  await app.getByRole('textbox', { name: 'Szukaj mitingu' }).fill('zeromskiego');
  const rows = button(app, /Odwaga/);
  await expect(rows.first()).toBeVisible();
  // Checked once the wanted row is visible, so what is looked at is a list already drawn.
  await expect(button(app, /Zawsze Ktoś Jest/)).toHaveCount(0);

  // Emptied so that the rows found next are the work of the filters and not of the search.
  await app.getByRole('textbox', { name: 'Szukaj mitingu' }).fill('');
  await button(app, 'Filtry').click();
  await button(app, 'Radom').click();
  await button(app, 'środa').click();
  // The number counts the choices made: one city and one day make 2.
  await button(app, 'Filtry (2)').click();
  // Once a city is chosen, the rows no longer repeat it.
  await expect(rows.first()).toHaveAccessibleName(/Żeromskiego 60, Śródmieście, stac/);
  await rows.first().click();

  await expect(app.getByRole('heading', { name: 'Odwaga' })).toBeVisible();
  await expect(app.getByText('Dane czekają na potwierdzenie')).toBeVisible();
  await button(app, 'Prowadź do: Odwaga').click();
  await button(app, 'Dodaj do kalendarza').click();
  await app.getByRole('alertdialog').getByRole('button', { name: 'Dalej' }).click();
  // The list puts the newest first, so the calendar entry comes before the directions although it
  // was asked for after them.
  const [calendar, directions] = await phone.handedOver().getByRole('listitem').allTextContents();
  expect(directions).toContain('destination=51.4027,21.1551');
  expect(calendar).toContain('"title": "Spotkanie"');
  expect(calendar).toContain('Żeromskiego 60, Radom');
  // The entry holds the full address under the neutral title Spotkanie, but the group's name must
  // stay out of the calendar.
  expect(calendar).not.toContain('Odwaga');
});

test('a search that finds nothing can be taken back', async ({ app }) => {
  await openMeetings(app);
  await app.getByRole('textbox', { name: 'Szukaj mitingu' }).fill('nigdzie');
  await expect(app.getByText('Brak mitingów dla wybranych filtrów.')).toBeVisible();
  // Clearing the filters has to empty the search box too, or the list would stay empty.
  await button(app, 'Wyczyść filtry').click();
  await expect(app.getByRole('textbox', { name: 'Szukaj mitingu' })).toHaveValue('');
  await expect(button(app, /Zawsze Ktoś Jest/).first()).toBeVisible();
});

test('from help to the nearest meetings, and with the back button home again', async ({ app }) => {
  await button(app, 'Pomoc teraz').click();
  await button(app, 'Najbliższy miting').click();
  await button(app, 'Użyj mojej lokalizacji').click();
  await button(app, 'Zezwól').click();
  await expect(app.getByRole('heading', { name: /w promieniu 30 km/ })).toBeVisible();
  await expect(button(app, /Warszawa.* km$/).first()).toBeVisible();
  // Radom lies outside the 30 km circle and inside the 100 km one, so its rows show that the
  // distance really limits the list.
  await expect(button(app, /Radom/)).toHaveCount(0);
  // Being in the page is enough here: toBeAttached does not ask for the line to be visible.
  await expect(app.getByText(/bez współrzędnych - wybierz miasto/)).toBeAttached();
  await button(app, '100 km').click();
  await expect(button(app, /Radom.* km$/).first()).toBeAttached();

  // Escape goes back one screen at a time. The list of meetings comes between the nearest ones and
  // help, although the test went from one to the other directly.
  await app.keyboard.press('Escape');
  await expect(app.getByRole('textbox', { name: 'Szukaj mitingu' })).toBeVisible();
  await app.keyboard.press('Escape');
  await expect(app.getByRole('heading', { name: 'Numer alarmowy 112' })).toBeVisible();
  await button(app, 'Najbliższy miting').click();
  await expect(button(app, 'Użyj mojej lokalizacji')).toBeVisible();
});

test('who gives no location, or whose phone finds none, chooses a city', async ({ app, phone }) => {
  await openMeetings(app);
  await button(app, 'Najbliższy miting').click();
  await button(app, 'Użyj mojej lokalizacji').click();
  await button(app, 'Nie zezwalaj').click();
  await expect(app.getByRole('alert')).toHaveText(/Nie masz zgody na lokalizację/);
  await button(app, 'Łowicz').click();
  await expect(button(app, /Światełko/).first()).toBeVisible();

  await phone.choose('Location', 'allowed');
  // Both sources of a position are shut: a new one fails, and the last known place is 11 minutes
  // old, which the app is expected to refuse as too old.
  await phone.choose('It knew its place', '11 minutes ago');
  await phone.tick('Fails', 'position');
  await button(app, 'Użyj mojej lokalizacji').click();
  await expect(app.getByRole('alert')).toHaveText(/Nie udało się ustalić lokalizacji/);
  // The city chosen before stays in force when looking for the location fails.
  await expect(button(app, /Światełko/).first()).toBeVisible();

  // A city chosen while the phone still looks wins over what it finds.
  await phone.untick('Fails', 'position');
  await phone.choose('It finds its place', 'after 3 seconds');
  await button(app, 'Użyj mojej lokalizacji').click();
  await button(app, 'Zakopane').click();
  await expect(button(app, 'Użyj mojej lokalizacji')).toBeEnabled();
  // Longer than the 3 seconds the phone needs, so its late answer has come in before the heading
  // is checked. Without the wait the check would pass too early to prove that the city wins.
  await app.waitForTimeout(3200);
  await expect(app.getByRole('heading', { name: 'Najbliższe mitingi: Zakopane' })).toBeVisible();
});

test('on a small phone the nearest meeting comes into view', async ({ app, phone }) => {
  await app.setViewportSize({ width: 360, height: 640 });
  await phone.choose('Location', 'allowed');
  await app.getByRole('tab', { name: 'Mitingi' }).click();
  await button(app, 'Najbliższy miting').click();
  await button(app, 'Użyj mojej lokalizacji').click();
  // A ratio of 1 asks for the whole row within the 360 by 640 screen, with no scrolling by the
  // test.
  await expect(button(app, /Nocna Zmiana/).first()).toBeInViewport({ ratio: 1 });
});

test('meetings are there without a server, and say when they grow old', async ({
  app,
  server,
  phone,
}) => {
  await openMeetings(app);
  // The rows must have been loaded once before the server's address is taken away, since after the
  // reload they can come only from what the app has kept.
  await expect(button(app, /Zawsze Ktoś Jest/).first()).toBeVisible();
  await phone.choose('Server', 'no address');
  await app.reload();
  await expect(button(app, /Zawsze Ktoś Jest/).first()).toBeVisible();

  await phone.choose('Server', 'known');
  await server('endMeetingsNow');
  await app.reload();
  await expect(app.getByText('Dane są nieaktualne, połącz się z internetem.')).toBeVisible();
});

test('without any meetings yet, help is still there', async ({ page, running, server }) => {
  // Held back so that the loading text stays up until it has been checked; a quick answer could
  // remove it first.
  await server('hold', 'GET /api/meetings/public-set');
  // Meant for one request: the first one fails when it is released, and the press on Spróbuj
  // ponownie gets the real list.
  await server('orderNext', 'GET /api/meetings/public-set', { answer: { status: 500 } });
  // Opened by the test itself, because the app fixture would have loaded the meetings before the
  // request could be held.
  await page.goto(`${running.url}/meetings`);
  await expect(page.getByText('Wczytywanie mitingów...')).toBeVisible();
  await server('release', 'GET /api/meetings/public-set');
  await expect(page.getByText('Nie ma jeszcze pobranych mitingów.')).toBeVisible();
  await expect(button(page, 'Pomoc teraz').last()).toBeVisible();
  await button(page, 'Spróbuj ponownie').click();
  await expect(button(page, /Zawsze Ktoś Jest/).first()).toBeVisible();
});

test('a date that was cancelled or moved, or is gone', async ({ page, running, server }) => {
  // Looked up before the cancelling, as nextDate passes over cancelled dates and would return a
  // different one afterwards.
  const cancelled = await nextDate(server, 901);
  await server('cancelDate', cancelled.id, 'Nie ma ogrzewania.');
  const moved = await nextDate(server, 1102);
  await server('moveDate', moved.id, 1);
  await page.goto(`${running.url}/meetings/901?occurrence=${cancelled.id}`);
  await expect(page.getByText('Odwołany', { exact: true })).toBeVisible();
  await expect(page.getByText('Nie ma ogrzewania.', { exact: true })).toBeVisible();
  await expect(button(page, 'Dodaj do kalendarza')).toBeHidden();

  await page.goto(`${running.url}/meetings/1102?occurrence=${moved.id}`);
  await expect(page.getByText('Przeniesiony', { exact: true })).toBeVisible();
  // A moved date also names the slot's usual day and hours, so the change can be told from the
  // card.
  await expect(page.getByText('zwykle: czwartek, 18:00-19:30')).toBeVisible();

  // An id that belongs to no date: the card offers the nearest one in its place.
  await page.goto(`${running.url}/meetings/901?occurrence=999999`);
  await button(page, 'Pokaż najbliższy termin').click();
  await expect(page.getByText('Dzień i godziny')).toBeVisible();
});

test('a meeting that has left the directory says where it went', async ({ page, running }) => {
  await page.goto(`${running.url}/meetings/5201`);
  await expect(page.getByText('Miting przeniesiony')).toBeVisible();
  await button(page, 'Zobacz nowy miting').click();
  await expect(page.getByRole('heading', { name: 'Spokojna Przystań' })).toBeVisible();
  // An id that is not a number ends in the same kind of plain answer, not in a broken screen.
  await page.goto(`${running.url}/meetings/abc`);
  await expect(page.getByText('Nie znaleziono tego mitingu.')).toBeVisible();
});

test('a wrong meeting is reported once, without a name', async ({ page, running, server }) => {
  await page.goto(`${running.url}/meetings/1101`);
  await button(page, 'Zgłoś nieaktualne dane').click();
  // The button is renamed after a failed try. The pattern covers both names, and the locator is
  // looked up anew at each click, so one constant serves for the whole test.
  const send = button(page, /^(Wyślij zgłoszenie|Spróbuj ponownie)$/);
  await send.click();
  await expect(page.getByRole('alert')).toHaveText('Wybierz powód zgłoszenia.');
  await button(page, 'Inne').click();
  // Six characters as typed, but four once the spaces around them are cut off, which is under the
  // minimum of 5.
  await page.getByRole('textbox').fill(' ojej ');
  await send.click();
  await expect(page.getByRole('alert')).toHaveText(/co najmniej 5 znaków/);

  await page.getByRole('textbox').fill('Sala jest na piętrze');
  const endpoint = 'POST /api/meetings/groups/{id}/reports';
  // Each answer has its own words on screen. 5400 seconds are an hour and a half, told as about 2
  // hours. The bare 200 belongs here as well: a status of success without the expected content
  // does not count as a report received.
  const failures = [
    { status: 429, headers: { 'Retry-After': '5400' }, says: 'później (za około 2 godz.)' },
    { status: 404, says: 'Tego mitingu nie ma już w bazie.' },
    { status: 400, says: 'Serwer odrzucił zgłoszenie.' },
    { status: 200, says: 'Spróbuj ponownie za chwilę.' },
  ];
  // Splits off the expected words, so that the rest, the status and any headers, is sent as the
  // ordered answer.
  for (const { says, ...answer } of failures) {
    await server('orderNext', endpoint, { answer });
    await send.click();
    await expect(page.getByRole('alert')).toContainText(says);
  }
  // No failure is ordered now, so this one gets through. The message was typed once, before the
  // failures, and has to have survived all four.
  await send.click();
  await expect(page.getByText('Dziękujemy - przekażemy administratorom.')).toBeVisible();
  expect((await server('reportedMeetings')).at(-1)).toMatchObject({
    group_id: 11,
    slot_id: 1101,
    reason: 'other',
    message: 'Sala jest na piętrze',
  });
  await button(page, 'Wróć do karty mitingu').click();
  await expect(page.getByRole('heading', { name: 'Nowy Początek' })).toBeVisible();
});

test.describe('online', () => {
  test('strangers are asked to sign in first', async ({ page, running }) => {
    await page.goto(`${running.url}/meetings/4501`);
    await button(page, 'Zaloguj się, aby zobaczyć dane wejścia online').click();
    await expect(button(page, 'Otwórz Telegram')).toBeVisible();
  });

  test.describe('for members', () => {
    test.use({ member: members.anna });

    test('the way in is shown on demand, and gone after leaving', async ({ app, phone }) => {
      await openMeetings(app);
      await button(app, /Zawsze Ktoś Jest/)
        .first()
        .click();
      await button(app, 'Pokaż dane wejścia').click();
      await expect(app.getByText('pogoda')).toBeVisible();
      await button(app, 'Dołącz do spotkania online').click();
      await expect(phone.handedOver()).toContainText('https://spotkania.example/j/');
      // Opening another screen and returning is the leaving that is tested: the entry data must be
      // hidden again and wait for a new press.
      await button(app, 'Zgłoś nieaktualne dane').click();
      await app.goBack();
      await expect(button(app, 'Pokaż dane wejścia')).toBeVisible();
      await expect(app.getByText('pogoda')).toBeHidden();
    });
  });
});

test.describe('who runs a meeting', () => {
  const openCard = async (app: Page) => {
    await openMeetings(app);
    await app.getByRole('textbox', { name: 'Szukaj mitingu' }).fill('Nowy Początek');
    await button(app, /Nowy Początek/)
      .first()
      .click();
  };

  test('is told to members only', async ({ app }) => {
    await openCard(app);
    await expect(app.getByText(/administratorów mitingu jest widoczny po zalogow/)).toBeVisible();
    // Follows the check for the sign-in notice, so the names are looked for after the card has
    // settled on what to show a stranger.
    await expect(app.getByText(/^Ewa/)).toHaveCount(0);
  });

  test.describe('for members', () => {
    test.use({ member: members.anna });

    test('is asked anew at each visit, and never told from before', async ({ app, server }) => {
      await openCard(app);
      await expect(app.getByText(/^Ewa/).first()).toBeVisible();
      await button(app, 'Zgłoś nieaktualne dane').click();
      await expect(app.getByText('Co jest nieaktualne?')).toBeVisible();
      // Ordered while the report screen is open, so that it meets the request made on the way
      // back. The names seen a moment ago must then give way to the notice, not be shown from
      // memory.
      await server('orderNext', 'GET /api/meetings/groups/{id}/admins', {
        answer: { status: 500 },
      });
      await button(app, 'Wstecz').last().click();
      await expect(app.getByText('Lista administratorów wymaga połączenia')).toBeVisible();
      await expect(app.getByText(/^Ewa/)).toHaveCount(0);
      await button(app, 'Spróbuj ponownie').click();
      await expect(app.getByText(/^Ewa/).first()).toBeVisible();
    });

    test('can be called, and blocked', async ({ app }) => {
      await openCard(app);
      await expect(app.getByText(/^Ewa/).first()).toBeVisible();
      await button(app, /^Pokaż numer.*Ewa/).click();
      await expect(button(app, /^Zadzwoń/).first()).toBeVisible();
      await button(app, /^Więcej działań: Ewa/).click();
      await button(app, /^Zablokuj: Ewa/).click();
      await app.getByRole('alertdialog').getByRole('button', { name: 'Zablokuj' }).click();
      // With the admin blocked nobody is left to show, and the card speaks as it would of a
      // meeting without one.
      await expect(app.getByText('Ten miting nie ma jeszcze administratora')).toBeVisible();
    });
  });
});

test.describe('abroad', () => {
  test.use({ timezoneId: 'America/New_York' });

  test('a meeting keeps its own clock, and tells the member’s beside it', async ({
    page,
    running,
  }) => {
    await page.goto(`${running.url}/meetings/1101`);
    // The meeting's own time stays at 18:00 wherever the phone is. In New York that is 12:00 when
    // the clocks are six hours apart and 13:00 in the weeks when they are five apart, so the next
    // pattern accepts both.
    await expect(page.getByText(/, 18:00-19:30$/).first()).toBeVisible();
    // Both countries change their clocks, but not on the same day.
    await expect(page.getByText(/^u Ciebie 1[23]:00-1[34]:30$/)).toBeVisible();
    await expect(page.getByText('Czas polski')).toBeVisible();
  });
});

test.describe('one’s own meetings', () => {
  // Covers both names of the button, so the same locator adds the meeting, takes it away and tells
  // which state it is in.
  const star = (page: Page) => button(page, /^(Dodaj do|Usuń z) moich mitingów$/).first();

  test('a star keeps a meeting, and its reminder rings before it', async ({
    page,
    running,
    phone,
  }) => {
    // Allowed beforehand, so that turning the reminder on is not held up by a question about
    // permission.
    await phone.choose('Notifications', 'allowed');
    await page.goto(`${running.url}/meetings/1101`);
    await star(page).click();
    await page.getByRole('switch').click();
    await button(page, 'Przypomnij 120 minut wcześniej').click();
    await phone.page.getByText('Scheduled (').click();
    const scheduled = phone.page.getByRole('list', { name: 'Scheduled' });
    // The meeting starts at 18:00, and 120 minutes before that is 16:00.
    await expect(scheduled.getByRole('listitem').first()).toContainText('16:00');

    await page.goto(`${running.url}/meetings?mine=1&ref=a`);
    await expect(button(page, /Nowy Początek/).first()).toBeVisible();
    await star(page).click();
    await expect(page.getByText('Nie masz jeszcze moich mitingów.')).toBeVisible();
    // Taking the star away must also cancel the reminders already scheduled, or the phone would
    // ring for a meeting no longer kept.
    await expect(scheduled.getByRole('listitem')).toHaveCount(0);
    // This screen was opened by its address, yet going back still has to lead to the full list.
    await page.keyboard.press('Escape');
    await expect(page.getByRole('textbox', { name: 'Szukaj mitingu' })).toBeVisible();
  });

  test('a phone that shows no notifications says so until it does', async ({
    page,
    running,
    phone,
  }) => {
    await page.goto(`${running.url}/meetings/1101`);
    await star(page).click();
    await page.getByRole('switch').click();
    await button(page, 'Nie zezwalaj').click();
    await expect(page.getByText(/Telefon nie pozwala na powiadomienia/)).toBeVisible();
    // The permission changes while the app is in the background, as it does when a person goes to
    // the phone's settings. The warning has to go once the app is in front again, with no reload.
    await phone.choose('The app is', 'in the background');
    await phone.choose('Notifications', 'allowed');
    await phone.choose('The app is', 'in front');
    await expect(page.getByText(/Telefon nie pozwala na powiadomienia/)).toBeHidden();
  });

  test('one that has left the directory is still among them', async ({ page, running, server }) => {
    await page.goto(`${running.url}/meetings/1101`);
    await star(page).click();
    // The turned name shows that the star is set before the slot is removed and the page is loaded
    // anew.
    await expect(star(page)).toHaveAccessibleName('Usuń z moich mitingów');
    await server('removeSlot', 1101, 'Sala jest zajęta.');
    await page.goto(`${running.url}/meetings?mine=1`);
    // A slot that is gone from the directory keeps its place among one's own meetings, with a
    // notice, until the person removes it.
    await expect(page.getByText('Ten termin został odwołany na stałe')).toBeVisible();
    await button(page, 'Usuń z moich mitingów').click();
    await expect(page.getByText('Nie masz jeszcze moich mitingów.')).toBeVisible();
  });
});
