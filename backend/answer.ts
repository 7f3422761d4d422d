import { randomUUID } from 'node:crypto';
import { setTimeout as wait } from 'node:timers/promises';

import { fetchRequestHandler } from '@trpc/server/adapters/fetch';
import { logIdOf, REQUEST_ID_HEADER } from '@veltrana/shared/observability';
import { SUPPORT_VIEW_HEADER } from '@veltrana/shared/support-view';
import { ZodError } from 'zod';

import type { Backend, Route } from './area';
import { readSession } from './authentication/session';
import type { Handler } from './http';
import { refuseBuild } from './refuseBuild';
import { appRouter } from './router';
import { findWriteAnswer, keepWriteAnswer } from './writeAnswers';

/** Answers everything under the backend's address. Staff who look at an account get the backend for reading. */
export function createAnswer(backend: Backend, backendForReading: Backend): Handler {
  const { addresses, switches } = backend;
  const routes = new Map(Object.values(backend.areas).flatMap((area) => Object.entries(area.routes ?? {})));
  const trusted = new Set([...addresses.trustedOrigins, addresses.backendUrl, addresses.secureUrl]);

  async function answer(request: Request, pathname: string, requestId: string) {
    if (request.method === 'OPTIONS') return answerPreflight(request);
    if (pathname.startsWith('/api/') && !isAlwaysServed(pathname)) {
      if (switches.delayMs > 0) await wait(switches.delayMs);
      const refused = refuseBuild(request, switches);
      if (refused) return refused;
    }
    const isSupportView = request.headers.has(SUPPORT_VIEW_HEADER) && !isAboutStaff(pathname);
    const asked = isSupportView ? backendForReading : backend;
    if (pathname.startsWith('/api/trpc/')) return callProcedure(asked, request, requestId);
    if (isSupportView && pathname === '/api/auth/get-session') return answerCustomer(request, asked);
    // Signing in and out is about the browser's own session, which is that of the staff.
    if (isSupportView && (request.method !== 'GET' || pathname.startsWith('/api/auth/')))
      return refuseChange();
    if (pathname.startsWith('/api/auth/')) return backend.auth.handler(request);
    const route = findRoute(routes, `${request.method} ${pathname}`);
    return route ? callRoute(route, request, asked) : plainError(404, 'Not found');
  }

  return async (request) => {
    const { pathname } = new URL(request.url);
    const requestId = logIdOf(request.headers.get(REQUEST_ID_HEADER), 'reqId') ?? randomUUID();
    const origin = request.headers.get('origin');
    const isOwnPage = origin !== null && trusted.has(origin);
    // A file's signed address says all, and so does the token that the search wants; the desktop program's page asks
    // for both directly. Everything else is for this program's pages and for no other site.
    // better-auth knows more origins, those of the desktop program, and checks them itself.
    const isOpen = pathname.startsWith('/files/') || pathname.startsWith('/search/');
    const isForeign = origin !== null && !isOwnPage && !isOpen && !pathname.startsWith('/api/auth/');

    const response =
      isForeign && request.method !== 'GET'
        ? plainError(403, 'Unknown origin')
        : await answer(request, pathname, requestId);
    response.headers.set(REQUEST_ID_HEADER, requestId);
    response.headers.append('vary', 'origin');
    if (isOwnPage) {
      response.headers.set('access-control-allow-origin', origin);
      response.headers.set('access-control-allow-credentials', 'true');
      response.headers.set('access-control-expose-headers', REQUEST_ID_HEADER);
    } else if (isOpen) {
      response.headers.set('access-control-allow-origin', '*');
    }
    return response;
  };
}

async function callProcedure(backend: Backend, request: Request, requestId: string) {
  const { db } = backend;
  const session = await readSession(request, backend);
  // Queries with long inputs come by POST as well, but in batches.
  const isWrite = request.method === 'POST' && !new URL(request.url).searchParams.has('batch');
  const write = isWrite && !backend.isReadOnly && session && { userId: session.user.id, requestId };
  const earlier = write && findWriteAnswer(db, write);
  if (earlier) return new Response(earlier, { headers: { 'content-type': 'application/json' } });

  const response = await fetchRequestHandler({
    endpoint: '/api/trpc',
    req: request,
    router: appRouter,
    allowMethodOverride: true,
    createContext: () => ({ ...backend, request, requestId, session }),
    onError({ error, path }) {
      if (error.code === 'INTERNAL_SERVER_ERROR')
        console.error(`[trpc] ${path} (${requestId})`, error.cause ?? error);
    },
  });
  if (write && response.ok) keepWriteAnswer(db, write, await response.clone().text());
  return response;
}

async function callRoute(route: Route, request: Request, backend: Backend) {
  try {
    return await route(request, backend);
  } catch (error) {
    const isBadRequest = error instanceof SyntaxError || error instanceof ZodError;
    if (isBadRequest) return plainError(400, 'Invalid request');
    throw error;
  }
}

function findRoute(routes: ReadonlyMap<string, Route>, wanted: string) {
  const exact = routes.get(wanted);
  if (exact) return exact;
  for (const [pattern, route] of routes) {
    if (pattern.endsWith('/*') && wanted.startsWith(pattern.slice(0, -1))) return route;
  }
}

/** A build that is turned away still has to learn what it needs, and to report what went wrong. */
function isAlwaysServed(pathname: string) {
  return ['/api/health', '/api/desktop/version'].includes(pathname) || pathname.startsWith('/api/monitoring');
}

/** The session as the customer's own page reads it, without its secrets. */
async function answerCustomer(request: Request, backend: Backend) {
  const session = await readSession(request, backend);
  return Response.json(
    session && { session: { id: session.id, userId: session.user.id }, user: session.user },
  );
}

/** What staff do about the support view itself, and what went wrong in it, changes nothing of the customer's. */
function isAboutStaff(pathname: string) {
  return pathname.startsWith('/api/support-view/') || pathname.startsWith('/api/monitoring');
}

/** In the form that the page's authentication client and its uploads can tell by its code. */
function refuseChange() {
  return Response.json({ code: 'UNAUTHORIZED', message: 'Read-only support view' }, { status: 403 });
}

function answerPreflight(request: Request) {
  return new Response(null, {
    status: 204,
    headers: {
      'access-control-allow-methods': 'GET, POST, PUT',
      'access-control-allow-headers': request.headers.get('access-control-request-headers') ?? '',
      'access-control-max-age': '600',
    },
  });
}

function plainError(status: number, error: string) {
  return Response.json({ error }, { status });
}
