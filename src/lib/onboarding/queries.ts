/*
 * Holds the query options for loading the onboarding survey.
 */
import { api } from '@/lib/api';

export const onboardingQueries = {
  survey: () => api.surveys.getOnboardingSurvey.queryOptions(),
};
