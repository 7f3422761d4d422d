import { createFileRoute, notFound } from '@tanstack/react-router';

import { UnderConstruction } from '@/components/app-shell/UnderConstruction';
import { isDeploymentEnvironment } from '@/lib/environment';

export const Route = createFileRoute('/_authed/_onboarded/_free/profile/demo-data')({
  beforeLoad: () => {
    if (!isDeploymentEnvironment('localhost', 'development')) throw notFound();
  },
  component: UnderConstruction,
});
