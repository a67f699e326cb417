/*
 * Runs AvatarService together with the real avatar API, cache and own record, and replaces only
 * the network and the account. Each test sets what the server answers through the shared variable
 * "answer", and reads from "asked" which requests went out. Where the order of answers matters,
 * heldAnswers keeps them back until the test lets each one go. The cases cover sharing and
 * eviction of other people's photos, saves that race with reads, saves whose answer was lost,
 * refusals, and the second try while the server is busy.
 */
import { afterEach, beforeEach, describe, expect, test, vi } from 'vitest';
import type { SessionManager } from '@/account/session/SessionManager';
import { AvatarService } from './AvatarService';
import { createAvatarApi } from './avatarApi';
import { photoPath } from './avatarValue';

/**
 * 'lost' makes the fetch throw, which stands for a connection that broke; a status such as 404 is
 * an answer.
 */
type Answer = { status?: number; body?: unknown; headers?: Record<string, string> } | 'lost';
type Handler = (method: string, path: string) => Answer | Promise<Answer>;

const PERSON = 'a0000000-0000-4000-8000-000000000101';
/**
 * One repeated digit makes a 64-character digest, so the path has the form that the cache accepts
 * and differs for each digit.
 */
const pathOf = (digit: number) => photoPath(PERSON, String(digit).repeat(64));

let accountId: string | null;
let tellAccount: () => void;
let answer: Handler;
const asked: string[] = [];

function createService(limits?: { items: number; characters: number }) {
  const api = createAvatarApi('https://server.test', async (address, init) => {
    const path = new URL(address).pathname;
    const method = init?.method ?? 'GET';
    // Noted before the answer is awaited, so a request that is held back or lost counts too.
    asked.push(`${method} ${path}`);
    const given = await answer(method, path);
    if (given === 'lost') throw new Error('No answer');
    const body =
      given.body instanceof Uint8Array
        ? new Blob([given.body as never])
        : JSON.stringify(given.body);
    // The answer itself serves as the response's options: status and headers are taken from it,
    // and without a status it is 200.
    return new Response(body, given);
  });
  return new AvatarService(
    api,
    {
      currentAccountId: () => accountId,
      subscribe: (listener) => {
        tellAccount = listener;
        return () => undefined;
      },
      // Has to return a promise, because the service chains a catch to it when a refusal is about
      // consents.
      refreshAccount: async () => 'none',
      session: {
        call: (request: (access: string) => unknown) => request('access'),
      } as unknown as SessionManager,
    },
    limits,
  );
}

/**
 * Changes the id before telling the service, which compares the current id with its owner when
 * told.
 */
const signInAs = (id: string | null) => {
  accountId = id;
  tellAccount();
};

const own = (avatar: unknown) => ({
  body: {
    avatar,
    photo_enabled: true,
    photo_blocked_until: null,
    removed_by_moderation_at: null,
  },
});
const preset = (id: string) => ({ kind: 'preset', preset: id });
const photo = (digit: number) => ({
  kind: 'photo',
  sha256: String(digit).repeat(64),
  url: pathOf(digit),
});

/** Holds answers back until they are let go, each by its method. */
function heldAnswers(answers: Record<string, Answer>) {
  const letGo: Record<string, () => void> = {};
  answer = (method) =>
    new Promise((resolve) => {
      // One slot for each method: a second request of the same method would replace the first. A
      // method without a listed answer is lost.
      letGo[method] = () => resolve(answers[method] ?? 'lost');
    });
  return async (method: string) => {
    // The request goes out some steps after the service is called, so there may be nothing to let
    // go yet.
    await vi.waitFor(() => expect(letGo[method]).toBeDefined());
    letGo[method]?.();
  };
}

beforeEach(() => {
  accountId = 'anna';
  asked.length = 0;
});

describe('other people’s photos', () => {
  const bytes = (length = 3) => ({ body: new Uint8Array(length) });

  test('are fetched once for all views, and forgotten with the account', async () => {
    const service = createService();
    answer = () => bytes();
    const [first, second] = await Promise.all([service.photo(pathOf(1)), service.photo(pathOf(1))]);
    // Three zero bytes are exactly four base64 characters, "AAAA", without padding.
    expect(first).toBe('data:image/jpeg;base64,AAAA');
    expect(second).toBe(first);
    expect(asked).toHaveLength(1);

    const letGo = heldAnswers({ GET: bytes() });
    // Still on its way when the account changes. Its answer must come out as null and stay out of
    // the new account's cache.
    const late = service.photo(pathOf(2));
    signInAs('marek');
    await letGo('GET');
    expect(await late).toBeNull();
    expect([service.peekPhoto(pathOf(1)), service.peekPhoto(pathOf(2))]).toEqual([
      undefined,
      undefined,
    ]);
  });

  test('that are gone are not asked for again until photos come back', async () => {
    const service = createService();
    answer = () => ({ status: 404 });
    expect(await service.photo(pathOf(1))).toBeNull();
    expect(service.peekPhoto(pathOf(1))).toBeNull();
    await service.photo(pathOf(1));
    expect(asked).toHaveLength(1);
    const round = service.photoRound();
    service.forgetMissing();
    // The round grows only because a photo was marked as missing; with none, forgetMissing leaves
    // it alone.
    expect(service.photoRound()).toBeGreaterThan(round);
    expect(service.peekPhoto(pathOf(1))).toBeUndefined();
  });

  // No bytes at all, and one byte more than 256 KiB. Both give null without marking the photo as
  // missing, so peekPhoto stays undefined and it may be asked for again.
  test.each([0, 262_145])('of %i bytes are no answer', async (length) => {
    const service = createService();
    answer = () => bytes(length);
    expect(await service.photo(pathOf(1))).toBeNull();
    expect(service.peekPhoto(pathOf(1))).toBeUndefined();
  });

  // Each photo is a text of 27 characters, far below 1000 in sum, so only the limit of two items
  // decides here.
  test('make room for newer ones, except those on screen', async () => {
    const service = createService({ items: 2, characters: 1000 });
    answer = () => bytes();
    const letGo = service.holdPhoto(pathOf(1));
    for (const digit of [1, 2, 3]) await service.photo(pathOf(digit));
    const kept = () => [1, 2, 3, 4].filter((digit) => service.peekPhoto(pathOf(digit)));
    // The third photo makes one too many. The first is the oldest but held, so the second goes.
    expect(kept()).toEqual([1, 3]);
    letGo();
    // Letting go twice must count once, or it could take away the hold of another view.
    letGo();
    await service.photo(pathOf(4));
    // No longer held, the first photo is now the oldest and goes when the fourth arrives.
    expect(kept()).toEqual([3, 4]);
  });
});

describe('the own avatar', () => {
  test('keeps a save that a read from before it overtakes', async () => {
    const service = createService();
    const letGo = heldAnswers({ PUT: own(preset('sun-c01')), GET: own(null) });
    const save = service.setPreset('sun-c01');
    const read = service.ownAvatar();
    // The read began during the save, so its answer may be old. It is stored only because nothing
    // was held, and the save's answer then replaces it.
    await letGo('GET');
    await read;
    await letGo('PUT');
    await save;
    expect(service.ownCached()?.avatar).toEqual(preset('sun-c01'));
  });

  test('keeps a save that a read from before it follows', async () => {
    const service = createService();
    const letGo = heldAnswers({ PUT: own(preset('sun-c01')), GET: own(null) });
    const read = service.ownAvatar();
    const save = service.setPreset('sun-c01');
    await letGo('PUT');
    await save;
    await letGo('GET');
    // The read began before the save and is answered after it, so it gives back the saved record
    // in place of its own older answer.
    expect(await read).toMatchObject({ data: { avatar: preset('sun-c01') } });
    expect(service.ownCached()?.avatar).toEqual(preset('sun-c01'));
  });

  // The PUT is lost each time, and what the following GET shows decides: the wanted preset,
  // another one, or no answer either.
  test.each([
    ['made', own(preset('sun-c01')), { kind: 'ok' }],
    ['not made', own(preset('moon-c01')), { kind: 'failed', reason: 'network' }],
    ['unknown', 'lost', { kind: 'failed', reason: 'network' }],
  ] as const)('asks what became of a save without an answer: %s', async (_, now, result) => {
    const service = createService();
    answer = (method) => (method === 'PUT' ? 'lost' : now);
    expect(await service.setPreset('sun-c01')).toMatchObject(result);
  });

  test('a photo without an answer counts as sent when the server shows a new one', async () => {
    const service = createService();
    answer = () => own(photo(1));
    // Puts the first photo on record, so that the upload has a digest to compare with. Seeing the
    // same digest afterwards proves nothing; a different one counts as sent.
    await service.ownAvatar();
    answer = (method) => (method === 'PUT' ? 'lost' : own(photo(1)));
    expect(await service.uploadPhoto(new Uint8Array(1), 'image/png')).toMatchObject({
      reason: 'network',
    });
    answer = (method) => (method === 'PUT' ? 'lost' : own(photo(2)));
    expect(await service.uploadPhoto(new Uint8Array(1), 'image/png')).toMatchObject({ kind: 'ok' });
  });

  // Columns are the status, the code, the reason for a preset and the reason for a photo. The code
  // can matter more than the status: 429 with photo_blocked has a reason of its own for photos
  // only.
  test.each([
    [429, 'anything', 'rate-limited', 'rate-limited'],
    [409, 'consents_required', 'consents', 'consents'],
    [409, 'profile_required', 'profile-required', 'profile-required'],
    [400, 'x', 'invalid', 'invalid-image'],
    [415, 'x', 'error', 'invalid-image'],
    [413, 'x', 'error', 'too-large'],
    [429, 'photo_blocked', 'rate-limited', 'photo-blocked'],
    [409, 'upload_in_progress', 'error', 'upload-in-progress'],
    [503, 'storage_full', 'error', 'storage-full'],
    [500, 'x', 'error', 'error'],
  ])('an error %i %s', async (status, code, reason, photoReason) => {
    const service = createService();
    answer = () => ({ status, body: { code, detail: 'Bo tak' } });
    expect(await service.setPreset('sun-c01')).toMatchObject({ reason });
    expect(await service.uploadPhoto(new Uint8Array(1), 'image/png')).toMatchObject({
      reason: photoReason,
      detail: 'Bo tak',
    });
  });

  describe('while the server is busy with another photo', () => {
    beforeEach(() => {
      vi.useFakeTimers();
    });
    afterEach(() => {
      vi.useRealTimers();
    });

    // Without a header the wait is 5 seconds, and a wish for 30 is cut to 10. One millisecond
    // earlier there must be no second request, and a second refusal is final.
    test.each([
      [{}, 5],
      [{ 'Retry-After': '30' }, 10],
    ])('sends it once more, %j', async (headers, seconds) => {
      const service = createService();
      answer = () => ({ status: 503, headers });
      const upload = service.uploadPhoto(new Uint8Array(1), 'image/png');
      await vi.advanceTimersByTimeAsync(seconds * 1000 - 1);
      expect(asked).toHaveLength(1);
      await vi.advanceTimersByTimeAsync(1);
      expect(await upload).toMatchObject({ reason: 'busy' });
      expect(asked).toHaveLength(2);
    });

    test('never sends it to whoever has signed in meanwhile', async () => {
      const service = createService();
      answer = () => ({ status: 503 });
      const upload = service.uploadPhoto(new Uint8Array(1), 'image/png');
      await vi.advanceTimersByTimeAsync(1000);
      // Happens one second into the five-second wait, so the account is already another when the
      // second try would start.
      signInAs('marek');
      await vi.advanceTimersByTimeAsync(9000);
      expect(await upload).toMatchObject({ reason: 'signed-out' });
      expect(asked).toHaveLength(1);
    });
  });
});
