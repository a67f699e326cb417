/*
 * Tests a call from the server's address to the result that apiCall returns, with a mock in place
 * of the network. The real client builds each request and reads each response, so the cases cover
 * both modules together. The mocked server is reset before each test and has to be given its
 * answer anew.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { noContent } from './api';
import { apiCall } from './call';
import { createApiClient, type Transport } from './client';
import { getApiUrl } from './serverAddress';

/**
 * vi.mock is moved above the imports, so what its factory uses has to be hoisted too. The address
 * is read at each call, which lets a test change it.
 */
const phone = vi.hoisted(() => ({ address: null as string | null }));
vi.mock('@/device/installation', () => ({
  installation: { serverAddress: () => phone.address },
}));

const server = vi.fn<Transport>();
const client = createApiClient('https://server.example', server);
const get = (signal: AbortSignal) => client.GET('/api/thing', { signal });
/**
 * Returns null for anything but a string, which apiCall takes as a body that makes no sense.
 */
const text = (body: unknown) => (typeof body === 'string' ? body : null);

beforeEach(() => {
  server.mockReset();
});

test('the server’s address is used without blanks and closing slashes', () => {
  const addresses = [' https://server.example// ', '  ', null].map((address) => {
    phone.address = address;
    return getApiUrl();
  });
  expect(addresses).toEqual(['https://server.example', null, null]);
});

test('a request carries its parameters encoded, and its body as JSON or as it is', async () => {
  // Makes a new Response for each request, because a body can be read only once.
  server.mockImplementation(async () => new Response('{}'));
  await client.POST('/api/things/{id}/parts', {
    path: { id: 'a/b' },
    query: { city: 'Łódź', page: undefined },
    headers: { Authorization: 'Bearer x' },
    body: { a: 1 },
  });
  const [address, init] = server.mock.lastCall ?? [];
  // The slash in the id becomes %2F and so stays within one path segment; page is undefined and
  // left out of the query.
  expect(address).toBe('https://server.example/api/things/a%2Fb/parts?city=%C5%81%C3%B3d%C5%BA');
  expect(init).toMatchObject({
    method: 'POST',
    body: '{"a":1}',
    headers: { 'Content-Type': 'application/json', Authorization: 'Bearer x' },
  });

  const bytes = new Uint8Array([1, 2]);
  await client.PUT('/api/photo', { bytes, headers: { 'Content-Type': 'image/jpeg' } });
  expect(server.mock.lastCall?.[1]).toMatchObject({
    body: bytes,
    headers: { 'Content-Type': 'image/jpeg' },
  });
});

// The last two columns are the results with the text parser and with noContent. An empty 204 is no
// string, so text gives null and the call counts as "network", while noContent gives undefined,
// which is a success. The HTML fails in both, as reading it throws before a parser is asked.
test.each([
  [200, '"yes"', { kind: 'ok', data: 'yes' }, { kind: 'ok', data: undefined }],
  [204, null, { kind: 'network' }, { kind: 'ok', data: undefined }],
  [200, '7', { kind: 'network' }, { kind: 'ok', data: undefined }],
  [200, '<html>', { kind: 'network' }, { kind: 'network' }],
])('a success %i with %s', async (status, body, result, resultWithoutContent) => {
  server.mockImplementation(async () => new Response(body, { status }));
  expect(await apiCall(get, text)).toEqual(result);
  expect(await apiCall(get, noContent)).toEqual(resultWithoutContent);
});

// Only a 400 is named after its first key, so the same kind of body under 409 gives http_409. An
// array's first key is its index, hence invalid_0. A code that isn't a string is passed over.
test.each([
  [400, '{"pin":["wrong"]}', 'invalid_pin'],
  [400, '{}', 'http_400'],
  [400, 'pin', 'http_400'],
  [400, '["pin"]', 'invalid_0'],
  [409, '{"pin":1}', 'http_409'],
  [409, '{"code":7}', 'http_409'],
  [403, '{"code":"account_frozen"}', 'account_frozen'],
  [304, null, 'http_304'],
])('an error %i with %s has the code %s', async (status, body, code) => {
  server.mockResolvedValue(new Response(body, { status }));
  expect(await apiCall(get, text)).toEqual({
    kind: 'error',
    status,
    code,
    retryAfterSeconds: null,
    attemptsLeft: null,
  });
});

// The header counts only as one to nine digits after trimming. Eleven digits and "1.5" fall back
// to the body's 30, while 0 is kept because only null falls through.
test.each([
  [' 120 ', 120],
  ['0', 0],
  ['12345678901', 30],
  ['1.5', 30],
])('a wait of "%s" in the header counts before the body’s', async (header, retryAfterSeconds) => {
  const body = '{"retry_after":30,"attempts_left":2}';
  server.mockResolvedValue(new Response(body, { status: 429, headers: { 'Retry-After': header } }));
  expect(await apiCall(get, text)).toMatchObject({ retryAfterSeconds, attemptsLeft: 2 });
});

test('the time limit covers reading the body, and ends with the call', async () => {
  vi.useFakeTimers();
  // Its body never comes, not even an error after the abort.
  server.mockImplementation(async () => new Response(new ReadableStream()));
  // Not awaited yet: the call can't end until the fake clock is moved on.
  const call = apiCall(get, text);
  // One millisecond short of the default limit of 8000 the timer is still pending; the next one
  // ends the call.
  await vi.advanceTimersByTimeAsync(7999);
  expect(vi.getTimerCount()).toBe(1);
  await vi.advanceTimersByTimeAsync(1);
  expect(await call).toEqual({ kind: 'network' });

  server.mockRejectedValue(new Error('offline'));
  expect(await apiCall(get, text)).toEqual({ kind: 'network' });
  // A request that fails at once must clear its timer as well, or one would still be counted here.
  expect(vi.getTimerCount()).toBe(0);
  vi.useRealTimers();
});
