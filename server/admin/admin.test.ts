/*
 * Checks the admin endpoints over real HTTP: who may act on which group, how handle codes are
 * spent, and how a verification and a role depend on each other. Every test gets its own server
 * with a new world, so nothing that one test grants or revokes reaches the next. The control
 * client signs members in and issues their codes, and the requests themselves go through `call`.
 */
import { afterEach, beforeEach, expect, test } from 'vitest';
import { type Control, createControlClient } from '../controlClient';
import { type RunningServer, startServer } from '../startServer';
import { World } from '../world';
import { type Member, members } from '../worlds/members';

const { anna, marek, ewa, tomasz, zofia } = members;
const EWAS_GROUP = 11;

let server: RunningServer;
let control: Control;

beforeEach(async () => {
  server = await startServer({ world: new World(), app: { folder: '/nowhere' } });
  control = createControlClient(server.url);
});
afterEach(() => server.close());

/**
 * Signs the member in anew for each request, so tests can switch between people freely. The
 * endpoint is written as method, space, path, with the path lacking its `/api` prefix. An empty
 * answer, such as that of a 204, gives a null body.
 */
async function call(member: Member, endpoint: string, body?: unknown) {
  const { value } = await control('signIn', member.phone);
  const { access } = JSON.parse(value);
  const [method, path] = endpoint.split(' ');
  const response = await fetch(`${server.url}/api${path}`, {
    method,
    headers: { Authorization: `Bearer ${access}` },
    body: body === undefined ? undefined : JSON.stringify(body),
  });
  const text = await response.text();
  return { status: response.status, body: text ? JSON.parse(text) : null };
}

const codeOf = (member: Member) => control('issueHandleCode', member.phone);
const admins = (group = EWAS_GROUP) => `/admin/groups/${group}/admins`;

// One code goes through all the refusals and still works at the end: a refusal for missing rights
// must come before the code is spent.
test('each right is checked for the group in question', async () => {
  const code = await codeOf(anna);
  const forbidden = { status: 403, body: { code: 'forbidden' } };
  expect(await call(anna, 'POST /admin/handle-codes/resolve', { code })).toEqual(forbidden);
  expect(await call(ewa, `GET ${admins()}`)).toEqual(forbidden);
  expect(await call(ewa, 'POST /admin/verifications', { code, via_group: 12 })).toEqual(forbidden);
  expect(await call(marek, `GET /admin/groups/${EWAS_GROUP}/verified`)).toEqual(forbidden);
  // Marek looks after one fellowship only, and group 32 belongs to another.
  expect(await call(marek, `POST ${admins(32)}`, { code, verify: true })).toEqual(forbidden);
  const verified = await call(ewa, 'POST /admin/verifications', { code, via_group: EWAS_GROUP });
  expect(verified.status).toBe(201);
});

test('a code serves one change, and looking at it costs nothing', async () => {
  const code = await codeOf(anna);
  // Typed as a person might, with a space in the middle and the second half in lower case; it must
  // still match the code as issued.
  const typed = { code: `${code.slice(0, 4)} ${code.slice(4).toLowerCase()}` };
  for (let time = 0; time < 2; time += 1) {
    expect((await call(ewa, 'POST /admin/handle-codes/resolve', typed)).status).toBe(200);
  }
  const verification = { ...typed, via_group: EWAS_GROUP };
  expect((await call(ewa, 'POST /admin/verifications', verification)).status).toBe(201);
  expect(await call(ewa, 'POST /admin/verifications', verification)).toMatchObject({
    body: { code: 'handle_code_invalid' },
  });
});

test.each([
  [tomasz, 'target_frozen'],
  [zofia, 'target_deleting'],
  [marek, 'self_target'],
  [ewa, 'already_admin'],
])('$name can be given no role', async (member, refusal) => {
  // Marek makes the grant in each case, so his own code is the one that gives `self_target`.
  const grant = { code: await codeOf(member), verify: true };
  expect(await call(marek, `POST ${admins()}`, grant)).toEqual({
    status: 409,
    body: { code: refusal },
  });
});

test('who loses the verification loses the role, until it is restored', async () => {
  const revoke = 'POST /admin/verifications/revoke';
  const grant = { code: await codeOf(anna), verify: true };
  const { body: granted } = await call(marek, `POST ${admins()}`, grant);
  expect(granted).toMatchObject({ status: 'active', works: true });
  // Ewa can't take the verification from somebody who holds a role, while Marek can. Each attempt
  // asks for a new code because even a refused change may use one up.
  expect(await call(ewa, revoke, { code: await codeOf(anna) })).toMatchObject({
    body: { code: 'target_has_roles' },
  });
  expect((await call(marek, revoke, { code: await codeOf(anna) })).status).toBe(204);

  const restore = `POST ${admins()}/${granted.id}/restore`;
  // The role can't come back on its own: Anna has to be verified again first, and then the same
  // request succeeds.
  expect(await call(marek, restore)).toMatchObject({ body: { code: 'not_verified' } });
  const verification = { code: await codeOf(anna), via_group: EWAS_GROUP };
  await call(ewa, 'POST /admin/verifications', verification);
  expect(await call(marek, restore)).toMatchObject({ body: { status: 'active', works: true } });
});
