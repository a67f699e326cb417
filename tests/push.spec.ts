/*
 * Tests push messages from the switch in the settings to the notification on the phone and the
 * screen it opens. Three parts play together: `app` is the member's screen, `phone` sets
 * permission and foreground and shows what is on display, and `server` tells who would be sent a
 * message. `send` goes by way of the phone's page, whereas `server('sendPush', …)` returns the
 * list of recipients, so an empty list means that nobody is registered for that kind. Checks that
 * nothing is displayed first need proof that the message has come through, or they would pass too
 * early.
 */
import { expect, type Page } from '@playwright/test';
import { members } from '../server/worlds/members';
import type { PushKind } from '../src/push/pushKinds';
import { type Phone, test } from './fixtures';

/**
 * The labels of the switches as the app shows them; the server knows the same kinds by names such
 * as `meetings_changed`.
 */
const MEETINGS = 'Zmiany w Moich mitingach';
const ANNOUNCEMENTS = 'Nowe ogłoszenia';
const NEED_TALK = 'Ktoś potrzebuje rozmowy';

async function openPushSettings(app: Page) {
  await app.getByRole('tab', { name: 'Więcej' }).click();
  await app.getByRole('button', { name: 'Powiadomienia z serwera' }).click();
}

const kind = (app: Page, name: string) => app.getByRole('switch', { name });

const send = (phone: Phone, kind: PushKind) =>
  phone.page.getByRole('button', { name: `Send “${kind}”` }).click();

/** Without this a test could look at the display before the message has reached the app. */
const hasArrived = (phone: Phone) =>
  phone.page.waitForFunction(
    () => !Object.keys(localStorage).some((key) => key.startsWith('phone:arrival:')),
  );

const onDisplay = (phone: Phone) => phone.page.getByRole('list', { name: 'On display' });

test.describe('without an account', () => {
  test('only the phone’s own messages are offered, once the phone allows them', async ({
    app,
    phone,
    server,
  }) => {
    await openPushSettings(app);
    await expect(app.getByText('Telefon jeszcze nie pytał')).toBeVisible();
    await expect(app.getByRole('button', { name: 'Zaloguj się' })).toBeVisible();
    await expect(kind(app, ANNOUNCEMENTS)).toHaveCount(0);

    await kind(app, MEETINGS).click();
    await app.getByRole('button', { name: 'Nie zezwalaj' }).click();
    await expect(app.getByRole('alert')).toContainText('Telefon nie pozwala');
    // The phone's refusal must leave no registration behind, so the server finds nobody to send
    // to.
    expect(await server('sendPush', 'meetings_changed')).toEqual([]);

    await phone.choose('Notifications', 'refused for good');
    // Going to the background and back lets the app notice the changed permission. Now that the
    // phone will not ask again, the way on leads through its settings.
    await phone.choose('The app is', 'in the background');
    await phone.choose('The app is', 'in front');
    await app.getByRole('button', { name: 'Otwórz ustawienia' }).click();
    await expect(phone.handedOver()).toContainText('APPLICATION_DETAILS_SETTINGS');

    await phone.choose('Notifications', 'allowed');
    await kind(app, MEETINGS).click();
    await expect(kind(app, MEETINGS)).toBeChecked();
    await expect(app.getByText('Telefon pozwala aplikacji')).toBeVisible();
    expect(await server('sendPush', 'meetings_changed')).toHaveLength(1);
  });
});

test('a change is told only to those who have the meeting on their list', async ({
  app,
  phone,
  server,
}) => {
  await phone.choose('Notifications', 'allowed');
  await app.getByRole('tab', { name: 'Mitingi' }).click();
  await app.getByRole('button', { name: 'Dodaj do moich mitingów' }).first().click();
  await app.getByRole('button', { name: /^Moje/ }).click();
  await app.getByRole('button', { name: 'Powiadamiaj o zmianach' }).click();
  await kind(app, MEETINGS).click();
  await expect(kind(app, MEETINGS)).toBeChecked();
  // Waits until the app has stored its list of watched meetings, and takes the first id. While the
  // key is missing, "null" is parsed and the result is undefined, so the polling goes on.
  const watched = await app.waitForFunction(
    (key) => JSON.parse(localStorage.getItem(key) ?? 'null')?.slotIds[0] as number,
    'secure:push.meetingsWatch',
  );

  await phone.choose('The app is', 'in the background');
  // This id stands for a meeting that is not on the member's list, so its change must stay silent.
  await server('changeMeeting', 999_999);
  await send(phone, 'meetings_changed');
  // Once the id turns up in what the app has seen, the message has been dealt with. The empty
  // display below then means silence, not a message still under way.
  await app.waitForFunction(
    (key) => localStorage.getItem(key)?.includes('999999:'),
    'secure:push.meetingsSeen',
  );
  await expect(onDisplay(phone)).toBeEmpty();
  await server('changeMeeting', await watched.jsonValue());
  await send(phone, 'meetings_changed');
  await expect(onDisplay(phone).getByRole('listitem')).toHaveText(
    /Coś się zmieniło w Twoim planie/,
  );

  // Listening starts before the notification is opened, so that a quick response cannot be missed.
  const updated = app.waitForResponse('**/api/meetings/public-set');
  await onDisplay(phone).getByRole('button', { name: 'Open' }).click();
  await expect(app).toHaveURL(/\/meetings\?mine=1/);
  await send(phone, 'meetings_changed');
  await updated;
  await expect(onDisplay(phone)).toBeEmpty();
});

test.describe('signed in', () => {
  test.use({ member: members.anna });

  // The permission is given before the settings open, so the tests below can turn switches on
  // without the phone's question.
  test.beforeEach(async ({ app, phone }) => {
    await phone.choose('Notifications', 'allowed');
    await openPushSettings(app);
  });

  test('each kind is switched by itself, and a failure leaves it as it was', async ({
    app,
    server,
    context,
  }) => {
    await kind(app, NEED_TALK).click();
    await expect(kind(app, NEED_TALK)).toBeChecked();
    await kind(app, ANNOUNCEMENTS).click();
    await expect(kind(app, ANNOUNCEMENTS)).toBeChecked();
    await kind(app, NEED_TALK).click();
    await expect(kind(app, NEED_TALK)).not.toBeChecked();
    // Only this kind was switched off, and the server must have dropped it while announcements
    // stay on.
    expect(await server('sendPush', 'need_talk')).toEqual([]);

    // Nothing reaches the server here, so the switch has to remain on, as it was before the tap.
    await context.setOffline(true);
    await kind(app, ANNOUNCEMENTS).click();
    await expect(app.getByRole('alert')).toHaveText(/Brak połączenia z internetem/);
    await context.setOffline(false);
    await expect(kind(app, ANNOUNCEMENTS)).toBeChecked();

    // The server did it, but its answer was lost: what the member sees holds.
    await server('orderNext', 'DELETE /api/account/push', { lost: 'answer' });
    await kind(app, ANNOUNCEMENTS).click();
    await expect(app.getByRole('alert')).toHaveText(/Brak połączenia z internetem/);
    expect(await server('sendPush', 'announcement')).toEqual([]);
    // Loading the app anew lets it compare the switch with the server. The switch says on, so the
    // phone has to be registered again without a tap; this happens in the background, hence the
    // polling below.
    await app.goto('/');
    await openPushSettings(app);
    await expect(kind(app, ANNOUNCEMENTS)).toBeChecked();
    await expect.poll(() => server('sendPush', 'announcement')).toHaveLength(1);
  });

  test('a message is shown to its member only, and leads to what it is about', async ({
    app,
    phone,
  }) => {
    await kind(app, ANNOUNCEMENTS).click();
    await expect(kind(app, ANNOUNCEMENTS)).toBeChecked();
    await send(phone, 'announcement');
    await expect(onDisplay(phone)).toContainText('Masz nową wiadomość w aplikacji.');
    await phone.page.getByRole('button', { name: 'Withdraw the latest' }).click();
    await expect(onDisplay(phone)).toBeEmpty();

    // In the background the message can only lead into the app by being opened from the display.
    await phone.choose('The app is', 'in the background');
    await send(phone, 'announcement');
    await onDisplay(phone).getByRole('button', { name: 'Open' }).click();
    await expect(app).toHaveURL(/\/announcements$/);

    // The phone may have closed the app since.
    await app.goto('about:blank');
    // No app is running when this one is sent. Opening it after a fresh start must lead to the
    // announcements all the same.
    await send(phone, 'announcement');
    await app.goto('/');
    await onDisplay(phone).getByRole('button', { name: 'Open' }).click();
    await expect(app).toHaveURL(/\/announcements$/);
  });

  test('whoever signs out offline gets no more messages, though the server sends them', async ({
    app,
    phone,
    server,
  }) => {
    await kind(app, ANNOUNCEMENTS).click();
    await expect(kind(app, ANNOUNCEMENTS)).toBeChecked();
    await send(phone, 'announcement');
    // One notification is left on display on purpose, so that signing out has something to clear.
    await expect(onDisplay(phone).getByRole('listitem')).toHaveCount(1);

    await app.goBack();
    await app.getByRole('button', { name: 'Konto', exact: true }).click();
    // The server never hears of the sign-out and goes on treating this phone as the member's.
    await server('orderNext', 'POST /api/auth/logout', { lost: 'request' });
    await app.getByRole('button', { name: 'Wyloguj', exact: true }).click();
    await app.getByRole('button', { name: 'Wyloguj, zostaw dane' }).click();
    await expect(app.getByText(/^Wylogowano/)).toBeVisible();
    await expect(onDisplay(phone)).toBeEmpty();

    for (const place of ['in the background', 'in front']) {
      await phone.choose('The app is', place);
      await send(phone, 'announcement');
      // Proves that the server did send to this phone. Together with the wait for arrival it shows
      // that the app itself kept the message back.
      await expect(phone.page.getByText('1 sent, 1 to this phone.')).toBeVisible();
      await hasArrived(phone);
      await expect(onDisplay(phone)).toBeEmpty();
    }
  });

  test('clearing the phone takes the messages along, and has the server forget it', async ({
    app,
    phone,
    server,
  }) => {
    // One kind works without an account and the other needs one, so clearing has to undo both
    // sorts of registration.
    for (const name of [MEETINGS, ANNOUNCEMENTS]) {
      await kind(app, name).click();
      await expect(kind(app, name)).toBeChecked();
    }
    await send(phone, 'announcement');
    await expect(onDisplay(phone).getByRole('listitem')).toHaveCount(1);
    await app.goBack();
    await app.getByRole('button', { name: 'Wyczyść dane prywatne' }).click();
    // Looked for inside the dialog, because the button that opened it also begins with "Wyczyść".
    await app
      .getByRole('alertdialog')
      .getByRole('button', { name: /^(Wyczyść|Usuń)/ })
      .click();
    await expect(onDisplay(phone)).toBeEmpty();
    // The display is cleared at once, but the server may hear of it a little later, so this asks
    // until the list is empty.
    await expect.poll(() => server('sendPush', 'meetings_changed')).toEqual([]);
    expect(await server('sendPush', 'announcement')).toEqual([]);
  });
});

test.describe('a sponsor', () => {
  test.use({ member: members.ewa });

  test('hears of an offer to confirm, and then of people who need to talk', async ({
    app,
    phone,
  }) => {
    await phone.choose('Notifications', 'allowed');
    await openPushSettings(app);
    for (const name of ['Potwierdzenie ogłoszenia sponsorskiego', NEED_TALK]) {
      await kind(app, name).click();
      await expect(kind(app, name)).toBeChecked();
    }
    // The locator is evaluated anew in each round. The order of the rounds makes the section
    // change each time, there and back, so a tab left selected from the round before cannot pass.
    const selected = app.getByRole('tab', { selected: true });
    // The second must not find the section that the first has opened.
    for (const [message, tab] of [
      ['sponsor_confirm', 'Sponsorzy'],
      ['need_talk', 'Potrzebują rozmowy'],
      ['sponsor_confirm', 'Sponsorzy'],
    ] as const) {
      // Each message is opened before the next is sent, since two entries on display would give
      // two "Open" buttons and the click would be refused.
      await send(phone, message);
      await onDisplay(phone).getByRole('button', { name: 'Open' }).click();
      await expect(selected.filter({ hasText: tab })).toBeVisible();
    }
  });
});
