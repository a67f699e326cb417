/*
 * Checks which outcomes WorkshopsAdminService makes of the server's refusals, and when it sends a
 * poster again. The real API wrapper runs over a queue of prepared responses, so the recorded
 * waits and the responses left over show what the service did.
 */
import { expect, test } from 'vitest';
import { WorkshopsAdminService } from './WorkshopsAdminService';
import { createWorkshopsAdminApi } from './workshopsAdminApi';

const poster = { bytes: new Uint8Array([1, 2]), mimeType: 'image/png' };

/**
 * Each request takes the first response out of the caller's own array, and an empty array answers
 * with a network error. `wait` notes the pause and returns at once.
 */
function serviceAnswering(answers: Response[]) {
  const waits: number[] = [];
  let member = 'marek';
  const service = new WorkshopsAdminService({
    api: createWorkshopsAdminApi('http://server', async () => answers.shift() ?? Response.error()),
    account: {
      session: { call: (request) => request('token') },
      currentAccountId: () => member,
    },
    refreshPublic: async () => undefined,
    wait: async (milliseconds) => {
      waits.push(milliseconds);
    },
  });
  const signInAnother = () => {
    member = 'ola';
  };
  return { service, waits, signInAnother };
}

const refusal = (status: number, code: string, retryAfter?: string) =>
  Response.json({ code }, { status, headers: retryAfter ? { 'Retry-After': retryAfter } : {} });

// Each row holds a name, the server's answers, the expected part of the outcome and the expected
// pauses. A Retry-After of 30 seconds is cut to 10, and a busy reply without one waits 5.
test.each<[string, Response[], object, number[]]>([
  [
    'busy, then too large',
    [refusal(503, 'busy', '30'), refusal(413, 'x')],
    { code: 'too-large' },
    [10_000],
  ],
  ['busy twice', [refusal(503, 'busy'), refusal(503, 'busy')], { code: 'busy' }, [5000]],
  ['no room', [refusal(503, 'storage_full')], { code: 'storage-full' }, []],
  ['another fault', [refusal(503, 'maintenance')], { kind: 'uncertain' }, []],
  ['an older version', [refusal(409, 'version_conflict')], { kind: 'conflict' }, []],
])('a poster that meets: %s', async (_, answers, outcome, waited) => {
  const { service, waits } = serviceAnswering(answers);
  expect(await service.uploadPoster(1, '7', poster)).toMatchObject(outcome);
  expect(waits).toEqual(waited);
  // An empty queue proves that the second answer, where there is one, was really asked for.
  expect(answers).toHaveLength(0);
});

test('a poster is not sent again as somebody else', async () => {
  const answers = [refusal(503, 'busy'), refusal(413, 'x')];
  const { service, signInAnother } = serviceAnswering(answers);
  const sending = service.uploadPoster(1, '7', poster);
  // By now uploadPoster has noted its sender, as it runs up to its first await at once; the switch
  // therefore falls between that note and the check after the pause.
  signInAnother();
  expect(await sending).toMatchObject({ code: 'busy' });
  // The 413 still waits in the queue, so no second request was made.
  expect(answers).toHaveLength(1);
});

test('a community of others is a conflict and no lost right', async () => {
  const { service } = serviceAnswering([
    refusal(403, 'forbidden_target'),
    refusal(403, 'forbidden'),
  ]);
  // Both replies have status 403; the code alone tells them apart.
  expect(await service.unpublish(1)).toMatchObject({ kind: 'conflict', code: 'forbidden_target' });
  expect(await service.unpublish(1)).toEqual({ kind: 'failed', reason: 'forbidden' });
});
