/*
 * Follows proposals of new meetings from both sides: Ewa, who runs a meeting, sends one and
 * withdraws it, and Marek, a main admin, accepts one and rejects another. Requests or answers are
 * lost on the way, ordered on the server just before the press concerned. After each loss the
 * tests check that trying again leads to one result and not two.
 */
import { expect, type Page } from '@playwright/test';
import { members } from '../../server/worlds/members';
import { test } from '../fixtures';

const NOTHING_SAVED = 'Zmiany nie zostały zapisane.';

const press = (app: Page, name: string | RegExp) =>
  app.getByRole('button', { name, exact: true }).first().click();

/** A destructive answer counts only after a moment to read the question. */
async function agree(app: Page, answer: string) {
  await app.waitForTimeout(600);
  await press(app, answer);
}

async function openPanel(app: Page, entry: string | RegExp) {
  await app.getByRole('tab', { name: 'Więcej' }).click();
  for (const name of ['Konto', 'Administracja', entry]) await press(app, name);
}

test.describe('who runs a meeting', () => {
  test.use({ member: members.ewa });

  test('proposes another, once, though the answer gets lost', async ({ app, server }) => {
    await openPanel(app, 'Zgłoś nowy miting');
    await app.getByLabel('Nazwa', { exact: true }).fill('Pod Kasztanem');
    await press(app, 'Dalej');
    // '19' is not a full hour, yet the steps let it pass. It is refused on sending, which brings
    // the form back to this step.
    await app.getByLabel('Godzina rozpoczęcia (GG:MM)').fill('19');
    await press(app, 'Dalej');
    await press(app, 'Dalej');
    await press(app, 'Wyślij zgłoszenie');
    // Back at the slot, with what is wrong beside the field.
    await expect(app.getByText('Wpisz godzinę w formacie GG:MM, np. 18:30.')).toBeVisible();
    await app.getByLabel('Godzina rozpoczęcia (GG:MM)').fill('19:00');
    await app.getByLabel('Miasto', { exact: true }).fill('Gdynia');
    await press(app, 'Dalej');
    await press(app, 'Dalej');
    await server('orderNext', 'POST /api/admin/meeting-proposals', { lost: 'answer' });
    await press(app, 'Wyślij zgłoszenie');
    await expect(app.getByText(/nie wiemy, czy zgłoszenie dotarło/)).toBeVisible();
    // The first sending did arrive, so this one repeats a proposal that the server already has;
    // the list below must hold it once.
    await press(app, 'Wyślij ponownie');
    await expect(app.getByText(/^Zgłoszenie wysłane\./)).toBeVisible();
    const sent = (await server('proposals')).filter(({ group }) => group.name === 'Pod Kasztanem');
    expect(sent).toHaveLength(1);

    await press(app, 'Moje zgłoszenia mitingów');
    // Here the request itself is lost, so nothing has changed, and the same button has to work a
    // second time.
    await server('orderNext', 'POST /api/admin/meeting-proposals/{id}/withdraw', {
      lost: 'request',
    });
    await press(app, 'Wycofaj zgłoszenie: Pod Kasztanem');
    await agree(app, 'Wycofaj');
    await expect(app.getByText(NOTHING_SAVED)).toBeVisible();
    await press(app, 'Wycofaj zgłoszenie: Pod Kasztanem');
    await agree(app, 'Wycofaj');
    await expect(app.getByText('Status: wycofane')).toBeVisible();
    // A withdrawn proposal serves as the draft of a new one, with its fields filled in.
    await press(app, 'Zgłoś ponownie: Pod Kasztanem');
    await expect(app.getByLabel('Nazwa', { exact: true })).toHaveValue('Pod Kasztanem');
  });
});

test.describe('a main admin', () => {
  test.use({ member: members.marek });

  test('lists one proposed group and rejects another', async ({ app, server }) => {
    await openPanel(app, /^Nowe mitingi do akceptacji/);
    await press(app, /^Otwórz zgłoszenie: Wawel/);
    await server('orderNext', 'POST /api/admin/meeting-proposals/{id}/accept', { lost: 'request' });
    await press(app, 'Załóż miting');
    await agree(app, 'Załóż');
    // It was looked up: nothing has been listed, so it can be tried again.
    await expect(app.getByText(NOTHING_SAVED)).toBeVisible();
    await expect(app.getByRole('button', { name: 'Załóż miting' })).toBeEnabled();
    await press(app, 'Załóż miting');
    await agree(app, 'Załóż');
    await expect(app.getByText(/konto zgłaszającego nie jest zweryfikowane/)).toBeVisible();
    const { groups } = await server('publishedMeetings');
    // Counted in the published list: two attempts, the first of which never arrived, make one
    // group.
    expect(groups.filter(({ name }) => name === 'Wawel')).toHaveLength(1);
    await press(app, 'Wstecz');

    await press(app, /^Otwórz zgłoszenie: Poranek/);
    await press(app, 'Odrzuć');
    const reason = app.getByLabel(/^Uzasadnienie/);
    // Twelve characters with the blanks around them, but eight without. As at least ten are
    // required, the refusal shows that the outer blanks do not count.
    await reason.fill('  za krótk  ');
    await press(app, 'Odrzuć zgłoszenie');
    await expect(app.getByText('Uzasadnienie musi mieć co najmniej 10 znaków.')).toBeVisible();
    await reason.fill('Taki miting już jest na liście.');
    await press(app, 'Odrzuć zgłoszenie');
    await expect(app.getByText('Zgłoszenie odrzucone.')).toBeVisible();
    await expect(app.getByText('Zgłoszenie: odrzucone')).toBeVisible();
  });
});
