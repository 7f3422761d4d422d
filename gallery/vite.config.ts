import { resolve } from 'node:path';

import tailwindcss from '@tailwindcss/vite';
import react from '@vitejs/plugin-react';
import { defineConfig, type Plugin } from 'vite';

import { readImageFile } from '../backend/caisy/imageService';

/** The developer's catalogue of the design system; no part of the program's bundle. */
export default defineConfig({
  root: import.meta.dirname,
  resolve: { alias: { '@': resolve(import.meta.dirname, '../src') } },
  plugins: [react(), tailwindcss(), contentImages()],
  // Pages load one by one; their packages are to be ready all the same.
  optimizeDeps: { entries: ['main.tsx', 'pages/*.tsx'] },
});

/** The images of the sample content, where the local backend would have them. */
function contentImages(): Plugin {
  return {
    name: 'content-images',
    configureServer({ middlewares }) {
      middlewares.use('/caisy/', (request, response) => {
        const { pathname, searchParams } = new URL(request.url ?? '/', 'http://localhost');
        void readImageFile(pathname.slice(1), searchParams.get('w')).then((image) =>
          response.writeHead(image ? 200 : 404, { 'content-type': 'image/svg+xml' }).end(image),
        );
      });
    },
  };
}
