/*
 * Asks how the user came to the platform, with options spread over several groups that act as one
 * choice. Picking the option for other sources opens a text field and scrolls to it; picking a
 * different one removes the field and empties its text.
 */
import { FieldLegend, FieldSet } from '@veltrana/design-system/field';
import { bringIntoSight } from '@veltrana/design-system/scroll';
import { TextField } from '@veltrana/design-system/TextField';
import { Segmented } from '@veltrana/design-system/toggle-group';
import { useId } from 'react';
import { flushSync } from 'react-dom';

import { ONBOARDING_REFERRAL_SOURCES, OTHER_REFERRAL_SOURCE } from '@/lib/onboarding/onboardingOptions';
import type { SurveyStepProps } from '@/lib/onboarding/surveySteps';

import { OnboardingStepHeader } from './OnboardingStepHeader';

export function OnboardingReferralSourceStep({ answers, onChange }: SurveyStepProps) {
  const otherId = useId();
  const { referralSource, referralSourceOther } = answers;

  // The field with otherId exists only once the new source has been rendered. flushSync makes
  // React commit that render before the next line runs, so getElementById finds the field; with a
  // plain onChange it would still be missing when the option is first picked.
  function choose(source: string) {
    const isOther = source === OTHER_REFERRAL_SOURCE;
    // For an ordinary source the spread adds an empty referralSourceOther, so no text stays behind
    // for a field that is gone. For the other source it spreads false, which adds nothing and
    // keeps what was typed.
    flushSync(() => onChange({ referralSource: source, ...(!isOther && { referralSourceOther: '' }) }));
    if (isOther) bringIntoSight(document.getElementById(otherId));
  }

  // Each group gets the chosen source only if it is among its own options and '' otherwise, so a
  // choice in one group clears the mark in the rest. This holds as long as no option stands in two
  // groups.
  return (
    <>
      <OnboardingStepHeader
        kicker="Dein Weg zu uns"
        title="Wie bist du auf Veltrana aufmerksam geworden?"
        intro="Eine Auswahl genügt. Die Antwort hilft uns zu verstehen, wo wir Jurastudierenden wirklich weiterhelfen."
      />
      {ONBOARDING_REFERRAL_SOURCES.map(({ label, options }) => (
        <FieldSet key={label}>
          <FieldLegend>{label}</FieldLegend>
          <Segmented
            variant="tile"
            label={label}
            className="grid-cols-2 sm:grid-cols-4"
            value={options.find((option) => option === referralSource) ?? ''}
            options={options.map((option) => ({ label: option, value: option }))}
            onChange={choose}
          />
        </FieldSet>
      ))}
      {referralSource === OTHER_REFERRAL_SOURCE && (
        <TextField
          id={otherId}
          className="scroll-mb-28" // above the buttons, which stick to the bottom
          label="Woher kennst du Veltrana?"
          value={referralSourceOther}
          onChange={(event) => onChange({ referralSourceOther: event.target.value })}
        />
      )}
    </>
  );
}
