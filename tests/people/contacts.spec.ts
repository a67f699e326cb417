import { expect } from '@playwright/test';
import { members } from '../../server/worlds/members';
import { test } from '../fixtures';

test.use({ member: members.anna });

test('a person from the list is saved, described, called and forgotten', async ({ app, phone }) => {
  const press = (name: string | RegExp) =>
    app.getByRole('button', { name, exact: true }).filter({ visible: true }).click();
  await app.getByRole('tab', { name: 'Ludzie' }).click();
  await press('Więcej działań: Halina');
  await press('Zapisz osobę Halina w moich kontaktach');
  await press('Dodaj etykietę lub notatkę');
  await app.getByRole('textbox', { name: 'Etykieta' }).fill('Sąsiadka z czwartków');
  await press('Zapisz');
  await expect(app.getByText('Zapisano.')).toBeVisible();
  await app.goBack();
  await press(/^Moje kontakty/);
  await press(/^Sąsiadka z czwartków/);
  await press(/^Pokaż numer/);
  await press(/^Zadzwoń/);
  await expect(phone.handedOver()).toContainText('+48000000305');
  await press('Usuń z kontaktów');
  await press('Usuń');
  await expect(app.getByText('Sąsiadka z czwartków')).toHaveCount(0);
});
