/*
 * Puts two HTTP/2 hosts in front of a test backend and a built page, and hands out browser
 * contexts that are signed in. listenSecurely turns each stream into a web Request, passOn sends
 * it on to the address behind, and for the page compressed packs the text on its way back. The
 * hosts have to listen before the backend starts, since it is told the page's address, and the
 * browser comes last. Stopping goes the other way round.
 */
import { readFileSync } from 'node:fs';
import { createSecureServer, type IncomingHttpHeaders, type ServerHttp2Stream } from 'node:http2';
import type { AddressInfo } from 'node:net';
import { join } from 'node:path';
import { Readable } from 'node:stream';
import { pipeline } from 'node:stream/promises';
import type { ReadableStream } from 'node:stream/web';
import { brotliCompressSync, constants } from 'node:zlib';

import { chromium } from 'playwright-core';

import type { Handler } from '../backend/http';
import { LENA, SAMPLE_PASSWORD } from '../backend/story';
import { startTestBackend } from '../backend/testing';
import { type Certificate, createCertificate } from '../scripts/certificate';
import { ensureChromium } from '../scripts/chromium';

/**
 * A build as students get it: page and backend speak HTTP/2, and what is text travels compressed. Locally files wait
 * for one another in six lines, unpacked, which hides what their number and size cost.
 */
export async function hostBuild(folder: string) {
  const certificate = createCertificate('localhost');
  // The hosts need handlers before the real ones can exist. The arrow functions below read these
  // variables at each request, so the later assignments take effect; passing `servePage` itself
  // would keep this rejecting handler for good.
  let servePage: Handler = () => Promise.reject(new Error('The page asked too early'));
  let askBackend = servePage;
  const [page, api] = await Promise.all([
    listenSecurely(certificate, (request) => servePage(request)),
    listenSecurely(certificate, (request) => askBackend(request)),
  ]);
  const backend = await startTestBackend({ withSamples: true, devUrl: page.url, pageFolder: folder });
  const { backendUrl, builtPageUrl } = backend.addresses;
  askBackend = (request) => passOn(request, backendUrl);
  servePage = compressed((request) => passOn(request, builtPageUrl), readBuiltAddresses(folder, page, api));

  const browser = await chromium.launch({
    executablePath: ensureChromium(),
    args: [`--ignore-certificate-errors-spki-list=${certificate.pin}`], // files of a host that is not trusted are not kept
  });

  return {
    /** Somebody who is signed in, and has none of the page's files yet. */
    async signIn() {
      const context = await browser.newContext({ baseURL: page.url, locale: 'de-DE' });
      // A build for this machine logs every call to its backend, which takes long while something listens.
      await context.addInitScript({ content: 'console.log = () => {};' });
      // Goes straight to the backend, past its host, with the origin that the backend was given as
      // the page's. Cookies are kept by host name and not by port, so the session also holds for
      // the hosts as long as the names agree.
      await context.request.post(`${backendUrl}/api/auth/sign-in/email`, {
        data: { email: LENA, password: SAMPLE_PASSWORD },
        headers: { origin: page.url },
      });
      return context;
    },

    async stop() {
      await browser.close();
      await backend.stop();
      // A server's close calls back only when its connections have ended, so the browser has to be
      // gone by now.
      await Promise.all([page.close(), api.close()]);
    },
  };
}

async function listenSecurely({ key, cert }: Certificate, handle: Handler) {
  const server = createSecureServer({ key, cert });
  server.on('sessionError', () => {}); // the browser has gone
  // A failed request costs only its own stream. Without the catch, the rejection would go
  // unhandled, which ends a Node process by default.
  server.on('stream', (stream, headers) => void answer(stream, headers).catch(() => stream.destroy()));
  // Port 0 lets the system pick a free one, so the address can be read only after listening has
  // begun.
  await new Promise<void>((resolve) => server.listen(0, 'localhost', resolve));
  return {
    url: `https://localhost:${(server.address() as AddressInfo).port}`,
    close: () => new Promise((resolve) => server.close(resolve)),
  };

  async function answer(stream: ServerHttp2Stream, headers: IncomingHttpHeaders) {
    const { ':method': method = 'GET', ':path': path = '/' } = headers;
    // HTTP/2 sends method and path as headers that begin with a colon, and a Request refuses such
    // names.
    const named = Object.entries(headers).filter(([name]) => !name.startsWith(':'));
    // A GET with a body would throw, so a stream that ended with its headers gets null. A body
    // that is a stream is accepted only together with `duplex`.
    const request = new Request(`https://localhost${path}`, {
      method,
      headers: named as [string, string][],
      body: stream.endAfterHeaders ? null : Readable.toWeb(stream),
      duplex: 'half',
    } as RequestInit);
    const response = await handle(request);
    // The browser may have cancelled while the handler was at work, and responding on a destroyed
    // stream throws.
    if (stream.destroyed) return;
    // Object.fromEntries keeps only the last of several entries with one name, so the cookies are
    // set again as a full list. That line has to follow the spread.
    stream.respond({
      ...Object.fromEntries(response.headers),
      'set-cookie': response.headers.getSetCookie(),
      ':status': response.status,
    });
    if (response.body) await pipeline(Readable.fromWeb(response.body as ReadableStream), stream);
    else stream.end();
  }
}

async function passOn(request: Request, origin: string) {
  const { pathname, search } = new URL(request.url);
  const headers = new Headers(request.headers);
  // Asks for unpacked answers: fetch would unpack a packed one but leave its content-encoding
  // header, which would then no longer fit the body.
  headers.set('accept-encoding', 'identity');
  // Redirects are handed back for the browser to follow, so that it learns the new address itself.
  const response = await fetch(origin + pathname + search, {
    method: request.method,
    headers,
    body: request.body,
    redirect: 'manual',
    duplex: 'half',
  } as RequestInit);
  const answered = new Headers(response.headers);
  for (const name of ['connection', 'keep-alive', 'transfer-encoding']) answered.delete(name); // HTTP/2 knows none
  return new Response(response.body, { status: response.status, headers: answered });
}

/** Packs each text once, and gives it the addresses of these hosts in place of those that it was built with. */
function compressed(serve: Handler, addresses: [built: string, real: string][]): Handler {
  // Keyed by the whole address with its query, and kept as long as the host runs. This requires
  // that an address gives the same text every time; `serve` is still asked at each request, and
  // only replacing and packing are spared.
  const known = new Map<string, Buffer>();
  return async (request) => {
    const response = await serve(request);
    // Fonts, most images and any status but 200 pass through untouched; a redirect, for one, must
    // keep its status, which the new Response below does not carry over.
    if (!/text|json|svg/.test(response.headers.get('content-type') ?? '') || response.status !== 200)
      return response;

    let packed = known.get(request.url);
    if (!packed) {
      const text = addresses.reduce(
        (all, [built, real]) => all.replaceAll(built, real),
        await response.text(),
      );
      packed = brotliCompressSync(text, { params: { [constants.BROTLI_PARAM_QUALITY]: 9 } });
      known.set(request.url, packed);
    }
    const headers = new Headers(response.headers);
    headers.set('content-encoding', 'br');
    // The length has to be that of the packed bytes; the one copied from the answer would
    // contradict what is sent.
    headers.set('content-length', String(packed.length));
    return new Response(packed as BodyInit, { headers });
  };
}

function readBuiltAddresses(folder: string, page: { url: string }, api: { url: string }): [string, string][] {
  // The file in the build folder records the variables the page was built with. Both addresses
  // have to be in it, as the `!` checks nothing at run time.
  const { env } = JSON.parse(readFileSync(join(folder, '.built-for.json'), 'utf8')) as {
    env: Record<string, string>;
  };
  return [
    [env.NEXT_PUBLIC_SHARED_WEBAPP_URL!, page.url],
    [env.NEXT_PUBLIC_WEBAPP_BACKEND_DIRECT_URL!, api.url],
  ];
}
