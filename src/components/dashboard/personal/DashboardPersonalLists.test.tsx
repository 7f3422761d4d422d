/*
 * Checks that both lists report a failed request as a failure. Each is rendered with the real
 * ApiProvider on a stubbed backend that answers its one procedure with an error.
 */
import { render, screen } from '@testing-library/react';
import { TRPCError } from '@trpc/server';
import { afterEach, test, vi } from 'vitest';

import { queryClient } from '@/lib/api';
import { ApiProvider } from '@/lib/api/ApiProvider';
import { stubBackend } from '@/lib/api/stubBackend.testing';

import { DashboardFavoritesList } from './DashboardFavoritesList';
import { DashboardFilesList } from './DashboardFilesList';

afterEach(() => {
  // The query client is shared by the whole module, so a result cached by one case would reach the
  // next.
  queryClient.clear();
  vi.unstubAllGlobals();
});

test.each([
  ['bookmarks', 'bookmarks.getAllBookmarks', DashboardFavoritesList, 'Deine Lesezeichen'],
  ['files', 'collections.getCollectionItems', DashboardFilesList, 'Deine Dateien'],
])('%s that could not be asked for are not said to be none', async (_, procedure, List, missing) => {
  // Keeps the expected error out of the test output.
  vi.spyOn(console, 'error').mockReturnValue();
  stubBackend({ [procedure]: new TRPCError({ code: 'NOT_FOUND' }) });
  render(<List />, { wrapper: ApiProvider });
  await screen.findByText(`${missing} konnten nicht geladen werden`);
});
