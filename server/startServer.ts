/*
 * Starts one HTTP server and sends each request where its path belongs: to the endpoints, to a
 * file of the app's build or to the bundler. A call to an endpoint first passes the world's
 * orders, which can delay it, replace its answer or break it off. After that the first endpoint
 * that matches handles it, and what it returns or throws becomes the answer.
 */
import { createServer, type IncomingMessage, type ServerResponse } from 'node:http';
import type { AddressInfo } from 'node:net';
import { allEndpoints } from './allEndpoints';
import { Answer, Refusal } from './http/Answer';
import { appFile } from './http/appFiles';
import { devServer } from './http/devServer';
import type { Call } from './http/endpoints';
import { answerOf, breakOff, send } from './http/send';
import type { World } from './world';

interface ServerOptions {
  world: World;
  /** A free one when left out. */
  port?: number;
  /** The folder of the app's web build, or the port of the bundler that serves it. */
  app: { folder: string } | { bundlerPort: number };
}

export interface RunningServer {
  url: string;
  close: () => Promise<void>;
}

/** The API, the page that shows the phone, and the app, all at one address. */
export async function startServer({ world, port = 0, app }: ServerOptions): Promise<RunningServer> {
  const bundler = 'bundlerPort' in app ? devServer(app.bundlerPort) : null;
  const serve = async (request: IncomingMessage, response: ServerResponse) => {
    const url = new URL(request.url ?? '/', `http://${request.headers.host}`);
    // Takes the whole first part of the path: `/api` and `/api/cities` match, `/apiary` goes to
    // the app.
    if (/^\/(api|control|phone|telegram)(\/|$)/.test(url.pathname)) {
      await answerCall(world, url, request, response);
    } else if ('folder' in app) {
      send(request, response, await appFile(app.folder, url.pathname));
    } else {
      bundler?.pass(request, response);
    }
  };
  const server = createServer((request, response) => {
    // The caller went away meanwhile, or what it sent is no proper request.
    serve(request, response).catch(() => response.destroy());
  });
  // Upgrade requests don't reach the request handler above, so the bundler's are passed on
  // separately.
  if (bundler) server.on('upgrade', bundler.upgrade);

  // Anyone who reaches this server can control it, so only this machine does.
  await new Promise<void>((resolve, reject) => {
    // The address is read after this, because with port 0 the real port is known only once the
    // server listens. A port already taken rejects the start.
    server.once('error', reject).listen(port, 'localhost', resolve);
  });
  return {
    url: `http://localhost:${(server.address() as AddressInfo).port}`,
    close: () =>
      new Promise((resolve) => {
        // Calls still held are let go first. `close` then takes no new connections but waits for
        // the open ones, so these are cut right after it.
        world.orders.releaseAll();
        server.close(() => resolve());
        server.closeAllConnections();
      }),
  };
}

async function answerCall(
  world: World,
  url: URL,
  request: IncomingMessage,
  response: ServerResponse,
) {
  const method = request.method ?? 'GET';
  const body = Buffer.concat(await request.toArray());
  // The body has been read by now, and a held call waits here, before any endpoint has run.
  const order = await world.orders.next(method, url.pathname);
  // Lost on its way in: no endpoint runs, so the world stays as it was. An answer lost further
  // down is different, as the endpoint has done its work by then and a repeated call meets the
  // changed world.
  if (order.lost === 'request') return breakOff(response);
  if (order.answer) {
    const { status, body: ordered, headers } = order.answer;
    return send(request, response, new Answer(status, ordered, headers));
  }
  const answer = await answerTo(method, url.pathname, {
    world,
    origin: url.origin,
    query: url.searchParams,
    headers: request.headers,
    body,
  });
  if (order.lost === 'answer') return breakOff(response);
  send(request, response, answer);
}

async function answerTo(method: string, path: string, call: Omit<Call, 'path'>): Promise<Answer> {
  // The first match wins, so the order of the endpoints counts wherever two patterns fit the same
  // path.
  for (const { matches, handle } of allEndpoints) {
    const parameters = matches(method, path);
    if (!parameters) continue;
    try {
      // The `await` has to stay inside the `try`; otherwise the failure of an asynchronous handler
      // would get past the `catch`.
      return answerOf(await handle({ ...call, path: parameters }));
    } catch (error) {
      // A refusal is an answer the endpoint chose, so it goes out as it is. Any other error is
      // logged and the caller learns just a general code.
      if (error instanceof Refusal) return error.answer;
      process.stderr.write(`${method} ${path} failed: ${error instanceof Error && error.stack}\n`);
      return new Answer(500, { code: 'server_error' });
    }
  }
  return new Answer(404, { code: 'no_such_endpoint' });
}
