import { createFileRoute } from '@tanstack/react-router';

import { LernplanerOverviewPage } from '@/components/planner/LernplanerOverviewPage';

export const Route = createFileRoute('/_authed/_onboarded/_free/lernplaner/')({
  component: LernplanerOverviewPage,
});
