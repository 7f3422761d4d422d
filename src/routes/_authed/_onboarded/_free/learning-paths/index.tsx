import { createFileRoute } from '@tanstack/react-router';

import { LearningPathsOverviewPage } from '@/components/learning-paths/LearningPathsOverviewPage';

export const Route = createFileRoute('/_authed/_onboarded/_free/learning-paths/')({
  component: LearningPathsOverviewPage,
});
