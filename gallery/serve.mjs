import { mkdtemp, rm } from 'node:fs/promises';
import { tmpdir } from 'node:os';
import { join } from 'node:path';

import { createServer } from 'vite';

/**
 * Serves the gallery on a free port. It watches nothing and shares no cache, so that neither an edit
 * nor a second run disturbs a check; a page that doesn't compile breaks only itself.
 */
export async function serveGallery() {
  const cacheDir = await mkdtemp(join(tmpdir(), 'veltrana-gallery-'));
  const server = await createServer({
    configFile: join(import.meta.dirname, 'vite.config.ts'),
    cacheDir,
    logLevel: 'error',
    server: { port: 0, hmr: false, watch: null },
  });
  await server.listen();

  return {
    address: server.resolvedUrls.local[0],
    async close() {
      await server.close();
      await rm(cacheDir, { recursive: true, force: true });
    },
  };
}
