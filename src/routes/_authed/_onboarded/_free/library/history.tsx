/*
 * Puts the library's history page at its address, without a loader of its own.
 */
import { createFileRoute } from '@tanstack/react-router';

import { LibraryHistoryPage } from '@/components/library/LibraryHistoryPage';

export const Route = createFileRoute('/_authed/_onboarded/_free/library/history')({
  component: LibraryHistoryPage,
});
