/*
 * Leads through two steps, an introduction and the choice of study times, and then on to creating
 * a goal. The outer component holds the current step and reports each one to analytics; the inner
 * one holds the chosen times, so they outlast going back to the introduction. Nothing is saved
 * before the last button is pressed.
 */
import { browserTimeZone } from '@veltrana/shared/planner/timeZones';
import { useEffect, useState } from 'react';

import { useNavigateFrom } from '@/hooks/useNavigateFrom';
import { useStepsBack } from '@/hooks/useStepsBack';
import { captureAnalyticsEvent, whenAnalyticsRuns } from '@/lib/analytics/analyticsClient';
import { LERNPLANER_PATHS } from '@/lib/planner/paths';
import { useLernplanerView } from '@/lib/planner/queries';
import { turnPage } from '@/utils/turnPage';

import { LernplanerMain } from './frame/LernplanerMain';
import { useLernplanerActions } from './kit/useLernplanerActions';
import { BetaStep } from './welcome/BetaStep';
import { StudyTimeStep } from './welcome/StudyTimeStep';

type WelcomeStep = 'beta' | 'einrichtung';

/** Sets the planner up: it needs to know when somebody learns. */
export function WillkommenPage() {
  const [step, setStep] = useState<WelcomeStep>('beta');
  // Runs for the first step and after each change. What whenAnalyticsRuns returns becomes the
  // effect's cleanup.
  useEffect(
    () => whenAnalyticsRuns(() => captureAnalyticsEvent('lernplaner_onboarding_step_viewed', { step })),
    [step],
  );

  return (
    <LernplanerMain width="narrow" sectionNav={false}>
      <WelcomeSteps step={step} onStepChange={(next) => turnPage(() => setStep(next))} />
    </LernplanerMain>
  );
}

type WelcomeStepsProps = { step: WelcomeStep; onStepChange: (step: WelcomeStep) => void };

function WelcomeSteps({ step, onStepChange }: WelcomeStepsProps) {
  const { learnDays, minutesPerWeekday } = useLernplanerView().einstellungen;
  // The saved settings are only the starting value: a later reload of the plan does not overwrite
  // what is being chosen.
  const [lernzeiten, setLernzeiten] = useState({ learnDays, minutesPerWeekday });
  const [isSaving, setIsSaving] = useState(false);
  const { updateSettings } = useLernplanerActions();
  const navigateFrom = useNavigateFrom();
  // On the first step there is no earlier one to return to, so no handler is given.
  useStepsBack(step === 'beta' ? undefined : () => onStepChange('beta'));

  async function finish() {
    if (isSaving) return;
    setIsSaving(true);
    // A falsy result means that nothing was saved: the button is freed for another try, and the
    // user stays here. After a success isSaving stays true, so a further press during the
    // navigation does not save again.
    if (!(await updateSettings({ ...lernzeiten, timeZone: browserTimeZone() }))) return setIsSaving(false);

    captureAnalyticsEvent('lernplaner_onboarding_completed');
    // Replacing the history entry keeps the browser's back button from leading into the finished
    // setup.
    void navigateFrom({ to: LERNPLANER_PATHS.willkommen }, { to: LERNPLANER_PATHS.anlegen, replace: true });
  }

  if (step === 'beta') return <BetaStep onNext={() => onStepChange('einrichtung')} />;
  return (
    <StudyTimeStep
      lernzeiten={lernzeiten}
      saving={isSaving}
      onChange={setLernzeiten}
      onBack={() => onStepChange('beta')}
      onFinish={() => void finish()}
    />
  );
}
