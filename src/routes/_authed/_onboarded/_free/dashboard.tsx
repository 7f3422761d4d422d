import { createFileRoute } from '@tanstack/react-router';

import { DashboardPage } from '@/components/dashboard/DashboardPage';
import { loadDashboard } from '@/lib/dashboard/refreshDashboard';

export const Route = createFileRoute('/_authed/_onboarded/_free/dashboard')({
  loader: ({ context: { queryClient } }) => loadDashboard(queryClient),
  component: DashboardPage,
});
