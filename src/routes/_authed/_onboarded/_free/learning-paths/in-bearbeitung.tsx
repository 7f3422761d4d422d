import { createFileRoute } from '@tanstack/react-router';

import { LearningPathsInProgressPage } from '@/components/learning-paths/LearningPathsInProgressPage';

export const Route = createFileRoute('/_authed/_onboarded/_free/learning-paths/in-bearbeitung')({
  component: LearningPathsInProgressPage,
});
