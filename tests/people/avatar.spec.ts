/*
 * Tests the avatar editor: drawings, photos from the gallery, removal, and the limits after a
 * moderator's decision. The `editor` fixture opens it from the account screen and hands over the
 * account's steps, so each test starts with the editor in front. Photos are built in memory by
 * `photoWithPlace` and given to the browser's file chooser by `choosePhoto`, which stops before
 * sending. Tests that lose, hold or watch a request arrange that before the press that starts it.
 */
import { expect, type Page } from '@playwright/test';
import Jimp from 'jimp-compact';
import { samplePhoto } from '../../server/people/samplePhoto';
import { members } from '../../server/worlds/members';
import { type AccountSteps, test as base } from '../account/steps';

const test = base.extend<{ editor: AccountSteps }>({
  /** The account's screen, with the avatar's editor open over it. */
  editor: async ({ account }, use) => {
    await account.press('Zmień awatar - gotowa ilustracja');
    await account.sees('Motyw');
    await use(account);
  },
});

test.use({ member: members.anna });

const avatar = (app: Page, description: string) =>
  app.getByRole('img', { name: `Twój awatar: ${description}` }).last();

/** A photo as a phone takes it: with the place inside, before the picture and behind it. */
async function photoWithPlace(): Promise<Buffer> {
  const picture = await Jimp.read(samplePhoto(200));
  const jpeg = await picture.getBufferAsync('image/jpeg');
  const place = Buffer.from('Exif\0\0GPS 52.2297 N 21.0122 E');
  // A JPEG APP1 segment: the marker ff e1, then a two-byte length that counts itself but not the
  // marker. The text has 29 bytes, so the length is 0, 31. With the high byte fixed at 0, the text
  // may not grow beyond 253 bytes.
  const segment = Buffer.concat([Buffer.from([0xff, 0xe1, 0, place.length + 2]), place]);
  // The first two bytes are the start-of-image marker, which must stay in front; the segment goes
  // right behind it.
  const photo = Buffer.concat([jpeg.subarray(0, 2), segment, jpeg.subarray(2)]);
  // The second copy puts the place behind the end of the first picture too, where removing the
  // leading segment alone would leave it.
  return Buffer.concat([photo, photo]);
}

async function choosePhoto(editor: AccountSteps) {
  // Not awaited yet: the chooser opens only through the next press, so waiting here would never
  // end, and listening later could miss it.
  const chooser = editor.app.waitForEvent('filechooser');
  await editor.press('Wybierz zdjęcie z telefonu');
  const file = { name: 'ja.jpg', mimeType: 'image/jpeg', buffer: await photoWithPlace() };
  await (await chooser).setFiles(file);
}

test('a drawn avatar is chosen, kept when its answer is lost, and removed', async ({
  editor,
  server,
}) => {
  const { app } = editor;
  await app.getByRole('radio', { name: 'Motyw: liść' }).click();
  // No colour is picked in this test; the blue expected after saving is the one already checked
  // here.
  await expect(app.getByRole('radio', { name: 'Kolor: niebieski' })).toBeChecked();
  await server('orderNext', 'PUT /api/account/avatar', { lost: 'answer' });
  await editor.press('Zapisz');
  await editor.sees('Zapisano awatar.');
  await expect(editor.button('Zapisz')).toBeDisabled();

  await app.goBack();
  await expect(avatar(app, 'liść, kolor niebieski')).toBeVisible();
  await editor.press('Zmień awatar - gotowa ilustracja');
  await editor.press('Usuń awatar');
  await editor.press('Usuń');
  await editor.sees('Usunięto awatar.');
  await expect(avatar(app, 'koło z pierwszą literą nazwy')).toBeVisible();
});

test('a photo reaches the server without the place where it was taken', async ({
  editor,
  server,
}) => {
  const { app } = editor;
  await choosePhoto(editor);
  await editor.sees('Tak zobaczą Cię inni');
  await server('orderNext', 'PUT /api/account/avatar/photo', { lost: 'answer' });
  const upload = app.waitForRequest(/avatar\/photo$/);
  await editor.press('Wyślij zdjęcie');
  const sent = (await upload).postDataBuffer();
  // Checked before the search for the place, since an almost empty body would contain no "GPS"
  // either.
  expect(sent?.length).toBeGreaterThan(1000);
  expect(sent?.includes('GPS')).toBe(false);

  await editor.sees('Zapisano zdjęcie.');
  await expect(avatar(app, 'zdjęcie').locator('img')).toBeVisible();
});

test('an editor that opens while a photo is on its way shows it once it has come', async ({
  editor,
  server,
}) => {
  await choosePhoto(editor);
  // Held before sending, so the reopened editor still finds no avatar. After the release it has to
  // change by itself, with no further press.
  await server('hold', 'PUT /api/account/avatar/photo');
  await editor.press('Wyślij zdjęcie');
  await editor.sees('Wysyłanie...');
  await editor.press('Wstecz');
  await editor.press('Zmień awatar - gotowa ilustracja');
  await editor.sees(/^Nie masz jeszcze awatara/);
  await server('release', 'PUT /api/account/avatar/photo');
  await editor.sees('Zmień zdjęcie');
});

test('a chosen photo is left behind only after a question', async ({ editor }) => {
  await choosePhoto(editor);
  await editor.sees('Tak zobaczą Cię inni');
  await editor.press('Wstecz');
  await editor.sees('Odrzucić wybrane zdjęcie?');
  await editor.press('Odrzuć');
  await expect(editor.home).toBeVisible();
});

test('a phone whose gallery fails says so', async ({ editor, phone }) => {
  await phone.tick('Fails', 'gallery');
  await editor.press('Wybierz zdjęcie z telefonu');
  await editor.sees('Nie udało się otworzyć galerii zdjęć.');
});

test.describe('after the moderators have taken a photo down', () => {
  test.use({ member: members.ewa });

  test('the member reads until when, and may still choose a drawing', async ({ editor }) => {
    // The date depends on the day of the run, so only its shape is checked. `\p{L}` needs the `u`
    // flag and also matches Polish letters in month names.
    await editor.sees(/Możesz wybrać ilustrację\. Nowe zdjęcie dodasz po \d+ \p{L}+ \d{4}\./u);
    await expect(editor.button('Wybierz zdjęcie z telefonu')).toBeHidden();
  });
});
