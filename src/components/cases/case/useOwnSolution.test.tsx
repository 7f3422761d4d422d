import { QueryClientProvider } from '@tanstack/react-query';
import { act, cleanup, renderHook } from '@testing-library/react';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';

import { queryClient } from '@/lib/api';
import { stubBackend } from '@/lib/api/stubBackend.testing';
import { openToasts } from '@/lib/errorHandling/toasts';
import { clearUserData } from '@/lib/userData';
import { useSolutionDraftsStore } from '@/stores/solutionDrafts.store';

import { useOwnSolution } from './useOwnSolution';

const say = vi.fn<(title: string) => string>();
let answers: Record<string, unknown>;
let called: ReturnType<typeof stubBackend>;

beforeEach(() => {
  vi.spyOn(console, 'error').mockReturnValue();
  openToasts({ error: say, getToasts: () => [] } as never);
  answers = {};
  called = stubBackend(answers);
});
afterEach(() => {
  cleanup();
  clearUserData(queryClient);
  say.mockClear();
  vi.unstubAllGlobals();
  vi.restoreAllMocks();
});

function write(savedText = '') {
  const { result, rerender } = renderHook((saved: string) => useOwnSolution('fall', saved), {
    initialProps: savedText,
    wrapper: ({ children }) => <QueryClientProvider client={queryClient}>{children}</QueryClientProvider>,
  });
  return { solution: () => result.current, arrive: rerender };
}

const draft = () => useSolutionDraftsStore.getState().drafts.fall;
const sent = () => called.mock.calls.map(([path]) => path.split('.')[1]);

test('what could not be saved stays, and counts as saved only when it comes back', async () => {
  answers['casesProgress.submitSolution'] = new Error('offline');
  const { arrive, solution } = write('<p>alt</p>');
  act(() => solution().type('<p>neu</p>'));
  await act(() => solution().save());
  expect([draft(), solution().canSave]).toEqual(['<p>neu</p>', true]);
  expect(await act(() => solution().handIn())).toBe(false);
  expect(sent()).not.toContain('setProgressState');

  delete answers['casesProgress.submitSolution'];
  await act(() => solution().save());
  expect(solution().canSave).toBe(true);
  arrive('<p>neu</p>');
  expect([draft(), solution().canSave, solution().canHandIn]).toEqual([undefined, false, false]);
});

test('a solution that arrived without the case being solved can be handed in again', async () => {
  answers['casesProgress.setProgressState'] = new Error('offline');
  const { arrive, solution } = write();
  act(() => solution().type('<p>neu</p>'));
  expect(await act(() => solution().handIn())).toBe(false);
  expect(say).toHaveBeenCalledWith('Fehler beim Einreichen der Lösung', expect.anything());
  arrive('<p>neu</p>');

  called.mockClear();
  delete answers['casesProgress.setProgressState'];
  expect([solution().canSave, solution().canHandIn]).toEqual([false, true]);
  expect(await act(() => solution().handIn())).toBe(true);
  expect(sent()).toEqual(['setProgressState']);
});

test('what one window shows can still be saved after another has saved its own', () => {
  const { solution } = write();
  act(() => solution().type('<p>hier</p>'));
  act(() => useSolutionDraftsStore.getState().dropDraft('fall'));
  expect(solution().canSave).toBe(true);
});

test('once everything is saved, the editor goes on with what another device has added', () => {
  const { arrive, solution } = write();
  act(() => solution().type('<p>hier</p>'));
  const { editorKey } = solution();
  arrive('<p>hier</p>');
  expect(solution().editorKey).toBe(editorKey); // whoever writes on keeps their place in the text
  arrive('<p>hier und unterwegs</p>');
  expect(solution()).toMatchObject({ initialText: '<p>hier und unterwegs</p>', canSave: false });
});

test('the editor opens with the draft, or else follows the latest version until somebody types', () => {
  const { arrive, solution } = write();
  arrive('<p>gespeichert</p>');
  expect(solution().initialText).toBe('<p>gespeichert</p>');
  act(() => solution().type('<p>neu</p>'));
  arrive('<p>von woanders</p>');
  expect(solution().initialText).toBe('<p>gespeichert</p>'); // the editor goes on with what is typed
  cleanup();
  expect(write('<p>von woanders</p>').solution().initialText).toBe('<p>neu</p>');
});
