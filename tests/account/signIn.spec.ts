/*
 * Drives the account screens in a browser through registering, signing in, recovering an account,
 * starting afresh, going back and appealing. The account fixture has already opened the account
 * screen when a test begins; its steps work the interface, while the server function changes or
 * reads the server behind the app's back. An answer to be lost or replaced has to be ordered
 * before the step that sends the request, which for a new account is writeCodeDown(), not the form
 * with the PIN. Tests with members use the numbers, PINs and codes of the shared members object.
 */
import { expect } from '@playwright/test';
import { members } from '../../server/worlds/members';
import { test } from './steps';

/**
 * No member may have this number when a test starts, since the tests go straight from proving it
 * to registering, and the first one expects exactly one member with it at the end.
 */
const NEW_PHONE = '+48000000201';
/**
 * Four digits, the least that the form takes, and not so easy to guess that it is refused as
 * '1234' is.
 */
const NEW_PIN = '3858';

test('a new member registers, signs out and comes back', async ({ account, server }) => {
  await account.askForCode();
  // The phone may close the app while the member is in the conversation with the bot.
  await account.restart();
  await account.sees('Czekam na numer z Telegrama.');
  const code = await account.shareNumber(NEW_PHONE);
  // The wrong code must differ from the real one: if the bot gave '000000', '111111' is typed, and
  // for anything else '000000'.
  await account.typeCode(code === '000000' ? '111111' : '000000');
  await account.sees('Niepoprawny kod. Zostało prób: 4.');
  // One wrong try and a reload must not spoil the code, which is typed again below.
  await account.restart();
  await account.typeCode(code);

  await account.press('Załóż konto');
  await account.fillInNewAccount('1234');
  await account.sees('Ten PIN jest zbyt łatwy do odgadnięcia.');
  // The refusal leaves the form open with the consents already given, so only the two PIN fields
  // are filled again.
  await account.typeNewPin('PIN (4-6 cyfr)', NEW_PIN);
  await account.press('Dalej');
  await account.writeCodeDown();
  await expect(account.home).toBeVisible();

  await account.signOut({ clearing: true });
  await account.signIn({ phone: NEW_PHONE, pin: NEW_PIN });
  // Asks the server itself: a single entry shows that signing in found the account and did not
  // make another.
  const phones = (await server('members')).map(({ phone }) => phone);
  expect(phones.filter((phone) => phone === NEW_PHONE)).toHaveLength(1);
});

test('a locked PIN is replaced with the recovery code', async ({ account }) => {
  const { phone, recoveryCode } = members.anna;
  await account.proveNumber(phone);
  // Four wrong PINs count down from 4 to 1. The fifth, after the loop, has a message of its own
  // because it locks the PIN.
  for (const left of [4, 3, 2, 1]) {
    await account.confirm('1111', 'Zaloguj');
    await account.sees(`Błędny PIN. Zostało prób: ${left}.`);
  }
  await account.confirm('1111', 'Zaloguj');
  await account.sees('Zbyt wiele błędnych PIN-ów. Spróbuj za 15 min.');

  await account.press('Nie pamiętam PIN-u');
  await account.press('Mam kod odzyskiwania');
  // Replaces just the last character, which makes a typo only as long as the member's code does
  // not end in Z. The next try has the right code in small letters, and that must be accepted.
  await account.recover(recoveryCode.replace(/.$/, 'Z'), NEW_PIN);
  await account.sees('Kod ma zły format albo literówkę.');
  await account.recover(recoveryCode.toLowerCase(), NEW_PIN);

  // Nobody has seen the new code yet: it waits until it is written down.
  await account.sees('Odzyskałeś konto. Poprzedni kod już nie działa.');
  await account.restart();
  await account.writeCodeDown();
  await expect(account.home).toBeVisible();
  await account.signOut();
  await account.signIn({ phone, pin: NEW_PIN });
});

test('going back leads to the step before, with all that was typed', async ({ account }) => {
  const { app } = account;
  // A locator looks the field up anew at each use, so it also works after the screen was left and
  // opened again.
  const typedCode = app.getByLabel('Kod odzyskiwania', { exact: true });
  await account.proveNumber(NEW_PHONE);
  // The phone's back button, and the one on the screen.
  for (const goBack of [() => app.keyboard.press('Escape'), () => account.press('Wstecz')]) {
    await account.press('Mam już konto i kod odzyskiwania');
    await typedCode.fill('TV1-ABCD');
    // Takes the focus out of the field, so that Escape is not pressed inside it.
    await typedCode.blur();
    await goBack();
    await account.press('Mam już konto i kod odzyskiwania');
    await expect(typedCode).toHaveValue('TV1-ABCD');
    // Brings back the screen with both ways in, where the second round and the registration below
    // begin.
    await account.press('Zacznij od nowa');
  }
  await account.press('Załóż konto');
  await account.fillInNewAccount(NEW_PIN);
  await account.sees('Twój kod odzyskiwania');
  await app.keyboard.press('Escape');
  await account.sees('Ustaw PIN');
  await app.keyboard.press('Escape');
  await app.keyboard.press('Escape');
  await account.press('Wstecz');
  await expect(account.button('Konto')).toBeVisible();
});

test('another number can be proven at any time, and must be once no PIN may be tried', async ({
  account,
  server,
}) => {
  const { phone, pin } = members.anna;
  await account.proveNumber(members.marek.phone);
  await account.press('Potwierdź numer ponownie');
  await account.proveNumber(phone);
  // The code in the body picks the message, so the test needs no series of wrong PINs to get
  // there.
  const answer = { status: 409, body: { code: 'ticket_pin_exhausted' } };
  await server('orderNext', 'POST /api/auth/login', { answer });
  await account.confirm('1111', 'Zaloguj');
  await account.sees('Wyczerpano próby PIN-u dla tego potwierdzenia.');
  await account.press('Potwierdź numer ponownie');
  await account.signIn({ phone, pin });
});

test('a fresh account leaves the old one to its recovery code', async ({ account, server }) => {
  const { phone, recoveryCode } = members.marek;
  await account.proveNumber(phone);
  await account.press('Nie pamiętam PIN-u');
  await account.press('Załóż nowe konto');
  await account.press('Rozumiem - załóż nowe konto');
  await account.fillInNewAccount(NEW_PIN);

  // The terms change after they were ticked but before the account is asked for, so the consent
  // that was given is out of date when the request goes out.
  await server('raiseConsent', 'terms');
  await account.writeCodeDown();
  await account.sees('Treści zgód zmieniły się. Przeczytaj nowe wersje');
  // Only the changed document asks for a new tick.
  await account.app.getByRole('checkbox', { checked: false }).click();
  // The click above fails if it matches more than one box, which proves that a single tick is
  // missing. The agree() step would tick them all and hide that.
  await account.press('Zakładam konto');
  await account.press('Uzupełnię później');
  await account.sees('Nie uzupełniłeś jeszcze profilu.');

  await account.signOut();
  await account.proveNumber(phone);
  await account.press('Nie pamiętam PIN-u');
  await account.press('Mam kod odzyskiwania');
  await account.recover(recoveryCode, NEW_PIN);
  await account.writeCodeDown();
  // The old account has not accepted the raised terms either, so it is asked before its profile
  // shows up.
  await account.agree('Akceptuję i przechodzę dalej');
  await account.sees('Marek · Warszawa');
});

for (const { lost, name } of [
  { lost: 'answer', name: 'an account whose answer got lost is found again' },
  { lost: 'request', name: 'an account that never reached the server can be asked for again' },
] as const) {
  test(name, async ({ account, server }) => {
    await account.proveNumber(NEW_PHONE);
    await account.press('Załóż konto');
    await account.fillInNewAccount(NEW_PIN);
    // Only the next registration is affected, so the second one, in the 'request' case, goes
    // through.
    await server('orderNext', 'POST /api/auth/register', { lost });
    await account.writeCodeDown();
    await account.sees('Sprawdźmy, czy się udało');
    await account.restart();
    await account.confirm(NEW_PIN, 'Zaloguj');
    // With only the answer lost, the account exists and the PIN opens it at once. With the request
    // lost there is nothing to sign in to, and the form has to be filled in from the start.
    if (lost === 'request') {
      await account.sees('Operacja nie dotarła do serwera. Możesz spróbować jeszcze raz.');
      await account.press('Załóż konto');
      await account.fillInNewAccount(NEW_PIN);
      await account.writeCodeDown();
    }
    await expect(account.home).toBeVisible();
  });
}

test('an account that appears after all is entered with a new proof of the number', async ({
  account,
  server,
}) => {
  await account.proveNumber(NEW_PHONE);
  await account.press('Załóż konto');
  await account.fillInNewAccount(NEW_PIN);
  await server('orderNext', 'POST /api/auth/register', { lost: 'answer' });
  // As while the first request is still on its way.
  const notYet = { status: 409, body: { code: 'ticket_wrong_kind' } };
  // The registration did succeed, but this answer makes the app believe that it did not. The
  // second attempt then meets the existing account, and a new proof of the number is needed to
  // enter it.
  await server('orderNext', 'POST /api/auth/login', { answer: notYet });
  await account.writeCodeDown();
  // No PIN is typed here, so the press alone has to do, as long as the app was not restarted since
  // the form.
  await account.press('Zaloguj');
  await account.sees('Operacja nie dotarła do serwera.');

  await account.press('Załóż konto');
  await account.fillInNewAccount(NEW_PIN);
  await account.writeCodeDown();
  await account.sees('Potwierdź numer ponownie.');
  await account.press('OK');
  await account.signIn({ phone: NEW_PHONE, pin: NEW_PIN });
});

test('a fresh account that never reached the server leaves the old PIN in force', async ({
  account,
  server,
}) => {
  const { phone, pin } = members.anna;
  await account.proveNumber(phone);
  await account.press('Nie pamiętam PIN-u');
  await account.press('Załóż nowe konto');
  await account.press('Rozumiem - załóż nowe konto');
  await account.fillInNewAccount(NEW_PIN);
  await server('orderNext', 'POST /api/auth/start-fresh', { lost: 'request' });
  await account.writeCodeDown();
  await account.sees('Sprawdźmy, czy się udało');
  await account.press('Zaloguj');
  await account.sees('Operacja nie dotarła do serwera. Możesz spróbować jeszcze raz.');
  // The check above found no account with the new PIN; now the old one has to work, as nothing was
  // replaced.
  await account.confirm(pin, 'Zaloguj');
  await expect(account.home).toBeVisible();
});

test('a blocked member reads why and appeals', async ({ account }) => {
  const { phone, pin } = members.tomasz;
  const appeal = account.app.getByLabel('Treść odwołania');
  const text = 'To nie ja dzwoniłem w nocy, ktoś pożyczył mój telefon.';
  await account.proveNumber(phone);
  await account.press('Zobacz uzasadnienie i odwołaj się');
  // This field is called 'PIN konta', which the exact 'PIN' of account.pin does not match, so
  // confirm() cannot be used.
  await account.app.getByLabel('PIN konta').fill('1111');
  await account.press('Pokaż');
  await account.sees('Błędny PIN. Zostało prób: 4.');
  await account.app.getByLabel('PIN konta').fill(pin);
  await account.press('Pokaż');
  await account.sees('Po trzech zgłoszeniach natarczywych telefonów w nocy zamroziliśmy konto.');

  await appeal.fill(text);
  await account.press('Wyślij odwołanie');
  await account.sees('Odwołanie wysłane. Odpowiedź pojawi się tutaj.');
  await account.sees(text);
  await expect(appeal).toBeHidden();
});
