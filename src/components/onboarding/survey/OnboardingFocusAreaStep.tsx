import { ToggleGroup, ToggleGroupItem } from '@veltrana/design-system/toggle-group';

import { ONBOARDING_FOCUS_AREAS } from '@/lib/onboarding/onboardingOptions';
import type { SurveyStepProps } from '@/lib/onboarding/surveySteps';

import { OnboardingStepHeader } from './OnboardingStepHeader';

export function OnboardingFocusAreaStep({ answers, onChange }: SurveyStepProps) {
  return (
    <>
      <OnboardingStepHeader
        kicker="Deine Vertiefung"
        title="Welchen Schwerpunkt planst du?"
        intro="Eine grobe Richtung reicht. Wenn du noch keinen Plan hast, wähle „Noch unentschlossen“."
      />
      <ToggleGroup
        type="single"
        variant="choice"
        aria-label="Schwerpunkt"
        className="sm:grid-cols-2"
        value={answers.focusArea}
        onValueChange={(focusArea) => focusArea && onChange({ focusArea })}
      >
        {ONBOARDING_FOCUS_AREAS.map((area) => (
          <ToggleGroupItem key={area} value={area}>
            {area}
          </ToggleGroupItem>
        ))}
      </ToggleGroup>
    </>
  );
}
