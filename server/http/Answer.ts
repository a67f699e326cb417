/** What an endpoint answers when a plain value (200) or nothing (204) doesn't say it all. */
export class Answer {
  constructor(
    readonly status: number,
    /** Text or bytes of the `Content-Type` among the headers; without one it is sent as JSON. */
    readonly body?: unknown,
    readonly headers: Record<string, string> = {},
  ) {}
}

export function page(html: string): Answer {
  return new Answer(200, html, { 'Content-Type': 'text/html; charset=utf-8' });
}

/** Thrown by an endpoint that refuses; the caller reads the code. */
export class Refusal extends Error {
  readonly answer: Answer;

  constructor(status: number, code: string, details: Record<string, unknown> = {}) {
    super(code);
    this.answer = new Answer(status, { code, ...details });
  }
}

export function refuseForNow(status: number, code: string, waitMs: number): never {
  const seconds = Math.max(1, Math.ceil(waitMs / 1000));
  const refusal = new Refusal(status, code, { retry_after: seconds });
  refusal.answer.headers['Retry-After'] = String(seconds);
  throw refusal;
}
