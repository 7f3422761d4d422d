/*
 * Loads the saved survey and starts the form with it. Loading and failure appear within the same
 * wizard frame that the form uses, so the layout stays as one state follows the other.
 */
import { useQuery } from '@tanstack/react-query';

import { Loaded } from '@/components/page/Loaded';
import { PageError } from '@/components/page/PageError';
import { PageLoading } from '@/components/page/PageLoading';
import { onboardingQueries } from '@/lib/onboarding/queries';

import { OnboardingSurveyForm } from './survey/OnboardingSurveyForm';
import { OnboardingWizardFrame } from './survey/OnboardingWizardFrame';

/**
 * Matches what the form shows for its first step: 1 / 5 * 100 = 20. The form counts
 * ONBOARDING_STEPS, while these values are fixed, so a change in the number of steps has to be
 * made here as well.
 */
const frame = { progressLabel: 'Schritt 1 von 5', progressValue: 20 };

/** What the platform asks everybody who is new. */
export function OnboardingSurveyPage() {
  const survey = useQuery(onboardingQueries.survey());
  // Who has not answered yet has nothing saved, which is an answer, too.
  const query = { ...survey, data: survey.data === undefined ? undefined : { saved: survey.data } };

  return (
    <Loaded
      query={query}
      loading={
        <OnboardingWizardFrame {...frame}>
          <PageLoading />
        </OnboardingWizardFrame>
      }
      failure={(retry) => (
        <OnboardingWizardFrame {...frame}>
          <PageError {...retry} />
        </OnboardingWizardFrame>
      )}
    >
      {({ saved }) => <OnboardingSurveyForm savedSurvey={saved} />}
    </Loaded>
  );
}
