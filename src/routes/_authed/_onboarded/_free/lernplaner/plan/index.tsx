import { createFileRoute } from '@tanstack/react-router';

import { PlanPage } from '@/components/planner/PlanPage';
import { planSearch } from '@/lib/planner/search';

export const Route = createFileRoute('/_authed/_onboarded/_free/lernplaner/plan/')({
  validateSearch: planSearch,
  component: function WeekRoute() {
    return <PlanPage view="woche" ab={Route.useSearch().ab} />;
  },
});
