/*
 * Shows the overview of rulings; a single year has its own route.
 */
import { createFileRoute } from '@tanstack/react-router';

import { RulingsOverviewPage } from '@/components/library/LibraryRulingsPages';

export const Route = createFileRoute('/_authed/_onboarded/_free/library/recht-aktuell/')({
  component: RulingsOverviewPage,
});
