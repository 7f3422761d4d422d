import { afterEach, expect, test, vi } from 'vitest';

import { uploadFiles } from './uploads';

afterEach(() => {
  vi.unstubAllGlobals();
  vi.useRealTimers();
});

test('a connection that falls silent ends the upload', async () => {
  vi.useFakeTimers();
  class SilentXmlHttpRequest extends EventTarget {
    upload = new EventTarget();
    open() {}
    setRequestHeader() {}
    send() {}
    abort() {}
  }
  vi.stubGlobal('XMLHttpRequest', SilentXmlHttpRequest);
  vi.stubGlobal('fetch', async () => Response.json([{ key: '1', url: 'https://files.example/1' }]));

  const upload = uploadFiles('imageUploader', { files: [new File(['%PDF-'], 'Skript.pdf')] });
  await vi.advanceTimersByTimeAsync(120_000);
  const { failed } = await upload;
  expect(failed).toMatchObject([{ error: { cause: { url: 'https://files.example/1' } } }]);
});
