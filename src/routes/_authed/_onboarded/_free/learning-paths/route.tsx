import { createFileRoute } from '@tanstack/react-router';

import { LearningPathsLayout } from '@/components/learning-paths/LearningPathsLayout';

export const Route = createFileRoute('/_authed/_onboarded/_free/learning-paths')({
  component: LearningPathsLayout,
});
