/*
 * Plays a desktop menu's request against pages that open before or after it, with fake timers.
 */
import { act, render } from '@testing-library/react';
import { StrictMode } from 'react';
import { beforeEach, expect, test, vi } from 'vitest';

import { requestMenuIntent } from '@/stores/menuIntent.store';

import { MenuIntentConsumer } from './MenuIntentConsumer';

beforeEach(() => void vi.useFakeTimers());

const passTime = (ms: number) => act(() => void vi.advanceTimersByTime(ms));

/**
 * `StrictMode` runs effects twice on mounting and two consumers share one intent, yet a single
 * call may come out. The third consumer fails the test if a request for another intent reaches it.
 */
function openPage() {
  const onIntent = vi.fn<() => void>();
  render(
    <StrictMode>
      <MenuIntentConsumer intent="document" onIntent={onIntent} />
      <MenuIntentConsumer intent="document" onIntent={onIntent} />
      <MenuIntentConsumer intent="folder" onIntent={() => expect.unreachable()} />
    </StrictMode>,
  );
  return onIntent;
}

test.each([
  ['a page that opens in time does once what the menu asked for', 9_000, 1],
  ['one that takes too long does nothing', 10_000, 0],
])('%s', (_rule, loadingTime, calls) => {
  requestMenuIntent('document');
  vi.advanceTimersByTime(loadingTime);
  const onIntent = openPage();
  // Consumers act in a timeout, not at once, so even a delay of 0 has to be played.
  passTime(0);
  expect(onIntent).toHaveBeenCalledTimes(calls);
});

test('a page on screen does it at every request', () => {
  const onIntent = openPage();
  for (const calls of [1, 2]) {
    requestMenuIntent('document');
    passTime(0);
    expect(onIntent).toHaveBeenCalledTimes(calls);
  }
});
