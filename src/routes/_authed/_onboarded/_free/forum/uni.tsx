import { createFileRoute } from '@tanstack/react-router';
import { universitySchema } from '@veltrana/shared/account/userData.validation';

import { UniversityForumPage } from '@/components/forum/UniversityForumPage';
import { forumListSearchSchema } from '@/lib/forum/listSearch';
import { optionalSearchParam } from '@/lib/searchParams';

export const Route = createFileRoute('/_authed/_onboarded/_free/forum/uni')({
  validateSearch: forumListSearchSchema.extend({ university: optionalSearchParam(universitySchema) }),
  component: UniversityForumPage,
});
