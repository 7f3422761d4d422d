/*
 * Lets people pick one of their active goals and moves a task there. The chosen id lives in local
 * state and is filled by the radio options; the move looks it up in the view, runs the write under
 * a pending flag, then shows a toast and closes. Without an active goal the dialog only explains
 * what is needed first.
 */
import { Button } from '@veltrana/design-system/button';
import { Field, FieldContent, FieldDescription, FieldLabel } from '@veltrana/design-system/field';
import { RadioGroup, RadioGroupItem } from '@veltrana/design-system/radio-group';
import { formatDayShort } from '@veltrana/shared/planner/formats';
import { activeGoals, compareGoalsByTargetDate } from '@veltrana/shared/planner/goals';
import type { Lernziel } from '@veltrana/shared/planner/records';
import { targetDateDistance } from '@veltrana/shared/planner/texts';
import { goalById, taskById } from '@veltrana/shared/planner/view';
import { useState } from 'react';

import { GoalDot } from '@/components/content/goals/GoalDot';
import { useLastDefined } from '@/hooks/useLastDefined';
import { usePending } from '@/hooks/usePending';
import { toast } from '@/lib/errorHandling/toast';
import { useLernplanerView, usePlanToday } from '@/lib/planner/queries';

import { useLernplanerActions } from '../kit/useLernplanerActions';
import { PlannerDialog, type PlannerDialogState } from './PlannerDialog';

type MoveToLernzielDialogProps = PlannerDialogState & { payload: { aufgabeId: string } };

/** Gives a to-do a goal. */
export function MoveToLernzielDialog({ payload, ...state }: MoveToLernzielDialogProps) {
  const { moveTaskToGoal } = useLernplanerActions();
  const view = useLernplanerView();
  // Kept for the texts only, which go on naming the task if it leaves the view. Whether it can
  // still be moved is asked of the view itself in move.
  const task = useLastDefined(taskById(view, payload.aufgabeId));
  const goals = activeGoals(view).sort(compareGoalsByTargetDate);
  // The empty string stands for no choice yet and keeps the confirm button disabled.
  const [lernzielId, setLernzielId] = useState('');
  const [isPending, run] = usePending();
  const close = () => state.onOpenChange(false);

  async function move() {
    // The goal or the task may have gone from the view since the choice was made, for example
    // through an update from elsewhere. Then there is nothing to move, and the dialog closes
    // without a write or a toast.
    const goal = goalById(view, lernzielId);
    if (!goal || !taskById(view, payload.aufgabeId)) return close();
    // A falsy result ends here with the dialog still open and the choice kept, so people can try
    // again. Only a truthy one reaches the toast.
    if (!(await run(() => moveTaskToGoal(payload.aufgabeId, goal.id)))) return;
    toast.success(`„${task?.title}“ gehört jetzt zu ${goal.name}`);
    close();
  }

  return (
    <PlannerDialog
      {...state}
      size="sm"
      title="In Lernziel verschieben"
      description={
        goals.length > 0
          ? 'Die Aufgabe wird eine Einzelaufgabe des Lernziels. Tag, Dauer und Notiz bleiben.'
          : 'Dafür brauchst du zuerst ein aktives Lernziel.'
      }
      footer={
        <>
          <Button variant="subtle" onClick={close}>
            Abbrechen
          </Button>
          <Button disabled={!lernzielId} loading={isPending} onClick={() => void move()}>
            Verschieben
          </Button>
        </>
      }
    >
      {goals.length > 0 ? (
        <RadioGroup aria-label="Lernziel wählen" value={lernzielId} onValueChange={setLernzielId}>
          {goals.map((goal) => (
            <GoalOption key={goal.id} goal={goal} />
          ))}
        </RadioGroup>
      ) : (
        <p className="text-muted-foreground">
          Leg ein Lernziel an, dann kannst du „{task?.title}“ dorthin verschieben.
        </p>
      )}
    </PlannerDialog>
  );
}

/**
 * The goal's id is the radio value, which the group hands to setLernzielId. The prefixed id ties
 * the label to its radio, so a click on the name or date selects it too.
 */
function GoalOption({ goal }: { goal: Lernziel }) {
  const today = usePlanToday();
  const id = `lernziel-${goal.id}`;
  return (
    <FieldLabel htmlFor={id}>
      <Field orientation="horizontal">
        <RadioGroupItem id={id} value={goal.id} />
        <FieldContent>
          <span className="flex min-w-0 items-center gap-2">
            <GoalDot goal={goal} />
            <span className="truncate">{goal.name}</span>
          </span>
          <FieldDescription>
            {formatDayShort(goal.targetDate)} · {targetDateDistance(today, goal)}
          </FieldDescription>
        </FieldContent>
      </Field>
    </FieldLabel>
  );
}
