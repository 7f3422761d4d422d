import {
  createServer,
  type IncomingMessage,
  type RequestListener,
  type Server,
  type ServerResponse,
} from 'node:http';
import { createServer as createSecureServer } from 'node:https';
import type { AddressInfo } from 'node:net';
import { Readable } from 'node:stream';
import { pipeline } from 'node:stream/promises';
import type { ReadableStream } from 'node:stream/web';

export type Handler = (request: Request) => Promise<Response>;

export type Listener = {
  url: string;
  /** Requests that came before wait for this. */
  serve: (handle: Handler) => void;
  close: () => Promise<void>;
};

/** Takes a port of this machine's loopback address; 0 takes a free one. */
export async function listen(port: number, certificate?: { key: string; cert: string }): Promise<Listener> {
  let serve: Listener['serve'] = () => {};
  const handler = new Promise<Handler>((resolve) => (serve = resolve));
  let url = '';
  const listener: RequestListener = (incoming, outgoing) =>
    void answer(async (request) => (await handler)(request), url, incoming, outgoing);
  const server = certificate ? createSecureServer(certificate, listener) : createServer(listener);

  await new Promise<void>((resolve, reject) => {
    server.once('error', reject).listen(port, 'localhost', resolve);
  });
  url = `${certificate ? 'https' : 'http'}://localhost:${(server.address() as AddressInfo).port}`;
  return { url, serve, close: () => close(server) };
}

async function answer(handle: Handler, origin: string, incoming: IncomingMessage, outgoing: ServerResponse) {
  // A foreign site can let its own name lead to this machine, and would then read everything as if it were ours.
  if (!/^(?:localhost|127\.0\.0\.1|\[::1\])(?::\d+)?$/.test(incoming.headers.host ?? '')) {
    outgoing.writeHead(421).end();
    return;
  }
  const gone = new AbortController();
  outgoing.on('close', () => gone.abort());
  try {
    const response = await handle(toRequest(incoming, origin, gone.signal));
    outgoing.statusCode = response.status;
    outgoing.setHeaders(response.headers);
    if (response.body) await pipeline(Readable.fromWeb(response.body as ReadableStream), outgoing);
    else outgoing.end();
  } catch (error) {
    if (gone.signal.aborted) return;
    // The rest of an address may hold a reset token or a file's signature.
    const area = /^(?:\/[^/?]*){1,3}/.exec(incoming.url ?? '')?.[0];
    console.error('[http]', incoming.method, area, error);
    if (!outgoing.headersSent) outgoing.statusCode = 500;
    outgoing.end();
  }
}

function toRequest(incoming: IncomingMessage, origin: string, signal: AbortSignal) {
  const { method = 'GET', url = '/' } = incoming;
  const hasBody = method !== 'GET' && method !== 'HEAD';
  return new Request(origin + url, {
    method,
    headers: incoming.headers,
    signal,
    ...(hasBody && { body: Readable.toWeb(incoming), duplex: 'half' }),
  } as RequestInit);
}

/** Lets running answers finish, but nobody keeps the backend alive for long. */
async function close(server: Server) {
  const closed = new Promise((resolve) => server.close(resolve));
  const closing = setInterval(() => server.closeIdleConnections(), 20);
  const deadline = setTimeout(() => server.closeAllConnections(), 2000);
  await closed;
  clearInterval(closing);
  clearTimeout(deadline);
}
