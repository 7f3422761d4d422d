import { act, renderHook } from '@testing-library/react';
import { afterEach, expect, test, vi } from 'vitest';

import { queryClient } from '@/lib/api';
import { ApiProvider } from '@/lib/api/ApiProvider';
import { stubBackend } from '@/lib/api/stubBackend.testing';

import { casesQueries } from './queries';
import { serverCaseProgressSource } from './serverCaseProgress';

afterEach(() => vi.unstubAllGlobals());

const caseId = '7a1c2a52-1c0e-4f0e-9d0c-1b1f6f1f0a01';

test('a case that begins anew shows nothing of what was done in it, and all of that is read again', async () => {
  stubBackend({ 'casesProgress.resetProgress': caseId });
  const done = [
    [casesQueries.progress(caseId), { caseId, progressState: 'completed' }],
    [casesQueries.gamesProgress({ queryType: 'byCaseId', caseId }), [{ gameId: 'a', results: [{}] }]],
    [casesQueries.submittedSolutions(caseId), [{ id: 'a', solution: '<p>Ja</p>' }]],
    [casesQueries.proofreadings(caseId), []],
  ] as const;
  for (const [{ queryKey }, data] of done) queryClient.setQueryData(queryKey, data as never);

  const { result } = renderHook(() => serverCaseProgressSource.useResetCaseProgress(), {
    wrapper: ApiProvider,
  });
  await act(() => result.current.mutateAsync({ caseId }));
  const states = done.map(([{ queryKey }]) => queryClient.getQueryState(queryKey));
  expect(states).toMatchObject([
    { data: { caseId, progressState: 'not-started' }, isInvalidated: true },
    { data: [{ gameId: 'a', results: [] }], isInvalidated: true },
    { data: [], isInvalidated: true },
    { data: [], isInvalidated: true },
  ]);
});
