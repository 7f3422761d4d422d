/*
 * Leads through the survey and holds the answers and the step number together as one draft in
 * useUnsavedText. The steps report partial changes, which are merged here, and
 * OnboardingWizardFrame gets the progress and the handlers. Submitting the form moves one step on;
 * the last step instead sends the answers together with the chosen start option.
 */
import type { OnboardingSurveyAnswers } from '@veltrana/shared/onboarding/survey';
import { type SyntheticEvent, useState } from 'react';

import { useStepsBack } from '@/hooks/useStepsBack';
import { useUnsavedText } from '@/hooks/useUnsavedText';
import {
  canLeaveStep,
  ONBOARDING_STEPS,
  startSurvey,
  type SurveyStepProps,
} from '@/lib/onboarding/surveySteps';
import { turnPage } from '@/utils/turnPage';

import { OnboardingFocusAreaStep } from './OnboardingFocusAreaStep';
import { OnboardingLearningGoalsStep } from './OnboardingLearningGoalsStep';
import { OnboardingReferralSourceStep } from './OnboardingReferralSourceStep';
import { OnboardingStartStep } from './OnboardingStartStep';
import { OnboardingStudyStep } from './OnboardingStudyStep';
import { OnboardingWizardFrame } from './OnboardingWizardFrame';
import { useSubmitOnboardingSurvey } from './useSubmitOnboardingSurvey';

/** Five questions, one after the other. */
export function OnboardingSurveyForm({ savedSurvey }: { savedSurvey: OnboardingSurveyAnswers | null }) {
  // The initialiser runs once per mount, so a savedSurvey that changes later does not reset what
  // has been entered, and start remains the same object across renders.
  const [start] = useState(() => ({ answers: startSurvey(savedSurvey), step: 0 }));
  const survey = useUnsavedText('onboarding-survey', start, { isProtected: false });
  const { answers, step } = survey.text;
  const { isSubmitting, pendingDestination, submit } = useSubmitOnboardingSurvey();

  // On the last step the frame gets no onNext and so shows no next button, as the start options
  // lead on from there.
  const isLast = step === ONBOARDING_STEPS.length - 1;
  const canGoOn = canLeaveStep(step, answers) && !isSubmitting;
  const goalCount = answers.learningGoals.length;
  // The ! relies on step being a valid index, from 0 to the length less 1: goBack ends at 0, and
  // the last step offers no next button.
  const name = ONBOARDING_STEPS[step]!;

  const show = (nextStep: number) => turnPage(() => survey.write({ answers, step: nextStep }));

  // canGoOn is checked here as well as on the button, so that a submit which comes another way
  // cannot pass a step either. preventDefault keeps the browser from sending the form and loading
  // the page anew.
  function goOn(event?: SyntheticEvent) {
    event?.preventDefault();
    if (canGoOn) show(step + 1);
  }

  // Undefined on the first step and while the answers are being sent. useStepsBack and the frame
  // get the same value, so both ways back open and close together.
  const goBack = step > 0 && !isSubmitting ? () => show(step - 1) : undefined;
  useStepsBack(goBack);

  const stepProps: SurveyStepProps = {
    answers,
    // Merges a change into the answers of this render, the change winning. Two calls from one
    // render would start from the same answers and the second would undo the first, so a step has
    // to put what belongs together into one call, as the referral step does with source and text.
    onChange: (change) => survey.write({ answers: { ...answers, ...change }, step }),
  };
  // The key on the inner div makes React mount a new one for each step, which plays the entry
  // animation again. With five steps, index 1 gives 'Schritt 2 von 5' and a progress of 40.
  return (
    <form className="contents" noValidate onSubmit={goOn}>
      <OnboardingWizardFrame
        progressLabel={`Schritt ${step + 1} von ${ONBOARDING_STEPS.length}`}
        progressValue={((step + 1) / ONBOARDING_STEPS.length) * 100}
        isNextDisabled={!canGoOn}
        isSubmitting={isSubmitting}
        nextLabel={name === 'learning-goals' && goalCount > 0 ? `Weiter · ${goalCount}` : 'Weiter'}
        onBack={goBack}
        onNext={isLast ? undefined : goOn}
      >
        <div
          key={name}
          id={`onboarding-step-${name}`}
          className="animate-in fade-in slide-in-from-bottom-2 flex flex-col gap-8 duration-300 motion-reduce:animate-none"
        >
          {name === 'study' && <OnboardingStudyStep {...stepProps} />}
          {name === 'focus-area' && <OnboardingFocusAreaStep {...stepProps} />}
          {name === 'learning-goals' && <OnboardingLearningGoalsStep {...stepProps} />}
          {name === 'referral-source' && <OnboardingReferralSourceStep {...stepProps} />}
          {name === 'start' && (
            <OnboardingStartStep
              isBusy={isSubmitting}
              pendingDestination={pendingDestination}
              onStartAction={({ id, destination }) =>
                void survey.save(() => submit(answers, { destination, startAction: id }))
              }
            />
          )}
        </div>
      </OnboardingWizardFrame>
    </form>
  );
}
