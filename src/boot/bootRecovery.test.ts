// @vitest-environment-options { "url": "app://veltrana/library" }
import { afterAll, expect, test, vi } from 'vitest';

// The stubbed globals would otherwise outlive this test.
afterAll(() => vi.unstubAllGlobals());

// The page's address has the scheme `app:`, set by the environment options at the top, and the
// relative report address has to be resolved against it.
test('the desktop app has no cache to refresh: a missing script is an error at once, and told once', async () => {
  const send = vi.fn(() => Promise.resolve(new Response()));
  vi.stubGlobal('fetch', send);
  vi.stubGlobal('__RELEASE__', 'desktop@1.0.0');
  vi.stubGlobal('__BOOT_REPORT_URL__', '/api/monitoring/boot');
  vi.spyOn(console, 'error').mockReturnValue();
  document.body.innerHTML = `
    <div id="initial-error" hidden><p id="initial-error-message">Nicht geladen.</p></div>
    <script type="text/plain" src="app://veltrana/assets/index.js"></script>`;

  // All globals and the markup are in place before this import, since a plain script does its work
  // as it loads.
  await vi.importActual('./bootRecovery'); // a plain script, no module
  const script = document.querySelector('script')!;
  script.type = 'module'; // only now, as nothing can be loaded here
  // Fired twice on purpose: the message must end the page's text, and the list of calls below
  // allows exactly one report.
  script.dispatchEvent(new Event('error'));
  script.dispatchEvent(new Event('error'));

  expect(document.getElementById('initial-error')?.hidden).toBe(false);
  expect(document.body.textContent).toMatch(/Nicht geladen. Fehler: Skript konnte nicht geladen werden.\s*$/);
  // Nothing may be left in the storage.
  expect(sessionStorage).toHaveLength(0);
  expect(send.mock.calls).toEqual([
    [
      'app://veltrana/api/monitoring/boot',
      expect.objectContaining({
        method: 'POST',
        headers: { 'content-type': 'text/plain' },
        body: expect.stringContaining('"kind":"load-error","release":"desktop@1.0.0"}'),
      }),
    ],
  ]);
});
