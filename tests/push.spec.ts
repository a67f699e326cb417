import { expect, type Page } from '@playwright/test';
import { members } from '../server/worlds/members';
import { test } from './fixtures';

const MEETINGS = 'Zmiany w Moich mitingach';
const ANNOUNCEMENTS = 'Nowe ogłoszenia';
const NEED_TALK = 'Ktoś potrzebuje rozmowy';

async function openPushSettings(app: Page) {
  await app.getByRole('tab', { name: 'Więcej' }).click();
  await app.getByRole('button', { name: 'Powiadomienia z serwera' }).click();
}

const kind = (app: Page, name: string) => app.getByRole('switch', { name });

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
    expect(await server('sendPush', 'meetings_changed')).toEqual([]);

    await phone.choose('Notifications', 'refused for good');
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

test.describe('signed in', () => {
  test.use({ member: members.anna });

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
    expect(await server('sendPush', 'need_talk')).toEqual([]);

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
    await app.goto('/');
    await openPushSettings(app);
    await expect(kind(app, ANNOUNCEMENTS)).toBeChecked();
    await expect.poll(() => server('sendPush', 'announcement')).toHaveLength(1);
  });
});
