import { expect, type Page, type Request } from '@playwright/test';
import { test } from './steps';

const PHONE = '+48000000201';

/** What only the phone's keystore, the screen and the bodies of requests may hold. */
const SECRET_FIELDS = ['secret', 'ticket_secret', 'code', 'pin', 'recovery_code', 'refresh'];

function secretsIn(request: Request): string[] {
  const token = request.headers().authorization?.replace('Bearer ', '');
  const body: Record<string, unknown> = request.postDataJSON() ?? {};
  return [token, ...SECRET_FIELDS.map((field) => body[field])].filter(
    (value) => typeof value === 'string',
  );
}

/** Runs in the page, and tells the test whatever goes into the browser's history. */
function watchHistory() {
  const { noteHistory } = window as unknown as { noteHistory(entry: string): void };
  for (const change of ['pushState', 'replaceState'] as const) {
    const original = history[change];
    history[change] = function (...entry) {
      noteHistory(JSON.stringify([...entry, document.title]));
      original.apply(this, entry);
    };
  }
}

/** SQLite keeps its files in a pool: each begins with the name that it has in there. */
const publicDatabase = (app: Page) =>
  app.evaluate(async () => {
    const pool = await (await navigator.storage.getDirectory()).getDirectoryHandle('expo-sqlite');
    const texts: string[] = [];
    for await (const entry of pool.values()) {
      if (entry.kind === 'file') texts.push(await (await entry.getFile()).text());
    }
    return texts.filter((text) => text.startsWith('/public-cache.db')).join('\n');
  });

test('secrets stay out of the console, addresses, the history and the public database', async ({
  account,
  server,
}) => {
  const { app } = account;
  const secrets = new Set([PHONE.replace('+48', '')]);
  const open: string[] = [];
  app.on('console', (message) => open.push(message.text()));
  app.on('pageerror', (error) => open.push(String(error.stack)));
  app.on('request', (request) => {
    open.push(request.url());
    for (const secret of secretsIn(request)) secrets.add(secret);
  });
  const visited: string[] = [];
  await app.exposeFunction('noteHistory', (entry: string) => visited.push(entry));
  await app.addInitScript(watchHistory);
  await account.restart();

  await account.proveNumber(PHONE);
  await account.press('Załóż konto');
  await account.fillInNewAccount('583914');
  // Failures are what programs like to write about.
  await server('orderNext', 'POST /api/auth/register', { answer: { status: 500 } });
  secrets.add(await account.writeCodeDown());
  await account.sees('Sprawdźmy, czy się udało');
  await account.confirm('583914', 'Zaloguj');
  await account.press('Załóż konto');
  await account.fillInNewAccount('583914');
  const recoveryCode = await account.writeCodeDown();
  secrets.add(recoveryCode);
  await expect(account.home).toBeVisible();
  await server('expireAccessTokens');
  await account.press('Pobierz moje dane');
  await account.confirm('270618', 'Pobierz');
  await account.sees('Błędny PIN.');
  await account.restart();
  await account.signOut();

  await account.proveNumber(PHONE);
  await account.press('Nie pamiętam PIN-u');
  await account.press('Mam kod odzyskiwania');
  await account.recover(recoveryCode, '941753');
  secrets.add(await account.writeCodeDown());
  await expect(account.home).toBeVisible();

  const database = await publicDatabase(app);
  expect(database).toContain('modules');
  expect(visited.join()).toContain('/account/verify');
  const everything = bare([...open, ...visited, database].join());
  expect([...secrets].filter((secret) => everything.includes(bare(secret)))).toEqual([]);
  // At least the number, three recovery codes, three PINs, two codes of the bot and two tokens.
  expect(secrets.size).toBeGreaterThan(10);
});

/** A code is the same one with blanks, with hyphens and without. */
const bare = (text: string) => text.replaceAll(/[\s-]/g, '');
