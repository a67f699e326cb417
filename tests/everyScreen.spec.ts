/*
 * Opens the app's screens one by one, each in a test of its own, and checks that the texts fit
 * with doubled letters on a narrow display and that no accessibility barriers are found in light
 * or dark colours. The tables pair a route with a sign that the screen has opened; `check` turns
 * each entry into a test. Routes are functions built from shorter routes, so a deep screen is
 * reached by the same presses a person would make. There is a table for each kind of visitor, and
 * the loops at the end register it under the matching member. A new entry in a table is enough to
 * have a screen tested.
 */
import { expect, type Page } from '@playwright/test';
import { members } from '../server/worlds/members';
import { barriers } from './accessibility';
import { test } from './fixtures';

/**
 * Takes the name first and the page later: the tables are filled while the file loads, when there
 * is no page yet, and the click happens only when `open` calls the route.
 */
const tab = (name: string) => (app: Page) => app.getByRole('tab', { name, exact: true }).click();

const fromMore = (name: string) => async (app: Page) => {
  await tab('Więcej')(app);
  await app.getByRole('button', { name, exact: true }).click();
};

/**
 * The name is not exact here, so 'Czytanki' also finds a button whose spoken name goes on after
 * that word. It must still fit one button only, as Playwright refuses to click when several match.
 */
const fromSettings = (name: string) => async (app: Page) => {
  await fromMore('Ustawienia')(app);
  await app.getByRole('button', { name }).click();
};

const fromReminders = (name: string) => async (app: Page) => {
  await fromMore('Przypomnienia')(app);
  await app.getByRole('button', { name, exact: true }).click();
};

/**
 * Leads on from the account screen of somebody signed in; without a member the same place shows
 * the way to sign in instead.
 */
const fromAccount = (name: string) => async (app: Page) => {
  await fromMore('Konto')(app);
  await app.getByRole('button', { name, exact: true }).click();
};

/** By the spoken names of the buttons that lead there. */
const fromPeople =
  (...names: (string | RegExp)[]) =>
  async (app: Page) => {
    await tab('Ludzie')(app);
    // Pressed strictly in order, as each button appears only after the one before it. Hidden
    // matches are left out so that they don't make the name ambiguous. Playwright ignores `exact`
    // for a regular expression, so /^Ustaw przypomnienie/ still matches by its beginning.
    for (const name of names) {
      await app.getByRole('button', { name, exact: true }).filter({ visible: true }).click();
    }
  };

const openNewContact = fromPeople(
  'Więcej działań: Halina',
  'Zapisz osobę Halina w moich kontaktach',
  'Dodaj etykietę lub notatkę',
);

async function openMeeting(app: Page) {
  await tab('Mitingi')(app);
  // More than one button may carry this name, and a click on several matches would fail, so the
  // first is taken.
  await app
    .getByRole('button', { name: /Zawsze Ktoś Jest/ })
    .first()
    .click();
}
const fromMaterials =
  (...names: RegExp[]) =>
  async (app: Page) => {
    await tab('Materiały')(app);
    // Each pattern names the button for one step. For the Article entry that is the category, then
    // the article, then its text settings, which open on top of it.
    for (const name of names) await app.getByRole('button', { name }).click();
  };

const saveAndOpenBookmarks = async (app: Page) => {
  await fromMaterials(/^Dla nowych/, /^Pierwszy tydzień/, /^Zapisz w zakładkach/)(app);
  // The button changes its name once the bookmark is set. Leaving before that could open a list
  // without it.
  await app.getByRole('button', { name: 'Usuń z zakładek' }).waitFor();
  // The category and the article are two steps deep, and saving opened nothing new, so two steps
  // back lead to the materials, where the bookmarks button is.
  await app.goBack();
  await app.goBack();
  await app.getByRole('button', { name: /^Zakładki/ }).click();
};

/** How a person gets to a screen, and the heading or button that shows it has opened. */
type Screen = [open: (app: Page) => Promise<unknown>, shows: string | RegExp];

/**
 * Reached without a member. The key becomes part of the test's title, so it must be unique within
 * its table. Today has an empty route because the app starts there.
 */
const screens: Record<string, Screen> = {
  Today: [async () => {}, 'Przeczytaj'],
  Meetings: [tab('Mitingi'), 'Najbliższy miting'],
  NearestMeeting: [
    async (app) => {
      await tab('Mitingi')(app);
      await app.getByRole('button', { name: 'Najbliższy miting' }).click();
    },
    'Użyj mojej lokalizacji',
  ],
  MyMeetings: [
    async (app) => {
      await tab('Mitingi')(app);
      await app.getByRole('button', { name: 'Moje mitingi' }).click();
    },
    'Wróć do listy mitingów',
  ],
  Meeting: [openMeeting, 'Dodaj do kalendarza'],
  MeetingReport: [
    async (app) => {
      await openMeeting(app);
      await app.getByRole('button', { name: 'Zgłoś nieaktualne dane' }).click();
    },
    'Wyślij zgłoszenie',
  ],
  People: [tab('Ludzie'), 'Ludzie ze wspólnoty'],
  Materials: [tab('Materiały'), 'Materiały'],
  Category: [fromMaterials(/^Dla nowych/), 'Dla nowych'],
  Article: [
    fromMaterials(/^Na trudne chwile/, /^Kiedy przychodzi/, /^Wygląd tekstu/),
    'Rozmiar tekstu: 115 procent',
  ],
  Chapter: [fromMaterials(/^Nasze historie/, /^Ewa/), 'Zaloguj się'],
  Bookmarks: [saveAndOpenBookmarks, 'Wyczyść dane prywatne'],
  Selfcheck: [
    fromMaterials(/^Dla nowych/, /^Dwadzieścia/, /^Odpowiedz na pytania/, /^Zacznij/),
    'Tak, pytanie 1',
  ],
  Reading: [
    async (app) => {
      // Checked with listening started and the choice of day open, so the player and the chooser
      // are covered along with the text.
      await app.getByRole('button', { name: /^Poranna kawa: / }).click();
      await app.getByRole('button', { name: 'Odsłuchaj ten tekst' }).click();
      await app.getByRole('button', { name: /^Wybierz dzień/ }).click();
    },
    'Zamknij wybór dnia',
  ],
  ReadingsSettings: [fromSettings('Czytanki'), 'Rozmiar tekstu czytanek'],
  More: [tab('Więcej'), 'Wyczyść dane prywatne'],
  Help: [
    (app) => app.getByRole('button', { name: 'Pomoc teraz' }).click(),
    'Zadzwoń pod numer 112',
  ],
  Safety: [fromMore('Bezpiecznie we wspólnocie'), 'Zablokowani'],
  Feedback: [fromMore('Uwagi o aplikacji'), 'Wyślij'],
  About: [fromMore('O aplikacji'), 'Dokumenty'],
  Announcements: [fromMore('Ogłoszenia'), /^Otwórz ogłoszenie: Szukamy/],
  Announcement: [
    async (app) => {
      await fromMore('Ogłoszenia')(app);
      await app.getByRole('button', { name: /^Otwórz ogłoszenie: Szukamy/ }).click();
    },
    'Kogo szukamy',
  ],
  Reminders: [fromMore('Przypomnienia'), 'Dodaj nowe przypomnienie'],
  Reminder: [fromReminders('Dodaj nowe przypomnienie'), 'Kiedy'],
  RemindersHelp: [fromReminders('Przypomnienie nie przyszło?'), 'Co sprawdzić'],
  StarterSet: [fromReminders('Zestaw na dobry początek'), 'Włącz wybrane'],
  Gratitude: [fromMore('Wdzięczność'), 'Wcześniejsze wpisy'],
  Settings: [fromMore('Ustawienia'), 'Licznik dni'],
  DayCounter: [fromSettings('Licznik dni'), 'Data początku'],
  AppLock: [fromSettings('Blokada aplikacji'), 'Blokada aplikacji'],
  LauncherIcon: [fromSettings('Ikona na ekranie głównym'), 'Ikona na ekranie głównym'],
  Workshops: [fromMore('Warsztaty'), 'Trwają'],
  Workshop: [
    async (app) => {
      await fromMore('Warsztaty')(app);
      await app.getByRole('button', { name: /^Weekend z Krokiem/ }).click();
    },
    'Dodaj do kalendarza',
  ],
  PushSettings: [fromMore('Powiadomienia z serwera'), 'Bez konta'],
  Account: [fromMore('Konto'), 'Otwórz Telegram'],
};

/**
 * Needs a signed-in member. AccountHome takes the same route as Account above and differs only in
 * the sign it expects, because the session decides what that screen shows.
 */
const memberScreens: Record<string, Screen> = {
  Calls: [fromMore('Rozmowy na dziś'), 'Mogą porozmawiać teraz'],
  AvailablePeople: [fromPeople('Ustawienia', 'Więcej działań: Halina'), 'Zgłoś: Halina'],
  AvailabilitySheet: [fromPeople('Potrzebuję porozmawiać'), 'Włącz: Potrzebuję porozmawiać'],
  PresenceSchedule: [fromPeople('Ustawienia', /^Ustaw przypomnienie/), 'Kto Cię zobaczy'],
  Contact: [openNewContact, 'Usuń z kontaktów'],
  Contacts: [
    async (app) => {
      // A contact has to be saved first, or the list would have no Halina to show. Going back from
      // the contact leads to where the button for the list is.
      await openNewContact(app);
      await app.goBack();
      await app.getByRole('button', { name: /^Moje kontakty/ }).click();
    },
    'Halina - otwórz kontakt',
  ],
  AccountHome: [fromMore('Konto'), 'Edytuj profil'],
  Profile: [fromAccount('Edytuj profil'), 'Zapisz profil'],
  Avatar: [fromAccount('Zmień awatar - gotowa ilustracja'), 'Zapisz'],
  HandleCode: [fromAccount('Kod dla administratora'), 'Sprawdź status'],
  AccountDeletion: [fromAccount('Usuń konto'), 'Rozumiem, usuń konto'],
};

/**
 * The sponsors are a tab within the people screen, so the second press works only after the first.
 */
const openSponsors = async (app: Page) => {
  await tab('Ludzie')(app);
  await tab('Sponsorzy')(app);
};

const sponsorScreens: Record<string, Screen> = {
  Sponsors: [openSponsors, 'Twoje ogłoszenie sponsorskie'],
  SponsorOffer: [
    async (app) => {
      await openSponsors(app);
      await app.getByRole('button', { name: 'Edytuj', exact: true }).click();
    },
    'Zapisz zmiany',
  ],
};

/**
 * Adds a fourth press to the chain: 'Warsztaty' means Więcej, Konto, Administracja, Warsztaty.
 * Only a member who sees the administration button gets through.
 */
const fromAdministration = (name: string) => async (app: Page) => {
  await fromAccount('Administracja')(app);
  await app.getByRole('button', { name, exact: true }).click();
};

/**
 * Without a button the route ends at the group's editor; with one it goes a step further, to a
 * form or list opened from there.
 */
const managedGroup = (button?: string) => async (app: Page) => {
  await fromAdministration('Moje mitingi')(app);
  // Part of the name in small letters has to be enough to find Nowy Początek. The field is asked
  // for without a name, so it must be the only one on the screen.
  await app.getByRole('textbox').fill('nowy pocz');
  await app.getByRole('button', { name: 'Szukaj' }).click();
  await app.getByRole('button', { name: /^Otwórz miting Nowy Początek/ }).click();
  if (button) await app.getByRole('button', { name: button, exact: true }).click();
};

const openWorkshopEditor = async (app: Page) => {
  await fromAdministration('Warsztaty')(app);
  await app.getByRole('button', { name: /^Otwórz warsztat: Weekend/ }).click();
};

const adminScreens: Record<string, Screen> = {
  AdminHome: [fromAccount('Administracja'), 'Odbierz weryfikację'],
  VerifyPerson: [fromAdministration('Zweryfikuj osobę'), 'Sprawdź kod'],
  ManagedAnnouncements: [fromAdministration('Ogłoszenia'), /^Edytuj ogłoszenie: Szukamy/],
  NewAnnouncement: [
    async (app) => {
      await fromAdministration('Ogłoszenia')(app);
      await app.getByRole('button', { name: 'Nowe ogłoszenie' }).click();
    },
    'Opublikuj',
  ],
  GroupAdmins: [fromAdministration('Admini mitingów'), /^Brda/],
  ManagedMeetings: [fromAdministration('Moje mitingi'), 'Pokaż więcej'],
  GroupEditor: [managedGroup(), 'Najbliższe terminy'],
  SlotEditor: [managedGroup('Dodaj termin'), 'Telefon kontaktowy terminu'],
  MeetingEvent: [managedGroup('Dodaj wydarzenie'), 'Nowe wydarzenie'],
  GroupStatus: [managedGroup('Zmień status'), 'Zapisz status'],
  GroupHistory: [managedGroup('Pokaż historię zmian'), 'Historia zmian'],
  ProposalEditor: [fromAdministration('Zgłoś nowy miting'), 'Krok 1 z 4: grupa'],
  ProposalReview: [
    async (app) => {
      // The number is part of the exact name, so the server's world must hold three proposals
      // waiting for approval. Adding or removing one there breaks this route.
      await fromAdministration('Nowe mitingi do akceptacji (3)')(app);
      await app.getByRole('button', { name: /^Otwórz zgłoszenie: Latarnia/ }).click();
    },
    'Załóż miting',
  ],
  ManagedWorkshops: [fromAdministration('Warsztaty'), 'Dodaj warsztat'],
  WorkshopEditor: [openWorkshopEditor, 'Cofnij publikację'],
  WorkshopPreview: [
    async (app) => {
      await openWorkshopEditor(app);
      await app.getByRole('button', { name: 'Podgląd', exact: true }).click();
    },
    'Wróć do edycji',
  ],
};

async function open(app: Page, [reach, shows]: Screen) {
  // The last of the features to arrive tells that the app knows its configuration.
  await expect(app.getByRole('tab', { name: 'Mitingi' })).toBeVisible();
  await reach(app);
  // The sign may be a heading or a button, and both can be present at once. The last match is
  // taken because an expectation on several elements would fail. A plain string matches any part
  // of the name, whatever its case.
  const sign = app
    .getByRole('heading', { name: shows })
    .or(app.getByRole('button', { name: shows }));
  await expect(sign.last()).toBeVisible();
}

/** Texts that stick out of the screen, or that their own box cuts off without saying so. */
function cutOffTexts(app: Page): Promise<string[]> {
  // The function runs inside the browser page, so it can use nothing from this file, and only
  // plain values such as these strings come back.
  return app.evaluate(() =>
    [...document.querySelectorAll<HTMLElement>('#root *')]
      .filter((element) => [...element.childNodes].some((node) => node.nodeType === Node.TEXT_NODE))
      .filter((element) => element.checkVisibility() && !element.closest('[aria-hidden="true"]'))
      .filter((element) => {
        // Looks at width only. On a display 320 wide a right edge at 321 passes and one at 322 is
        // reported; the spare pixel absorbs rounding. An ellipsis excuses a text cut by its own
        // box, but not one that leaves the screen. Boxes without width are skipped.
        const { left, right } = element.getBoundingClientRect();
        const isShortened = getComputedStyle(element).textOverflow === 'ellipsis';
        const isCut = !isShortened && element.scrollWidth > element.clientWidth + 1;
        return right > left && (left < 0 || right > window.innerWidth + 1 || isCut);
      })
      .map((element) => element.textContent ?? ''),
  );
}

/**
 * Registers the test and runs nothing yet. The screen is opened once, already narrow and with
 * large letters, so every button on the way there must be usable in that state too. The later
 * checks change size and colours on the same open screen.
 */
function check(name: string, screen: Screen) {
  test(`${name} has room for large letters and is accessible`, async ({ app, phone }) => {
    await app.setViewportSize({ width: 320, height: 640 });
    await phone.choose('Text size', '2 ×');
    await open(app, screen);
    // Comparing with an empty list, not counting, makes a failure print the offending texts.
    expect(await cutOffTexts(app)).toEqual([]);

    await app.setViewportSize({ width: 390, height: 844 });
    await phone.choose('Text size', 'normal');
    // The scheme is named outright so that the first pass does not depend on the browser's
    // default. Reduced motion stays in force for the dark pass, which changes the scheme alone.
    await app.emulateMedia({ colorScheme: 'light', reducedMotion: 'reduce' });
    expect(await barriers(app)).toEqual([]);
    // Only the colours differ.
    await app.emulateMedia({ colorScheme: 'dark' });
    expect(await barriers(app, 'color-contrast')).toEqual([]);
  });
}

// No member is set for these, unlike the groups below, where `test.use` holds only inside its own
// `describe`.
for (const [name, screen] of Object.entries(screens)) check(name, screen);

test.describe('signed in', () => {
  test.use({ member: members.anna });
  for (const [name, screen] of Object.entries(memberScreens)) check(name, screen);
});

// The sponsor screens need a member with an offer of their own, as the route to SponsorOffer
// presses its edit button.
test.describe('signed in as a sponsor', () => {
  test.use({ member: members.ewa });
  for (const [name, screen] of Object.entries(sponsorScreens)) check(name, screen);
});

test.describe('signed in as a main admin', () => {
  test.use({ member: members.marek });
  for (const [name, screen] of Object.entries(adminScreens)) check(name, screen);
});
