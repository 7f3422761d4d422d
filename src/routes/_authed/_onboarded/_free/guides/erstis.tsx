import { createFileRoute } from '@tanstack/react-router';

import { FirstSemesterGuidePage } from '@/components/guide/FirstSemesterGuidePage';

export const Route = createFileRoute('/_authed/_onboarded/_free/guides/erstis')({
  component: FirstSemesterGuidePage,
});
