import { useQueryClient } from '@tanstack/react-query';
import { useNavigate } from '@tanstack/react-router';
import type { OnboardingSurveyAnswers } from '@veltrana/shared/onboarding/survey';
import { useRef, useState } from 'react';

import { useWindowEvent } from '@/hooks/useWindowEvent';
import { api } from '@/lib/api';
import { useSaveOnboardingResultMutation } from '@/lib/onboarding/mutations';
import {
  ONBOARDING_SKIP_ANSWERS,
  type OnboardingDestination,
  type OnboardingStartAction,
} from '@/lib/onboarding/onboardingOptions';

type SubmitOptions = { destination?: OnboardingDestination; startAction?: OnboardingStartAction };

const DASHBOARD: OnboardingDestination = { to: '/dashboard' };

/** Saves the answers, then opens the place where the newcomer wants to begin. */
export function useSubmitOnboardingSurvey() {
  const [pendingDestination, setPendingDestination] = useState<OnboardingDestination | null>(null);
  const isPending = useRef(false); // two presses may come before the next render
  const { mutateAsync: save } = useSaveOnboardingResultMutation();
  const queryClient = useQueryClient();
  const navigate = useNavigate();

  function change(destination: OnboardingDestination | null) {
    isPending.current = destination !== null;
    setPendingDestination(destination);
  }

  // Back from elsewhere, the browser may show the page as it was left.
  useWindowEvent('pageshow', ({ persisted }) => persisted && change(null));

  /** Answers whether they were saved. */
  async function submit(
    answers: OnboardingSurveyAnswers,
    { destination = DASHBOARD, startAction }: SubmitOptions = {},
  ) {
    if (isPending.current) return false;
    change(destination);
    try {
      await save({ ...answers, ...(startAction && { startAction }) });
    } catch {
      change(null); // the toast says why
      return false;
    }
    // The way in asks anew whether the survey is done.
    queryClient.removeQueries({ queryKey: api.surveys.getIsOnboardingCompleted.queryKey() });
    queryClient.removeQueries({ queryKey: api.surveys.getOnboardingSurvey.queryKey() });
    await navigate(destination);
    return true;
  }

  return { isSubmitting: pendingDestination !== null, pendingDestination, submit };
}

/** For developers: the way past the survey. */
export function useSkipOnboardingSurvey() {
  const { isSubmitting, submit } = useSubmitOnboardingSurvey();
  return { isSkipping: isSubmitting, skip: () => submit(ONBOARDING_SKIP_ANSWERS) };
}
