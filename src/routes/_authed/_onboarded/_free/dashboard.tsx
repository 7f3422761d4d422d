import { createFileRoute } from '@tanstack/react-router';

import { DashboardPage } from '@/components/dashboard/DashboardPage';

export const Route = createFileRoute('/_authed/_onboarded/_free/dashboard')({ component: DashboardPage });
