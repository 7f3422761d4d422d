import { createFileRoute } from '@tanstack/react-router';

import { UnderConstruction } from '@/components/app-shell/UnderConstruction';
import { forumAudienceListSearchSchema } from '@/lib/forum/listSearch';

export const Route = createFileRoute('/_authed/_onboarded/_free/forum/')({
  validateSearch: forumAudienceListSearchSchema,
  component: UnderConstruction,
});
