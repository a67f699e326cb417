/*
 * Drives the account screens in a browser against a server that the tests steer. An order loses
 * the next request, loses its answer or replaces it, and a hold keeps a call waiting until its
 * release. The difference between the two losses matters throughout: with a lost request the
 * server has done nothing, with a lost answer it has acted and the app can't know. Faults are
 * therefore set before the press that sends the call, and a restart shows what lasts beyond the
 * open page.
 */
import { expect } from '@playwright/test';
import type { Control } from '../../server/controlClient';
import { members } from '../../server/worlds/members';
import { test } from './steps';

const { anna } = members;

test.use({ member: anna });

test('a profile is saved once the changed consents are accepted', async ({ account, server }) => {
  await account.press('Edytuj profil');
  await account.app.getByLabel('Imię', { exact: true }).fill('Ania');
  await account.app.getByLabel('Wpisz początek nazwy miasta').fill('gda');
  await account.press('Gdańsk, pomorskie');

  // Raised after the form has been filled in, so that it is the save that runs into the new
  // consents.
  await server('raiseConsent', 'terms');
  await account.press('Zapisz profil');
  await account.sees('Zgody wymagają Twojej uwagi');
  await account.agree('Akceptuję i przechodzę dalej');

  // What was typed before is still there.
  await account.sees('Wybrane miasto: Gdańsk (pomorskie)');
  // Accepting the consents doesn't send the profile by itself; it has to be saved again.
  await account.press('Zapisz profil');
  await account.sees('Profil zapisany.');
  await account.restart();
  await account.sees('Ania · Gdańsk · AH');
});

test('a profile saved at the second try stays as it was saved', async ({ account, server }) => {
  const name = account.app.getByLabel('Imię', { exact: true });
  await account.press('Edytuj profil');
  await name.fill('Ania');
  // As when the consents have just been accepted on another phone.
  const answer = { status: 409, body: { code: 'consents_required' } };
  await server('orderNext', 'PUT /api/account/profile', { answer });
  await account.press('Zapisz profil');
  await account.sees('Najpierw zaakceptuj aktualne zgody.');
  // Another name than at the refused try, so that a return of the first one would show up in the
  // last line.
  await name.fill('Hania');
  await account.press('Zapisz profil');
  await account.sees('Profil zapisany.');
  await account.sees('Hania · Kraków · AH');
});

test('a profile whose save got no answer is shown as others see it', async ({
  account,
  server,
}) => {
  await account.press('Edytuj profil');
  await account.app.getByRole('switch', { name: 'Pokazuj miasto innym' }).click();
  // The server does store the hidden city. After cancelling, the line has to read without Kraków,
  // although the app was never told that the save succeeded.
  await server('orderNext', 'PUT /api/account/profile', { lost: 'answer' });
  await account.press('Zapisz profil');
  await account.sees('Brak odpowiedzi serwera. Sprawdź połączenie.');
  await account.press('Anuluj');
  await account.sees('Anna · AH');
});

test('whoever leaves while the profile is being saved gets there', async ({ account, server }) => {
  await account.press('Edytuj profil');
  await account.app.getByLabel('Imię', { exact: true }).fill('Ania');
  await server('hold', 'PUT /api/account/profile');
  await account.press('Zapisz profil');
  await account.press('Wstecz');
  // As long as the save is held the account stays in view; the way out is completed only after the
  // release.
  await expect(account.home).toBeVisible();
  await server('release', 'PUT /api/account/profile');
  await expect(account.home).toBeHidden();
  await expect(account.app.getByRole('tab', { name: 'Więcej' })).toBeVisible();
});

test('the data on the server are handed to an app of choice', async ({ account, phone }) => {
  await account.press('Pobierz moje dane');
  await account.confirm(anna.pin, 'Pobierz');
  await expect(account.home).toBeVisible();
  // The file holds what the server knows, so this text proves that the export itself was handed
  // over and not merely that a dialog opened.
  await expect(phone.handedOver()).toContainText('"display_name": "Anna · Kraków · AH"');
});

test('data that the member no longer waits for are handed to nobody', async ({
  account,
  phone,
  server,
}) => {
  await server('hold', 'POST /api/account/export');
  await account.press('Pobierz moje dane');
  await account.confirm(anna.pin, 'Pobierz');
  await account.press('Anuluj');
  // The wait starts before the release, since an answer that came earlier would be missed.
  const answered = account.app.waitForResponse(/\/api\/account\/export$/);
  await server('release', 'POST /api/account/export');
  // Without waiting for the answer, the last check would pass simply because nothing could have
  // arrived yet.
  await answered;
  // The account's actions can be pressed again once the answer has been dealt with.
  await expect(account.button('Pobierz moje dane')).toBeEnabled();
  await expect(phone.handedOver()).not.toContainText('display_name');
});

test('going back from the deletion leads to the account', async ({ account }) => {
  // Both ways start from the second step of the deletion, and each has to end at the account,
  // ready for the next round.
  for (const goBack of [
    () => account.app.keyboard.press('Escape'),
    () => account.press('Wstecz'),
  ]) {
    await account.press('Usuń konto');
    await account.press('Rozumiem, usuń konto');
    await goBack();
    await expect(account.home).toBeVisible();
  }
  await account.press('Usuń konto');
  // The browser's own way back, taken from the first step, leaves the account for the screen that
  // has the button to it.
  await account.app.goBack();
  await expect(account.button('Konto')).toBeVisible();
});

test('a double tap on signing out does not delete the private data', async ({ account }) => {
  await account.app.evaluate(() => {
    // Plays the second tap: as soon as a dialog with a destructive button appears, that button is
    // clicked, faster than a person could read it.
    const secondTap = new MutationObserver(() => {
      const underFinger = document.querySelector<HTMLElement>('.phone-dialog .destructive');
      if (!underFinger) return;
      // Stops watching before the click, so that changes caused by the click can't set off another
      // one.
      secondTap.disconnect();
      underFinger.click();
    });
    // Without the subtree option only children added directly to the body are noticed, which is
    // where the dialog has to be attached.
    secondTap.observe(document.body, { childList: true });
  });
  await account.press('Wyloguj');
  // A deliberate press still has to work after the premature one was ignored, and the message
  // confirms that the data stayed.
  await account.press('Wyloguj, zostaw dane');
  await account.sees('Wylogowano. Dane prywatne zostały na telefonie.');
});

test('signed out is signed out, though the phone can not delete the session', async ({
  account,
  phone,
  server,
}) => {
  // Both ends of the session fail at once: the phone keeps its copy and the server never hears of
  // the logout. The restart checks that the app doesn't pick the session up again.
  await phone.tick('Fails', 'secure delete');
  await server('orderNext', 'POST /api/auth/logout', { lost: 'request' });
  await account.signOut();
  await account.restart();
  await expect(account.button('Otwórz Telegram')).toBeVisible();
});

test('signing out everywhere needs the right PIN, typed anew after a wrong one', async ({
  account,
}) => {
  await account.press('Wyloguj ze wszystkich urządzeń');
  await account.confirm('1111', 'Potwierdź');
  // The question about private data comes before the verdict on the PIN, so it has to be answered
  // in both rounds.
  await account.press('Wyloguj, zostaw dane');
  await account.sees('Błędny PIN. Zostało prób: 4.');
  // The field must be empty, or the right PIN would have to be typed over the wrong one.
  await expect(account.pin).toHaveValue('');

  await account.confirm(anna.pin, 'Potwierdź');
  await account.press('Wyloguj, zostaw dane');
  await account.sees('Wylogowano. Dane prywatne zostały na telefonie.');
  await account.press('OK');
  await expect(account.button('Otwórz Telegram')).toBeVisible();
});

test('an account is deleted, whatever gets lost on the way', async ({ account, server }) => {
  const deleteAccount = async () => {
    await account.press('Usuń konto');
    await account.press('Rozumiem, usuń konto');
    await account.confirm(anna.pin, 'Usuń konto na stałe');
  };
  // The request never arrives, so the account still exists and the app has to say so instead of
  // leaving it open.
  await server('orderNext', 'POST /api/account/delete', { lost: 'request' });
  await deleteAccount();
  await account.sees('Konto nie zostało usunięte.');

  // This time the account is gone but the confirmation is lost; the app still has to reach the
  // right conclusion.
  await server('orderNext', 'POST /api/account/delete', { lost: 'answer' });
  await deleteAccount();
  await account.sees('Konto zostało usunięte');
  await account.press('Usuń dane z telefonu');
  await account.sees('Dane z telefonu zostały usunięte.');
  await account.press('OK');
  // Signing in with the same number asks the server itself whether an account is left.
  await account.proveNumber(anna.phone);
  await account.sees('Nie ma jeszcze konta z tym numerem.');
});

test('a deletion asked for elsewhere can be called off', async ({ account, server }) => {
  await server('scheduleDeletion', anna.phone);
  // The deletion was scheduled behind the app's back; the restart makes it ask for the account's
  // state again.
  await account.restart();
  const banner = account.app.getByRole('alert').getByText(/^Konto zostanie usunięte/);
  await expect(banner).toBeVisible();
  await account.press('Anuluj usunięcie');
  await account.confirm(anna.pin, 'Potwierdź');
  await expect(banner).toBeHidden();
  await account.restart();
  // Waits for the account first, because a banner is also hidden on a page that hasn't loaded yet.
  await expect(account.home).toBeVisible();
  await expect(banner).toBeHidden();
});

test('a new recovery code without an answer outlives a restart', async ({ account, server }) => {
  const changeCode = async () => {
    await account.press('Nowy kod odzyskiwania');
    await account.confirm(anna.pin, 'Potwierdź');
    return account.writeCodeDown();
  };
  // The server never gets the new code, yet the app can't tell. It has to keep the code on the
  // phone, as the restart shows.
  await server('orderNext', 'POST /api/account/recovery-code', { lost: 'request' });
  const paper = await changeCode();
  await account.sees('Brak odpowiedzi serwera.');
  await account.restart();
  await account.sees('Kody, których nie potwierdził serwer');
  await account.sees(paper);

  // The order below is for the question that follows the change, not for those of the start.
  await account.app.waitForLoadState('networkidle');
  // It is offered again, so that the paper stays right.
  await server('orderNext', 'POST /api/account/recovery-code', { lost: 'answer' });
  // The question that would settle the doubt is lost too, so the app remains unsure until the
  // member tries again.
  await server('orderNext', 'GET /api/account/me', { lost: 'request' });
  // The same code as on the paper, not a fresh one: whichever of the two requests got through,
  // what was written down is right.
  expect(await changeCode()).toBe(paper);
  await account.sees('Brak odpowiedzi serwera.');
  await account.press('Anuluj');
  await account.press('Spróbuj ponownie');
  await account.sees('Nowy kod odzyskiwania obowiązuje.');
  // Once the server has confirmed the code, it is no longer displayed.
  await expect(account.app.getByText(paper)).toBeHidden();
});

test('a new recovery code whose request comes late is never called invalid', async ({
  account,
  server,
}) => {
  const { app } = account;
  await account.press('Nowy kod odzyskiwania');
  await account.confirm(anna.pin, 'Potwierdź');
  // Takes over the page's timers, so that the app's wait for an answer can run out without really
  // waiting.
  await app.clock.install();
  await server('hold', 'POST /api/account/recovery-code');
  const sent = app.waitForRequest('**/api/account/recovery-code');
  await account.writeCodeDown();
  // The clock may move only after the request has gone out; otherwise the jump could come before
  // the app starts to wait.
  await sent;
  await app.clock.fastForward(8000);
  await account.sees('Brak odpowiedzi serwera.');
  await account.press('Anuluj');
  // The held request can still take effect, so the app may call the code uncertain but not
  // invalid. After the release it does become valid.
  await account.sees('Nie wiemy jeszcze, czy ten kod obowiązuje');
  await server('release', 'POST /api/account/recovery-code');
  await account.press('Spróbuj ponownie');
  await account.sees('Nowy kod odzyskiwania obowiązuje.');
});

test('clearing the private data first asks about a recovery code in doubt', async ({
  account,
  server,
}) => {
  const { app } = account;
  await account.press('Nowy kod odzyskiwania');
  await account.confirm(anna.pin, 'Potwierdź');
  await server('orderNext', 'POST /api/account/recovery-code', { lost: 'request' });
  const paper = await account.writeCodeDown();
  await account.sees('Brak odpowiedzi serwera.');

  // Leads from a fresh start of the app to the warning about the code and stops there, so that
  // each round can choose its own answer.
  const clear = async () => {
    await app.goto('/');
    await app.getByRole('tab', { name: 'Więcej' }).click();
    await account.press('Wyczyść dane prywatne');
    await account.sees('Zostaniesz też wylogowany z konta na tym telefonie.');
    await account.press('Wyczyść');
    await account.sees('Nowy kod odzyskiwania nie jest zapisany');
  };
  await clear();
  // The first answer turns back, and the code must still be there; the second goes through and
  // also signs the member out.
  await account.press('Wróć i sprawdź');
  await account.press('Konto');
  await account.sees(paper);
  await clear();
  await account.press('Wyczyść mimo to');
  await account.sees('Dane prywatne zostały usunięte z tego telefonu.');
  await account.press('OK');
  await account.press('Konto');
  await expect(account.button('Otwórz Telegram')).toBeVisible();
});

test('two calls with an expired token renew it once', async ({ account, server }) => {
  const { app } = account;
  const calls = ['/api/account/profile', '/api/account/consents'] as const;
  const renewals: string[] = [];
  app.on('request', (request) => {
    if (request.url().endsWith('/api/auth/refresh')) renewals.push(request.url());
  });
  // Lets the first load finish, so that the holds below catch the calls of the restart.
  await account.sees('Anna · Kraków · AH');

  for (const path of calls) await server('hold', `GET ${path}`);
  const sent = Promise.all(calls.map((path) => app.waitForRequest(`**${path}`)));
  await account.restart();
  await sent;
  // The tokens expire when both calls are already under way with the old one, so both are bound to
  // be refused.
  await server('expireAccessTokens');
  // Holding the renewal keeps it unfinished until both refusals are in; the second one has to join
  // it rather than start its own.
  await server('hold', 'POST /api/auth/refresh');
  const refused = Promise.all(calls.map((path) => app.waitForResponse(`**${path}`)));
  for (const path of calls) await server('release', `GET ${path}`);
  expect((await refused).map((response) => response.status())).toEqual([401, 401]);
  await server('release', 'POST /api/auth/refresh');

  await account.sees('Anna · Kraków · AH');
  await account.sees(/^Regulamin, wersja 1: zaakceptowano/);
  // Both parts of the page have loaded again by now, so a second renewal would have been counted.
  expect(renewals).toHaveLength(1);
});

const endings = {
  'signing out everywhere': {
    end: (server: Control) => server('signOutEverywhere', anna.phone),
    says: 'Zostałeś wylogowany. Zaloguj się ponownie.',
  },
  'an account that took the number': {
    end: (server: Control) => server('setStanding', anna.phone, 'replaced'),
    says: 'Twoje konto zostało zamrożone - użyj kodu odzyskiwania.',
  },
  administrators: {
    end: (server: Control) => server('setStanding', anna.phone, 'frozen'),
    says: 'Konto powiązane z tym numerem jest zablokowane przez administratora.',
  },
};

for (const [name, { end, says }] of Object.entries(endings)) {
  test(`a session ended by ${name} tells the member why`, async ({ account, server }) => {
    // The profile and the consents have to be loaded before the session ends, so that the news
    // comes in the middle of normal use.
    await account.sees('Edytuj profil');
    await account.sees(/^Regulamin, wersja 1/);
    await end(server);
    // Whatever the app asks the server next brings the news, and the page may do so by itself.
    await account
      .button('Pobierz moje dane')
      .click({ timeout: 5000 })
      .catch(() => undefined);
    // The app may already have signed out by itself, so a missing field is no failure here; the
    // last two checks decide.
    await account.pin.fill(anna.pin, { timeout: 5000 }).catch(() => undefined);
    await account
      .button('Pobierz')
      .click({ timeout: 5000 })
      .catch(() => undefined);
    await account.sees(says);
    await expect(account.button('Otwórz Telegram')).toBeVisible();
  });
}
