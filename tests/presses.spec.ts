/*
 * Checks what taps do when the screen changes under the finger, and whether messages and scroll
 * position stay where the reader needs them. A second tap must not act on a control that the first
 * has just brought, yet quick taps on something that stays must all count. The tests on scrolling
 * use the viewport as their measure, since Playwright calls an element visible even when it is
 * scrolled out of sight.
 */
import { expect, type Page } from '@playwright/test';
import { members } from '../server/worlds/members';
import { secondTapOn, test } from './fixtures';

const button = (app: Page, name: string | RegExp) => app.getByRole('button', { name, exact: true });

test.describe('a sponsor', () => {
  test.use({ member: members.ewa });

  test('deletes no offer with the second tap on saving it', async ({ app, server }) => {
    await app.getByRole('tab', { name: 'Ludzie', exact: true }).click();
    await app.getByRole('tab', { name: 'Sponsorzy', exact: true }).click();
    await button(app, 'Edytuj').click();
    await button(app, 'Zapisz zmiany').click();
    // Saving replaces the form with the offer and its delete button. The second tap falls on that
    // button, and the offer must still exist on the server afterwards.
    await secondTapOn(button(app, 'Usuń ogłoszenie'));
    await button(app, 'Edytuj').click();
    await expect(button(app, 'Zapisz zmiany')).toBeVisible();
    expect(await server('sponsorOffer', members.ewa.phone)).not.toBeNull();
  });

  test('sees at once that an appeal was not taken', async ({ app, phone, server }) => {
    // Doubled text makes the screen long enough for the message to land outside the view.
    await phone.choose('Text size', '2 ×');
    await app.getByRole('tab', { name: 'Więcej' }).click();
    await button(app, 'Konto').click();
    await button(app, 'Zobacz decyzje administratorów').click();
    await app.getByLabel('Treść odwołania').fill('To było nieporozumienie, oddałam pieniądze.');
    await server('orderNext', 'POST /api/account/notices/{notice_id}/appeal', { lost: 'request' });
    await button(app, 'Wyślij odwołanie').click();
    await expect(app.getByText(/sprawdź, czy odwołanie dotarło/)).toBeInViewport();
  });
});

test.describe('somebody who reads a meeting', () => {
  test.use({ member: members.anna });

  test('is left where they are when something else fails', async ({ app, server }) => {
    const admins = 'GET /api/meetings/groups/{group_id}/admins';
    // Both orders come before the meeting is opened: one keeps the request waiting, the other
    // makes it fail with 500. The failure then happens at `release`, when the reader has already
    // scrolled.
    await server('hold', admins);
    await server('orderNext', admins, { answer: { status: 500 } });
    await app.getByRole('tab', { name: 'Mitingi' }).click();
    await app
      .getByRole('button', { name: /Wolska/ })
      .first()
      .click();
    const star = button(app, 'Dodaj do kalendarza');
    await star.click();
    await star.scrollIntoViewIfNeeded();
    /** How far the page is scrolled. */
    const place = () =>
      star.evaluate((element) => {
        let page: Element | null = element;
        while (page && page.scrollTop === 0) page = page.parentElement;
        return page?.scrollTop;
      });
    // Lets movement from the click and the scrolling settle, so that it is not taken for a jump.
    await app.waitForTimeout(1200);
    const before = await place();
    expect(before).toBeGreaterThan(0);
    await server('release', admins);
    await expect(app.getByText(/^Lista administratorów/)).toBeVisible();
    expect(await place()).toEqual(before);
  });
});

test('the same refusal comes into view each time', async ({ app, phone }) => {
  await app.setViewportSize({ width: 360, height: 640 });
  await phone.choose('Text size', '2 ×');
  await app.getByRole('tab', { name: 'Więcej' }).click();
  await button(app, 'Uwagi o aplikacji').click();
  const refusal = app.getByRole('alert');
  await button(app, 'Wyślij').click();
  await expect(refusal).toBeInViewport();
  // Moves the first refusal out of view, and the next line makes sure of it. Otherwise the last
  // check could pass without any new scrolling.
  await button(app, 'Wyślij').scrollIntoViewIfNeeded();
  await expect(refusal).not.toBeInViewport();
  await button(app, 'Wyślij').click();
  await expect(refusal).toBeInViewport();
});

test('a switch that the first tap has brought is left alone by the second', async ({ app }) => {
  await app.getByRole('tab', { name: 'Więcej' }).click();
  await button(app, 'Ustawienia').click();
  await button(app, /^Licznik dni/).click();
  const isShown = app.getByRole('switch', { name: 'Pokazuj licznik dni' });
  await secondTapOn(isShown);
  await expect(isShown).not.toBeChecked();
  // Off, on and off again: both taps count now that the switch has been there for a while. Were
  // the second ignored, it would end up on.
  await isShown.dblclick();
  await expect(isShown).not.toBeChecked();
  await isShown.click();
  await expect(isShown).toBeChecked();
});

test('quick taps on the arrow go back on and on', async ({ app }) => {
  await app.getByRole('tab', { name: 'Więcej' }).click();
  await button(app, 'Ustawienia').click();
  await button(app, /^Licznik dni/).click();
  // `boundingBox` gives null for an element that is not visible. The zeros then aim at the page's
  // corner, where the taps would miss the arrow.
  const { x, y, width, height } = (await button(app, 'Wstecz').last().boundingBox()) ?? {
    x: 0,
    y: 0,
    width: 0,
    height: 0,
  };
  await app.mouse.move(x + width / 2, y + height / 2);
  // The mouse stays on one point, because each step back puts another screen's arrow there. The
  // rising `clickCount` makes the browser report one run of quick clicks, not six separate ones.
  // Only two screens were opened, so the surplus taps must do no harm.
  for (let clickCount = 1; clickCount <= 6; clickCount += 1) {
    await app.mouse.down({ clickCount });
    await app.mouse.up({ clickCount });
    await app.waitForTimeout(150);
  }
  await expect(app.getByRole('tab', { name: 'Więcej' })).toBeVisible();
});

test('quick taps count on what stays', async ({ app }) => {
  await app.getByRole('tab', { name: 'Więcej' }).click();
  await button(app, 'Przypomnienia').click();
  await button(app, 'Dodaj nowe przypomnienie').click();
  await button(app, 'Wybrane dni').click();
  const monday = button(app, 'poniedziałek');
  // The starting state is read, not assumed: two taps must return to it and a single one must
  // leave it.
  const before = (await monday.getAttribute('aria-pressed')) ?? '';
  await monday.dblclick();
  await expect(monday).toHaveAttribute('aria-pressed', before);
  await monday.click();
  await expect(monday).not.toHaveAttribute('aria-pressed', before);
});
