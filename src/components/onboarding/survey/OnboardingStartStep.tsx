/*
 * Offers the areas in which a user can start and reports the chosen one; saving the answers and
 * leading on are left to the caller. The row whose destination is pending shows a spinner in place
 * of its arrow.
 */
import { IconChip } from '@veltrana/design-system/icon-chip';
import { ItemGroup, LinkedItem } from '@veltrana/design-system/item';
import { Spinner } from '@veltrana/design-system/spinner';
import { ChevronRight } from 'lucide-react';

import { ONBOARDING_START_OPTIONS, type OnboardingDestination } from '@/lib/onboarding/onboardingOptions';

import { OnboardingStepHeader } from './OnboardingStepHeader';

type OnboardingStartStepProps = {
  /**
   * Sets aria-disabled and not disabled, so the pressed button keeps its focus while the answers
   * are being sent. Clicks still reach onStartAction in that time.
   */
  isBusy: boolean;
  /**
   * Is null while nothing is being opened. It is compared with the destination of each option, so
   * two options with the same destination would both show the spinner.
   */
  pendingDestination: OnboardingDestination | null;
  /**
   * Passes the whole option, as the form needs its destination as well as its id, which it sends
   * as startAction.
   */
  onStartAction: (option: (typeof ONBOARDING_START_OPTIONS)[number]) => void;
};

export function OnboardingStartStep({ isBusy, pendingDestination, onStartAction }: OnboardingStartStepProps) {
  return (
    <>
      <OnboardingStepHeader
        kicker="Dein Start"
        title="Womit möchtest du anfangen?"
        intro="Wähle einen Bereich für den Einstieg in die Veltrana Web-App."
      />
      <ItemGroup aria-label="Einstieg">
        {ONBOARDING_START_OPTIONS.map((option) => {
          const { id, title, description, icon: Icon, destination } = option;
          return (
            <LinkedItem
              key={id}
              media={
                <IconChip size="compact">
                  <Icon />
                </IconChip>
              }
              link={
                <button type="button" aria-disabled={isBusy} onClick={() => onStartAction(option)}>
                  {title}
                </button>
              }
              description={description}
            >
              {pendingDestination === destination ? (
                <Spinner aria-label="Wird geöffnet" />
              ) : (
                <ChevronRight aria-hidden className="text-icon-muted size-4" />
              )}
            </LinkedItem>
          );
        })}
      </ItemGroup>
    </>
  );
}
