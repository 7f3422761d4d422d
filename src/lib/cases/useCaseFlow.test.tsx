import { QueryClientProvider } from '@tanstack/react-query';
import { act, renderHook } from '@testing-library/react';
import type { CaseProgressState } from '@veltrana/shared/cases/progress';
import type { Case } from '@veltrana/shared/library/records';
import { describe, expect, test } from 'vitest';

import { api, queryClient } from '@/lib/api';

import { CaseProgressSourceProvider } from './CaseProgressSource';
import type { CaseProgressSource } from './progressHooks';
import { serverCaseProgressSource } from './serverCaseProgress';
import { useCaseFlow } from './useCaseFlow';

const game = (id: string) => ({ __typename: 'FillInGapsGame' as const, id });

/** Games A, B and C stand between headings 1 to 4, B in a quote. */
function caseWithGames(linked: readonly string[]): Case {
  const heading = (id: string) => ({ type: 'heading', attrs: { id } });
  const link = (id: string) => ({ type: 'documentLink', attrs: { documentId: id, id: `block-${id}` } });
  const quote = { type: 'blockquote', attrs: { id: 'block-B' }, content: [link('B')] };
  const content = [heading('1'), link('A'), heading('2'), quote, heading('3'), link('C'), heading('4')];
  return {
    __typename: 'Case',
    id: 'fall',
    fullTextTasks: {
      json: { type: 'doc', content },
      connections: [
        null,
        { __typename: 'Callout', id: 'kasten' },
        { __typename: 'FillInGapsGame', id: '' },
        { __typename: 'CardSelectionGame', id: 'unfinished', game: { options: [] } },
        { __typename: 'DragNDropGameV2', id: 'damaged', categories: 'kaputt' as never },
        { __typename: 'GutachtenstilGame', id: 'without a solution', title: 'Wille', task: 'Prüfe.' },
        ...linked.map(game),
      ],
    },
  };
}

type Situation = { state?: CaseProgressState; done?: readonly string[]; linked?: readonly string[] };

function flowOf({ state, done = [], linked = ['A', 'B', 'C'] }: Situation) {
  const legalCase = caseWithGames(linked);
  let progressState = state;
  const source: CaseProgressSource = {
    ...serverCaseProgressSource,
    useCaseProgress: (caseId) => ({
      caseProgress: caseId && progressState ? { caseId, progressState } : undefined,
      error: null,
      isLoading: false,
    }),
    useGamesProgress: () =>
      ({
        data: done.map((gameId) => ({ gameId, results: [{ progressState: 'completed' }] })),
        error: null,
        isLoading: false,
      }) as unknown as ReturnType<CaseProgressSource['useGamesProgress']>,
  };
  const { result, rerender } = renderHook(() => useCaseFlow(legalCase, 'case'), {
    wrapper: ({ children }) => (
      <QueryClientProvider client={queryClient}>
        <CaseProgressSourceProvider source={source}>{children}</CaseProgressSourceProvider>
      </QueryClientProvider>
    ),
  });
  return {
    flow: result,
    become: (next: CaseProgressState) => {
      progressState = next;
      rerender();
    },
  };
}

describe('the text goes on behind the first unsolved game', () => {
  test.each([
    ['nothing played', { done: [] }, 'A', '1', ['2', 'block-B', '3', 'block-C', '4']],
    ['one played', { done: ['A'] }, 'B', '12', ['3', 'block-C', '4']],
    ['all played', { done: ['A', 'B', 'C'] }, undefined, '1234', []],
    ['no games', { linked: [] }, undefined, '1234', []],
    [
      'one that the text does not show',
      { linked: ['X', 'A'] },
      'A',
      '1',
      ['2', 'block-B', '3', 'block-C', '4'],
    ],
    [
      'linked in another order',
      { linked: ['B', 'A'], done: ['B'] },
      'A',
      '1',
      ['2', 'block-B', '3', 'block-C', '4'],
    ],
  ])('%s', (_case, situation, currentGameId, headings, hiddenBlockIds) => {
    const { flow } = flowOf({ state: 'completing-tests', ...situation });
    expect(flow.current).toMatchObject({ currentGameId, hiddenBlockIds, isShowingFullText: true });
    expect(flow.current.headings.map(({ attrs }) => attrs?.id).join('')).toBe(headings);
    expect(flow.current.areAllGamesCompleted).toBe(currentGameId === undefined);
  });
});

test('a game that breaks, or is being stored, is passed over until the case begins anew', () => {
  const { become, flow } = flowOf({ state: 'completing-tests', done: ['A'] });
  act(() => flow.current.passOverGame('B'));
  expect(flow.current).toMatchObject({ currentGameId: 'C', hiddenBlockIds: ['4'] });
  become('not-started');
  expect(flow.current.currentGameId).toBe('B');
});

test('whoever comes back to a case reads on behind a game whose result is still being sent', () => {
  const { mutationKey } = api.gamesProgress.setGameProgress.mutationOptions();
  const sending = { mutationKey, mutationFn: () => new Promise<void>(() => {}) };
  void queryClient.getMutationCache().build(queryClient, sending).execute({ gameId: 'A' });
  const { flow } = flowOf({ state: 'completing-tests' });
  queryClient.getMutationCache().clear();
  expect(flow.current.currentGameId).toBe('B');
});

test('a chosen step holds until the progress changes, and none is chosen ahead of it', () => {
  const { flow, become } = flowOf({ state: 'solving-case' });
  const stepAfter = (choose: () => void) => {
    act(choose);
    return flow.current.caseStepIndex;
  };

  expect(flow.current.caseStepIndex).toBe(1);
  expect(stepAfter(() => flow.current.selectStep(2))).toBe(1);
  expect(stepAfter(() => flow.current.selectStep(0))).toBe(0);
  expect(stepAfter(() => flow.current.showResults())).toBe(2);
  expect(stepAfter(() => flow.current.selectStep(0))).toBe(0);

  const { selectStep } = flow.current;
  become('completed');
  expect(flow.current.caseStepIndex).toBe(2);
  expect(stepAfter(() => selectStep(0))).toBe(2); // a click from before the change
});

test('without a record of the progress there is nothing to go by', () => {
  expect(flowOf({}).flow.current).toMatchObject({ isError: true, caseStepIndex: undefined });
});
