/*
 * Fetches the series list and single day sets, and reports the outcome as a kind the caller can
 * switch on. Both requests go through ask, which applies the time limit, sorts the status codes
 * and hands a 200 body to the parser.
 */
import { withTimeLimit } from '@/account/api/call';
import type { ApiClient, RequestOptions } from '@/account/api/client';
import { parseReadingSet } from './readingSet';
import { parseSources } from './readingSources';

const TIMEOUT_MS = 15_000;

type Answer<Data> =
  | { kind: 'updated'; data: Data; etag: string | null }
  | { kind: 'rate-limited'; response: Response }
  | { kind: 'not-modified' | 'unavailable' | 'rejected' | 'failed' };

export const fetchSources = (client: ApiClient) =>
  ask(client, '/api/readings/sources', {}, parseSources);

/** With the tag of the set in hand an unchanged one comes back as "not-modified". */
export const fetchReadingSet = (client: ApiClient, slug: string, etag: string | null | undefined) =>
  ask(
    client,
    '/api/readings/sources/{slug}/set',
    { path: { slug }, headers: etag ? { 'If-None-Match': etag } : {} },
    (body) => parseReadingSet(body, slug),
  );

async function ask<Data>(
  client: ApiClient,
  path: string,
  options: RequestOptions,
  parse: (body: unknown) => Data | null,
): Promise<Answer<Data>> {
  // A time-out and a network error both become null here, and so "failed".
  const reply = await withTimeLimit(TIMEOUT_MS, (signal) =>
    client.GET(path, { ...options, signal }),
  ).catch(() => null);
  if (!reply) return { kind: 'failed' };
  const { data: body, response } = reply;
  // This has to precede the body check below, since a 304 carries no body and would count as
  // failed.
  if (response.status === 304) return { kind: 'not-modified' };
  if (response.status === 404) return { kind: 'unavailable' };
  if (response.status === 429) return { kind: 'rate-limited', response };
  if (response.status !== 200 || body === undefined) return { kind: 'failed' };
  const data = parse(body);
  // The server answered, but the parser refused the content.
  if (data === null) return { kind: 'rejected' };
  return { kind: 'updated', data, etag: response.headers.get('ETag') };
}
