/*
 * Tests RolesService against a scripted server, along with the helpers for typed codes. signedIn
 * builds the service around one reply and one member, both plain objects that a test may change
 * between calls. Many cases are about answers that are lost or unclear, where the result has to
 * admit what isn't known.
 */
import { expect, test, vi } from 'vitest';
import { scriptedServer } from '@/account/testing/scriptedServer';
import { groupCode, isWholeCode, remainingText, typedCode } from './handleCodeTexts';
import { RolesService } from './RolesService';
import { createRolesApi } from './rolesApi';
import { roleMessage } from './rolesResult';

const role = (id: number, status = 'active') => ({
  id,
  role: 'meeting_admin',
  status,
  granted_at: '2026-01-01T10:00:00Z',
});

/** The reply may be changed between the calls, and so may the member. */
function signedIn(reply: { status?: number; body?: unknown }) {
  const { transport, sent } = scriptedServer(reply);
  const member: { id: string | null } = { id: 'ewa' };
  const refreshAccountChecked = vi.fn(async (): Promise<'ok' | 'failed'> => 'ok');
  // The session stub runs the request at once with a fixed token, so the tests cover the service
  // and its API but no token handling.
  const roles = new RolesService(createRolesApi('https://server.example', transport), {
    session: { call: (request: (access: string) => unknown) => request('token') } as never,
    // Read anew at each call, so assigning member.id acts as a change of account.
    currentAccountId: () => member.id,
    refreshAccountChecked,
  });
  return { roles, sent, member, refreshAccountChecked };
}

// A known code counts for more than the status: not_found is a refusal even with 500. A 503
// without a code, or a 200 whose body isn't a proper role, stays uncertain, as the role may have
// been granted; roleMessage has no text for that.
test.each([
  [409, { code: 'already_admin' }, { kind: 'refused' }, 'Ta osoba jest już adminem tej grupy.'],
  [500, { code: 'not_found' }, { kind: 'refused' }, 'Nie znaleziono. Odśwież listę.'],
  [503, {}, { kind: 'uncertain' }, null],
  [200, { id: 1 }, { kind: 'uncertain' }, null],
  [404, { code: 'gone' }, { kind: 'unavailable' }, 'Coś poszło nie tak. Spróbuj ponownie.'],
  [403, { code: 'forbidden' }, { kind: 'forbidden' }, 'Nie masz uprawnień do tej operacji.'],
])('a role refused with %i %j', async (status, body, result, message) => {
  const { roles } = signedIn({ status, body });
  const answer = await roles.grantAdmin(11, 'ABCD EFGH', true);
  expect(answer).toMatchObject(result);
  expect(roleMessage(answer)).toBe(message);
});

test('a code travels as it was typed, and a question without an answer may be asked again', async () => {
  const { roles, sent } = signedIn({ status: 503 });
  // Resolving a code changes nothing on the server, so a 503 is a plain network failure here and
  // not "uncertain" as it is for a grant.
  expect(await roles.resolve('ABCD-EFGH')).toEqual({ kind: 'network' });
  expect(sent).toMatchObject([
    { path: '/api/admin/handle-codes/resolve', body: { code: 'ABCD-EFGH' } },
  ]);
});

test('own roles are kept for their member only, and not when something newer overtook them', async () => {
  const { roles, member } = signedIn({ body: { roles: [role(1)] } });
  await roles.ownRoles();
  expect(roles.getRoles()).toMatchObject([{ id: 1 }]);
  member.id = 'anna';
  // Null says that nothing is known for this member, unlike the empty list at the end, which is a
  // known answer.
  expect(roles.getRoles()).toBeNull();
  const late = roles.ownRoles();
  // Has to run before the await: the read has begun but not finished, and its reply with role 1
  // must not overwrite the cleared list.
  roles.clearOwnRoles();
  await late;
  expect(roles.getRoles()).toEqual([]);
});

test('a resignation whose answer got lost is told by the roles that are left', async () => {
  const reply: { status?: number; body?: unknown } = { status: 504 };
  const { roles, refreshAccountChecked } = signedIn(reply);
  // Sets up one refresh of the account that also switches the server's reply, so the resignation
  // meets the 504 and the roles read after the refresh arrive with 200.
  const rolesAre = (...held: unknown[]) =>
    refreshAccountChecked.mockImplementationOnce(async () => {
      Object.assign(reply, { status: 200, body: { roles: held } });
      return 'ok';
    });

  // The role is listed as revoked, which proves that the resignation went through.
  rolesAre(role(2, 'revoked'));
  expect(await roles.resign(2)).toMatchObject({ kind: 'ok' });

  // The refresh above left the shared reply at 200, so the lost answer has to be set up again.
  // This time the role is still active, which leaves the outcome open.
  reply.status = 504;
  rolesAre(role(2));
  expect(await roles.resign(2)).toEqual({ kind: 'uncertain' });
});

test('codes as they are typed and shown', () => {
  // Other signs are dropped, letters become capitals and the rest is cut to 12: the 13 characters
  // left here lose their final 5. A space is kept, while a letter such as ą is not.
  expect(typedCode('ab#cd.ef/gh12345')).toBe('ABCDEFGH1234');
  expect(typedCode('ąabcd efgh')).toBe('ABCD EFGH');
  // Seven letters are too few; eight are whole, and the separator doesn't count.
  expect(isWholeCode('ABCD-EFG')).toBe(false);
  expect(isWholeCode('ABCD EFGH')).toBe(true);
  expect([groupCode('ABCDEFGH'), groupCode('ABCD-EFGH')]).toEqual(['ABCD EFGH', 'ABCD-EFGH']);
  // Milliseconds to minutes and seconds: 600,000 is 10:00, a single one still rounds up to 0:01,
  // and a time already past stops at 0:00.
  expect([600_000, 1, -5000].map(remainingText)).toEqual(['10:00', '0:01', '0:00']);
});
