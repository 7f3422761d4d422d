import { resolve } from 'node:path';

import { createServer } from 'vite';

/** Serves the design system's catalogue with live reload. */
export default async function gallery() {
  const server = await createServer({
    configFile: resolve(import.meta.dirname, '../gallery/vite.config.ts'),
  });
  await server.listen();
  server.printUrls();
}
