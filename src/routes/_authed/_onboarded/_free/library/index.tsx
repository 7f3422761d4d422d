/*
 * Shows the overview of the library, and turns a kind named in the address into a setting of its
 * table.
 */
import { createFileRoute, redirect } from '@tanstack/react-router';
import { z } from 'zod';

import { LibraryOverviewPage } from '@/components/library/LibraryOverviewPage';
import { optionalSearchParam } from '@/lib/searchParams';

export const Route = createFileRoute('/_authed/_onboarded/_free/library/')({
  validateSearch: z.object({
    kind: optionalSearchParam(z.enum(['article', 'case'])),
    legalAreaId: optionalSearchParam(z.string()),
    topicId: optionalSearchParam(z.string()),
  }),
  // With kind=case and topicId=7 the table is set to cases, and the redirect keeps only topicId=7.
  // Without a kind the second run returns at once.
  beforeLoad: async ({ preload, search: { kind, ...search } }) => {
    if (preload || !kind) return; // a pointer that rests on a link must not change the table
    const { setLibraryTableKind } = await import('@/stores/libraryFilters.store');
    setLibraryTableKind('all', kind);
    throw redirect({ to: '/library', search });
  },
  component: LibraryOverviewPage,
});
