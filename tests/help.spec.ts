/*
 * Checks the help screen behind the button Pomoc teraz under three conditions: with the network
 * cut, on a phone where no app opens a telephone link, and with text at double size. The app and
 * the phone page share one browser context, so a switch set on the phone page takes effect in the
 * app, and calls the app hands over are read from a list there.
 */
import { expect } from '@playwright/test';
import { test } from './fixtures';

test('help in a crisis works without a network', async ({ app, phone, context }) => {
  await expect(app.getByRole('tab', { name: 'Mitingi' })).toBeVisible();
  await context.setOffline(true);
  await app.getByRole('button', { name: 'Pomoc teraz' }).click();

  const titles = ['Numer alarmowy 112', 'Telefon zaufania 116 123', 'Anonimowi Hazardziści'];
  for (const name of titles) await expect(app.getByRole('heading', { name })).toBeVisible();

  await app.getByRole('button', { name: 'Zadzwoń pod numer 116 123' }).click();
  await app.getByRole('button', { name: 'Zadzwoń pod numer 801 889 880' }).click();
  // The newest call stands first: 116 123 was pressed before 801 889 880 and is expected below it.
  // The array also fixes the count at two.
  await expect(phone.handedOver().getByRole('listitem')).toHaveText([
    /tel:801889880/,
    /tel:116123/,
  ]);
});

test('a phone that cannot call says how to get help all the same', async ({ app, phone }) => {
  await phone.tick('No app opens', 'tel');
  await app.getByRole('button', { name: 'Pomoc teraz' }).click();
  await app.getByRole('button', { name: 'Zadzwoń pod numer 112', exact: true }).click();
  const alert = app.getByRole('alertdialog', { name: 'Nie udało się otworzyć' });
  await expect(alert).toContainText('Zadzwoń z innego telefonu pod numer 112.');
  await alert.getByRole('button').click();
  await expect(alert).toBeHidden();
});

test('with large letters the emergency number comes first', async ({ app, phone }) => {
  await phone.choose('Text size', '2 ×');
  await app.getByRole('button', { name: 'Pomoc teraz' }).click();
  const emergency = app.getByRole('heading', { name: 'Numer alarmowy 112' });
  const dawn = app.getByText('Nie musisz radzić sobie z tym w pojedynkę.').last();
  // boundingBox gives null for what is not visible, which becomes 0 here.
  const top = async (part: typeof dawn) => (await part.boundingBox())?.y ?? 0;
  await expect(emergency).toBeInViewport();
  expect(await top(emergency)).toBeLessThan(await top(dawn));
});
