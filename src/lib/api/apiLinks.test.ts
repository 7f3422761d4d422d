import { expect, test, vi } from 'vitest';

import { apiClient } from '.';
import { SilenceError } from './patience';

vi.mock('./links', () => new Promise<never>(() => {}));

test('a call waits for the code that sends it, but not for ever', async () => {
  vi.useFakeTimers();
  const called = apiClient.badges.getBadges.query().catch((error: Error) => error.cause);
  await vi.advanceTimersByTimeAsync(26_000);
  expect(await called).toBeInstanceOf(SilenceError);
});
