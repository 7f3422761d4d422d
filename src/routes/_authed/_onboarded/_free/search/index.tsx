import { createFileRoute, redirect } from '@tanstack/react-router';
import { z } from 'zod';

import { SearchPage } from '@/components/search/SearchPage';
import { optionalSearchParam } from '@/lib/searchParams';

export const Route = createFileRoute('/_authed/_onboarded/_free/search/')({
  validateSearch: z.object({ find: optionalSearchParam(z.string()) }),
  beforeLoad: async ({ preload, search: { find, ...search } }) => {
    if (preload || !find) return; // a pointer that rests on a link must not replace the last search
    const { useSearchPageStore } = await import('@/stores/searchPage.store');
    useSearchPageStore.getState().beginSearch(find);
    // Left in the address, it would replace what was typed since when somebody comes back.
    throw redirect({ to: '/search', search });
  },
  component: SearchPage,
});
