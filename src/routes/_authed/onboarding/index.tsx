/*
 * Shows the onboarding survey to whoever hasn't completed it, and sends the others to the
 * dashboard. It is the counterpart of the guard that sends people here.
 */
import { createFileRoute, redirect } from '@tanstack/react-router';
import { z } from 'zod';

import type { RouterContext } from '@/app/routerContext';
import { OnboardingSurveyPage } from '@/components/onboarding/OnboardingSurveyPage';
import { isDeploymentEnvironment } from '@/lib/environment';

export const Route = createFileRoute('/_authed/onboarding/')({
  validateSearch: z.object({ preview: z.coerce.boolean().optional() }),
  beforeLoad: onboardingGuard,
  component: OnboardingSurveyPage,
});

type Visit = { context: RouterContext; search: { preview?: boolean } };

/** The survey is answered once. Developers may look at it again. */
async function onboardingGuard({ context: { api, queryClient }, search }: Visit) {
  const { getIsOnboardingCompleted, getOnboardingSurvey } = api.surveys;
  // Awaited, since the decision below depends on it; a failure rejects the guard.
  const isCompleted = await queryClient.ensureQueryData(getIsOnboardingCompleted.queryOptions());
  // Not awaited, so the page can open while its survey is still on the way.
  void queryClient.prefetchQuery(getOnboardingSurvey.queryOptions());

  // The preview in the address counts only on localhost and in development.
  const isPreview = search.preview && isDeploymentEnvironment('localhost', 'development');
  if (isCompleted && !isPreview) throw redirect({ to: '/dashboard' });
}
