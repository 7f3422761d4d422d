import { createFileRoute, redirect } from '@tanstack/react-router';
import { z } from 'zod';

import { OnboardingSurveyPage } from '@/components/onboarding/OnboardingSurveyPage';
import { isDeploymentEnvironment } from '@/lib/environment';

export const Route = createFileRoute('/_authed/onboarding/')({
  validateSearch: z.object({ preview: z.coerce.boolean().optional() }),
  beforeLoad: async ({ context: { api, queryClient }, search }) => {
    const { getIsOnboardingCompleted, getOnboardingSurvey } = api.surveys;
    const isCompleted = await queryClient.ensureQueryData(getIsOnboardingCompleted.queryOptions());
    void queryClient.prefetchQuery(getOnboardingSurvey.queryOptions());

    const isPreview = search.preview && isDeploymentEnvironment('localhost', 'development');
    if (isCompleted && !isPreview) throw redirect({ to: '/dashboard' });
  },
  component: OnboardingSurveyPage,
});
