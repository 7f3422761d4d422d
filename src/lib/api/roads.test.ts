import { QueryObserver } from '@tanstack/react-query';
import { TRPCClientError } from '@trpc/client';
import { describe, expect, test, vi } from 'vitest';

import { BackendFetchError } from './backendFetch';
import { eventSourceObserver } from './eventSourceObserver';
import { roadOf } from './links';
import { SilenceError } from './patience';
import { queryClient, shouldRetryQuery } from './queryClient';

test.each([
  ['query', 'forum.getOverview', 'batch'],
  ['query', 'forum.getQuestions', 'post'],
  ['query', 'forum.getQuestionsCount', 'post'],
  ['query', 'contentChat.ask', 'ai'],
  ['query', 'ai.generateAiFlashcards', 'ai'],
  ['mutation', 'forum.postAnswer', 'write'],
  ['mutation', 'productAnalytics.captureEvents', 'beacon'],
  ['subscription', 'sse.onEvent', 'events'],
] as const)('the %s %s travels by %s', (type, path, road) => {
  expect(roadOf({ type, path, signal: null })).toBe(road);
});

describe('a failed query is tried again', () => {
  const answered = (httpStatus: number) =>
    Object.assign(new TRPCClientError('Answered'), { data: { httpStatus } });
  const gateway = (status: number, reason?: 'maintenance') =>
    TRPCClientError.from(new BackendFetchError('Backend answered', status, reason));

  test.each<[string, number, Error, boolean]>([
    ['after no answer', 0, new TypeError('Failed to fetch'), true],
    ['a second time', 1, new TypeError('Failed to fetch'), true],
    ['but no third time', 2, new TypeError('Failed to fetch'), false],
    ['after 500', 0, answered(500), true],
    ['after a time-out', 0, answered(408), true],
    ['not after 404', 0, answered(404), false],
    ['after 429', 0, answered(429), true],
    ['not at once after a long silence', 0, TRPCClientError.from(new SilenceError()), false],
    ["after the gateway's 503", 0, gateway(503), true],
    ["not after the gateway's 413", 0, gateway(413), false],
    ['not while the backend refuses this build', 0, gateway(503, 'maintenance'), false],
    ["not after another service's 403", 0, Object.assign(new Error('Token'), { status: 403 }), false],
  ])('%s', (_case, earlierFailures, error, isTried) => {
    expect(shouldRetryQuery(earlierFailures, error)).toBe(isTried);
  });
});

test('what failed on a screen comes by itself when the backend answers again', async () => {
  vi.useFakeTimers();
  vi.spyOn(console, 'warn').mockReturnValue();
  const answer = vi.fn(() => Promise.resolve('Lena')).mockRejectedValueOnce(new TypeError('Failed to fetch'));
  const shown = new QueryObserver(queryClient, { queryKey: ['name'], queryFn: answer, retry: false });
  const leave = shown.subscribe(() => {});
  await vi.advanceTimersByTimeAsync(1000);
  expect(shown.getCurrentResult().isError).toBe(true);

  await vi.advanceTimersByTimeAsync(60_000);
  expect(shown.getCurrentResult().data).toBe('Lena');
  expect(answer).toHaveBeenCalledTimes(2);
  leave();
  vi.useRealTimers();
});

test('whoever observes the event stream hears of the newest one', () => {
  class Stream extends EventTarget {
    readyState = 0;
  }
  const ObservedStream = eventSourceObserver.wrap(Stream as unknown as typeof EventSource);
  const heard = { onCreated: vi.fn<() => void>(), onPing: vi.fn<() => void>() };
  expect(eventSourceObserver.readyState()).toBeUndefined();

  const leave = eventSourceObserver.observe(heard);
  const stream = new ObservedStream('/');
  stream.dispatchEvent(new Event('open'));
  stream.dispatchEvent(new Event('ping'));
  leave();
  stream.dispatchEvent(new Event('ping'));

  expect(eventSourceObserver.readyState()).toBe(0);
  expect(heard.onCreated).toHaveBeenCalledOnce();
  expect(heard.onPing).toHaveBeenCalledOnce();
});
