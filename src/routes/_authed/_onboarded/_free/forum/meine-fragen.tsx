import { createFileRoute } from '@tanstack/react-router';

import { ForumMyQuestionsPage } from '@/components/forum/ForumMyQuestionsPage';
import { forumListSearchSchema } from '@/lib/forum/listSearch';

export const Route = createFileRoute('/_authed/_onboarded/_free/forum/meine-fragen')({
  validateSearch: forumListSearchSchema,
  component: ForumMyQuestionsPage,
});
