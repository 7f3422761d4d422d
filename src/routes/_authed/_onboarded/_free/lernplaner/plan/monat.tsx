import { createFileRoute } from '@tanstack/react-router';

import { PlanPage } from '@/components/planner/PlanPage';
import { planSearch } from '@/lib/planner/search';

export const Route = createFileRoute('/_authed/_onboarded/_free/lernplaner/plan/monat')({
  validateSearch: planSearch,
  component: function MonthRoute() {
    return <PlanPage view="monat" ab={Route.useSearch().ab} />;
  },
});
