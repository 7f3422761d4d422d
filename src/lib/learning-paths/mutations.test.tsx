/*
 * Checks that the mutation hooks write their result into the cached progress without a new read.
 * Both tests stub the backend, seed the progress query with an empty record, run the hooks and
 * look at the cache. The seeding has to come before the mutations, because the cache update does
 * nothing while the query holds no data.
 */
import { act, renderHook } from '@testing-library/react';
import { afterEach, expect, test, vi } from 'vitest';

import { queryClient } from '@/lib/api';
import { ApiProvider } from '@/lib/api/ApiProvider';
import { stubBackend } from '@/lib/api/stubBackend.testing';

import {
  useInsertLearningPathUnitCompletion,
  useInsertLearningPathUnitProgress,
  useSetLearningPathProgressMutation,
  useStartUnitEarlyMutation,
} from './mutations';
import { learningPathQueries } from './queries';

// Stubbed globals would otherwise carry over into the next test.
afterEach(() => vi.unstubAllGlobals());

test('a path that was started, and a lesson opened early, show before the progress is read again', async () => {
  stubBackend({});
  const { queryKey } = learningPathQueries.progress();
  queryClient.setQueryData(queryKey, {});
  const { result } = renderHook(
    () => ({ start: useSetLearningPathProgressMutation(), open: useStartUnitEarlyMutation() }),
    { wrapper: ApiProvider },
  );
  await act(() => result.current.start.mutateAsync({ learningPathId: 'pfad', progressState: 'in-progress' }));
  await act(() =>
    result.current.open.mutateAsync({
      learningPathId: 'pfad',
      learningPathUnitId: 'zwei',
      completedUnitsCountAtStart: 0,
      currentOpenSequentialUnitIdAtStart: 'eins',
    }),
  );
  // Starting and opening change different fields of one record, so this also shows that the second
  // update keeps what the first wrote. The dates stay unchecked.
  expect(queryClient.getQueryData(queryKey)).toMatchObject({
    pfad: {
      progress: { progressState: 'in-progress' },
      unitEarlyStarts: [{ learningPathUnitId: 'zwei' }],
    },
  });
});

test('a test is finished with its last answer, and stays so while wrong ones are solved anew', async () => {
  stubBackend({});
  const { queryKey } = learningPathQueries.progress();
  // Both tests use the same query client, so this replaces whatever is cached under 'pfad'.
  queryClient.setQueryData(queryKey, {});
  const { result } = renderHook(
    () => ({ answer: useInsertLearningPathUnitProgress(), finish: useInsertLearningPathUnitCompletion() }),
    { wrapper: ApiProvider },
  );
  const test = { learningPathId: 'pfad', learningPathUnitTestId: 'test' };
  const shown = () => queryClient.getQueryData(queryKey)?.pfad?.unitCompletions;
  await act(() => result.current.answer.mutateAsync(test));
  expect(shown()).toEqual([{ learningPathUnitTestId: 'test', completedAt: null }]);
  await act(() => result.current.finish.mutateAsync(test));
  await act(() => result.current.answer.mutateAsync(test));
  // The later answer passes null as its date, yet the recorded one stays. A single entry shows
  // that it was replaced, not added.
  expect(shown()).toEqual([{ learningPathUnitTestId: 'test', completedAt: expect.any(Date) }]);
});
