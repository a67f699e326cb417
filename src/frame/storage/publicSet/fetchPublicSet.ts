import { retryAfter, withTimeLimit } from '@/api/call';
import type { ApiClient } from '@/api/client';

/** What one request for published data brought. */
export type FetchAnswer<PublicSet> =
  | { kind: 'updated'; set: PublicSet; etag: string | null }
  | { kind: 'not-modified' }
  /** The wait that the server asks for; null when it named none. */
  | { kind: 'rate-limited'; retryAfterSeconds: number | null }
  | { kind: 'failed'; status: number | null }
  /** The server's body makes no sense to this version of the app. */
  | { kind: 'rejected' };

interface FetchOptions<PublicSet> {
  path: string;
  parameters?: Record<string, string>;
  parse: (body: unknown) => PublicSet | null;
  /** Of the copy in hand: the server then answers only that it is still the newest. */
  etag?: string | null;
  timeoutMs: number;
  /** Whether a success other than 200 brings data as well. */
  anySuccess?: boolean;
}

/** Published data is the same for everybody, so nothing in the request tells who asks. */
export async function fetchPublicSet<PublicSet>(
  client: ApiClient,
  { path, parameters, parse, etag, timeoutMs, anySuccess = false }: FetchOptions<PublicSet>,
): Promise<FetchAnswer<PublicSet>> {
  const headers: Record<string, string> = etag ? { 'If-None-Match': etag } : {};
  const reply = await withTimeLimit(timeoutMs, (signal) =>
    client.GET(path, { path: parameters, headers, signal }),
  ).catch(() => null);
  if (!reply) return { kind: 'failed', status: null };

  const { response, data } = reply;
  if (response.status === 304 && etag) return { kind: 'not-modified' };
  if (response.status === 429) {
    return { kind: 'rate-limited', retryAfterSeconds: retryAfter(response) };
  }
  const isSuccess = anySuccess ? response.ok : response.status === 200;
  if (!isSuccess || data === undefined) {
    return { kind: 'failed', status: response.status };
  }
  const set = parse(data);
  return set === null
    ? { kind: 'rejected' }
    : { kind: 'updated', set, etag: response.headers.get('ETag') };
}
