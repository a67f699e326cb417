import type { ApiResult } from './call';

type EndpointTable<Api> = Record<keyof Api, (...values: never[]) => Promise<ApiResult<unknown>>>;

/** Stands in for any endpoint table in a build without a server: every operation gets no answer. */
export function offlineApi<Api extends EndpointTable<Api>>(): Api {
  const noAnswer = async () => ({ kind: 'network' });
  return new Proxy({} as Api, { get: () => noAnswer });
}
