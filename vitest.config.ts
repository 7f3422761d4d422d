import { resolve } from 'node:path';

import react from '@vitejs/plugin-react';
import { defineConfig } from 'vitest/config';

export default defineConfig({
  plugins: [react()],
  resolve: { alias: { '@': resolve(import.meta.dirname, 'src') } },
  test: {
    // A test that imports half the page takes its time on a busy machine; only one that hangs should fail for it.
    testTimeout: 60_000,
    hookTimeout: 60_000,
    expect: { poll: { timeout: 20_000 } },
    silent: 'passed-only',
    // Each test finds the world as it is, whatever the last one made of it.
    restoreMocks: true,
    sequence: { hooks: 'list' }, // the page goes before a test tidies up what it has filled
    env: { TZ: 'Europe/Berlin' }, // build machines run in UTC, where a day that is off by one shows nowhere
    projects: [
      {
        extends: true,
        test: {
          name: 'page',
          environment: 'happy-dom',
          include: ['{src,packages}/**/*.test.ts'],
          setupFiles: 'vitest.page.ts',
        },
      },
      {
        extends: true,
        test: {
          name: 'screens',
          environment: 'happy-dom',
          include: ['{src,packages}/**/*.test.tsx'],
          setupFiles: ['vitest.page.ts', 'vitest.screens.ts'],
        },
      },
      {
        extends: true,
        test: {
          name: 'node',
          environment: 'node',
          include: ['{desktop,backend,shell-host,scripts}/**/*.test.ts'],
        },
      },
    ],
  },
});
