import { constants, createSecureServer, type IncomingHttpHeaders, type ServerHttp2Stream } from 'node:http2';
import type { AddressInfo, Socket } from 'node:net';
import { PassThrough, Readable } from 'node:stream';
import { text } from 'node:stream/consumers';

import { createCertificate } from '../../scripts/certificate.ts';
import { isFromOtherUser } from './peer.ts';
import { getAddresses, schemeHandlers } from './schemes.ts';

/** The page's synchronous messages arrive here, and new windows wait here for their first address. */
export const OWN_PATH = '/.shell/';

// Added by Chromium's network stack, which a request to a scheme of the program's own never passes through.
const NOT_IN_APP_REQUEST =
  /^(?::|sec-|cookie$|host$|accept-encoding$|priority$|te$|content-length$|referer$)/;

// An own scheme's answer is taken as it is: decoded, uncached, without cookies and without fields of one connection.
const NOT_IN_WEB_ANSWER =
  /^(?:content-encoding|content-length|transfer-encoding|connection|keep-alive|set-cookie|upgrade|cache-control|proxy-.*)$/;

// Giving up a streamed upload, Chromium first ends it as if it were whole and resets it up to 45 ms later.
const LATE_RESET_MS = 200;

/**
 * Answers for every scheme that the program registered. Speaks HTTP/2, because a browser keeps no more than six
 * HTTP/1.1 connections to one origin and a page's event streams would use them up.
 *
 * For development and tests only: the port is open to this machine. It listens on loopback and turns away other
 * users, but programs of the same user can ask it what the page may ask.
 */
export async function listenForSchemes(answerSync: (message: string) => Promise<string>) {
  const { pin, ...certificate } = createCertificate('shell-host');
  const server = createSecureServer({ ...certificate, settings: { maxConcurrentStreams: 1000 } });

  server.on('connection', (socket: Socket) => {
    if (isFromOtherUser(socket)) socket.destroy();
  });
  server.on('sessionError', () => {}); // a browser that went away
  server.on('stream', (stream, headers) => {
    stream.on('error', () => {});
    const path = headers[':path'] ?? '/';
    const answered = path.startsWith(OWN_PATH)
      ? answerOwnPath(stream, path, answerSync)
      : answerScheme(stream, headers);
    answered.catch((error: unknown) => {
      if (!stream.aborted) console.error(`${headers[':method']} ${path}:`, error);
      fail(stream);
    });
  });

  await new Promise<void>((resolve) => server.listen(0, '127.0.0.1', resolve));
  return { port: (server.address() as AddressInfo).port, pin };
}

async function answerOwnPath(
  stream: ServerHttp2Stream,
  path: string,
  answerSync: (message: string) => Promise<string>,
) {
  if (path !== `${OWN_PATH}sync`) {
    stream.respond({ ':status': 200, 'content-type': 'text/html' });
    stream.end('<!doctype html>');
    return;
  }
  const answer = await answerSync(await text(stream));
  stream.respond({ ':status': 200, 'content-type': 'application/json' });
  stream.end(answer);
}

async function answerScheme(stream: ServerHttp2Stream, headers: IncomingHttpHeaders) {
  const origin = `https://${headers[':authority']}`;
  const url = getAddresses().toApp(`${origin}${headers[':path']}`);
  const handler = schemeHandlers.get(url.slice(0, url.indexOf(':')));
  if (!handler) throw new Error(`Nothing answers for ${url}`);

  const response = await handler(toRequest(stream, headers, url));
  if (stream.destroyed || stream.closed) {
    await response.body?.cancel().catch(() => {}); // the page gave up meanwhile
    return;
  }
  if (response.type === 'error') {
    fail(stream);
    return;
  }
  // Only stock Chromium asks for this file by itself; a missing one is no error of the page.
  const isUnaskedIcon = headers[':path'] === '/favicon.ico' && response.status === 404;
  const head = {
    ':status': isUnaskedIcon ? 204 : response.status,
    ...toWebHeaders(response.headers, origin),
  };

  if (!response.body || isUnaskedIcon) {
    stream.respond(head, { endStream: true });
    return;
  }
  stream.respond(head);
  // A page that stops reading cancels the answer's body; as in Electron, the request's signal stays silent.
  const body = Readable.fromWeb(response.body as Parameters<typeof Readable.fromWeb>[0]);
  body.on('error', () => fail(stream));
  stream.on('close', () => body.destroy());
  body.pipe(stream);
}

function toRequest(stream: ServerHttp2Stream, headers: IncomingHttpHeaders, url: string) {
  const { toApp } = getAddresses();
  const own = Object.entries(headers).filter(([name]) => !NOT_IN_APP_REQUEST.test(name));
  const method = headers[':method'] ?? 'GET';
  const hasBody = method !== 'GET' && method !== 'HEAD';

  return new Request(url, {
    method,
    headers: own.map(([name, value]): [string, string] => [name, toApp(String(value))]),
    referrer: headers.referer ? toApp(headers.referer) : '',
    body: hasBody ? (Readable.toWeb(readUpload(stream, headers)) as ReadableStream) : null,
    duplex: 'half',
  } as RequestInit);
}

/** A copy of the upload: read directly, an HTTP/2 stream ends only once its answer, too, has been sent. */
function readUpload(stream: ServerHttp2Stream, headers: IncomingHttpHeaders) {
  const upload = stream.pipe(new PassThrough(), { end: false });
  upload.on('error', () => {});
  stream.on('aborted', () => upload.destroy(new Error('The page gave up the request')));
  stream.on('end', () => {
    if (headers['content-length'] !== undefined) upload.end();
    else setTimeout(() => stream.aborted || upload.end(), LATE_RESET_MS);
  });
  return upload;
}

function toWebHeaders(headers: Headers, origin: string) {
  const { toWeb } = getAddresses();
  const kept = [...headers].filter(([name]) => !NOT_IN_WEB_ANSWER.test(name));
  const own = kept.map(([name, value]) => [
    name,
    name.startsWith('content-security-policy') ? toWebPolicy(value, origin) : toWeb(value),
  ]);
  return { ...Object.fromEntries(own), 'cache-control': 'no-store' } as Record<string, string>;
}

/** A policy names a scheme (`app:`) or its origins; besides, the page's synchronous messages must get through. */
function toWebPolicy(policy: string, origin: string) {
  const { toWeb, schemes } = getAddresses();
  const toWebSource = (source: string) =>
    schemes.includes(source.slice(0, -1)) ? `https://*.${source.slice(0, -1)}.localhost` : toWeb(source);

  return policy
    .split(';')
    .map((directive) => {
      const [name = '', ...sources] = directive.trim().split(/\s+/).map(toWebSource);
      const isForRequests = name === 'connect-src' || name === 'default-src';
      if (!isForRequests || sources.includes("'self'") || sources.includes('*'))
        return [name, ...sources].join(' ');
      return [name, ...sources.filter((source) => source !== "'none'"), `${origin}${OWN_PATH}`].join(' ');
    })
    .join('; ');
}

/** The page sees a network error, as it does when a handler of Electron's fails. */
function fail(stream: ServerHttp2Stream) {
  stream.close(constants.NGHTTP2_INTERNAL_ERROR);
}
