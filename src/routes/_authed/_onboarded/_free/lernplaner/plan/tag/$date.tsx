import { createFileRoute } from '@tanstack/react-router';

import { PlanDayPage } from '@/components/planner/PlanDayPage';

export const Route = createFileRoute('/_authed/_onboarded/_free/lernplaner/plan/tag/$date')({
  component: function DayRoute() {
    return <PlanDayPage {...Route.useParams()} />;
  },
});
