import { beforeEach, vi } from 'vitest';

const fetchAnything = globalThis.fetch;

/** Tests ask nobody but the servers that they started themselves. */
globalThis.fetch = async (input, init) => {
  const address = input instanceof Request ? input.url : String(input);
  if (!/^http:\/\/(localhost|127\.0\.0\.1)[:/]/.test(address)) throw new TypeError('Failed to fetch');
  return fetchAnything(input, init);
};

beforeEach(() => void vi.useRealTimers());
