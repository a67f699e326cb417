import type { IncomingMessage, ServerResponse } from 'node:http';
import { Answer } from './Answer';
import { entityTag } from './entityTag';

export function send(request: IncomingMessage, response: ServerResponse, answer: Answer) {
  const { status, headers } = answer;
  const json = !headers['Content-Type'];
  const body = json ? JSON.stringify(answer.body) : (answer.body as string | Buffer);
  if (body === undefined) {
    response.writeHead(status, headers).end();
    return;
  }
  if (json) response.setHeader('Content-Type', 'application/json');
  // The app keeps copies and compares their tags on its own; the browser is to keep none.
  response.setHeader('Cache-Control', 'no-store');
  if (request.method === 'GET' && status === 200) {
    const tag = entityTag(body);
    response.setHeader('ETag', tag);
    if (request.headers['if-none-match'] === tag) {
      response.writeHead(304, headers).end();
      return;
    }
  }
  response.writeHead(status, headers).end(body);
}

/** What an endpoint returned, as an answer. */
export function answerOf(result: unknown): Answer {
  if (result instanceof Answer) return result;
  return result === undefined ? new Answer(204) : new Answer(200, result);
}

/**
 * Breaks the connection off. A browser silently sends a request again when a connection it had
 * kept open closes without a word, so the answer begins and then breaks off.
 */
export function breakOff(response: ServerResponse) {
  response.writeHead(200, { 'Content-Length': '2', 'Content-Type': 'application/json' });
  response.write('{', () => response.destroy());
}
