import { Link, useRouter } from '@tanstack/react-router';
import { Button } from '@veltrana/design-system/button';
import type { LernpaketDraft } from '@veltrana/shared/planner/drafts';
import { ArrowLeft, ArrowRight, X } from 'lucide-react';
import { useState } from 'react';

import { useDataLossProtection } from '@/hooks/useDataLossProtection';
import { useForm } from '@/hooks/useForm';
import { useStepsBack } from '@/hooks/useStepsBack';
import { useKeepTextOfLostSession, useTextOfLostSession } from '@/hooks/useTextOfLostSession';
import { toast } from '@/lib/errorHandling/toast';
import { lernzielCreateSchema, type LernzielFormValues } from '@/lib/planner/lernzielForm';
import { goalRoute, LERNPLANER_PATHS } from '@/lib/planner/paths';
import { useLernplanerView } from '@/lib/planner/queries';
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

type BegunLernziel = {
  step: CreateStep;
  drafts: readonly LernpaketDraft[];
  goal: LernzielFormValues;
};

/** Creates a goal with all its packages. Nothing is stored before the last button. */
export function LernzielCreatePage() {
  const { lernziele, today } = useLernplanerView();
  const { createLernziel } = useLernplanerActions();
  const router = useRouter();

  const begun = useTextOfLostSession<BegunLernziel>(GOAL_FORM_ID);
  const [step, setStep] = useState<CreateStep>(begun?.step ?? 1);
  const [drafts, setDrafts] = useState<readonly LernpaketDraft[]>(begun?.drafts ?? []);
  const { art, changeArt, mayLeaveForm, noteEntry } = usePackageKind();
  const [isSaving, setIsSaving] = useState(false);
  const goalForm = useForm({
    schema: lernzielCreateSchema(today),
    mode: 'onSubmit',
    defaultValues: { name: '', targetDate: '', startFrom: today, bufferDays: 3 },
    place: 'lernziel',
  });
  const isBegun = step > 1 || goalForm.formState.isDirty;
  useDataLossProtection(isBegun);
  useKeepTextOfLostSession<BegunLernziel>(GOAL_FORM_ID, () =>
    isBegun ? { step, drafts, goal: goalForm.getValues() } : undefined,
  );

  const goTo = (next: CreateStep) => turnPage(() => setStep(next));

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
    const { name, ...days } = goalForm.getValues();
    let lernzielId: string;
    try {
      lernzielId = await createLernziel({ ...days, name: name.trim() }, [...drafts]);
    } catch {
      return setIsSaving(false); // the user has been told
    }
    toast.success('Lernziel angelegt');
    // Who has gone on meanwhile stays there.
    if (!router.matchRoute({ to: LERNPLANER_PATHS.anlegen })) return;
    void router.navigate({ ...goalRoute(lernzielId), replace: true }); // the way back doesn't lead into an empty form
  }

  const { subtitle, ...header } = CREATE_STEP_COPY[step];
  return (
    <LernplanerMain width="narrow">
      <LernplanerPageHeader
        {...header}
        description={subtitle}
        actions={
          <Button asChild variant="subtle">
            <Link to={lernziele.length > 0 ? LERNPLANER_PATHS.ziele : LERNPLANER_PATHS.root}>
              <X />
              Abbrechen
            </Link>
          </Button>
        }
      />
      <CreateStepIndicator step={step} />

      {step === 1 && (
        <form id={GOAL_FORM_ID} noValidate onSubmit={goalForm.submit(async () => goTo(2))}>
          <LernzielFormCard form={goalForm} today={today} />
        </form>
      )}
      {step === 2 && (
        <ContentsStep
          drafts={drafts}
          onDraftsChange={setDrafts}
          art={art}
          onArtChange={changeArt}
          onEntry={noteEntry}
          today={today}
        />
      )}
      {step === 3 && (
        <ReviewStep
          goal={goalForm.getValues()}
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
