import { createFileRoute } from '@tanstack/react-router';

import { UnderConstruction } from '@/components/app-shell/UnderConstruction';
import { personalSpaceSearchSchema } from '@/lib/personal-space/search';

export const Route = createFileRoute('/_authed/_onboarded/_free/personal-space/')({
  validateSearch: personalSpaceSearchSchema,
  component: UnderConstruction,
});
