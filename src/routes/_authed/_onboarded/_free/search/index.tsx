import { createFileRoute } from '@tanstack/react-router';
import { z } from 'zod';

import { SearchPage } from '@/components/search/SearchPage';

export const Route = createFileRoute('/_authed/_onboarded/_free/search/')({
  validateSearch: z.object({ find: z.string().optional() }),
  beforeLoad: async ({ preload, search }) => {
    if (preload || !search.find) return; // a pointer that rests on a link must not replace the last search
    const { useSearchPageStore } = await import('@/stores/searchPage.store');
    useSearchPageStore.getState().setQuery(search.find);
  },
  component: SearchPage,
});
