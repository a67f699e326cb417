import { type ApiResult, apiCall } from './call';
import { type ApiClient, createApiClient, type RequestOptions, type Transport } from './client';
import { type ReplyOutcome, replyCall } from './reply';

/** Reads the body of a success; null when it makes no sense. */
export type Parse<Data> = (body: unknown) => Data | null;

interface CallOptions extends Omit<RequestOptions, 'signal'> {
  /** The access token of a signed-in call. */
  access?: string;
  timeoutMs?: number;
}

type Method = 'get' | 'post' | 'put' | 'patch' | 'delete';

type Call = <Data>(
  pathTemplate: string,
  parse: Parse<Data>,
  options?: CallOptions,
) => Promise<ApiResult<Data>>;

/** For records that several people may change: a refused change is an answer, not an error. */
type ReplyCall = <Data>(
  pathTemplate: string,
  parse: Parse<Data>,
  options?: CallOptions,
) => Promise<ApiResult<ReplyOutcome<Data>>>;

type Api = Record<Method, Call> & { reply: Record<Method, ReplyCall> };

/** The parser for endpoints that answer nothing: any success will do. */
export const noContent: Parse<undefined> = () => undefined;

export function createApi(baseAddress: string, transport?: Transport): Api {
  const client = createApiClient(baseAddress, transport);
  const requestWith =
    (method: keyof ApiClient, path: string, { access, timeoutMs, ...options }: CallOptions) =>
    (signal: AbortSignal) =>
      client[method](path, { ...options, headers: headersOf(access, options.headers), signal });

  const call =
    (method: keyof ApiClient): Call =>
    (path, parse, options = {}) =>
      apiCall(requestWith(method, path, options), parse, options.timeoutMs);
  const reply =
    (method: keyof ApiClient): ReplyCall =>
    (path, parse, options = {}) =>
      replyCall(requestWith(method, path, options), parse, options.timeoutMs);

  return { ...forEachMethod(call), reply: forEachMethod(reply) };
}

const forEachMethod = <Made>(make: (method: keyof ApiClient) => Made): Record<Method, Made> => ({
  get: make('GET'),
  post: make('POST'),
  put: make('PUT'),
  patch: make('PATCH'),
  delete: make('DELETE'),
});

function headersOf(access: string | undefined, headers?: Record<string, string>) {
  if (access === undefined) return headers;
  // The phone's own cache would keep a member's data on disk after signing out.
  return { ...headers, Authorization: `Bearer ${access}`, 'Cache-Control': 'no-store' };
}
