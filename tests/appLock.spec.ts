/*
 * Tests the lock that asks for a code when the app starts or comes back, with its settings,
 * waiting times, biometrics and the way out for a forgotten code, and at the end the change of
 * launcher icon. `app` is the app under test, while `phone` plays the device around it: whether
 * the app is in front, both clocks, the biometric reader and failures. `switchLockOn` leaves the
 * app unlocked in the lock settings, and a reload or a long enough absence then brings up the lock
 * screen that `unlock` needs.
 */
import { expect, type Page } from '@playwright/test';
import { members } from '../server/worlds/members';
import { type Phone, secondTapOn, test } from './fixtures';

/**
 * Has to pass the check that turns "1234" away as too easy to guess.
 */
const CODE = '4826';
const WRONG_CODE = '9173';

/**
 * A string matches any part of the name and ignores case. Where that would catch another button as
 * well, callers pass a RegExp with `^` or `$`.
 */
const button = (page: Page, name: string | RegExp) => page.getByRole('button', { name });
const lockScreen = (app: Page) => app.getByRole('heading', { name: 'Aplikacja zablokowana' });
const codeField = (app: Page) => app.getByLabel('Kod blokady aplikacji', { exact: true });

async function openSettings(app: Page, entry: string | RegExp) {
  await app.getByRole('tab', { name: 'Więcej' }).click();
  await button(app, 'Ustawienia').click();
  await button(app, entry).click();
}

/**
 * Both fields get the same code unless a test wants them to differ.
 */
async function typeNewCode(app: Page, code: string, repeated = code) {
  await app.getByLabel('Nowy kod blokady').fill(code);
  await app.getByLabel('Powtórz kod blokady').fill(repeated);
}

/**
 * The same label is tapped twice: first to open the form, then to send it. Waiting for the
 * confirmation lets callers reload at once without losing the new code.
 */
async function switchLockOn(app: Page) {
  await openSettings(app, /^Blokada aplikacji/);
  await button(app, 'Włącz blokadę').click();
  await typeNewCode(app, CODE);
  await button(app, 'Włącz blokadę').click();
  await expect(app.getByText('Blokada włączona.')).toBeVisible();
}

/**
 * Does not wait for an outcome, because tests also call it with wrong codes and during a forced
 * wait.
 */
async function unlock(app: Page, code = CODE) {
  await codeField(app).fill(code);
  await button(app, 'Odblokuj').click();
}

/**
 * No time passes between the two steps. With the usual minute of grace this does not lock the app;
 * it does once "Od razu" is chosen.
 */
async function leaveAndReturn(phone: Phone) {
  await phone.choose('The app is', 'in the background');
  await phone.choose('The app is', 'in front');
}

test('a code that is hard to guess locks the app after a minute away', async ({ app, phone }) => {
  await openSettings(app, /^Blokada aplikacji/);
  await button(app, 'Włącz blokadę').click();
  await typeNewCode(app, '1234');
  await button(app, 'Włącz blokadę').click();
  await expect(app.getByText('zbyt łatwy do odgadnięcia')).toBeVisible();
  await typeNewCode(app, CODE, WRONG_CODE);
  await button(app, 'Włącz blokadę').click();
  await expect(app.getByText('Kody nie są takie same.')).toBeVisible();
  await typeNewCode(app, CODE);
  await button(app, 'Włącz blokadę').click();
  const isOn = app.getByRole('heading', { name: 'Blokada jest włączona.' });
  await expect(isOn).toBeVisible();

  await phone.choose('The app is', 'in the background');
  // In the background the content is covered straight away, and a quick return shows it again
  // without a code.
  await expect(isOn).toBeHidden();
  await phone.choose('The app is', 'in front');
  await expect(isOn).toBeVisible();

  // Being half covered counts as being away too. The time since the start then jumps by 5 minutes,
  // well over the one minute allowed, so coming to the front locks.
  await phone.choose('The app is', 'half covered');
  await phone.choose('Time since the start', '5 minutes ahead');
  await phone.choose('The app is', 'in front');
  await expect(lockScreen(app)).toBeVisible();
  await unlock(app, WRONG_CODE);
  await expect(app.getByText('Nieprawidłowy kod.')).toBeVisible();
  await unlock(app);
  // Unlocking leads back to the screen that was open before, not to the start.
  await expect(isOn).toBeVisible();
});

test('a second tap on unlocking flips no switch below', async ({ app, phone }) => {
  await switchLockOn(app);
  await button(app, 'Wstecz').click();
  await button(app, /^Licznik dni/).click();
  const isShown = app.getByRole('switch', { name: 'Pokazuj licznik dni' });
  await expect(isShown).not.toBeChecked();
  await phone.choose('The app is', 'half covered');
  await phone.choose('Time since the start', '5 minutes ahead');
  await phone.choose('The app is', 'in front');
  await unlock(app);
  // Imitates a finger that taps twice on the unlock button, with the second tap landing on the
  // switch that has just appeared there. The ordinary click further down shows that the switch
  // does work afterwards.
  await secondTapOn(isShown);
  await expect(isShown).not.toBeChecked();
  await isShown.click();
  await expect(isShown).toBeChecked();
});

test('each wrong code waits longer, also after a restart and with the clock set back', async ({
  app,
  phone,
}) => {
  await switchLockOn(app);
  // A start locks the app at once, without any time away.
  await app.reload();
  // Loops once for each character, so three times. Three wrong codes cost no wait, the fourth
  // costs 30 s and the fifth, further down, 1 min.
  for (const _ of '123') {
    await unlock(app, WRONG_CODE);
    await expect(app.getByText('Nieprawidłowy kod.')).toBeVisible();
  }
  await unlock(app, WRONG_CODE);
  await expect(app.getByText('Nieprawidłowy kod. Następna próba za 30 s.')).toBeVisible();
  // Matches 10 to 29 s but not 30, so the countdown must really have moved.
  await expect(app.getByText(/^Pozostało: [12]\d s$/)).toBeVisible();

  await app.reload();
  await expect(lockScreen(app)).toBeVisible();
  // This is the right code, and it is still turned down: the wait from before the restart goes on
  // and comes before any check of the code.
  await unlock(app);
  await expect(app.getByText(/^Zbyt wiele błędnych prób\. .* za \d+ s\.$/)).toBeVisible();
  await expect(codeField(app)).not.toBeEditable();

  // Five minutes ahead is past the end of the 30 s wait, so another try is allowed. The count of
  // wrong codes lives on, and the next one costs a minute.
  await phone.choose('Clock', '5 minutes ahead');
  await expect(app.getByText('Możesz spróbować ponownie.')).toBeVisible();
  await unlock(app, WRONG_CODE);
  await expect(app.getByText('Następna próba za 1 min.')).toBeVisible();

  // From 5 minutes ahead to 1 hour behind is a jump of 65 minutes back. Even the right code is
  // then told to wait a full minute, so turning the clock back does not cut the wait short.
  await phone.choose('Clock', '1 hour behind');
  await expect(app.getByText('Możesz spróbować ponownie.')).toBeVisible();
  await unlock(app);
  await expect(app.getByText('Spróbuj ponownie za 1 min.')).toBeVisible();
});

test('the code is changed and switched off by whoever knows it', async ({ app }) => {
  const currentCode = app.getByLabel('Obecny kod blokady');
  await switchLockOn(app);
  await button(app, 'Zmień kod blokady').click();
  await currentCode.fill(WRONG_CODE);
  await typeNewCode(app, '739105');
  await button(app, 'Zmień kod blokady').click();
  await expect(app.getByText('Nieprawidłowy kod.')).toBeVisible();
  // Only the current code is typed again; the new one is still in its fields after the refusal.
  await currentCode.fill(CODE);
  await button(app, 'Zmień kod blokady').click();
  await expect(app.getByText('Kod blokady zmieniony.')).toBeVisible();

  await app.reload();
  // Unlocking with the new code after a restart proves that the change was stored.
  await unlock(app, '739105');
  await button(app, 'Wyłącz blokadę').click();
  await currentCode.fill('739105');
  await button(app, 'Wyłącz blokadę').click();
  await expect(app.getByText('Blokada wyłączona.')).toBeVisible();
  await app.reload();
  await expect(app.getByRole('heading', { name: 'Blokada jest wyłączona.' })).toBeVisible();
});

test('biometrics unlock, and whatever else they answer leaves the code', async ({ app, phone }) => {
  const use = button(app, 'Użyj odcisku palca lub twarzy');
  await phone.choose('Biometrics', 'not set up');
  await switchLockOn(app);
  await expect(app.getByText('zapisz odcisk palca w ustawieniach telefonu')).toBeVisible();
  // The setting changes while the screen is open, so the test leaves the screen and enters it
  // again before it looks for the button.
  await phone.choose('Biometrics', 'ready');
  await button(app, 'Wstecz').click();
  await button(app, /^Blokada aplikacji/).click();

  const enable = button(app, 'Włącz odblokowanie odciskiem lub twarzą');
  await enable.click();
  await app.getByLabel('Obecny kod blokady').fill(CODE);
  await enable.click();
  // Cancelling at the reader leaves biometrics off. The next tap goes on to the reader without the
  // code being typed again.
  await button(app, 'Anuluj').last().click();
  await expect(app.getByText('Wyłączone.', { exact: true })).toBeVisible();
  await enable.click();
  // The `^` matters: the plain string "Rozpoznano" would also match "Nie rozpoznano".
  await button(app, /^Rozpoznano/).click();
  await expect(app.getByText('Włączone.', { exact: true })).toBeVisible();
  // From here on each `leaveAndReturn` locks, though no time passes.
  await button(app, 'Od razu').click();
  await expect(app.getByText('Zapisano.')).toBeVisible();

  await leaveAndReturn(phone);
  // The reader's question comes up by itself on return, without a tap on `use`; this answer puts
  // it aside.
  await button(app, 'Wpisz kod').click();
  // After either of these failures biometrics can be tried again. After too many tries the button
  // goes away, and the code is the way in.
  for (const answer of ['Nie rozpoznano', 'Błąd czytnika']) {
    await use.click();
    await button(app, answer).click();
    await expect(app.getByText('Nie udało się użyć odcisku palca ani twarzy.')).toBeVisible();
  }
  await use.click();
  await button(app, 'Zbyt wiele prób').click();
  await expect(app.getByText('Zbyt wiele prób odcisku palca')).toBeVisible();
  await expect(use).toBeHidden();
  await unlock(app);
  await expect(lockScreen(app)).toBeHidden();

  await leaveAndReturn(phone);
  await button(app, 'Czytnik niedostępny').click();
  await expect(app.getByText('są teraz niedostępne')).toBeVisible();
  await unlock(app);
  await expect(lockScreen(app)).toBeHidden();

  await leaveAndReturn(phone);
  await button(app, /^Rozpoznano/).click();
  await expect(app.getByText('Włączone.', { exact: true })).toBeVisible();
});

/** Notes the texts that can be seen at each frame from the page's very beginning. */
function watchFrames() {
  // Runs inside the page, so it can use nothing from this file, only what the browser offers.
  const seen = new Set<string>();
  const look = () => {
    // Probes one vertical line, a third of the way across, every 20 pixels: 40 points on a screen
    // 800 high. `elementFromPoint` returns the topmost element, so text under a cover is not
    // noted. Elements with children are skipped, as their text would include parts that are
    // hidden.
    for (let y = 0; y < innerHeight; y += 20) {
      const element = document.elementFromPoint(innerWidth / 3, y);
      if (element && element.childElementCount === 0) seen.add(element.textContent ?? '');
    }
    requestAnimationFrame(look);
  };
  look();
  // Tests can't reach the set itself, so a function on `window` hands it out as one string.
  Object.assign(window, { textsSeen: () => [...seen].join('\n') });
}

test('nothing of the app shows or can be reached before the code', async ({ app, phone }) => {
  const textsSeen = () =>
    app.evaluate(() => (window as unknown as { textsSeen(): string }).textsSeen());
  // A text from the settings screen behind the lock. Seeing it after the unlock proves that the
  // watcher would have caught it earlier.
  const screenText = 'To nie jest PIN konta.';
  await switchLockOn(app);
  // Must be registered before the reload: such a script runs in each new document ahead of the
  // page's own scripts.
  await app.addInitScript(watchFrames);
  await app.reload();
  await expect(lockScreen(app)).toBeVisible();

  // Pressed several times, because a browser may let a repeated Escape close a dialog that
  // resisted the first.
  for (const key of ['Escape', 'Escape', 'Escape']) await app.keyboard.press(key);
  // What Escape asks of a dialog in browsers without "closedby".
  const mayClose = await app
    .locator('dialog[open]')
    .evaluate((cover) => cover.dispatchEvent(new Event('cancel', { cancelable: true })));
  // `dispatchEvent` returns false when a listener has called `preventDefault`, so the dialog has
  // refused to close.
  expect(mayClose).toBe(false);
  // Eleven characters make eleven presses of Tab, to carry the focus past the end of the dialog.
  // Focus on the body is fine, as nothing in the app is reached there.
  for (const _ of 'twice round') {
    await app.keyboard.press('Tab');
    const isOutside = await app.evaluate(() => {
      const focused = document.activeElement;
      return focused !== document.body && !focused?.closest('dialog');
    });
    expect(isOutside).toBe(false);
  }
  // An array asks for exactly these headings, so one more from the app behind would fail.
  await expect(app.getByRole('heading')).toHaveText(['Aplikacja zablokowana']);
  await expect(phone.page.getByText('recent apps shows nothing')).toBeVisible();
  await app.goBack();
  await app.goForward();
  expect(await textsSeen()).toContain('Aplikacja zablokowana');
  expect(await textsSeen()).not.toContain(screenText);

  await unlock(app);
  // Polls, because the watcher needs another frame to notice the uncovered screen.
  await expect.poll(textsSeen).toContain(screenText);
});

test('a forgotten code costs the private data', async ({ app }) => {
  await switchLockOn(app);
  await app.reload();
  await button(app, 'Nie pamiętam kodu').click();
  await button(app, 'Wróć do wpisywania kodu').click();
  await button(app, 'Nie pamiętam kodu').click();
  await button(app, 'Usuń dane i wyłącz blokadę').click();
  const notice = button(app, 'Dane prywatne usunięte, blokada wyłączona.');
  await expect(notice).toBeVisible();
  await expect(app.getByRole('heading', { name: 'Dziś', exact: true })).toBeVisible();
  await notice.click();
  await expect(notice).toBeHidden();
});

test.describe('with the code forgotten in the middle of writing', () => {
  test.use({ member: members.marek });

  const draft = 'Nikt inny ma tego nie czytać';
  // Each entry starts on the "Więcej" screen and ends with the draft typed but not sent.
  const forms: [string, (app: Page) => Promise<void>][] = [
    [
      'the gratitude journal',
      async (app) => {
        await button(app, 'Wdzięczność').click();
        await app.getByLabel('Punkt 1').fill(draft);
      },
    ],
    [
      'a meeting',
      async (app) => {
        await button(app, 'Konto').click();
        await button(app, 'Administracja').click();
        await button(app, 'Moje mitingi').click();
        await app.getByRole('textbox').fill('nowy pocz');
        await button(app, 'Szukaj').click();
        await button(app, /^Otwórz miting Nowy Początek/).click();
        await app.getByLabel('Opis', { exact: true }).fill(draft);
      },
    ],
  ];
  async function forgetCodeAfter(write: (app: Page) => Promise<void>, app: Page, phone: Phone) {
    await switchLockOn(app);
    // Needed because `leaveAndReturn` lets no time pass.
    await button(app, 'Od razu').click();
    await expect(app.getByText('Zapisano.')).toBeVisible();
    // Two steps back undo the two taps of `openSettings` and end on "Więcej", where each `write`
    // begins.
    await app.goBack();
    await app.goBack();
    await write(app);
    await leaveAndReturn(phone);
    await button(app, 'Nie pamiętam kodu').click();
    await button(app, 'Usuń dane i wyłącz blokadę').click();
    await expect(app.getByRole('heading', { name: 'Dziś', exact: true })).toBeVisible();
  }

  for (const [name, write] of forms) {
    test(`nothing typed into ${name} outlives the private data`, async ({ app, phone }) => {
      await forgetCodeAfter(write, app, phone);
      // Reads the current values of all fields in the document, hidden ones included, so a form
      // left behind out of sight is found too.
      const typed = await app
        .locator('input, textarea')
        .evaluateAll((fields) => fields.map((field) => (field as HTMLInputElement).value));
      expect(typed).not.toContain(draft);
    });
  }

  test('nobody is asked any more what shall become of that data', async ({ app, phone }) => {
    const question = app.getByRole('alertdialog');
    // Stands in for `write` and leaves the question open when the app locks. The closed pattern
    // keeps out the longer label for signing out everywhere.
    const signOut = async () => {
      await button(app, 'Konto').click();
      await button(app, /^Wyloguj$/).click();
      await expect(question).toBeVisible();
    };
    await forgetCodeAfter(signOut, app, phone);
    await expect(question).toHaveCount(0);
  });
});

test('the icon in the launcher changes, or can be repaired', async ({ app, phone }) => {
  await openSettings(app, 'Ikona na ekranie głównym');
  const discreet = app.getByRole('switch', { name: 'Ikona dyskretna' });
  await discreet.click();
  await button(app, 'Anuluj').click();
  await expect(discreet).not.toBeChecked();
  await discreet.click();
  await button(app, 'Zmień ikonę').click();
  await expect(app.getByText('Ikona zmieniona na „Vizuzare”.')).toBeVisible();
  await expect(discreet).toBeChecked();

  await leaveAndReturn(phone);
  await expect(app.getByText('Ikona zmieniona na „Vizuzare”.')).toBeVisible();
  // With both icons present the earlier success message is out of date, so on return it has to
  // give way to the offer to repair.
  await phone.choose('Icon in the launcher', 'both');
  await leaveAndReturn(phone);
  await expect(app.getByText('Na liście aplikacji są teraz obie ikony')).toBeVisible();
  await expect(app.getByText('Ikona zmieniona na „Vizuzare”.')).toBeHidden();
  // A failed repair leaves its button in place, and the same tap works once the fault is gone.
  await phone.tick('Fails', 'launcher icon change');
  await button(app, 'Przywróć zwykłą ikonę').click();
  await expect(app.getByText('Nie udało się zmienić ikony.')).toBeVisible();
  await phone.untick('Fails', 'launcher icon change');
  await button(app, 'Przywróć zwykłą ikonę').click();
  await expect(app.getByText('Teraz: „Tavelin” (zwykła ikona).')).toBeVisible();

  await phone.tick('Missing from the build', 'Launcher Icon');
  await leaveAndReturn(phone);
  await expect(app.getByText('Zmiana ikony nie jest dostępna')).toBeVisible();
});
