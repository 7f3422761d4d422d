import { createFileRoute } from '@tanstack/react-router';

import { UnderConstruction } from '@/components/app-shell/UnderConstruction';
import { planSearch } from '@/lib/planner/search';

export const Route = createFileRoute('/_authed/_onboarded/_free/lernplaner/plan/')({
  validateSearch: planSearch,
  component: UnderConstruction,
});
