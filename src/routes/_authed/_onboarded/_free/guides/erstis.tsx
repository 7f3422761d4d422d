import { createFileRoute } from '@tanstack/react-router';

import { FirstSemesterGuidePage } from '@/components/first-semester/FirstSemesterGuidePage';

export const Route = createFileRoute('/_authed/_onboarded/_free/guides/erstis')({
  component: FirstSemesterGuidePage,
});
