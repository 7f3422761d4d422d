import { setTimeout } from 'node:timers/promises';

import { QueryObserver } from '@tanstack/react-query';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';

import { followOtherWindows } from './otherWindows';
import { CHANGES_ELSEWHERE, queryClient } from './queryClient';

let stop: () => void;
beforeEach(() => {
  queryClient.clear();
  stop = followOtherWindows();
});
afterEach(() => stop());

test('what was written in another window is outdated here, and nothing that holds for long', async () => {
  const ask = (queryKey: unknown[], staleTime: number) =>
    queryClient.fetchQuery({ queryKey, staleTime, queryFn: () => 'known' });
  const cards = [['flashcards', 'getStatistics'], { type: 'query' }];
  const review = [['flashcards', 'sets', 'getDueCards'], { type: 'query' }];
  const file = [['flashcards', 'getSignedUrl'], { type: 'query' }];
  const plan = [['lernplaner', 'getAll'], { type: 'query' }];
  await Promise.all([
    ask(cards, CHANGES_ELSEWHERE.staleTime),
    ask(review, Infinity),
    ask(file, 86_400_000),
    ask(plan, CHANGES_ELSEWHERE.staleTime),
  ]);

  const otherWindow = new BroadcastChannel('veltrana-writes');
  otherWindow.postMessage('flashcards');
  const isOutdated = (queryKey: unknown[]) => queryClient.getQueryState(queryKey)?.isInvalidated;
  await vi.waitFor(() => expect(isOutdated(cards)).toBe(true));
  expect([review, file, plan].map(isOutdated)).toEqual([false, false, false]);
  otherWindow.close();
});

test('many writes in another window are few readings here, and the last one shows', async () => {
  let written = 0;
  const read = vi.fn(async () => {
    const known = written;
    await setTimeout(50);
    return known;
  });
  const list = new QueryObserver(queryClient, {
    ...CHANGES_ELSEWHERE,
    queryKey: [['flashcards', 'getStatistics'], { type: 'query' }],
    queryFn: read,
  });
  const leave = list.subscribe(() => {});
  const shows = (known: number) => vi.waitFor(() => expect(list.getCurrentResult().data).toBe(known));
  await shows(0);

  const otherWindow = new BroadcastChannel('veltrana-writes');
  while (written < 20) {
    written++;
    otherWindow.postMessage('flashcards');
  }
  await shows(20);
  expect(read.mock.calls.length).toBeLessThan(10);
  otherWindow.close();
  leave();
});
