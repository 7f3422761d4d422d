/*
 * Runs `httpClient` against a real local server, with Electron's `net` replaced by `ShellRequest`,
 * which sends through Node but keeps the limits that the client must respect. A test sets
 * `answer`, calls `send` and checks what the client resolves or rejects with, and in places what
 * reached the server. The server starts anew for each test, so `answer` must be set before the
 * request arrives.
 */
import {
  type ClientRequest,
  createServer,
  type IncomingMessage,
  request as requestThroughNode,
  type Server,
  type ServerResponse,
} from 'node:http';
import type { AddressInfo } from 'node:net';
import { Writable } from 'node:stream';

import { afterEach, beforeEach, expect, test, vi } from 'vitest';

import { type HttpRequest, httpClient } from './http-client';

// Vitest lifts this above the imports. `ShellRequest` is named only in the inner function, so it
// is looked up at the first request, when the class exists.
vi.mock('electron', () => ({ net: { request: (options: ShellOptions) => new ShellRequest(options) } }));

type ShellOptions = { method: string; url: string };

/** The shell's own request over Node's, with the habits that the client has to live with. */
class ShellRequest extends Writable {
  chunkedEncoding = false;
  #headers: Record<string, string> = {};
  #inner: ClientRequest | undefined;
  #options: ShellOptions;
  #response: IncomingMessage | undefined;
  #whole: Buffer | undefined;

  constructor(options: ShellOptions) {
    super();
    this.#options = options;
  }

  setHeader(name: string, value: string) {
    // `Headers` yields its names in lower case, so this catches a length that the client lets
    // through.
    if (name === 'content-length') throw new Error('net::ERR_INVALID_ARGUMENT');
    this.#headers[name] = value;
  }

  #start() {
    const { method, url } = this.#options;
    this.#inner = requestThroughNode(url, { headers: this.#headers, method });
    this.#inner.on('error', () => this.#end(new Error('net::ERR_CONNECTION_RESET')));
    this.#inner.on('response', (response) => {
      this.#response = response;
      // Node gives one character a byte. Read again as UTF-8, a reason can hold characters above
      // 0xFF, which `Response` refuses unless the client converts them.
      response.statusMessage = Buffer.from(response.statusMessage!, 'latin1').toString();
      if (response.statusCode !== 302) return this.emit('response', response);
      const location = response.headers.location!;
      this.emit('redirect', 302, 'GET', location, { location: [location] });
      // The client has already resolved with the redirect, so this late error must change nothing.
      return this.#end(new Error('Redirect was cancelled'));
    });
    return this.#inner;
  }

  override _write(chunk: Buffer, _encoding: string, done: () => void) {
    if (this.chunkedEncoding) {
      (this.#inner ?? this.#start()).write(chunk, done);
    } else {
      // Without chunked encoding one chunk is kept until `_final`; a second one means that the
      // client had to stream.
      if (this.#whole) throw new Error('the body would pile up in memory');
      this.#whole = chunk;
      done();
    }
  }

  override _final(done: () => void) {
    // The flag may be set only when a chunk follows, so an empty body has to arrive here with it
    // off.
    if (this.chunkedEncoding && !this.#inner) throw new TypeError("reading 'done' of undefined");
    // One `end` with the whole chunk lets Node work out the length: `hallo` arrives with a
    // `content-length` of 5.
    (this.#inner ?? this.#start()).end(this.#whole, done);
  }

  abort() {
    this.#end();
  }

  /**
   * An abort brings no error and ends the connection quietly. With an error, a body that is being
   * read fails too.
   */
  #end(error?: Error) {
    if (error) this.emit('error', error);
    this.#response?.destroy(error);
    this.#inner?.destroy();
  }
}

let answer: (request: IncomingMessage, response: ServerResponse) => void;
let server: Server;

beforeEach(async () => {
  // `answer` is read at each request, so a test can replace it while the server runs.
  server = createServer((request, response) => answer(request, response));
  // Port 0 takes any free port; `send` asks the server which one it got.
  await new Promise<void>((resolve) => server.listen(0, '127.0.0.1', resolve));
});

afterEach(async () => {
  // `close` waits for open connections, and some tests leave an answer unfinished.
  server.closeAllConnections();
  await new Promise((resolve) => server.close(resolve));
});

function send(request: Partial<HttpRequest> = {}) {
  const url = `http://127.0.0.1:${(server.address() as AddressInfo).port}/`;
  return httpClient(url, {
    headers: new Headers(),
    method: 'GET',
    signal: new AbortController().signal,
    ...request,
  });
}

test('a redirect is an answer', async () => {
  answer = (_request, response) => response.writeHead(302, { location: 'https://example.com/' }).end();
  const response = await send();
  expect([response.status, response.headers.get('location')]).toEqual([302, 'https://example.com/']);
});

test('an answer may give its reason in any language', async () => {
  answer = (_request, response) => response.writeHead(503, 'Dienst nicht verfügbar').end('Wartung');
  const response = await send();
  expect([response.status, await response.text()]).toEqual([503, 'Wartung']);
});

test('a body that is complete goes out whole, with the headers that the shell lets through', async () => {
  let seen: IncomingMessage | undefined;
  answer = (request, response) => {
    seen = request;
    response.setHeader('set-cookie', ['a=1', 'b=2']);
    request.pipe(response);
  };
  const headers = new Headers({ 'content-length': '5', 'sec-fetch-mode': 'cors', 'x-own': 'ja' });

  const response = await send({ body: new Response('hallo').body, headers, method: 'POST' });

  expect(await response.text()).toBe('hallo');
  // Each cookie stays a header of its own; joined into one value they would come back as a single
  // entry.
  expect(response.headers.getSetCookie()).toEqual(['a=1', 'b=2']);
  expect(seen?.headers).toMatchObject({ 'content-length': '5', 'x-own': 'ja' });
  expect(seen?.headers).not.toHaveProperty('sec-fetch-mode');
});

test('a body that takes its time streams', async () => {
  answer = (request, response) => void request.pipe(response);
  const upload = new TransformStream<Uint8Array, Uint8Array>();
  const writer = upload.writable.getWriter();
  const parts = ['eins', 'zwei', 'drei'];

  // Not awaited yet: the server echoes, so its answer begins only with the first part.
  const sending = send({ body: upload.readable, method: 'POST' });
  void writer.write(Buffer.from(parts[0]!));
  const reader = (await sending).body!.getReader();
  for (const part of parts) {
    // Each part must come back before the next is written, so a client that collected the body
    // would hang here. After `drei` there is no next part and the upload closes.
    expect(Buffer.from((await reader.read()).value!).toString()).toBe(part);
    const next = parts[parts.indexOf(part) + 1];
    void (next ? writer.write(Buffer.from(next)) : writer.close());
  }
  expect((await reader.read()).done).toBe(true);
});

// The empty stream ends without a chunk, so the request must not become chunked. A 204 must get a
// null body, since `Response` refuses any other.
test.each([
  ['an empty body', new Blob([]).stream(), 200],
  ['no body, no content', null, 204],
])('%s', async (_case, body, status) => {
  answer = (_request, response) => response.writeHead(status).end();
  const response = await send({ body, method: 'POST' });
  expect([response.status, await response.text()]).toEqual([status, '']);
});

test('an abort ends the request, before the answer and in the middle of it', async () => {
  const page = new AbortController();
  // The server has the request but never answers. The signal's own reason must win over the
  // connection error that the abort may cause.
  answer = () => page.abort(new Error('gone'));
  await expect(send({ signal: page.signal })).rejects.toThrow('gone');

  const reader = new AbortController();
  const closed = new Promise((resolve) => {
    // Set while the promise is built, thus before `send`. The first write sends the headers and
    // leaves the body open.
    answer = (request, response) => {
      request.on('close', resolve);
      response.write('Anfang');
    };
  });
  const response = await send({ signal: reader.signal });
  reader.abort();
  await expect(response.text()).rejects.toThrow();
  await closed;
});

test('a connection that breaks fails the request', async () => {
  answer = (request) => request.socket.destroy();
  await expect(send()).rejects.toThrow('net::ERR_CONNECTION_RESET');
});
