/*
 * Lets the user pick several learning goals, each shown with icon, name and description. The
 * survey form holds the chosen values and shows their number on its next button.
 */
import { ToggleChoiceDescription, ToggleChoiceIcon } from '@veltrana/design-system/toggle';
import { ToggleGroup, ToggleGroupItem } from '@veltrana/design-system/toggle-group';

import { ONBOARDING_LEARNING_GOALS } from '@/lib/onboarding/onboardingOptions';
import type { SurveyStepProps } from '@/lib/onboarding/surveySteps';

import { OnboardingStepHeader } from './OnboardingStepHeader';

/**
 * The group reports the full array of chosen values and not just the one pressed, so it replaces
 * learningGoals as a whole. With two goals chosen, pressing a third passes three values, and the
 * form's button reads 'Weiter · 3'. A goal's value is key, stored answer and visible name in one,
 * so no two goals may share it.
 */
export function OnboardingLearningGoalsStep({ answers, onChange }: SurveyStepProps) {
  return (
    <>
      <OnboardingStepHeader
        kicker="Deine Lernziele"
        title="Wobei soll Veltrana dich zuerst unterstützen?"
        hint="Mehrfachauswahl"
        intro="Wähle alles aus, was gerade zu dir passt. Wir stellen deinen Startbereich und die ersten Empfehlungen entsprechend zusammen."
      />
      <ToggleGroup
        type="multiple"
        variant="choice"
        aria-label="Lernziele"
        className="sm:grid-cols-2"
        value={answers.learningGoals}
        onValueChange={(learningGoals) => onChange({ learningGoals })}
      >
        {ONBOARDING_LEARNING_GOALS.map(({ value, description, icon: Icon }) => (
          <ToggleGroupItem key={value} value={value}>
            <ToggleChoiceIcon>
              <Icon />
            </ToggleChoiceIcon>
            <span className="self-start">
              {value}
              <ToggleChoiceDescription>{description}</ToggleChoiceDescription>
            </span>
          </ToggleGroupItem>
        ))}
      </ToggleGroup>
    </>
  );
}
