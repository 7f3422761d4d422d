/*
 * Shows the badges page.
 */
import { createFileRoute } from '@tanstack/react-router';

import { BadgesPage } from '@/components/account/profile/BadgesPage';
import { DailyStats } from '@/components/dashboard/DailyStats';

export const Route = createFileRoute('/_authed/_onboarded/_free/profile/badges')({
  // The statistics come in as an element, so BadgesPage needn't import them from the dashboard.
  component: () => <BadgesPage statistics={<DailyStats />} />,
});
