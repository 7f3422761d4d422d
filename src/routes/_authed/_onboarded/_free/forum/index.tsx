import { createFileRoute } from '@tanstack/react-router';

import { ForumOverviewPage } from '@/components/forum/ForumOverviewPage';
import { forumAudienceListSearchSchema } from '@/lib/forum/listSearch';

export const Route = createFileRoute('/_authed/_onboarded/_free/forum/')({
  validateSearch: forumAudienceListSearchSchema,
  component: ForumOverviewPage,
});
