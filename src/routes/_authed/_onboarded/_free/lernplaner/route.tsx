import { createFileRoute, redirect } from '@tanstack/react-router';

import { LernplanerLayout } from '@/components/planner/LernplanerLayout';

export const Route = createFileRoute('/_authed/_onboarded/_free/lernplaner')({
  // The planner's screens read the planner from the cache: it has to be there before they show.
  beforeLoad: async ({ context: { api, queryClient }, location }) => {
    const { einstellungen } = await queryClient.ensureQueryData(api.lernplaner.getAll.queryOptions());
    const isWelcomePage = /^\/lernplaner\/willkommen\/?$/i.test(location.pathname);
    if (!einstellungen.configured && !isWelcomePage) throw redirect({ to: '/lernplaner/willkommen' });
    if (einstellungen.configured && isWelcomePage) throw redirect({ to: '/lernplaner' });
  },
  component: LernplanerLayout,
});
