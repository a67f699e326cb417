import { type ApiResult, apiCall, type Request } from './call';
import { isRecord } from './checks';
import type { Reply } from './client';

/** What the server says about single fields, by its own names for them. */
export type FieldErrors = Record<string, string[]>;

interface ReplyProblem {
  kind: 'problem';
  status: number;
  code: string;
  detail: string;
  errors: FieldErrors;
  /** The record as it stands on the server, when the answer brought it. */
  state: unknown;
}

/** What became of a change that the server has looked at. */
export type ReplyOutcome<Data> = { kind: 'done'; value: Data } | ReplyProblem;

/** Like `apiCall`, but a refused form (400) and a conflict (409) are outcomes with their details. */
export async function replyCall<Data>(
  request: Request,
  parse: (body: unknown) => Data | null,
  timeoutMs?: number,
): Promise<ApiResult<ReplyOutcome<Data>>> {
  let problem: ReplyProblem | null = null;
  const result = await apiCall(
    async (signal) => {
      const reply = await request(signal);
      problem = problemOf(reply);
      return reply;
    },
    parse,
    timeoutMs,
  );
  if (result.kind === 'error' && problem) return { kind: 'ok', data: problem };
  return done(result);
}

/** The same for a call without a body to read: only a conflict is an outcome, known by its code. */
export function bareReply(result: ApiResult<undefined>): ApiResult<ReplyOutcome<undefined>> {
  if (result.kind !== 'error' || result.status !== 409) return done(result);
  return { kind: 'ok', data: conflict(result.code) };
}

/** A problem known by its code alone. */
export const conflict = (code: string): ReplyProblem => ({
  kind: 'problem',
  status: 409,
  code,
  detail: '',
  errors: {},
  state: null,
});

const done = <Data>(result: ApiResult<Data>): ApiResult<ReplyOutcome<Data>> =>
  result.kind === 'ok' ? { kind: 'ok', data: { kind: 'done', value: result.data } } : result;

function problemOf({ error, response: { status } }: Reply): ReplyProblem | null {
  if (status !== 400 && status !== 409) return null;
  const body = isRecord(error) ? error : {};
  return {
    kind: 'problem',
    status,
    code: typeof body.code === 'string' ? body.code : status === 400 ? 'invalid' : 'conflict',
    detail: typeof body.detail === 'string' ? body.detail : '',
    errors: parseErrors(body.errors),
    state: body.state ?? null,
  };
}

function parseErrors(value: unknown): FieldErrors {
  if (!isRecord(value)) return {};
  const errors: FieldErrors = {};
  for (const [field, messages] of Object.entries(value)) {
    if (typeof messages === 'string') errors[field] = [messages];
    if (Array.isArray(messages)) {
      errors[field] = messages.filter((message) => typeof message === 'string');
    }
  }
  return errors;
}
