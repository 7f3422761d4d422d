import { defineConfig } from 'vitest/config';

/** The real program, driven from outside: built page, main process, local backend. */
export default defineConfig({
  test: {
    include: ['e2e/**/*.test.ts'],
    globalSetup: 'e2e/support/buildFirst.ts',
    environment: 'node',
    env: { NODE_ENV: 'production' }, // or the builds that tests make would be development builds
    testTimeout: 60_000,
    hookTimeout: 120_000,
    expect: { poll: { timeout: 20_000 } }, // only what never comes should fail, also on a busy machine
  },
});
