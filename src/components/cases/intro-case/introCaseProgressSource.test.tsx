import { act, renderHook } from '@testing-library/react';
import { isGameDone } from '@veltrana/shared/cases/progress';
import { beforeEach, expect, test, vi } from 'vitest';

import { USER_STORAGE_KEYS } from '@/lib/userData';

const played = {
  answeredAt: '2027-01-01T12:00:00.000Z',
  progressState: 'completed',
  wasSolvedCorrectly: false,
};
const setup = { caseId: 'fall', gameIds: ['spiel', 'gutachten'], leftOutGameIds: ['gutachten'] };

beforeEach(() => {
  sessionStorage.clear();
  vi.resetModules();
});

/** As the page starts with what the tab holds. */
async function startWith(state: unknown, version = 1) {
  sessionStorage.setItem(USER_STORAGE_KEYS.caseDemo, JSON.stringify({ state, version }));
  const { introCaseProgressSource } = await import('./introCaseProgressSource');
  const source = introCaseProgressSource(setup);
  const { result } = renderHook(() => ({
    progress: source.useCaseProgress('fall').caseProgress?.progressState,
    games: source.useGamesProgress({ queryType: 'byCaseId', caseId: 'fall' }).data ?? [],
  }));
  return () => [result.current.progress, ...setup.gameIds.map((id) => isGameDone(result.current.games, id))];
}

const caseProgress = { fall: 'completing-tests' };
test.each([
  ['comes back', { caseProgress, gameResults: { spiel: played } }, ['completing-tests', true, true]],
  [
    'counts as unplayed while a game is open',
    { caseProgress, gameResults: { spiel: { ...played, progressState: 'not-started' } } },
    ['completing-tests', false, true],
  ],
  [
    'is given up whole when a part of it is unusable',
    { caseProgress: { fall: 'fertig' }, gameResults: { spiel: played } },
    ['not-started', false, true],
  ],
  ['may be missing', undefined, ['not-started', false, true]],
])('what a visitor did %s', async (_what, state, expected) => {
  expect((await startWith(state))()).toEqual(expected);
});

test('a case that begins anew forgets its own games only', async () => {
  const read = await startWith({ caseProgress, gameResults: { spiel: played, fremd: played } }, 0);
  const { useIntroCaseDemoStore } = await import('@/stores/introCaseDemo.store');
  act(() => useIntroCaseDemoStore.getState().resetCase('fall', setup.gameIds));
  expect(read()).toEqual(['not-started', false, true]);
  expect(Object.keys(useIntroCaseDemoStore.getState().gameResults)).toEqual(['fremd']);
});
