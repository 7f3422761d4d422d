import { createFileRoute } from '@tanstack/react-router';

import { ForumSavedPage } from '@/components/forum/ForumSavedPage';
import { forumListSearchSchema } from '@/lib/forum/listSearch';

export const Route = createFileRoute('/_authed/_onboarded/_free/forum/gemerkt')({
  validateSearch: forumListSearchSchema,
  component: ForumSavedPage,
});
