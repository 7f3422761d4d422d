import { act, renderHook } from '@testing-library/react';
import type { CaseProgressState } from '@veltrana/shared/cases/progress';
import { expect, test, vi } from 'vitest';

import { CaseProgressSourceProvider } from './CaseProgressSource';
import { serverCaseProgressSource } from './serverCaseProgress';
import { useSolveCase } from './useSolveCase';

const written = { caseId: 'fall', progressState: 'solving-case' };

test.each<[CaseProgressState, boolean, written: unknown[], chosen: unknown[], isMoving: boolean]>([
  ['not-started', true, [written], [], true],
  ['completing-tests', true, [written], [], true],
  ['completing-tests', false, [written], [], false],
  ['completed', true, [], [1], true],
])('from %s, with a backend that answers: %s', async (progressState, answers, writes, chosen, isMoving) => {
  const write = vi.fn<(input: unknown) => Promise<void>>(async () => {
    if (!answers) throw new Error('offline');
  });
  const source = {
    ...serverCaseProgressSource,
    useSetCaseProgress: () => ({ isPending: false, mutateAsync: write }) as never,
  };
  const selectStep = vi.fn<(step: number) => void>();
  const onStepChange = vi.fn<() => void>();
  const { result } = renderHook(
    () => useSolveCase({ caseId: 'fall', flow: { progressState, selectStep }, onStepChange }),
    {
      wrapper: ({ children }) => (
        <CaseProgressSourceProvider source={source}>{children}</CaseProgressSourceProvider>
      ),
    },
  );

  await act(() => result.current.solveCase());
  expect(write.mock.calls.flat()).toEqual(writes);
  expect(selectStep.mock.calls.flat()).toEqual(chosen);
  expect(onStepChange).toHaveBeenCalledTimes(isMoving ? 1 : 0);
});
