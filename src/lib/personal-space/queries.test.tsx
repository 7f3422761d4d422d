/*
 * Checks that `useCollectionItems` with `fetchAll: 'auto'` loads all pages by itself and reports
 * completeness at the right moment. A stubbed procedure serves three pages of one item each and
 * notes the cursors, while every render notes what the hook returned.
 */
import { QueryClientProvider } from '@tanstack/react-query';
import { renderHook, waitFor } from '@testing-library/react';
import type { CollectionItemsRequest } from '@veltrana/shared/personal-space/inputs';
import type { ReactNode } from 'react';
import { afterEach, expect, test, vi } from 'vitest';

import { queryClient } from '@/lib/api';
import { answerBy, procedure, router } from '@/lib/stubProcedures.testing';

import { useCollectionItems } from './queries';

afterEach(() => vi.unstubAllGlobals());

test('who needs every item gets page after page, and hears when all are there', async () => {
  const asked: unknown[] = [];
  const getCollectionItems = procedure
    .input((input) => input as CollectionItemsRequest)
    .query(({ input: { cursor } }) => {
      // Noting the cursor also counts the requests, and that count serves as the page number.
      asked.push(cursor?.id);
      const page = asked.length;
      const next = { nextCursor: { cursor: { id: String(page), value: '' } } };
      // The third page has no `nextCursor`, which ends the fetching.
      return { items: [{ id: `item ${page}` }], totalCount: 3, ...(page < 3 && next) };
    });
  const platform = router({ collections: router({ getCollectionItems }) });
  answerBy(platform);

  const seen: [number, boolean][] = [];
  const { result } = renderHook(
    () => {
      const list = useCollectionItems({ filter: {}, sortBy: 'name', fetchAll: 'auto' });
      // Recorded on each render, so states between the pages are checked as well as the last.
      seen.push([list.items.length, list.hasLoadedAllItems]);
      return list;
    },
    {
      wrapper: ({ children }: { children: ReactNode }) => (
        <QueryClientProvider client={queryClient}>{children}</QueryClientProvider>
      ),
    },
  );
  await waitFor(() => expect(result.current.hasLoadedAllItems).toBe(true));
  // The first request has no cursor and each later one carries that of the page before; no page is
  // asked for twice.
  expect(asked).toEqual([undefined, '1', '2']);
  // Keeps the renders in which the flag disagrees with having all 3 items. None may remain, so
  // neither too early nor too late passes.
  expect(seen.filter(([length, isComplete]) => isComplete !== (length === 3))).toEqual([]);
});
