import { createFileRoute } from '@tanstack/react-router';

import { SonstigePage } from '@/components/planner/SonstigePage';

export const Route = createFileRoute('/_authed/_onboarded/_free/lernplaner/sonstige')({
  component: SonstigePage,
});
