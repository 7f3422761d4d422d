import { QueryObserver } from '@tanstack/react-query';
import { expect, test, vi } from 'vitest';

import { queryClient } from './queryClient';
import { isOutageOver } from './retryFailedQueries';

test.each(['on show', 'left'])('an answer from before a change is no news after it: %s', async (screen) => {
  let stored = 'before';
  const answers: (() => void)[] = [];
  const list = {
    queryKey: ['list', screen],
    queryFn: () => {
      const answer = stored;
      return new Promise<string>((resolve) => answers.push(() => resolve(answer)));
    },
  };
  const show = () => new QueryObserver(queryClient, list).subscribe(() => {});
  const leave = show();
  if (screen === 'left') leave();

  stored = 'after';
  void queryClient.invalidateQueries({ queryKey: ['list'] });
  void queryClient.invalidateQueries({ queryKey: list.queryKey });
  answers[0]!();
  await vi.waitFor(() => expect(queryClient.getQueryData(list.queryKey)).toBe('before'));
  if (screen === 'left') show();
  await vi.waitFor(() => expect(answers).toHaveLength(2));
  answers[1]!();
  await vi.waitFor(() => expect(queryClient.getQueryData(list.queryKey)).toBe('after'));
  expect(answers).toHaveLength(2);
});

test('a list that the page changes by itself is still read again when it was outdated', async () => {
  queryClient.setQueryData(['outdated'], 'before');
  await queryClient.invalidateQueries({ queryKey: ['outdated'] });
  queryClient.setQueryData(['outdated'], 'shown at once');
  expect(queryClient.getQueryState(['outdated'])).toMatchObject({
    data: 'shown at once',
    isInvalidated: true,
  });
});

test('who comes back to a window that was never hidden sees what is new', async () => {
  let stored = 'before';
  queryClient.mount();
  const list = { queryKey: ['beside'], queryFn: () => Promise.resolve(stored), staleTime: 0 };
  const leave = new QueryObserver(queryClient, list).subscribe(() => {});
  await vi.waitFor(() => expect(queryClient.getQueryData(list.queryKey)).toBe('before'));

  stored = 'after';
  window.dispatchEvent(new Event('focus'));
  await vi.waitFor(() => expect(queryClient.getQueryData(list.queryKey)).toBe('after'));
  leave();
  queryClient.unmount();
});

test('an outage is over once the backend answers something again, though other things stay broken', async () => {
  vi.spyOn(console, 'error').mockReturnValue(); // where reports go without monitoring
  vi.spyOn(console, 'warn').mockReturnValue();
  let isBack = false;
  const fail = () => Promise.reject(new TypeError('Failed to fetch'));
  const ask = (name: string, queryFn: () => Promise<string>) =>
    queryClient.fetchQuery({ queryKey: [name], queryFn, retry: false }).catch(() => {});
  await ask('broken', fail);
  await ask('page', () => (isBack ? Promise.resolve('there') : fail()));

  expect(await isOutageOver()).toBe(false);
  isBack = true;
  expect(await isOutageOver()).toBe(true);
});
