import { randomUUID } from 'node:crypto';
import { setTimeout as wait } from 'node:timers/promises';

import { fetchRequestHandler } from '@trpc/server/adapters/fetch';
import { logIdOf, REQUEST_ID_HEADER } from '@veltrana/shared/observability';

import type { Area, Backend, Route } from './area';
import type { Handler } from './http';
import { refuseBuild } from './refusals';
import { appRouter, areas } from './router';

/** Answers everything under the backend's address. */
export function createAnswer(backend: Backend): Handler {
  const { addresses, switches } = backend;
  const routes = new Map(Object.values<Area>(areas).flatMap((area) => Object.entries(area.routes ?? {})));
  const trusted = new Set([...addresses.trustedOrigins, addresses.backendUrl, addresses.secureUrl]);

  async function answer(request: Request, requestId: string) {
    const { pathname } = new URL(request.url);
    if (request.method === 'OPTIONS') return answerPreflight(request);
    if (pathname.startsWith('/api/')) {
      if (switches.delayMs > 0) await wait(switches.delayMs, null, { signal: request.signal });
      const refused = isAlwaysServed(pathname) ? null : refuseBuild(request, switches);
      if (refused) return refused;
    }
    if (pathname.startsWith('/api/auth/')) return backend.auth.handler(request);

    // better-auth has checked its own; everything else changes only what pages of this program ask for.
    const origin = request.headers.get('origin');
    if (origin && !trusted.has(origin) && request.method !== 'GET') return plainError(403, 'Unknown origin');
    if (pathname.startsWith('/api/trpc/')) return callProcedure(backend, request, requestId);
    const route = findRoute(routes, `${request.method} ${pathname}`);
    return route ? route(request, backend) : plainError(404, 'Not found');
  }

  return async (request) => {
    const requestId = logIdOf(request.headers.get(REQUEST_ID_HEADER), 'reqId') ?? randomUUID();
    const response = await answer(request, requestId);
    response.headers.set(REQUEST_ID_HEADER, requestId);

    const origin = request.headers.get('origin');
    if (origin && trusted.has(origin)) {
      response.headers.set('access-control-allow-origin', origin);
      response.headers.set('access-control-allow-credentials', 'true');
      response.headers.set('access-control-expose-headers', REQUEST_ID_HEADER);
    }
    response.headers.append('vary', 'origin');
    return response;
  };
}

function callProcedure(backend: Backend, request: Request, requestId: string) {
  return fetchRequestHandler({
    endpoint: '/api/trpc',
    req: request,
    router: appRouter,
    createContext: async () => {
      // Only the page's own read may renew the session: this answer could not carry the new cookie.
      const found = await backend.auth.api.getSession({
        headers: request.headers,
        query: { disableRefresh: true },
      });
      const session = found && { id: found.session.id, user: found.user };
      return { ...backend, request, requestId, session };
    },
    onError({ error, path }) {
      if (error.code === 'INTERNAL_SERVER_ERROR')
        console.error(`[trpc] ${path} (${requestId})`, error.cause ?? error);
    },
  });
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
