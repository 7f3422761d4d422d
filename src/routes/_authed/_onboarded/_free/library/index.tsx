import { createFileRoute, redirect } from '@tanstack/react-router';
import { z } from 'zod';

import { UnderConstruction } from '@/components/app-shell/UnderConstruction';
import { optionalSearchParam } from '@/lib/searchParams';
import { LIBRARY_TABLE_KEYS, setLibraryTableKind } from '@/stores/libraryFilters.store';

export const Route = createFileRoute('/_authed/_onboarded/_free/library/')({
  validateSearch: z.object({
    kind: optionalSearchParam(z.enum(['article', 'case'])),
    legalAreaId: z.string().optional(),
    topicId: z.string().optional(),
  }),
  beforeLoad: ({ preload, search: { kind, ...search } }) => {
    if (preload || !kind) return; // a pointer that rests on a link must not change the table
    setLibraryTableKind(LIBRARY_TABLE_KEYS.all, kind);
    throw redirect({ to: '/library', search });
  },
  component: UnderConstruction,
});
