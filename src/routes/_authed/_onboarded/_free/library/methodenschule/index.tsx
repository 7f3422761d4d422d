/*
 * Shows the overview of the method school, from which the single areas have their own route.
 */
import { createFileRoute } from '@tanstack/react-router';

import { MethodSchoolOverviewPage } from '@/components/library/LibraryMethodSchoolPages';

export const Route = createFileRoute('/_authed/_onboarded/_free/library/methodenschule/')({
  component: MethodSchoolOverviewPage,
});
