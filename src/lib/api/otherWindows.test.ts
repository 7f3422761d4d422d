import { QueryObserver } from '@tanstack/react-query';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';

import { followOtherWindows } from './otherWindows';
import { CHANGES_ELSEWHERE, queryClient } from './queryClient';

let stop: () => void;
beforeEach(() => {
  queryClient.clear();
  queryClient.mount();
  stop = followOtherWindows();
});
afterEach(() => {
  stop();
  queryClient.unmount();
});

test('what was written in another window is read when somebody comes back, and nothing that holds for long', async () => {
  const read = vi.fn((area: unknown) => Promise.resolve(area));
  const show = (area: string, staleTime: number) => {
    const queryKey = [[area, 'get'], { type: 'query', staleTime }];
    const list = new QueryObserver(queryClient, { queryKey, staleTime, queryFn: () => read(area) });
    return list.subscribe(() => {});
  };
  const leave = [
    show('flashcards', CHANGES_ELSEWHERE.staleTime),
    show('flashcards', Infinity),
    show('lernplaner', CHANGES_ELSEWHERE.staleTime),
  ];
  await vi.waitFor(() => expect(queryClient.isFetching()).toBe(0));
  read.mockClear();

  const otherWindow = new BroadcastChannel('veltrana-writes');
  for (let written = 0; written < 20; written++) otherWindow.postMessage('flashcards');
  const isOutdated = () => queryClient.getQueryCache().findAll({ stale: true }).length === 1;
  await vi.waitFor(() => expect(isOutdated()).toBe(true));
  expect(read).not.toHaveBeenCalled();
  window.dispatchEvent(new Event('focus'));
  await vi.waitFor(() => expect(isOutdated()).toBe(false));
  expect(read.mock.calls).toEqual([['flashcards']]);

  otherWindow.close();
  leave.forEach((end) => end());
});
