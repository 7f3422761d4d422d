import { createFileRoute } from '@tanstack/react-router';
import { z } from 'zod';

import { UnderConstruction } from '@/components/app-shell/UnderConstruction';
import { useSearchPageStore } from '@/stores/searchPage.store';

export const Route = createFileRoute('/_authed/_onboarded/_free/search/')({
  validateSearch: z.object({ find: z.string().optional() }),
  beforeLoad: ({ preload, search }) => {
    if (preload || !search.find) return; // a pointer that rests on a link must not replace the last search
    useSearchPageStore.getState().setQuery(search.find);
  },
  component: UnderConstruction,
});
