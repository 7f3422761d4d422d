/*
 * Routes each request of the page to one source. Another host gets a 404, API paths go to the
 * backend, and the rest comes from the development server if there is one, otherwise from the
 * bundle on disk. In both of these cases a path that names no file falls back to the page
 * document, so that a reload on one of the page's own routes works.
 */
import { open } from 'node:fs/promises';
import path from 'node:path';
import { Readable } from 'node:stream';

import { DESKTOP_APP_HOST } from '@/lib/desktop/contract';

import { getContentType, resolveBundlePath } from '../shared/bundle-path';

export type AppRequestServices = {
  /** Serves the page while it is being developed. */
  devServerUrl?: string;
  /**
   * Receives the request untouched, and its answer goes back to the page as it is.
   */
  forwardToBackend: (request: Request) => Promise<Response>;
  /** The page document. */
  indexPath: string;
  rendererRoot: string;
};

/** Answers everything that the page requests of its own origin. */
export function createAppRequestHandler(services: AppRequestServices) {
  const { devServerUrl, forwardToBackend, indexPath, rendererRoot } = services;

  return async function answerAppRequest(request: Request): Promise<Response> {
    const { host, pathname, search } = new URL(request.url);
    if (host !== DESKTOP_APP_HOST) return notFound();
    // Stands before the development server, so API calls reach the backend in development too. The
    // slash in the prefix keeps /apis out.
    if (pathname === '/api' || pathname.startsWith('/api/')) return forwardToBackend(request);
    if (devServerUrl) return askDevServer(devServerUrl, pathname, search, request.headers.get('accept'));

    const file = resolveBundlePath(rendererRoot, pathname);
    if (!file) return notFound();
    // Addresses of the page's own routes name no file: its router reads them from the page document.
    const answer = (await serveFile(file)) ?? (isRoute(pathname) && (await serveFile(indexPath)));
    return answer || notFound();
  };
}

async function serveFile(file: string): Promise<Response | null> {
  const handle = await open(file).catch(() => null);
  const stats = await handle?.stat().catch(() => null);
  // A folder may open but is no file, so its handle is closed here. For a file, the read stream
  // closes the handle when it ends.
  if (!handle || !stats?.isFile()) {
    await handle?.close();
    return null;
  }
  const headers = { 'content-length': String(stats.size), 'content-type': getContentType(file) };
  return new Response(Readable.toWeb(handle.createReadStream()) as ReadableStream<Uint8Array>, { headers });
}

function isRoute(pathname: string) {
  // Only the last segment counts: /flashcards/sets/abc is a route, /assets/gone.js is not.
  return path.posix.extname(pathname) === '';
}

function notFound() {
  return new Response('Not found', { status: 404 });
}

async function askDevServer(devServerUrl: string, pathname: string, search: string, accept: string | null) {
  const init = { headers: { accept: accept ?? '*/*' } };
  const target = devServerUrl + pathname + search;

  let answer: Response;
  // fetch rejects when no answer comes at all. A status such as 404 or 500 is an answer and passes
  // on to the last line.
  try {
    answer = await fetch(target, init);
  } catch (error) {
    console.error('[protocol] dev server unreachable', target, error);
    return new Response('Dev server unreachable', { status: 502 });
  }
  // The server knows no file for /library, so its 404 is replaced by the document at /. A missing
  // /gone.js keeps its 404.
  return answer.status === 404 && isRoute(pathname) ? fetch(`${devServerUrl}/`, init) : answer;
}
