/*
 * Checks which program the page believes it runs in, which version it reports and whether messages
 * get out, by faking the globals that a phone or desktop app would provide. The module is imported
 * afresh in each test, and the tests about detection stub their globals before that import, so
 * nothing worked out at load time carries over from an earlier case.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';

afterEach(() => vi.unstubAllGlobals());

beforeEach(() => vi.resetModules());

const webView = (injected: unknown) => ({
  // A string is passed on as raw JSON text, which lets a test inject broken JSON such as a lone
  // brace; other values are serialised.
  injectedObjectJson: () => (typeof injected === 'string' ? injected : JSON.stringify(injected)),
  postMessage: vi.fn<(message: string) => void>(),
});

const desktop = { platform: { appVersion: '1.4.0', platform: 'win32' } };

const nothing = { client: 'web', version: null, release: undefined };

// In the last row both apps are claimed. isDesktop is asked first, so desktop wins; the mobile
// version stays null because no veltranaAppVersion is set, and the release comes from the desktop
// bridge.
test.each([
  ['a browser', {}, nothing],
  [
    'the phone app',
    { ReactNativeWebView: webView({ isVeltranaMobileApp: true, veltranaAppVersion: '2.1' }) },
    { client: 'mobile-app', version: '2.1', release: undefined },
  ],
  [
    'an older phone app',
    { isVeltranaMobileApp: true, veltranaAppVersion: '1.9' },
    { client: 'mobile-app', version: '1.9', release: undefined },
  ],
  ['a claim that is only text', { ReactNativeWebView: webView({ isVeltranaMobileApp: 'true' }) }, nothing],
  [
    'the desktop app',
    { veltranaDesktop: desktop, isVeltranaMobileApp: true },
    { client: 'desktop', version: null, release: '1.4.0' },
  ],
])('%s', async (_case, globals, expected) => {
  for (const [name, value] of Object.entries(globals)) vi.stubGlobal(name, value);
  const page = await import('./currentAppClient');

  expect({
    client: page.getCurrentAppClient(),
    version: page.getMobileAppVersion(),
    release: page.getClientRelease(),
  }).toEqual(expected);
});

test('damaged injected values leave the decision to the window', async () => {
  const logged = vi.spyOn(console, 'error').mockReturnValue();
  vi.stubGlobal('ReactNativeWebView', webView('{'));
  vi.stubGlobal('isVeltranaMobileApp', true);
  const { isMobileApp } = await import('./currentAppClient');

  expect(isMobileApp()).toBe(true);
  // The parse error is logged, not thrown, and the injected values count as empty, so the flag on
  // window decides.
  expect(logged).toHaveBeenCalledWith('[WebView Bridge]', expect.any(SyntaxError));
});

test('messages reach the phone app, and only it', async () => {
  const { postToMobileApp } = await import('./currentAppClient');
  expect(postToMobileApp({ type: 'goBack' })).toBe(false);

  // Stubbed after the import on purpose: the bridge is looked up at the time of the call.
  const view = webView({});
  vi.stubGlobal('ReactNativeWebView', view);
  expect(postToMobileApp({ type: 'openExternalUrl', url: 'https://www.veltrana.de' })).toBe(true);
  expect(view.postMessage).toHaveBeenCalledWith('{"type":"openExternalUrl","url":"https://www.veltrana.de"}');
});
