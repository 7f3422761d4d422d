import { createFileRoute } from '@tanstack/react-router';

import { UnderConstruction } from '@/components/app-shell/UnderConstruction';

export const Route = createFileRoute('/_authed/_onboarded/_free/profile/badges')({
  component: UnderConstruction,
});
