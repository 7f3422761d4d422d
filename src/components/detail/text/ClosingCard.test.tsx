/*
 * Checks that the ruling's card follows a progress mutation it didn't send itself: a second hook
 * sends it, and the card's title is read while it is under way.
 */
import { act, render, renderHook } from '@testing-library/react';
import { expect, test, vi } from 'vitest';

import { queryClient } from '@/lib/api';
import { ApiProvider } from '@/lib/api/ApiProvider';
import { useSetRecentRulingCaseProgress } from '@/lib/cases/mutations';

import { RulingClosingCard } from './ClosingCard';

test.each([
  ['this ruling is being completed', 'urteil', 'completed', 'Entscheidung abgeschlossen'],
  ['another one is', 'anderes', 'completed', 'Entscheidung abschließen'],
  ['this one has just begun', 'urteil', 'completing-tests', 'Entscheidung abschließen'],
] as const)('%s', async (_case, recentRulingCaseId, progressState, title) => {
  // A request that never answers keeps the mutation pending until the title is read.
  vi.stubGlobal('fetch', () => new Promise(() => {}));
  // The cases share this client, so a mutation still pending from the one before would count here,
  // too.
  queryClient.clear();
  const { container } = render(<RulingClosingCard recentRulingCaseId="urteil" isCompleted={false} />, {
    wrapper: ApiProvider,
  });
  const { result } = renderHook(() => useSetRecentRulingCaseProgress(), { wrapper: ApiProvider });

  // Waiting one timer turn inside act lets the pending mutation reach the card first.
  await act(async () => {
    result.current.mutate({ progressState, recentRulingCaseId });
    await new Promise((resolve) => setTimeout(resolve));
  });
  expect(container.querySelector('[data-slot=card-title]')?.textContent).toBe(title);
});
