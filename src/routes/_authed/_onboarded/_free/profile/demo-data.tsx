/*
 * Shows the demo data page on localhost and in development.
 */
import { createFileRoute, notFound } from '@tanstack/react-router';

import { DemoDataPage } from '@/components/account/profile/DemoDataPage';
import { isDeploymentEnvironment } from '@/lib/environment';

export const Route = createFileRoute('/_authed/_onboarded/_free/profile/demo-data')({
  beforeLoad: () => {
    // Thrown before loading, so elsewhere the address answers as not found.
    if (!isDeploymentEnvironment('localhost', 'development')) throw notFound();
  },
  component: DemoDataPage,
});
