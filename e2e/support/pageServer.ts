import { readFile } from 'node:fs/promises';
import { createServer, type IncomingMessage, type ServerResponse } from 'node:http';
import type { AddressInfo } from 'node:net';
import { extname, join, resolve } from 'node:path';

const TYPES: Record<string, string> = {
  '.css': 'text/css',
  '.html': 'text/html',
  '.js': 'text/javascript',
  '.png': 'image/png',
  '.svg': 'image/svg+xml',
  '.woff2': 'font/woff2',
};

/**
 * Serves the built page as a plain web host does, and can withhold its scripts: `held` ones never arrive, `refused`
 * ones answer as a deployment does that has just replaced them. Boot reports end up in `reports`. In place of the
 * backend it knows that nobody is signed in.
 */
export async function servePage(folder = resolve('dist')) {
  const page = { scripts: 'served' as 'served' | 'held' | 'refused', reports: [] as string[] };

  async function answer(request: IncomingMessage, response: ServerResponse) {
    const { pathname } = new URL(request.url ?? '/', 'http://localhost');
    if (pathname === '/api/monitoring/boot') {
      page.reports.push(Buffer.concat(await request.toArray()).toString());
      return response.writeHead(204).end();
    }

    if (pathname.startsWith('/api/')) {
      const { origin = '*', 'access-control-request-headers': headers = '' } = request.headers;
      response.setHeader('access-control-allow-origin', origin);
      response.setHeader('access-control-allow-credentials', 'true');
      response.setHeader('access-control-allow-headers', headers);
      return response.setHeader('content-type', 'application/json').end('null');
    }

    const extension = extname(pathname);
    if (extension === '.js' && page.scripts === 'held') return;
    if (extension === '.js' && page.scripts === 'refused') return response.writeHead(404).end();
    const file = join(folder, extension ? pathname : 'index.html');
    const content = await readFile(file).catch(() => null);
    response.writeHead(content ? 200 : 404, { 'content-type': TYPES[extname(file)] ?? 'text/plain' });
    response.end(content);
  }

  const server = createServer((request, response) => void answer(request, response));

  await new Promise<void>((started) => server.listen(0, '127.0.0.1', started));
  const { port } = server.address() as AddressInfo;

  return Object.assign(page, {
    address: `http://localhost:${port}`,
    close() {
      server.closeAllConnections();
      server.close();
    },
  });
}
