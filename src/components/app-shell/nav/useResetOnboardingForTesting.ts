/*
 * Sends the reset and, once it has succeeded, clears the cached surveys, tells the caller and
 * moves on to the onboarding, in that order.
 */
import { useNavigate } from '@tanstack/react-router';

import { api, queryClient } from '@/lib/api';
import { createMutation } from '@/lib/api/createMutation';

const useResetOnboarding = createMutation(api.surveys.resetOnboardingForTesting, {
  toast: {
    mode: 'progress',
    loading: 'Onboarding wird zurückgesetzt …',
    success: 'Onboarding zurückgesetzt.',
    errorTitle: 'Zurücksetzen fehlgeschlagen',
  },
  invalidateQueries: [], // forgotten below
});

/** Lets developers go through the onboarding once more. */
export function useResetOnboardingForTesting(onReset?: () => void) {
  const navigate = useNavigate();
  const { isPending, mutate } = useResetOnboarding({
    onSuccess() {
      // Removed rather than invalidated, so that no old answer is left to be shown while a new one
      // loads. It has to come before the navigation, or the onboarding could start from the cached
      // state.
      queryClient.removeQueries({ queryKey: api.surveys.pathKey() });
      onReset?.();
      return navigate({ to: '/onboarding' });
    },
  });
  return { isResetting: isPending, resetOnboarding: () => mutate() };
}
