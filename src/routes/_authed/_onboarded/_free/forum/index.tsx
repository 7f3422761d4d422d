import { createFileRoute } from '@tanstack/react-router';

import { ForumOverviewPage } from '@/components/forum/ForumOverviewPage';
import { forumAudienceListSearchSchema } from '@/lib/forum/listSearch';
import { askForQuestions } from '@/lib/forum/queries';

export const Route = createFileRoute('/_authed/_onboarded/_free/forum/')({
  validateSearch: forumAudienceListSearchSchema,
  loader: ({ context: { queryClient }, location }) => {
    if (!location.searchStr) askForQuestions(queryClient, { type: 'all' });
  },
  staleTime: Infinity, // later its screen asks, and another run would hold the page back
  component: ForumOverviewPage,
});
