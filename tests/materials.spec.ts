/*
 * Follows a reader through the library of texts: reading settings and bookmarks, chapters that
 * come with an account, a text for verified members, and a questionnaire. The tests move about
 * with read, press and back, and change the server's side while the app is in use. Cutting the
 * network or loading the app anew separates what it has kept from what it has to fetch.
 */
import { expect, type Page } from '@playwright/test';
import { members } from '../server/worlds/members';
import { test } from './fixtures';
import { storedFiles } from './storedFiles';

/**
 * A string matches a part of the button's name, in either case of letters. The click fails if
 * several buttons match, so a name has to be specific enough for the screen it is used on.
 */
const press = (app: Page, name: string | RegExp) => app.getByRole('button', { name }).click();

/** From the list of categories to one text. */
async function read(app: Page, category: string, title: string) {
  await app.getByRole('tab', { name: 'Materiały' }).click();
  // Anchored at the start and open at the end, so 'Ewa' also finds a longer title that begins with
  // it. The text goes into the pattern unescaped: a question mark or bracket in a title would act
  // as pattern syntax.
  await press(app, new RegExp(`^${category}`));
  await press(app, new RegExp(`^${title}`));
}

const back = (app: Page) =>
  app.getByRole('button', { name: 'Wstecz', exact: true }).first().click();

test('a text is read as the member likes it, and found again among the bookmarks', async ({
  app,
  context,
}) => {
  await read(app, 'Na trudne chwile', 'Dzień wypłaty');
  // A locator is looked up anew at each use, so this one also serves after the text is opened
  // again from the bookmarks.
  const paragraph = app.getByText(/przelew na koncie bywa trudniejszy/);
  await expect(paragraph).toHaveCSS('font-size', '18px');
  await press(app, 'Wygląd tekstu');
  await press(app, 'Rozmiar tekstu: 115 procent');
  await press(app, 'Kolory tekstu: Ciemny');
  await press(app, 'Zapisz w zakładkach');
  // The turned and enabled button is the sign that saving is over; the network may be cut after
  // that, not before.
  await expect(app.getByRole('button', { name: 'Usuń z zakładek' })).toBeEnabled();

  await context.setOffline(true);
  await back(app);
  await back(app);
  await press(app, 'Zakładki (1)');
  await press(app, 'Dzień wypłaty, Na trudne chwile');
  // 115 percent of the 18px measured at first: 18 × 1.15 = 20.7. The settings chosen online must
  // hold when the text is opened a second time, offline.
  await expect(paragraph.last()).toHaveCSS('font-size', '20.7px');
  await expect(paragraph.last()).toHaveCSS('color', 'rgb(236, 234, 230)');
  await context.setOffline(false);

  await press(app, 'Usuń z zakładek');
  await expect(app.getByRole('button', { name: 'Zapisz w zakładkach' })).toBeEnabled();
});

test('a text that the library no longer holds leaves a bookmark that can be removed', async ({
  app,
  server,
}) => {
  await read(app, 'Na trudne chwile', 'Dzień wypłaty');
  await press(app, 'Zapisz w zakładkach');
  await expect(app.getByRole('button', { name: 'Usuń z zakładek' })).toBeEnabled();
  await server('withdrawArticle', 'dzien-wyplaty');
  await app.goto('/');
  await app.getByRole('tab', { name: 'Materiały' }).click();
  await press(app, 'Zakładki (1)');
  await press(app, 'Usuń z zakładek niedostępny materiał');
  await expect(app.getByText(/Nie masz żadnych zakładek/)).toBeVisible();
});

test.describe('signed in', () => {
  test.use({ member: members.anna });

  test('chapters are there offline, follow the table of contents, and go with the account', async ({
    app,
    context,
    server,
  }) => {
    await read(app, 'Nasze historie', 'Ewa: nocna zmiana');
    const text = app.getByText(/Grałam w nocy, na telefonie/);
    await expect(text).toBeVisible();

    // Chapters come all at once, so the others need no internet.
    await context.setOffline(true);
    await back(app);
    await press(app, /^Paweł: trzy powroty/);
    await expect(app.getByText(/Przestawałem trzy razy/)).toBeVisible();
    await context.setOffline(false);

    // The title changes while the body stays, so read needs the new name but the locator for the
    // text still fits.
    await server('renameArticle', 'historia-ewy', 'Ewa: światło pod kołdrą');
    await app.goto('/');
    await read(app, 'Nasze historie', 'Ewa: światło pod kołdrą');
    await expect(text).toBeVisible();
    // Proves that the word is in the stored files now; without this, its absence after the
    // sign-out would show nothing.
    expect(await storedFiles(app)).toContain('latarka');

    await server('signOutEverywhere', members.anna.phone);
    await app.goto('/');
    await read(app, 'Nasze historie', 'Ewa');
    await expect(app.getByRole('button', { name: /^Zaloguj się/ })).toBeVisible();
    // Polled because the files may be cleared a little after the sign-in button appears, and a
    // plain check of a value does not retry.
    await expect.poll(() => storedFiles(app)).not.toContain('latarka');
  });

  test('what is for verified members opens as soon as the member is one', async ({
    app,
    server,
  }) => {
    await read(app, 'Zeszyt do pracy we dwoje', 'Co zostało');
    await expect(app.getByText(/„Kod dla administratora” z ekranu Konto/)).toBeVisible();
    await press(app, 'Wróć do listy materiałów');
    // Fails if the way back had put a second set of tabs on top of the first.
    await expect(app.locator('[role=tablist]')).toHaveCount(1);

    await read(app, 'Zeszyt do pracy we dwoje', 'Co zostało');
    // Changed on the server while the closed text is already on screen, so the app has to learn of
    // it from the next press, without a reload.
    await server('setVerified', members.anna.phone, true);
    await press(app, /^Jestem już zweryfikowany/);
    await expect(app.getByText(/Na prawej stronie zapisz/)).toBeVisible();
  });
});

test('the self-check asks one question at a time, and a cry for help is answered', async ({
  app,
}) => {
  await read(app, 'Dla nowych', 'Dwadzieścia pytań');
  await press(app, 'Odpowiedz na pytania');
  await press(app, 'Zacznij');
  const answer = async (yes: boolean, position: number) => {
    // Exact, because a loose 'Nie, pytanie 2' would also fit 'Nie, pytanie 20'.
    const button = app.getByRole('button', {
      name: `${yes ? 'Tak' : 'Nie'}, pytanie ${position}`,
      exact: true,
    });
    await expect(button).toBeVisible();
    // For a moment after each question no answer counts, so that a second tap does no harm.
    await expect(async () => {
      // On a slow machine it may be gone by now: the answer before this one counted after all.
      await button.click({ timeout: 500 }).catch(() => undefined);
      await expect(app.getByText(`Pytanie ${position} z 20`)).toBeHidden({ timeout: 100 });
    }).toPass();
  };
  await answer(true, 1);
  await answer(true, 2);
  await back(app);
  await expect(app.getByRole('button', { name: 'Tak, pytanie 2' })).toHaveAttribute(
    'aria-pressed',
    'true',
  );
  // Starts at 2 again, so the yes given there before going back is replaced by a no.
  for (let position = 2; position <= 18; position++) await answer(false, position);

  const crisis = app.getByRole('heading', { name: /^Jeśli teraz myślisz/ });
  // Question 19 is pressed once, without the retries in answer, so the pause has to outlast the
  // moment in which no answer counts.
  await app.waitForTimeout(400);
  await press(app, 'Tak, pytanie 19');
  await expect(crisis).toBeVisible();
  await press(app, 'Dalej');
  await answer(false, 20);
  // The two are questions 1 and 19.
  await expect(app.getByText('Odpowiedzi „tak”: 2 z 20')).toBeVisible();
  await expect(crisis).toBeVisible();

  await press(app, 'Zamknij');
  await expect(app.getByRole('button', { name: 'Odpowiedz na pytania' })).toBeVisible();
});
