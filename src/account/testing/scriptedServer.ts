/*
 * Replaces the network in tests. The transport notes each request in sent, then builds a new
 * Response from the one fixed reply, since the body of a Response can be read only once.
 */
import type { Transport } from '@/api/client';

interface SentRequest {
  method: string;
  path: string;
  authorization: string | null;
  body: unknown;
}

/** A transport that answers every request with the given reply and keeps what was sent. */
export function scriptedServer(reply: { status?: number; body?: unknown }) {
  const sent: SentRequest[] = [];
  const transport: Transport = async (address, init) => {
    const { pathname, search } = new URL(address);
    sent.push({
      method: init?.method ?? 'GET',
      path: pathname + search,
      authorization: new Headers(init?.headers).get('Authorization'),
      body: typeof init?.body === 'string' ? JSON.parse(init.body) : undefined,
    });
    // Statuses such as 204 allow no body, so a reply without one must pass null, not an empty
    // text.
    const text = reply.body === undefined ? null : JSON.stringify(reply.body);
    return new Response(text, { status: reply.status ?? 200 });
  };
  return { transport, sent };
}
