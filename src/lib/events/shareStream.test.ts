import { afterEach, expect, test, vi } from 'vitest';

import { shareStream } from './shareStream';

afterEach(() => vi.unstubAllGlobals());

test('a page that is being left asks no more for the stream', async () => {
  const refusals = [new DOMException('', 'AbortError'), new DOMException('', 'InvalidStateError')];
  const request = vi.fn(() => {
    const refusal = refusals.shift();
    return refusal ? Promise.reject(refusal) : new Promise(() => {});
  });
  vi.stubGlobal('navigator', { locks: { request } });

  const listeners = { onBegun: vi.fn(), onData: vi.fn(), onRestored: vi.fn() };
  const stop = shareStream({ name: 'events', follow: () => () => {}, ...listeners });
  await new Promise((resolve) => setTimeout(resolve));
  stop();

  expect(request).toHaveBeenCalledTimes(2);
});
