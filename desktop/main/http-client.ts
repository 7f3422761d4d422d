import { Readable } from 'node:stream';
import { setImmediate as nextTurn } from 'node:timers/promises';

import { type ClientRequest, type IncomingMessage, net } from 'electron';

export type HttpRequest = {
  body?: ReadableStream<Uint8Array> | null;
  headers: Headers;
  method: string;
  signal: AbortSignal;
};

export type HttpClient = (url: string, request: HttpRequest) => Promise<Response>;

/**
 * A request through the shell's network stack, with its proxies and certificates but without its
 * cookies and cache. Bodies stream both ways, and a redirect is an answer like any other:
 * `net.fetch` can only follow redirects or fail on them.
 */
export const httpClient: HttpClient = (url, { body, headers, method, signal }) =>
  new Promise((resolve, reject) => {
    signal.throwIfAborted();
    const request = net.request({ cache: 'no-store', method, redirect: 'manual', url });
    for (const [name, value] of headers) {
      if (!isSetByShell(name)) request.setHeader(name, value);
    }

    request.on('response', (message) => resolve(toResponse(message, method)));
    request.on('redirect', (status, _method, _url, responseHeaders) => {
      resolve(new Response(null, { headers: toHeaders(responseHeaders), status }));
      request.abort();
    });
    request.on('error', reject);
    signal.addEventListener('abort', () => {
      reject(signal.reason);
      request.abort();
    });

    sendBody(request, body).catch((error: unknown) => {
      reject(error);
      request.abort();
    });
  });

/** The shell refuses a length from outside, and takes `sec-fetch-…` for instructions to itself. */
function isSetByShell(header: string) {
  return header === 'content-length' || header.startsWith('sec-fetch-');
}

/**
 * What is complete at once goes out whole, with its length: the shell sends it again when the server has just closed
 * a kept connection. Everything else streams, and can go out only once.
 */
async function sendBody(request: ClientRequest, body: HttpRequest['body']) {
  const reader = body?.getReader();
  try {
    const first = await reader?.read();
    if (reader && first?.value) {
      const second = reader.read();
      const isWhole = await Promise.race([second.then(({ done }) => done), nextTurn(false)]);
      // Not before there is a chunk: the shell fails on a chunked body without one.
      if (!isWhole) request.chunkedEncoding = true;
      await write(request, first.value);
      for (let next = await second; next.value; next = await reader.read()) await write(request, next.value);
    }
    request.end();
  } catch (error) {
    reader?.cancel(error).catch(() => {}); // it may be what failed
    throw error;
  }
}

function write(request: ClientRequest, chunk: Uint8Array) {
  return new Promise<void>((resolve, reject) => {
    request.write(Buffer.from(chunk), undefined, (error?: Error | null) =>
      error ? reject(error) : resolve(),
    );
  });
}

function toResponse(message: IncomingMessage, method: string) {
  const { headers, statusCode: status, statusMessage } = message;
  const init = { headers: toHeaders(headers), status, statusText: toByteString(statusMessage) };
  // The shell's messages are Node's readable streams, though its types don't say so.
  const stream = message as unknown as Readable;
  if (method === 'HEAD' || [204, 205, 304].includes(status)) {
    stream.destroy();
    return new Response(null, init);
  }
  const body = Readable.toWeb(stream, { strategy: { highWaterMark: 0 } });
  return new Response(body as ReadableStream<Uint8Array>, init);
}

function toHeaders(headers: Record<string, string | string[]>) {
  const result = new Headers();
  for (const [name, values] of Object.entries(headers)) {
    for (const value of [values].flat()) result.append(name, toByteString(value));
  }
  return result;
}

/** The shell reads what stands above a body as UTF-8; `Response` takes one character a byte. */
function toByteString(value: string) {
  return /[^\0-\xff]/.test(value) ? Buffer.from(value).toString('latin1') : value;
}
