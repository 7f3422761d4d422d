/*
 * Edits the name, dates and buffer of a goal. The outer component looks the goal up and mounts
 * GoalForm only when there is one, so the form can rely on it. useForm receives the saved values
 * through fieldsOf and validates with goalEditSchema. Submitting closes the dialog only after
 * updateGoal has succeeded, while cancelling discards the entries and then closes.
 */
import { Button } from '@veltrana/design-system/button';
import type { GoalFields } from '@veltrana/shared/planner/planPatches';
import type { Lernziel } from '@veltrana/shared/planner/records';
import { goalById } from '@veltrana/shared/planner/view';

import { useForm } from '@/hooks/useForm';
import { useLastDefined } from '@/hooks/useLastDefined';
import { toast } from '@/lib/errorHandling/toast';
import { mayReplaceRecord } from '@/lib/mayReplaceSaved';
import { goalEditSchema } from '@/lib/planner/lernzielForm';
import { lernplanerQueryOptions, useLernplanerView, usePlanToday } from '@/lib/planner/queries';

import { LernzielForm } from '../forms/LernzielForm';
import { useLernplanerActions } from '../kit/useLernplanerActions';
import { PlannerDialog, type PlannerDialogState } from './PlannerDialog';

/**
 * The submit button sits in the footer, outside the form element, and reaches it through this id
 * in its form attribute.
 */
const GOAL_EDIT_FORM_ID = 'lernziel-bearbeiten';

export function EditLernzielDialog({ lernzielId, ...state }: PlannerDialogState & { lernzielId: string }) {
  const goal = useLastDefined(goalById(useLernplanerView(), lernzielId));
  return goal ? <GoalForm goal={goal} {...state} /> : null;
}

function GoalForm({ goal, ...state }: PlannerDialogState & { goal: Lernziel }) {
  const { updateGoal } = useLernplanerActions();
  const today = usePlanToday();
  // The goal's id in place keeps the entries of different goals apart. mayReplace compares the
  // same fields as saved; if the goal is no longer in the queried data, the one from the props
  // stands in for it.
  const form = useForm({
    schema: goalEditSchema(today, goal),
    place: `lernziel:${goal.id}`,
    saved: fieldsOf(goal),
    mayReplace: mayReplaceRecord(
      lernplanerQueryOptions,
      ({ lernziele }) => fieldsOf(goalById({ lernziele }, goal.id) ?? goal),
      'Das Lernziel',
    ),
    mode: 'onSubmit',
    isProtected: state.open,
  });
  const close = () => state.onOpenChange(false);

  const save = form.submit(async (values) => {
    // False tells submit that nothing was stored; the dialog stays open with the entries, and no
    // toast appears.
    if (!(await updateGoal(goal.id, values))) return false;
    toast.success('Lernziel gespeichert');
    close();
    return true;
  });

  function cancel() {
    // Comes before closing, so no unsaved changes are left behind by a form that was given up.
    form.discard();
    close();
  }

  // noValidate switches off the browser's own checks and leaves validation to the schema.
  // allowPast is set only if the saved targetDate is before today; a goal due today doesn't get
  // it.
  return (
    <PlannerDialog
      {...state}
      title="Lernziel bearbeiten"
      description="Geplante Tage vorhandener Aufgaben bleiben unverändert."
      footer={
        <>
          <Button variant="subtle" onClick={cancel}>
            Abbrechen
          </Button>
          <Button type="submit" form={GOAL_EDIT_FORM_ID} loading={form.formState.isSubmitting}>
            Änderungen speichern
          </Button>
        </>
      }
    >
      <form id={GOAL_EDIT_FORM_ID} noValidate onSubmit={(event) => void save(event)}>
        <LernzielForm form={form} today={today} allowPast={goal.targetDate < today} />
      </form>
    </PlannerDialog>
  );
}

/**
 * Names the editable fields one by one, so other properties of a goal stay out of the form and its
 * comparison. A further editable field has to be added here too.
 */
const fieldsOf = ({ bufferDays, name, startFrom, targetDate }: Lernziel): GoalFields => ({
  bufferDays,
  name,
  startFrom,
  targetDate,
});
