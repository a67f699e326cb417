export interface ErrorBody {
  code?: string;
  retry_after?: number;
  attempts_left?: number;
  detail?: string;
  errors?: Record<string, string | string[]>;
  state?: unknown;
  status?: string;
}

/** One exchange: the body of a success or of an error, and the answer it came with. */
export interface Reply {
  data?: unknown;
  error?: unknown;
  response: Response;
}

export interface RequestOptions {
  path?: Record<string, string | number>;
  query?: Record<string, string | number | boolean | undefined>;
  headers?: Record<string, string>;
  body?: unknown;
  /** Sent as they are, in place of a JSON body. */
  bytes?: Uint8Array<ArrayBuffer>;
  signal?: AbortSignal;
  /** How to read the body of a success; "nothing" where the status says it all. */
  read?: 'json' | 'bytes' | 'nothing';
}

/** The platform's `fetch`, or what a test puts in its place. */
export type Transport = (address: string, init?: RequestInit) => Promise<Response>;

type Send = (pathTemplate: string, options?: RequestOptions) => Promise<Reply>;

export type ApiClient = Record<'GET' | 'POST' | 'PUT' | 'PATCH' | 'DELETE', Send>;

export function createApiClient(baseAddress: string, transport?: Transport): ApiClient {
  const send =
    (method: string): Send =>
    async (pathTemplate, options = {}) => {
      // Looked up at each call: the platform's transport may be replaced while the app runs.
      const response = await (transport ?? fetch)(addressOf(baseAddress, pathTemplate, options), {
        method,
        headers: headersOf(options),
        body:
          options.bytes ?? (options.body === undefined ? undefined : JSON.stringify(options.body)),
        signal: options.signal,
        // A cookie would tie together what a member sends with an account and without one.
        credentials: 'omit',
      });
      if (!response.ok) return { error: await readError(response), response };
      return { data: await readSuccess(response, options.read), response };
    };
  return {
    GET: send('GET'),
    POST: send('POST'),
    PUT: send('PUT'),
    PATCH: send('PATCH'),
    DELETE: send('DELETE'),
  };
}

function addressOf(baseAddress: string, pathTemplate: string, options: RequestOptions): string {
  const path = pathTemplate.replace(/\{(\w+)\}/g, (_, name: string) => {
    const value = options.path?.[name];
    if (value === undefined) throw new Error(`${pathTemplate} needs the parameter ${name}`);
    return encodeURIComponent(value);
  });
  const query = Object.entries(options.query ?? {})
    .filter(([, value]) => value !== undefined)
    .map(([name, value]) => `${encodeURIComponent(name)}=${encodeURIComponent(String(value))}`)
    .join('&');
  return baseAddress + path + (query && `?${query}`);
}

function headersOf({ body, headers }: RequestOptions): Record<string, string> {
  return body === undefined ? { ...headers } : { 'Content-Type': 'application/json', ...headers };
}

async function readSuccess(response: Response, read: RequestOptions['read']): Promise<unknown> {
  if (response.status === 204 || read === 'nothing') return undefined;
  if (read === 'bytes') {
    const bytes = new Uint8Array(await response.arrayBuffer());
    return bytes.length === 0 ? undefined : bytes;
  }
  const text = await response.text();
  return text === '' ? undefined : JSON.parse(text);
}

async function readError(response: Response): Promise<unknown> {
  const text = await response.text();
  try {
    return JSON.parse(text);
  } catch {
    return text || undefined;
  }
}
