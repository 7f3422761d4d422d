import { createFileRoute } from '@tanstack/react-router';

import { UnderConstruction } from '@/components/app-shell/UnderConstruction';
import { forumAreaListSearchSchema } from '@/lib/forum/listSearch';

export const Route = createFileRoute('/_authed/_onboarded/_free/forum/rechtsgebiet/$legalFieldId')({
  validateSearch: forumAreaListSearchSchema,
  component: UnderConstruction,
});
