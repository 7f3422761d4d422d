import { createFileRoute } from '@tanstack/react-router';

import { UnderConstruction } from '@/components/app-shell/UnderConstruction';
import { forumListSearchSchema } from '@/lib/forum/listSearch';
import { universitySchema } from '@/lib/schemas/userData.validation';
import { optionalSearchParam } from '@/lib/searchParams';

export const Route = createFileRoute('/_authed/_onboarded/_free/forum/uni')({
  validateSearch: forumListSearchSchema.extend({ university: optionalSearchParam(universitySchema) }),
  component: UnderConstruction,
});
