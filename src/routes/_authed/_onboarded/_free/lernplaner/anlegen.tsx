import { createFileRoute } from '@tanstack/react-router';

import { LernzielCreatePage } from '@/components/planner/LernzielCreatePage';

export const Route = createFileRoute('/_authed/_onboarded/_free/lernplaner/anlegen')({
  component: LernzielCreatePage,
});
