import { createFileRoute } from '@tanstack/react-router';

import { ForumMyAnswersPage } from '@/components/forum/ForumMyAnswersPage';
import { forumListSearchSchema } from '@/lib/forum/listSearch';

export const Route = createFileRoute('/_authed/_onboarded/_free/forum/meine-antworten')({
  validateSearch: forumListSearchSchema,
  component: ForumMyAnswersPage,
});
