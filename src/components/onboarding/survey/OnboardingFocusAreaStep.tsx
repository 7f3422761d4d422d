/*
 * Asks for one focus area and reports the choice; the answers themselves live in the survey form.
 */
import { Segmented } from '@veltrana/design-system/toggle-group';

import { ONBOARDING_FOCUS_AREAS } from '@/lib/onboarding/onboardingOptions';
import type { SurveyStepProps } from '@/lib/onboarding/surveySteps';

import { OnboardingStepHeader } from './OnboardingStepHeader';

/**
 * Each area is label and value at once, so rewording an entry in ONBOARDING_FOCUS_AREAS leaves an
 * answer with the old wording without a matching option. onChange takes just the changed field,
 * which the form merges into the rest.
 */
export function OnboardingFocusAreaStep({ answers, onChange }: SurveyStepProps) {
  return (
    <>
      <OnboardingStepHeader
        kicker="Deine Vertiefung"
        title="Welchen Schwerpunkt planst du?"
        intro="Eine grobe Richtung reicht. Wenn du noch keinen Plan hast, wähle „Noch unentschlossen“."
      />
      <Segmented
        variant="choice"
        label="Schwerpunkt"
        className="sm:grid-cols-2"
        value={answers.focusArea}
        options={ONBOARDING_FOCUS_AREAS.map((area) => ({ label: area, value: area }))}
        onChange={(focusArea) => onChange({ focusArea })}
      />
    </>
  );
}
