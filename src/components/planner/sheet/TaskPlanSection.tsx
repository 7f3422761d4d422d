/*
 * Plans an open task: push it on by a day, move it, take its day away and, for an appointment,
 * edit its times. Two facts steer title, buttons and hint alike: whether the task has a day and
 * whether it is an appointment. An appointment may lack a day, since its time window is kept apart
 * from the day.
 */
import { Button } from '@veltrana/design-system/button';
import { foreignTimeZone } from '@veltrana/shared/planner/texts';
import { isAppointment, type PlannerTask } from '@veltrana/shared/planner/view';

import { usePlanTimeZone, usePlanToday } from '@/lib/planner/queries';

import { useLernplanerActions } from '../kit/useLernplanerActions';
import { moveLabel, MoveTaskPopover, nextDayLabel } from '../tasks/MoveTaskPopover';
import { SheetSection } from './SheetSection';
import { TaskTimeWindowEditor } from './TaskTimeWindowEditor';

/** When an open task is to be done. */
export function TaskPlanSection({ task }: { task: PlannerTask }) {
  const { clearTaskDay, postponeTask } = useLernplanerActions();
  const today = usePlanToday();
  const planZone = usePlanTimeZone();
  const hasDay = task.day !== null;
  const isFixed = isAppointment(task);
  // Null for an ordinary task without a day, and then no paragraph is rendered.
  const hint = planningHint(hasDay, isFixed);

  // Pushing on and clearing need a day to start from, so without one only the popover is left. The
  // time editor is shown for an appointment even without a day, as its times can be changed before
  // the day is known.
  return (
    <SheetSection title={planningSectionTitle(hasDay, isFixed)}>
      <div className="flex flex-wrap gap-2">
        {hasDay && (
          <Button variant="secondary" size="sm" onClick={() => void postponeTask(task.id, 1)}>
            {nextDayLabel(task, today)}
          </Button>
        )}
        <MoveTaskPopover task={task}>
          <Button variant="secondary" size="sm">
            {moveLabel(task)} …
          </Button>
        </MoveTaskPopover>
        {hasDay && (
          <Button variant="ghost" size="sm" onClick={() => void clearTaskDay(task.id)}>
            {isFixed ? 'Termin entfernen' : 'Tag entfernen'}
          </Button>
        )}
      </div>
      {isFixed && (
        <TaskTimeWindowEditor
          day={task.day}
          hasForeignZone={foreignTimeZone(task, planZone) !== null}
          planZone={planZone}
          taskId={task.id}
          timeWindow={task.timeWindow}
        />
      )}
      {hint && <p className="text-muted-foreground text-sm">{hint}</p>}
    </SheetSection>
  );
}

/**
 * An ordinary task reads "Planung" with or without a day; the day matters for appointments only.
 */
function planningSectionTitle(hasDay: boolean, isFixed: boolean) {
  if (!isFixed) return 'Planung';
  return hasDay ? 'Termin' : 'Termin setzen';
}

/**
 * Of the four combinations three have a hint. The two for tasks with a day explain what clearing
 * it does: an appointment keeps its times, an ordinary task goes back to the unplanned ones.
 */
function planningHint(hasDay: boolean, isFixed: boolean) {
  if (!hasDay) return isFixed ? 'Die Uhrzeit steht, der Tag fehlt.' : null;
  return isFixed
    ? 'Die Uhrzeit bleibt beim Verschieben erhalten. „Termin entfernen“ macht die Aufgabe ungeplant, die Uhrzeit bleibt stehen.'
    : '„Tag entfernen“ legt die Aufgabe zurück zu „Ungeplant“. Du kannst sie jederzeit neu einplanen.';
}
