/*
 * Sends remarks through the feedback form and compares what the person is told with what the
 * server received. `openFeedback` and `write` only prepare the form; the tests press send
 * themselves, so they can repeat it. The first test covers the form's own rules and the data sent
 * along, the second keeps one text through a row of failures until it is accepted.
 */
import { expect, type Page } from '@playwright/test';
import { test } from './fixtures';

async function openFeedback(app: Page) {
  await app.getByRole('tab', { name: 'Więcej' }).click();
  await app.getByRole('button', { name: 'Uwagi o aplikacji' }).click();
}

async function write(app: Page, message: string) {
  await app.getByRole('button', { name: 'Pomysł' }).click();
  await app.getByRole('textbox', { name: 'Twoja uwaga' }).fill(message);
}

test('a remark reaches the server, without blanks around it', async ({ app, server }) => {
  await openFeedback(app);
  await app.getByRole('button', { name: 'Wyślij' }).click();
  await expect(app.getByRole('alert')).toHaveText('Wybierz, czego dotyczy uwaga.');

  // Without the outer blanks this is exactly 10 characters, the least allowed: 4, a space and 5.
  // The 6 of 'krótko' below are too few.
  await write(app, '  dość długo  ');
  await app.getByRole('button', { name: 'Wyślij' }).click();
  await expect(app.getByRole('alert')).toContainText('Dziękujemy!');
  expect(await server('receivedFeedback')).toMatchObject([
    {
      category: 'idea',
      message: 'dość długo',
      app_version: '1.0.0',
      platform: 'android',
      os_version: '35',
    },
  ]);

  await app.getByRole('button', { name: 'Napisz kolejną uwagę' }).click();
  await write(app, 'krótko');
  await app.getByRole('button', { name: 'Wyślij' }).click();
  await expect(app.getByRole('alert')).toHaveText('Opisz uwagę (co najmniej 10 znaków).');
});

test('each failure says what to do, and nothing written is lost', async ({
  app,
  server,
  context,
}) => {
  await openFeedback(app);
  await write(app, 'Mapa nie pokazuje mitingów');
  // A wait of 61 seconds is told as 2 minutes, rounded up, so nobody is invited back too early.
  const failures = [
    { answer: { status: 429, headers: { 'Retry-After': '61' } }, says: /z tej sieci.*2 min/ },
    { answer: { status: 429, body: { code: 'busy' } }, says: /bardzo dużo uwag/ },
    { answer: { status: 400 }, says: /Popraw treść i wyślij ponownie/ },
    { answer: { status: 404 }, says: /jest teraz wyłączone/ },
    { answer: { status: 500 }, says: /Coś poszło nie tak/ },
  ];
  // The button may be renamed after a failure, so either name is accepted.
  const send = app.getByRole('button', { name: /^(Wyślij|Spróbuj ponownie)$/ });
  for (const { says, ...order } of failures) {
    // Ordered before each press, because it applies to the next request only.
    await server('orderNext', 'POST /api/feedback', order);
    await send.click();
    await expect(app.getByRole('alert')).toHaveText(says);
  }
  await context.setOffline(true);
  await send.click();
  await expect(app.getByRole('alert')).toHaveText(/Brak połączenia z serwerem/);
  await context.setOffline(false);
  expect(await server('receivedFeedback')).toEqual([]);
  // Leaving is begun and then called off. The last send below follows without writing again, so
  // the text must still be in the form.
  await app.getByRole('button', { name: 'Wstecz' }).click();
  await app.getByRole('button', { name: 'Anuluj' }).click();

  // The server's thanks need not be JSON: a remark that arrived must not be sent twice.
  await server('orderNext', 'POST /api/feedback', {
    answer: { status: 202, body: 'dziękujemy', headers: { 'Content-Type': 'text/plain' } },
  });
  await send.click();
  await expect(app.getByRole('alert')).toContainText('Dziękujemy!');
});
