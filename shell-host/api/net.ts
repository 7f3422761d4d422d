/*
 * Offers the program requests and a `fetch` that goes by the scheme of the address. A registered
 * scheme handler comes first, then files are read from disk, HTTP and HTTPS go through
 * `ClientRequest`, and what remains goes to the built-in `fetch`. For the network path, the events
 * of the request become a promise, and its answer becomes a standard `Response`.
 */
import { createReadStream } from 'node:fs';
import { networkInterfaces } from 'node:os';
import { Readable } from 'node:stream';
import { fileURLToPath } from 'node:url';

import type { ClientRequestConstructorOptions } from 'electron';

import { schemeHandlers } from '../origin/schemes.ts';
import { type Answer, ClientRequest } from './client-request.ts';

/**
 * With the flag set, a handler can fetch an address of its own scheme without being called again.
 */
type Init = RequestInit & { bypassCustomProtocolHandlers?: boolean };

/**
 * True as soon as one network interface is not a loopback; it does not show that a server can be
 * reached.
 */
const isOnline = () =>
  Object.values(networkInterfaces()).some((all) => all?.some(({ internal }) => !internal));

export const net = {
  request: (options: ClientRequestConstructorOptions | string) => new ClientRequest(options),
  fetch: netFetch,
  isOnline,
  get online() {
    return isOnline();
  },
};

export async function netFetch(input: string | URL | Request, init: Init = {}): Promise<Response> {
  // Node refuses a stream as request body unless `duplex` is 'half'.
  const request = new Request(input, init.body ? ({ duplex: 'half', ...init } as Init) : init);
  const scheme = request.url.slice(0, request.url.indexOf(':'));
  const handler = init.bypassCustomProtocolHandlers ? undefined : schemeHandlers.get(scheme);

  if (handler) return handler(request);
  if (scheme === 'file') return new Response(toWebStream(createReadStream(fileURLToPath(request.url))));
  if (scheme !== 'http' && scheme !== 'https') return fetch(request);
  // A stream has no length known in advance and is sent in chunks; so is the body of a `Request`
  // passed as input. A text body in `init` gives false.
  const isStreamed =
    init.body instanceof ReadableStream || (init.body === undefined && request.body !== null);
  return fetchFromNetwork(request, isStreamed);
}

async function fetchFromNetwork(request: Request, isStreamed: boolean) {
  // A signal that has already fired sends no further 'abort' event, so the listener below would
  // miss it.
  request.signal.throwIfAborted();
  const { url, method, redirect } = request;
  const clientRequest = net.request({ url, method, redirect });
  for (const [name, value] of request.headers) clientRequest.setHeader(name, value);

  return new Promise<Response>((resolve, reject) => {
    let body: Answer | undefined;
    request.signal.addEventListener('abort', () => {
      // Rejecting comes first, so the caller gets the signal's reason and not an error that the
      // abort causes. Once the response is out, this has no effect and destroying the body ends
      // the reading.
      reject(request.signal.reason as Error);
      body?.destroy(request.signal.reason as Error);
      clientRequest.abort();
    });
    clientRequest.on('error', reject);
    clientRequest.on('response', (answer: Answer) => {
      body = answer;
      resolve(toResponse(answer, method));
    });

    if (request.body) {
      clientRequest.chunkedEncoding = isStreamed;
      const upload = Readable.fromWeb(request.body as Parameters<typeof Readable.fromWeb>[0]);
      // `pipe` does not pass errors on; without this a failed upload would leave the request open.
      upload.on('error', (error) => clientRequest.destroy(error));
      upload.pipe(clientRequest);
    } else {
      clientRequest.end();
    }
  });
}

function toResponse(answer: Answer, method: string) {
  const { statusCode: status, statusMessage: statusText } = answer;
  // A repeated header arrives as an array and becomes one pair for each value: two `set-cookie`
  // values give two pairs.
  const headers = Object.entries(answer.headers).flatMap(([name, value]) =>
    [value].flat().map((single): [string, string] => [name, single]),
  );
  const isBodyless = method === 'HEAD' || status === 204 || status === 205 || status === 304;
  // `Response` throws if one of these statuses comes with a body. The answer is still drained, so
  // that its connection is not held up.
  if (isBodyless) answer.resume();
  return new Response(isBodyless ? null : toWebStream(answer), { status, statusText, headers });
}

const toWebStream = (stream: Readable) => Readable.toWeb(stream) as ReadableStream;
