import { type ApiResult, apiCall } from '@/api/call';
import { createApiClient, type Transport } from '@/api/client';
import { type ProtectedSet, parseProtectedSet } from './chapters';

/** All chapters of a category come in one answer. */
const TIMEOUT_MS = 45_000;

export interface BookApi {
  /** With the tag of a copy that is still the newest, the answer is an error 304. */
  protectedSet(
    access: string,
    slug: string,
    etag: string | null,
  ): Promise<ApiResult<{ set: ProtectedSet; etag: string | null }>>;
}

export function createBookApi(baseAddress: string, transport?: Transport): BookApi {
  const client = createApiClient(baseAddress, transport);
  return {
    async protectedSet(access, slug, etag) {
      // The phone's own cache would keep the chapters on disk after signing out.
      const headers: Record<string, string> = {
        Authorization: `Bearer ${access}`,
        'Cache-Control': 'no-store',
      };
      if (etag) headers['If-None-Match'] = etag;
      let newTag: string | null = null;
      const result = await apiCall(
        async (signal) => {
          const path = '/api/content/protected/{slug}';
          const reply = await client.GET(path, { path: { slug }, headers, signal });
          newTag = reply.response.headers.get('ETag');
          return reply;
        },
        parseProtectedSet,
        TIMEOUT_MS,
      );
      return result.kind === 'ok'
        ? { kind: 'ok', data: { set: result.data, etag: newTag } }
        : result;
    },
  };
}
