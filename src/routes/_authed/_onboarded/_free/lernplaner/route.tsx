import { createFileRoute, redirect } from '@tanstack/react-router';

import { LernplanerLayout } from '@/components/planner/LernplanerLayout';
import { IF_MISSING } from '@/lib/api';
import { lernplanerQueryOptions } from '@/lib/planner/queries';

export const Route = createFileRoute('/_authed/_onboarded/_free/lernplaner')({
  // The planner's screens read the planner from the cache: it has to be there before they show.
  beforeLoad: async ({ context: { api, queryClient }, location }) => {
    const { einstellungen } = await queryClient.ensureQueryData(api.lernplaner.getAll.queryOptions());
    const isWelcomePage = /^\/lernplaner\/willkommen\/?$/i.test(location.pathname);
    if (!einstellungen.configured && !isWelcomePage) throw redirect({ to: '/lernplaner/willkommen' });
    if (einstellungen.configured && isWelcomePage) throw redirect({ to: '/lernplaner' });
  },
  // The first page of a visit runs its loaders beside the guards: then the answer is there when it is asked for above.
  loader: ({ context: { queryClient } }) =>
    void queryClient.prefetchQuery({ ...lernplanerQueryOptions, ...IF_MISSING }),
  staleTime: Infinity, // later its screen asks, and another run would hold the page back
  component: LernplanerLayout,
});
