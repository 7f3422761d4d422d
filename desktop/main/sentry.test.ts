/*
 * Checks what the monitoring module does before, during and after its start, with the SDK and
 * Electron replaced by fakes. The module reads its configuration while loading and keeps its state
 * in module variables, so each test imports it afresh, after the environment has been prepared.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';

/**
 * Vitest moves `vi.mock` above the imports, so the object its factory returns has to be hoisted as
 * well.
 */
const sdk = vi.hoisted(() => ({
  addBreadcrumb: vi.fn(),
  captureException: vi.fn(),
  close: vi.fn(() => Promise.resolve(true)),
  // One integration that must be filtered out and one that must survive, as the first test expects
  // of `init`.
  getDefaultIntegrations: () => [{ name: 'Console' }, { name: 'ElectronNet' }],
  init: vi.fn(),
  lastEventId: () => '0123456789abcdef0123456789abcdef',
  logger: { info: vi.fn() },
  setUser: vi.fn(),
}));

vi.mock('@sentry/electron/main', () => sdk);
vi.mock('electron', () => ({
  app: {
    getPath: () => '/tmp',
    getVersion: () => '1.4.0',
    isPackaged: false,
    on() {},
    setName() {},
    setPath() {},
  },
  net: { isOnline: () => true },
}));

beforeEach(() => {
  // Without it the second test would get the SDK and the user that the first one left in the
  // module.
  vi.resetModules();
  vi.clearAllMocks();
  vi.stubEnv('BACKEND_URL', 'https://api.example');
  vi.stubEnv('WEBAPP_URL', 'https://app.example');
  vi.stubEnv('WEBSITE_URL', 'https://www.example');
  vi.stubEnv('DEPLOYMENT_ENVIRONMENT', 'staging');
  vi.stubEnv('NEXT_PUBLIC_WEBAPP_SENTRY_TEST_DSN', 'https://key@monitoring.example/1');
});

afterEach(() => vi.unstubAllEnvs());

test('what failed before the SDK ran is sent once it does, and a failed update leaves its reference', async () => {
  const { mainLogger, reportUpdateFailure, setMainSentryUser, startMainSentry } = await import('./sentry');
  const record = vi.fn();
  const early = new Error('early');
  mainLogger.reportError(early);
  setMainSentryUser('u1');
  // Until the start has succeeded, the error waits in the logger and the user id in the module.
  expect(sdk.captureException).not.toHaveBeenCalled();

  await startMainSentry(record);
  expect(sdk.captureException).toHaveBeenCalledWith(early);
  expect(sdk.setUser).toHaveBeenCalledWith({ id: 'u1' });
  expect(sdk.init).toHaveBeenCalledWith(
    expect.objectContaining({
      release: 'desktop@1.4.0',
      tunnel: 'https://api.example/api/monitoring',
      defaultIntegrations: [{ name: 'ElectronNet' }],
    }),
  );

  // Both failures fall into one episode. The network failure yields no reference for support, yet
  // it doesn't swallow the signature failure that follows.
  reportUpdateFailure(new Error('x'), 'network');
  expect(record).not.toHaveBeenCalled();
  reportUpdateFailure(new Error('x'), 'signature');
  expect(record).toHaveBeenCalledWith({ errorId: null, eventId: sdk.lastEventId() });
});

test('an SDK that fails to start leaves the console', async () => {
  const print = vi.spyOn(console, 'error').mockReturnValue();
  // Throws once only; the module must then close the SDK and go on without it.
  sdk.init.mockImplementationOnce(() => {
    throw new Error('too old');
  });
  // Kept as a namespace on purpose: a failed start replaces the exported `mainLogger`, and a
  // destructured copy would still be the old one.
  const monitoring = await import('./sentry');
  await monitoring.startMainSentry(() => {});
  expect(sdk.close).toHaveBeenCalledWith(0);
  expect(print).toHaveBeenCalledWith('[defect] desktop.sentry.init', expect.anything());

  // A later report goes straight to the console under its own operation, and the SDK hears nothing
  // of it.
  monitoring.mainLogger.reportError(new Error('later'), { operation: 'a.b' });
  expect(print).toHaveBeenLastCalledWith('[defect] a.b', expect.anything());
  expect(sdk.captureException).not.toHaveBeenCalled();
});
