/*
 * Sends an HTTP request, follows its redirects and emits the answer as a decoded stream. What is
 * written is gathered, or passed on at once with chunkedEncoding, and ending the stream completes
 * the request. #open() builds Node's request with its headers, proxy and certificate rules;
 * #receive() emits `response` or hands a redirect to #follow(), which may start over through
 * #sendTo(). Failures of the connection and refused redirects go through destroy(), which emits
 * them as `error`.
 */
import * as http from 'node:http';
import * as https from 'node:https';
import { pipeline, PassThrough, type Readable, Writable } from 'node:stream';
import type { TLSSocket } from 'node:tls';
import * as zlib from 'node:zlib';

import type { ClientRequestConstructorOptions } from 'electron';

import { pinOf } from '../../scripts/certificate.ts';
import { switches } from './command-line.ts';
import { toNetError } from './net-errors.ts';
import { resolveProxy } from './proxy.ts';
import { finishHeaders } from './web-request.ts';

export type Answer = Readable & {
  statusCode: number;
  statusMessage: string;
  headers: Record<string, string | string[]>;
  rawHeaders: string[];
  httpVersion: string;
};

const REDIRECTS = new Set([301, 302, 303, 307, 308]);
/**
 * The count is raised before it is compared: the twentieth redirect is still followed, and the
 * twenty-first fails.
 */
const MAX_REDIRECTS = 20;

/**
 * The keys serve twice: as the `accept-encoding` that is offered and to find the decoder for the
 * answer.
 */
const DECODERS: Record<string, () => NodeJS.ReadWriteStream> = {
  gzip: zlib.createGunzip,
  deflate: zlib.createInflate,
  br: zlib.createBrotliDecompress,
};

/** Electron's `net.request`: Node's requests with the rules and error names of the browser's network stack. */
export class ClientRequest extends Writable {
  /** A body that goes out as it comes. Otherwise it is kept until its length is known. */
  chunkedEncoding = false;

  /**
   * Names are kept in lower case, so setting `Cookie` replaces `cookie`.
   */
  readonly #headers = new Map<string, string>();
  readonly #redirect: string;
  #method: string;
  #url: URL;
  #body: Buffer[] = [];
  #request: http.ClientRequest | undefined;
  #redirects = 0;
  #isAborted = false;

  constructor(options: ClientRequestConstructorOptions | string) {
    super({ autoDestroy: false }); // it lives on until its answer has been read
    const details = typeof options === 'string' ? { url: options } : options;
    this.#url = toUrl(details);
    if (!/^https?:$/.test(this.#url.protocol)) {
      throw new Error('ClientRequest only supports http: and https: protocols');
    }
    this.#method = (details.method ?? 'GET').toUpperCase();
    this.#redirect = details.redirect ?? 'follow';
    for (const [name, value] of Object.entries(details.headers ?? {})) this.setHeader(name, String(value));
  }

  setHeader(name: string, value: string) {
    // Without chunked encoding the request opens when the stream ends, so headers may be set until
    // then; with it, until the first chunk.
    if (this.#request) throw new Error("Can't set headers after they are sent");
    this.#headers.set(name.toLowerCase(), String(value));
  }
  getHeader = (name: string) => this.#headers.get(name.toLowerCase());

  abort() {
    if (this.#isAborted) return;
    // Set before anything is destroyed, so that the error handler and #follow() know that the end
    // was wanted.
    this.#isAborted = true;
    this.emit('abort');
    this.destroy();
  }

  override _write(chunk: Buffer, _encoding: string, done: (error?: Error | null) => void) {
    if (this.chunkedEncoding) {
      // The first chunk opens the connection. Handing `done` to it makes the writer wait for the
      // network.
      this.#request ??= this.#open();
      this.#request.write(chunk, done);
    } else {
      this.#body.push(chunk);
      done();
    }
  }

  /**
   * Runs after the last write. A request without a body is opened here, too, so end() must be
   * called even for a GET.
   */
  override _final(done: () => void) {
    this.#send();
    done();
  }

  override _destroy(error: Error | null, done: (error: Error | null) => void) {
    // Closes the connection, so that the server learns of the end as well.
    this.#request?.destroy();
    done(error);
  }

  #send() {
    if (this.chunkedEncoding) {
      this.#request ??= this.#open();
      this.#request.end();
    } else {
      // Always a new request, as this also runs for each redirect that is followed, with the body
      // that was kept.
      this.#request = this.#open();
      this.#request.end(Buffer.concat(this.#body));
    }
  }

  #open() {
    const { host, href, protocol } = this.#url;
    const isSecure = protocol === 'https:';
    const given = Object.fromEntries(this.#headers);
    // As in Chromium, a request that changes something names who has it sent, whatever its header says.
    if (given.origin && !/^(?:GET|HEAD)$/.test(this.#method)) given.origin = new URL(given.origin).origin;
    // The caller's headers come second and win over the offered encodings.
    const headers = finishHeaders(href, {
      'accept-encoding': Object.keys(DECODERS).join(', '),
      ...given,
    });
    // Without the filter a missing switch would give a list with one empty pin, and Node's own
    // refusal below would be turned off.
    const pins = (switches.get('ignore-certificate-errors-spki-list') ?? '').split(',').filter(Boolean);

    // Without a pool: a server may close a kept connection just as the next request goes out on it.
    const options = { method: this.#method, headers, agent: false };
    // `PROXY localhost:3128` gives `localhost:3128`; any other answer leaves `proxy` undefined.
    const [, proxy] = /^PROXY (.+)/.exec(resolveProxy(href)) ?? [];
    // With pins, Node must let the handshake finish, as checkPin() decides afterwards. Through a
    // proxy, plain HTTP sends the full address as its path, and `host` still names the target.
    const request = isSecure
      ? https.request(this.#url, { ...options, rejectUnauthorized: pins.length === 0 })
      : proxy
        ? http.request(`http://${proxy}`, { ...options, path: href, headers: { ...headers, host } })
        : http.request(this.#url, options);

    if (isSecure && pins.length > 0) {
      request.on('socket', (socket) =>
        socket.once('secureConnect', () => checkPin(socket as TLSSocket, pins)),
      );
    }
    // After abort() the broken connection is no failure, and the stream ends without an `error`.
    request.on('error', (error) => this.destroy(this.#isAborted ? undefined : toNetError(error)));
    request.on('response', (message) => this.#receive(message));
    return request;
  }

  #receive(message: http.IncomingMessage) {
    const { statusCode = 0, headers } = message;
    // A redirect status without a location leads nowhere and is handed over as an ordinary answer.
    if (REDIRECTS.has(statusCode) && headers.location !== undefined) {
      // The body of a redirect is not wanted, but has to be drained for the response to end.
      message.resume();
      this.#follow(statusCode, new URL(headers.location, this.#url), message);
      return;
    }
    const answer = toAnswer(message);
    // The stream does not destroy itself, so the end of the answer does it, whether the answer was
    // read through or given up.
    answer.on('close', () => this.destroy());
    this.emit('response', answer);
  }

  #follow(statusCode: number, target: URL, { headers }: http.IncomingMessage) {
    // As browsers do: what was posted is fetched at its new place, unless the server insists on the method.
    const isFetched = statusCode === 303 || (statusCode < 303 && this.#method === 'POST');
    const method = isFetched && this.#method !== 'HEAD' ? 'GET' : this.#method;

    if (this.#redirect === 'error') {
      this.destroy(new Error("Attempted to redirect, but redirect policy was 'error'"));
      return;
    }
    this.emit('redirect', statusCode, method, target.href, headers);
    // Listeners run inside emit(), so one of them may have aborted just now.
    if (this.#isAborted) return;
    if (this.#redirect !== 'follow') this.destroy(new Error('Redirect was cancelled'));
    else if (++this.#redirects > MAX_REDIRECTS) this.destroy(new Error('net::ERR_TOO_MANY_REDIRECTS'));
    else this.#sendTo(target, method);
  }

  #sendTo(target: URL, method: string) {
    // Credentials given for one origin must not reach another. This compares with the old address,
    // so it has to come before `#url` changes.
    if (target.origin !== this.#url.origin)
      for (const name of ['authorization', 'cookie']) this.#headers.delete(name);
    if (method !== this.#method) {
      // A changed method means a GET without a body, so the headers that describe the body go with
      // it.
      this.#body = [];
      for (const name of ['content-length', 'content-type']) this.#headers.delete(name);
    } else if (this.chunkedEncoding && method !== 'GET') {
      // Chunks went out as they came and were not kept, so they cannot be sent a second time.
      this.destroy(new Error('net::ERR_UPLOAD_STREAM_REWIND_NOT_SUPPORTED'));
      return;
    }
    this.#url = target;
    this.#method = method;
    // With chunked encoding still on, #send() would keep the request that has already been
    // answered instead of opening one for the new address.
    this.chunkedEncoding = false;
    this.#send();
  }
}

/**
 * A full `url` wins over the parts, and `host` over `hostname` and `port`. Host name `localhost`
 * with port 8080 gives `localhost:8080`.
 */
function toUrl(options: ClientRequestConstructorOptions) {
  if (options.url) return new URL(options.url);
  const { protocol = 'http:', hostname = 'localhost', port, path = '/' } = options;
  const host = options.host ?? (port ? `${hostname}:${port}` : hostname);
  return new URL(path, `${protocol}//${host}`);
}

/** The switch by which Chromium trusts a key that no authority has signed holds for the main process, too. */
function checkPin(socket: TLSSocket, pins: readonly string[]) {
  // A certificate that Node accepts needs no pin, even when the switch is set.
  if (socket.authorized) return;
  const publicKey = socket.getPeerX509Certificate()?.publicKey.export({ type: 'spki', format: 'der' });
  if (publicKey && pins.includes(pinOf(publicKey))) return;
  const { authorizationError } = socket;
  // Node's reason travels as the error's `code` to the request's error handler, where toNetError()
  // receives it.
  socket.destroy(Object.assign(new Error('Certificate refused'), { code: String(authorizationError) }));
}

/** The decoded body with the answer's head on it. */
function toAnswer(message: http.IncomingMessage) {
  // A missing encoding, or one without a decoder here, leaves the body as it came.
  const decoder = DECODERS[message.headers['content-encoding'] ?? '']?.();
  const body = new PassThrough();
  const onEnd = () => {}; // an error reaches the reader through the body
  if (decoder) pipeline(message, decoder, body, onEnd);
  else pipeline(message, body, onEnd);

  const { statusCode, statusMessage, headers, rawHeaders, httpVersion } = message;
  // The headers are those of the server, so `content-encoding` is still there although the body is
  // decoded.
  return Object.assign(body, { statusCode, statusMessage, headers, rawHeaders, httpVersion }) as Answer;
}
