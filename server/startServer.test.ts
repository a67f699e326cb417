/*
 * Runs a real server over HTTP and checks how it serves the app's files, cached answers and
 * ordered or held calls. A small folder made for the run stands for the web build. All tests share
 * one server and one world, so what a test changes through `control` stays for those after it.
 */
import { mkdtemp, rm, writeFile } from 'node:fs/promises';
import { tmpdir } from 'node:os';
import { afterAll, beforeAll, expect, it } from 'vitest';
import { type Control, createControlClient } from './controlClient';
import { type RunningServer, startServer } from './startServer';
import { World } from './world';

let folder: string;
let server: RunningServer;
let control: Control;

beforeAll(async () => {
  folder = await mkdtemp(`${tmpdir()}/app-`);
  // The tests compare with these words to tell that they got the start page and not another file.
  await writeFile(`${folder}/index.html`, 'the app');
  await writeFile(`${folder}/sqlite.wasm`, 'wasm');
  server = await startServer({ world: new World(), app: { folder } });
  control = createControlClient(server.url);
});
afterAll(async () => {
  await server.close();
  await rm(folder, { recursive: true });
});

const get = (path: string, headers = {}) => fetch(server.url + path, { headers });

it('serves the app at every screen, its files by their type, and nothing outside of it', async () => {
  expect(await (await get('/account/notices')).text()).toBe('the app');
  expect((await get('/sqlite.wasm')).headers.get('Content-Type')).toBe('application/wasm');
  expect((await get('/missing.js')).status).toBe(404);
  // The slashes are encoded because `fetch` would resolve a plain `../` itself, and the server
  // would never see it.
  expect((await get('/..%2f..%2fetc%2fhost.conf')).status).toBe(404);
});

it('answers a known copy in short, until it changes', async () => {
  const tag = (await get('/api/config')).headers.get('ETag');
  // Sends the first tag each time, so the same call shows both the short answer and, after the
  // change, the full one.
  const known = () => get('/api/config', { 'If-None-Match': tag });
  expect((await known()).status).toBe(304);
  await control('setModules', { feedback: null });
  const changed = await known();
  expect(changed.headers.get('Cache-Control')).toBe('no-store');
  expect((await changed.json()).modules).not.toHaveProperty('feedback');
});

it('gives the ordered answer once, and holds calls until they are released', async () => {
  const answer = { status: 429, body: { code: 'busy' }, headers: { 'Retry-After': '60' } };
  // The order names the path without a query, yet it meets the call with `?q=kra`. It is used up
  // by that call: the later one for `lodz` gets real cities.
  await control('orderNext', 'GET /api/cities', { answer });
  const ordered = await get('/api/cities?q=kra');
  expect(ordered.status).toBe(429);
  expect(ordered.headers.get('Retry-After')).toBe('60');

  await control('hold', 'GET /api/cities');
  // Turns true as soon as the held call gets its response, which lets the test look at it without
  // waiting.
  let answered = false;
  const held = get('/api/cities?q=lodz').then((response) => {
    answered = true;
    return response.json();
  });
  // A whole round trip to another endpoint gives the held call time to be answered, if nothing
  // held it, and shows that other paths go on.
  await get('/api/config');
  expect(answered).toBe(false);
  await control('release', 'GET /api/cities');
  expect(await held).toMatchObject([{ name: 'Łódź' }]);
});
