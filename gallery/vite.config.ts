import { resolve } from 'node:path';

import tailwindcss from '@tailwindcss/vite';
import react from '@vitejs/plugin-react';
import { defineConfig } from 'vite';

/** The developer's catalogue of the design system; no part of the program's bundle. */
export default defineConfig({
  root: import.meta.dirname,
  resolve: { alias: { '@': resolve(import.meta.dirname, '../src') } },
  plugins: [react(), tailwindcss()],
  // Pages load one by one; their packages are to be ready all the same.
  optimizeDeps: { entries: ['main.tsx', 'pages/*.tsx'] },
});
