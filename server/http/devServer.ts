/*
 * Forwards plain requests and websocket upgrades to a bundler on a local port. Both ways build the
 * outgoing request alike, with host and origin rewritten; they differ in how the answer is joined
 * to the caller.
 */
import { type IncomingMessage, request, type ServerResponse } from 'node:http';
import type { Duplex } from 'node:stream';

/** Hands requests and websockets on to the bundler, which reloads the app after each change. */
export function devServer(port: number) {
  const send = (incoming: IncomingMessage) => {
    const host = `localhost:${port}`;
    const headers = { ...incoming.headers, host };
    // The bundler talks only to pages of its own address.
    if (headers.origin) headers.origin = `http://${host}`;
    return request({
      host: 'localhost',
      port,
      method: incoming.method,
      path: incoming.url,
      headers,
    });
  };
  return {
    pass(incoming: IncomingMessage, response: ServerResponse) {
      incoming
        .pipe(send(incoming))
        .on('response', (answer) => {
          response.writeHead(answer.statusCode ?? 502, answer.headers);
          answer.pipe(response);
        })
        .on('error', () => {
          // Covers the time when nothing listens on the port yet.
          response.writeHead(502, { 'Content-Type': 'text/plain', 'Retry-After': '1' });
          response.end('The bundler does not answer yet. Try again in a moment.');
        });
    },
    upgrade(incoming: IncomingMessage, socket: Duplex) {
      const close = () => socket.destroy();
      socket.on('error', close);
      // No body is piped in here, so the request has to be ended by hand to be sent. An ordinary
      // response means the upgrade was declined, and the socket is closed.
      send(incoming)
        .on('upgrade', (answer, bundler) => {
          const lines = Object.entries(answer.headers).map(([name, value]) => `${name}: ${value}`);
          // Node leaves the handshake answer to this code, and it must reach the caller before any
          // websocket data.
          socket.write(`HTTP/1.1 101 Switching Protocols\r\n${lines.join('\r\n')}\r\n\r\n`);
          bundler.on('error', close);
          bundler.pipe(socket).pipe(bundler);
        })
        .on('response', close)
        .on('error', close)
        .end();
    },
  };
}
