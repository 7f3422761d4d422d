import { extname } from 'node:path';

import type { Backend } from './area';
import { html, pageResponse } from './html';
import type { Handler } from './http';
import { KEEP_FOR_EVER, serveFile } from './staticFiles';

// Reports of a page that may not know the backend's address yet, and the analytics service's first-party path.
const ANSWERED_BY_THE_BACKEND = ['/api/monitoring', '/ph/'];

/** The web app's own origin: the built page, and the few addresses beside it that production has there too. */
export function createPageSite({ settings, switches }: Backend, askBackend: Handler): Handler {
  return async (request) => {
    const path = decodePath(new URL(request.url).pathname);
    if (ANSWERED_BY_THE_BACKEND.some((prefix) => path.startsWith(prefix))) return askBackend(request);
    if (request.method !== 'GET' && request.method !== 'HEAD') return new Response(null, { status: 405 });
    if (path === '/version.json' && switches.deployedRelease) {
      return Response.json({ release: switches.deployedRelease });
    }

    const cacheControl = path.startsWith('/assets/') ? KEEP_FOR_EVER : undefined;
    const file = await serveFile(request, settings.pageFolder, path, cacheControl);
    if (file) return file;
    // A missing file must not answer with the page: a script that gets HTML fails without saying why.
    if (extname(path)) return new Response('Not found', { status: 404 });
    return (
      (await serveFile(request, settings.pageFolder, 'index.html')) ??
      pageResponse(
        'Noch kein Build',
        html`<p>Die Seite ist noch nicht gebaut: <code>npm run build</code></p>`,
        { status: 503 },
      )
    );
  };
}

function decodePath(path: string) {
  try {
    return decodeURIComponent(path);
  } catch {
    return path;
  }
}
