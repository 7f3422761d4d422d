import { createFileRoute } from '@tanstack/react-router';

import { ForumLegalFieldPage } from '@/components/forum/ForumLegalFieldPage';
import { forumAreaListSearchSchema } from '@/lib/forum/listSearch';

export const Route = createFileRoute('/_authed/_onboarded/_free/forum/rechtsgebiet/$legalFieldId')({
  validateSearch: forumAreaListSearchSchema,
  component: ForumLegalFieldPage,
});
