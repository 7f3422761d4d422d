import { Link } from '@tanstack/react-router';
import { Button } from '@veltrana/design-system/button';
import type { Day } from '@veltrana/shared/planner/days';
import type { LernpaketDraft } from '@veltrana/shared/planner/records';
import { ArrowLeft, ArrowRight, X } from 'lucide-react';
import { useEffectEvent, useLayoutEffect, useState } from 'react';
import { useWatch } from 'react-hook-form';
import { z } from 'zod';

import { useForm } from '@/hooks/useForm';
import { useNavigateFrom } from '@/hooks/useNavigateFrom';
import { useStepsBack } from '@/hooks/useStepsBack';
import { hasClientErrorIdentifier } from '@/lib/errorHandling/clientError';
import { toast } from '@/lib/errorHandling/toast';
import { lernzielCreateSchema } from '@/lib/planner/lernzielForm';
import { goalRoute, LERNPLANER_PATHS } from '@/lib/planner/paths';
import { useLernplanerView } from '@/lib/planner/queries';
import { unsavedTexts } from '@/lib/unsavedTexts';
import { turnPage } from '@/utils/turnPage';

import { ContentsStep } from './create/ContentsStep';
import { type CreateStep, CreateStepIndicator } from './create/CreateStepIndicator';
import { ReviewStep } from './create/ReviewStep';
import { LernzielFormCard } from './forms/LernzielForm';
import { StepActions } from './forms/StepActions';
import { usePackageKind } from './forms/usePackageKind';
import { LernplanerMain } from './frame/LernplanerMain';
import { LernplanerPageHeader } from './frame/LernplanerPageHeader';
import { useLernplanerActions } from './kit/useLernplanerActions';

const CREATE_STEP_COPY = {
  1: {
    eyebrow: 'Dein nächstes Lernziel',
    title: 'Worauf arbeitest du hin?',
    subtitle: 'Ob Semesterabschlussklausur, Zwischenprüfung oder Staatsexamen – hier beginnt dein Plan.',
  },
  2: {
    eyebrow: 'Deine Lerninhalte',
    title: 'Womit möchtest du lernen?',
    subtitle: 'Stelle dir deine Lerninhalte zusammen. Du kannst deinen Plan später jederzeit ergänzen.',
  },
  3: {
    eyebrow: 'Fast geschafft',
    title: 'Passt alles für dich?',
    subtitle:
      'Überprüfe deine Angaben, bevor du deinen Lernplan erstellst. Änderungen sind jederzeit möglich.',
  },
} as const;
const GOAL_FORM_ID = 'lernziel-anlegen';

/** What was begun waits there for its author. */
const PLACE = 'lernziel';

/** The whole page is one form, so that all of a new goal is kept, sent and thrown away together. */
const createSchema = (today: Day) =>
  lernzielCreateSchema(today).safeExtend({
    step: z.custom<CreateStep>(),
    drafts: z.custom<readonly LernpaketDraft[]>(),
  });

/** Creates a goal with all its packages. Nothing is stored before the last button. */
export function LernzielCreatePage() {
  const { lernziele, today } = useLernplanerView();
  const { createLernziel } = useLernplanerActions();
  const navigateFrom = useNavigateFrom();

  const { art, changeArt, mayLeaveForm, noteEntry, place } = usePackageKind({ goalPlace: PLACE });
  const [isSaving, setIsSaving] = useState(false);
  const [isContentLost, setIsContentLost] = useState(false);
  const schema = createSchema(today);
  const form = useForm({
    schema,
    mode: 'onSubmit',
    // Midnight may pass.
    saved: { name: '', targetDate: '', startFrom: today, bufferDays: 3, step: 1, drafts: [] },
    place: PLACE,
    isProtected: true,
  });
  const [drafts, step] = useWatch({ control: form.control, name: ['drafts', 'step'] });

  const goTo = (next: CreateStep) => turnPage(() => form.setValue('step', next));

  // It may have waited until its days were over.
  const checkAgain = useEffectEvent(() => {
    if (step > 1 && !schema.safeParse(form.getValues()).success) form.setValue('step', 1);
  });
  useLayoutEffect(() => checkAgain(), []);

  const checkGoal = form.submit(async () => {
    goTo(2);
    return false; // only the last step saves it
  });
  async function goBack() {
    if (await mayLeaveForm()) goTo(step === 3 ? 2 : 1);
  }
  async function closeForm() {
    if (await mayLeaveForm()) changeArt(null);
  }
  useStepsBack(step === 1 ? undefined : () => void (art ? closeForm() : goBack()));

  async function save() {
    if (isSaving) return;
    setIsSaving(true);
    const { bufferDays, name, startFrom, targetDate } = form.getValues();
    let lernzielId: string;
    try {
      const goal = { name: name.trim(), startFrom, targetDate, bufferDays };
      lernzielId = await unsavedTexts.send(PLACE, () => createLernziel(goal, [...drafts]));
    } catch (error) {
      setIsSaving(false); // the user has been told
      if (!hasClientErrorIdentifier(error, 'lernplaner-content-changed')) return;
      setIsContentLost(true);
      return goTo(2);
    }
    toast.success('Lernziel angelegt');
    // The way back doesn't lead into an empty form.
    void navigateFrom({ to: LERNPLANER_PATHS.anlegen }, { ...goalRoute(lernzielId), replace: true });
  }

  function discard() {
    form.discard();
    changeArt(null);
  }

  const { subtitle, ...header } = CREATE_STEP_COPY[step];
  return (
    <LernplanerMain width="narrow">
      <LernplanerPageHeader
        {...header}
        description={subtitle}
        actions={
          <Button asChild variant="subtle">
            <Link
              to={lernziele.length > 0 ? LERNPLANER_PATHS.ziele : LERNPLANER_PATHS.root}
              onClick={discard}
            >
              <X />
              Abbrechen
            </Link>
          </Button>
        }
      />
      <CreateStepIndicator step={step} />

      {step === 1 && (
        <form id={GOAL_FORM_ID} noValidate onSubmit={checkGoal}>
          <LernzielFormCard form={form} today={today} />
        </form>
      )}
      {step === 2 && (
        <ContentsStep
          drafts={drafts}
          onDraftsChange={(changed) => form.setValue('drafts', changed)}
          isContentLost={isContentLost}
          art={art}
          place={place}
          onArtChange={changeArt}
          onEntry={noteEntry}
          today={today}
        />
      )}
      {step === 3 && (
        <ReviewStep
          goal={form.getValues()}
          drafts={drafts}
          onChangeGoal={() => goTo(1)}
          onChangeDrafts={() => goTo(2)}
        />
      )}

      <StepActions
        key={step}
        start={
          step === 1 ? (
            <span className="text-muted-foreground text-sm">Schritt 1 von 3</span>
          ) : (
            <Button type="button" variant="subtle" onClick={() => void goBack()}>
              <ArrowLeft />
              Zurück
            </Button>
          )
        }
      >
        {step === 1 && (
          <Button type="submit" form={GOAL_FORM_ID}>
            Weiter
            <ArrowRight />
          </Button>
        )}
        {step === 2 && (
          <>
            {art && <span className="text-muted-foreground text-sm">Erst hinzufügen oder abbrechen</span>}
            <Button type="button" disabled={art !== null} onClick={() => goTo(3)}>
              Weiter
              <ArrowRight />
            </Button>
          </>
        )}
        {step === 3 && (
          <Button type="button" loading={isSaving} aria-disabled={isSaving} onClick={() => void save()}>
            Lernziel speichern
          </Button>
        )}
      </StepActions>
    </LernplanerMain>
  );
}
