/*
 * Saves the onboarding answers, then refreshes what depends on them.
 */
import { api } from '@/lib/api';
import { createMutation } from '@/lib/api/createMutation';
import { resetUniversityScopedQueries } from '@/lib/forum/universityScopedQueries';

export const useSaveOnboardingResultMutation = createMutation(api.surveys.setOnboardingResult, {
  toast: { mode: 'error-only', errorTitle: 'Deine Angaben konnten nicht gespeichert werden' },
  // An empty university means none was given and is passed on as undefined.
  onSuccess: (_result, { university }) => resetUniversityScopedQueries(university || undefined),
  invalidateQueries: [api.surveys.getIsOnboardingCompleted.queryKey(), api.users.getUserDetails.queryKey()],
});
