import { createFileRoute } from '@tanstack/react-router';

import { UnderConstruction } from '@/components/app-shell/UnderConstruction';
import { forumListSearchSchema } from '@/lib/forum/listSearch';

export const Route = createFileRoute('/_authed/_onboarded/_free/forum/gemerkt')({
  validateSearch: forumListSearchSchema,
  component: UnderConstruction,
});
