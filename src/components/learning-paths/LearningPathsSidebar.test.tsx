/*
 * Checks that the sidebar reports a failure when the paths cannot be loaded, but not when there
 * are simply none.
 */
import { screen } from '@testing-library/react';
import { TRPCError } from '@trpc/server';
import { afterEach, expect, test, vi } from 'vitest';

import { showScreen } from '@/components/page/showScreen.testing';
import { queryClient } from '@/lib/api';
import { stubBackend } from '@/lib/api/stubBackend.testing';

import { LearningPathsSidebarNav } from './LearningPathsSidebar';

afterEach(() => {
  // The query client is shared by the cases, so cached answers from one would otherwise reach the
  // next.
  queryClient.clear();
  vi.unstubAllGlobals();
});

const FAILURE = 'Rechtsgebiete konnten nicht geladen werden.';

test.each([
  ['without its lists it says so', new TRPCError({ code: 'NOT_FOUND' }), 1],
  ['a platform without paths has none to miss', [], 0],
])('%s', async (_case, paths, failures) => {
  vi.spyOn(console, 'error').mockReturnValue(); // where reports go without monitoring
  stubBackend({ 'caisy.app.getAllLearningPaths': paths, 'caisy.app.getAllMainCategories': [] });

  showScreen(LearningPathsSidebarNav);
  await screen.findByText('Rechtsgebiete');
  // Failures are counted after loading has ended. Earlier, the case that expects 0 would pass
  // without proving anything.
  await vi.waitFor(() => expect(screen.queryByLabelText('Rechtsgebiete werden geladen')).toBeNull());
  expect(screen.queryAllByText(FAILURE)).toHaveLength(failures);
});
