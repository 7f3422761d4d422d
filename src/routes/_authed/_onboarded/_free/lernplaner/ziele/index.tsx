import { createFileRoute } from '@tanstack/react-router';

import { ZielePage } from '@/components/planner/ZielePage';

export const Route = createFileRoute('/_authed/_onboarded/_free/lernplaner/ziele/')({
  component: ZielePage,
});
