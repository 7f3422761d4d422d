/*
 * Drives one launched program from both ends: `program.app.evaluate` sets up handlers in the main
 * process, `program.page.evaluate` uses them from the page, and `backend.seen` tells what arrived
 * behind the scheme's handler. The functions given to `evaluate` get the test's values as
 * arguments, and what a later call needs is kept on `globalThis` over there. The program is
 * launched once for the whole file, so handlers that one test sets are still in place for the
 * tests after it.
 */
import { afterAll, beforeAll, expect, test } from 'vitest';

import { type Bridge, type Fixture, launchFixture, waitFor } from './fixture/launch.ts';

/**
 * Exists in the page only, so it may be used only inside functions given to `page.evaluate`; here
 * it is a mere type.
 */
declare const bridge: Bridge;

let program: Fixture;

beforeAll(async () => {
  program = await launchFixture();
});
afterAll(() => program.close());

test('the bridge script has a world of its own, and its values reach the page whole', async () => {
  // These handlers have to be in place before the reload below, which starts a new document and
  // with it the bridge script that asks `at-start`.
  await program.app.evaluate(({ ipcMain }) => {
    ipcMain.on('at-start', (event) => {
      event.returnValue = { since: new Date(0), from: event.senderFrame?.url };
    });
    // A map with a typed array inside: plain JSON would turn both into ordinary objects, so this
    // shows that nested values keep their class.
    ipcMain.handle('bytes', (event, text: string) => [
      event.senderFrame?.url,
      new Map([[text, new Uint8Array(3)]]),
    ]);
    ipcMain.handle('broken', () => Promise.reject(new Error('No luck')));
  });
  await program.page.reload();

  // The bridge script gets `require` as a parameter, not as a global, and runs in another world,
  // so the page must find neither name.
  expect(await program.page.evaluate(() => ['leaked' in globalThis, 'require' in globalThis])).toEqual([
    false,
    false,
  ]);
  // `since` has to come back as a `Date`: it travels as a tagged 0, not as the text that
  // `JSON.stringify` alone would make of it.
  expect(await program.page.evaluate(() => bridge.atStart)).toEqual({
    since: new Date(0),
    from: 'app://fixture/',
  });
  // The class is checked where the value arrived, so that only a text and a boolean have to travel
  // on to the test.
  const answer = await program.page.evaluate(async () => {
    const [url, map] = (await bridge.invoke('bytes', 'ä')) as [string, Map<string, unknown>];
    return [url, map.get('ä') instanceof Uint8Array];
  });
  expect(answer).toEqual(['app://fixture/', true]);
  await expect(program.page.evaluate(() => bridge.invoke('broken'))).rejects.toThrow(
    "Error invoking remote method 'broken': Error: No luck",
  );
});

test('what the main process pushes arrives in order', async () => {
  await program.app.evaluate(({ ipcMain }) => {
    ipcMain.handle('burst', (event) => {
      // All 500 messages are sent before the handler returns, so they pile up instead of going out
      // one by one.
      for (let number = 0; number < 500; number++) event.sender.send('burst', number);
    });
  });
  const numbers = await program.page.evaluate(async () => {
    const heard: number[] = [];
    const isComplete = new Promise<void>((resolve) => {
      // `push` returns the new length, so the promise resolves with the 500th number. The listener
      // is added before `invoke` starts the burst; later, it could miss the first ones.
      bridge.on('burst', (number: number) => heard.push(number) === 500 && resolve());
    });
    await bridge.invoke('burst');
    await isComplete;
    return heard;
  });
  expect(numbers).toEqual(Array.from({ length: 500 }, (_, number) => number));
});

test('requests to the own scheme reach its handler with the addresses of that scheme', async () => {
  const answer = await program.page.evaluate(async () => {
    const read = async (address: string, method = 'GET') =>
      (await fetch(address, { method })).json() as Promise<object>;
    // One address is relative, the other names the own scheme outright, which works only because
    // `fetch` maps it first. Browsers send an `Origin` header with a same-origin POST but not with
    // a same-origin GET.
    return [await read('/backend/hello'), await read('app://fixture/backend/hello', 'POST')];
  });
  expect(answer).toEqual([{ page: 'app://fixture/' }, { page: 'app://fixture' }]);
});

test('event streams stay open side by side until the page lets go', async () => {
  const { page, backend } = program;
  await page.evaluate(async () => {
    // Ten is more than the six connections that HTTP/1.1 would get: four streams would then never
    // hear a message and the wait below would not end.
    const streams = Array.from({ length: 10 }, () => new EventSource('/backend/events'));
    Object.assign(globalThis, { streams });
    await Promise.all(streams.map((stream) => new Promise((resolve) => (stream.onmessage = resolve))));
  });
  expect(backend.seen.openStreams).toBe(10);
  await page.evaluate(() =>
    (globalThis as unknown as { streams: EventSource[] }).streams.forEach((one) => one.close()),
  );
  // Closing has to travel from the page through the server to the backend, so the count falls to 0
  // only after a while.
  await waitFor(() => expect(backend.seen.openStreams).toBe(0));
});

test('an upload streams through, and one that the page gives up is no whole one', async () => {
  const { page, backend } = program;
  // Sends `chunks` pieces of 10,000 bytes, then either closes the stream or aborts the request.
  // Gives the backend's answer as text, or the name of the error with which `fetch` failed.
  const upload = (chunks: number, isGivenUp: boolean) =>
    page.evaluate(
      async ([count, giveUp]) => {
        const abort = new AbortController();
        let sent = 0;
        const body = new ReadableStream({
          pull(controller) {
            // With a count of 20, the calls that find `sent` at 0 to 19 each add a piece, and the
            // 21st ends the upload: 200,000 bytes.
            if (sent++ < count) controller.enqueue(new Uint8Array(10_000));
            else if (giveUp) abort.abort();
            else controller.close();
          },
        });
        const init = { method: 'POST', body, duplex: 'half', signal: abort.signal };
        return fetch('/backend/upload', init).then(
          (response) => response.text(),
          (error: Error) => error.name,
        );
      },
      [chunks, isGivenUp] as const,
    );

  expect(await upload(20, false)).toBe('200000');
  // A streamed upload has no `content-length`, so the server holds back its end for
  // `LATE_RESET_MS`; a reset within that time breaks the copy off instead of completing it.
  expect(await upload(5, true)).toBe('AbortError');
  // The backend may never have heard of the second one; if it did, it saw it break off.
  expect(backend.seen.uploads.filter(({ isWhole }) => isWhole)).toEqual([{ bytes: 200_000, isWhole: true }]);
});

test('the policy that the handler sets holds, with the scheme in it', async () => {
  const result = await program.page.evaluate(async () => {
    const script = document.createElement('script');
    script.textContent = 'globalThis.isInlineRun = true';
    // An inline script runs during `append` if the policy allows it, so the flag can be read
    // without waiting.
    document.head.append(script);
    // A `fetch` that the policy blocks rejects with a `TypeError`.
    const outside = await fetch('https://example.com/').catch((error: Error) => error.name);
    return ['isInlineRun' in globalThis, outside];
  });
  expect(result).toEqual([false, 'TypeError']);
});

test('the program decides what the page may do', async () => {
  await program.app.evaluate(({ session, clipboard }) => {
    clipboard.clear();
    // Grants a single permission, so that each of the four calls below shows whether its own name
    // was asked for.
    session.defaultSession.setPermissionRequestHandler((_contents, permission, decide) => {
      decide(permission === 'clipboard-sanitized-write');
    });
  });
  const answers = await program.page.evaluate(async () => [
    await navigator.clipboard.writeText('§ 433').then(() => 'written'),
    await navigator.clipboard.readText().catch((error: Error) => error.name),
    await Notification.requestPermission(),
    await document.body.requestFullscreen().catch((error: Error) => error.name),
  ]);
  // A refused notification is an ordinary result, `denied`, while the refused clipboard and
  // fullscreen calls reject.
  expect(answers).toEqual(['written', 'NotAllowedError', 'denied', 'NotAllowedError']);
  expect(await program.app.evaluate(({ clipboard }) => clipboard.readText())).toBe('§ 433');

  await program.app.evaluate(({ session, clipboard }) => {
    session.defaultSession.setPermissionRequestHandler((_contents, _permission, decide) => decide(true));
    return clipboard.writeText('§ 985');
  });
  // Tried again until the page's clipboard has the text that the main process wrote.
  await waitFor(async () =>
    expect(await program.page.evaluate(() => navigator.clipboard.readText())).toBe('§ 985'),
  );
});

test('the main process hears the console and sees other servers’ answers', async () => {
  const { app, page, backend } = program;
  await app.evaluate(({ BrowserWindow, session }) => {
    const heard: string[] = [];
    // Kept on the main process's `globalThis`, because a later `evaluate` has to read it.
    Object.assign(globalThis, { heard });
    BrowserWindow.getAllWindows()[0]!.webContents.on('console-message', ({ level, message }) => {
      heard.push(`${level}: ${message}`);
    });
    session.defaultSession.webRequest.onHeadersReceived((details, answer) => {
      answer({ responseHeaders: { ...details.responseHeaders, 'x-seen': ['yes'] } });
    });
  });
  await page.evaluate(() => console.warn('Careful', 5));
  await waitFor(async () =>
    expect(await app.evaluate(() => (globalThis as unknown as { heard: string[] }).heard)).toContain(
      'warning: Careful 5',
    ),
  );

  const header = await app.evaluate(async ({ BrowserWindow }, url) => {
    const window = new BrowserWindow();
    await window.loadURL(`${url}/page`);
    // The window shows a page of the backend itself, not of the own scheme. `/other` has the same
    // origin, so the script may read the added header without any CORS permission.
    const code = "fetch('/other').then((response) => response.headers.get('x-seen'))";
    const seen: unknown = await window.webContents.executeJavaScript(code);
    window.destroy();
    return seen;
  }, backend.url);
  expect(header).toBe('yes');
});
