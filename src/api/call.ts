import type { ErrorBody, Reply } from './client';

export type ApiError = {
  kind: 'error';
  status: number;
  code: string;
  retryAfterSeconds: number | null;
  attemptsLeft: number | null;
  /** The server's own explanation, when it gave one. */
  detail?: string;
};

/** "network" also stands for a success that makes no sense: it counts as no answer. */
export type ApiResult<Data> = { kind: 'ok'; data: Data } | ApiError | { kind: 'network' };

export type Request = (signal: AbortSignal) => Promise<Reply>;

export const API_TIMEOUT_MS = 8000;

export async function apiCall<Data>(
  request: Request,
  parse: (body: unknown) => Data | null,
  timeoutMs = API_TIMEOUT_MS,
): Promise<ApiResult<Data>> {
  try {
    const reply = await withTimeLimit(timeoutMs, request);
    if (!reply.response.ok) return apiError(reply);
    const data = parse(reply.data);
    return data === null ? { kind: 'network' } : { kind: 'ok', data };
  } catch {
    return { kind: 'network' };
  }
}

/**
 * Runs one whole exchange, reading its body included, and aborts it when its time is up. The time
 * limit ends the call by itself: phones don't always let go of a body that has stopped coming.
 */
export async function withTimeLimit(timeoutMs: number, request: Request): Promise<Reply> {
  const controller = new AbortController();
  let timer: ReturnType<typeof setTimeout> | undefined;
  const timeUp = new Promise<never>((_, reject) => {
    timer = setTimeout(() => {
      reject(new Error('No answer in time'));
      controller.abort();
    }, timeoutMs);
  });
  try {
    return await Promise.race([request(controller.signal), timeUp]);
  } finally {
    clearTimeout(timer);
  }
}

function apiError({ error, response }: Reply): ApiError {
  const body: ErrorBody = typeof error === 'object' && error !== null ? error : {};
  return {
    kind: 'error',
    status: response.status,
    code: typeof body.code === 'string' ? body.code : errorCode(response.status, error),
    retryAfterSeconds: retryAfter(response) ?? numberOrNull(body.retry_after),
    attemptsLeft: numberOrNull(body.attempts_left),
    ...(typeof body.detail === 'string' && { detail: body.detail }),
  };
}

const numberOrNull = (value: unknown) => (typeof value === 'number' ? value : null);

/** A code for an error that brought none: a refused form is named after its first bad field. */
function errorCode(status: number, body: unknown): string {
  if (status === 400 && typeof body === 'object' && body !== null) {
    const [firstMember] = Object.keys(body);
    if (firstMember) return `invalid_${firstMember}`;
  }
  return `http_${status}`;
}

export function retryAfter(response: Response): number | null {
  const value = response.headers.get('Retry-After')?.trim() ?? '';
  return /^\d{1,9}$/.test(value) ? Number(value) : null;
}
