import { createFileRoute } from '@tanstack/react-router';

import { LernplanerSettingsPage } from '@/components/planner/LernplanerSettingsPage';

export const Route = createFileRoute('/_authed/_onboarded/_free/lernplaner/einstellungen')({
  component: LernplanerSettingsPage,
});
