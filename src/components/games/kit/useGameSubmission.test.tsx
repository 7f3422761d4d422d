import { act, renderHook } from '@testing-library/react';
import { beforeAll, expect, test, vi } from 'vitest';

import { queryClient } from '@/lib/api';
import { ApiProvider } from '@/lib/api/ApiProvider';
import { toast } from '@/lib/errorHandling/toasts';
import { hasUnsavedChanges } from '@/lib/unsavedChanges';

import type { GameViewProps } from './gameContext';
import { useGameSubmission } from './useGameSubmission';

const unitTest = {
  currentLearningPathId: 'pfad',
  currentLearningPathUnitTestId: 'test',
  totalGamesCount: 4,
  isLastUnit: false,
  onGameSubmitted: vi.fn<() => void>(),
};
const ruling = { recentRulingCaseId: 'urteil', totalGamesCount: 2 };
const lost = {
  gameResult: { gameType: 'FillGapsGame' as const, correct: false, correctAnswers: [], userAnswers: [] },
  wasSolvedCorrectly: false,
};
const stored = 'gamesProgress.setGameProgress';

// The writes are on their way, and stay so.
beforeAll(() => void vi.stubGlobal('fetch', () => new Promise(() => {})));

test.each<[where: string, Partial<GameViewProps>, writes: string[]]>([
  ['in a case', {}, [stored]],
  [
    'amid a unit test',
    { learningPathUnitTest: { ...unitTest, position: 2 } },
    [stored, 'learningPath.insertLearningPathUnitProgress'],
  ],
  [
    'at the end of a unit test',
    { learningPathUnitTest: { ...unitTest, position: 3 } },
    [stored, 'learningPath.insertLearningPathUnitCompletion'],
  ],
  ['amid a ruling', { recentRulingCaseTest: { ...ruling, position: 0 } }, [stored]],
  [
    'at the end of a ruling',
    { recentRulingCaseTest: { ...ruling, position: 1 } },
    [stored, 'recentRulingCaseProgress.setProgressState'],
  ],
])('a game lost %s', async (_where, context, writes) => {
  queryClient.clear();
  unitTest.onGameSubmitted.mockClear();
  const { result } = renderHook(() => useGameSubmission({ id: 'spiel', ...context }), {
    wrapper: ApiProvider,
  });

  act(() => result.current(lost));
  expect(unitTest.onGameSubmitted).toHaveBeenCalledTimes(context.learningPathUnitTest ? 1 : 0);
  const sent = queryClient.getMutationCache().getAll();
  expect(sent.map(({ options }) => [options.mutationKey?.[0]].flat().join('.'))).toEqual(writes);
});

test('a result is sent until it arrives, and a lasting outage is told once', async () => {
  vi.useFakeTimers();
  vi.spyOn(console, 'warn').mockReturnValue();
  const send = vi.fn(() => Promise.reject(new TypeError('Failed to fetch')));
  vi.stubGlobal('fetch', send);
  const told = vi.spyOn(toast, 'error');
  const { result } = renderHook(() => useGameSubmission({ id: 'spiel' }), {
    wrapper: ApiProvider,
  });

  act(() => result.current(lost));
  await vi.advanceTimersByTimeAsync(2000);
  expect(send.mock.calls.length).toBeGreaterThan(1);
  expect(told).not.toHaveBeenCalled();
  expect(hasUnsavedChanges()).toBe(true);
  await vi.advanceTimersByTimeAsync(600_000);
  expect(told).toHaveBeenCalledOnce();

  const answer = vi.fn(() => new Promise<never>(() => {}));
  vi.stubGlobal('fetch', answer);
  await vi.advanceTimersByTimeAsync(10_000);
  expect(answer).toHaveBeenCalledOnce();
  vi.useRealTimers();
});
