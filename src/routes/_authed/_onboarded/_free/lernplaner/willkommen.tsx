import { createFileRoute } from '@tanstack/react-router';

import { WillkommenPage } from '@/components/planner/WillkommenPage';

export const Route = createFileRoute('/_authed/_onboarded/_free/lernplaner/willkommen')({
  component: WillkommenPage,
});
