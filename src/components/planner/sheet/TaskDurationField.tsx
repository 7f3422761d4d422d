import { Field, FieldDescription, FieldError, FieldLabel, FieldTitle } from '@veltrana/design-system/field';
import {
  LONGEST_TASK_MINUTES,
  SHORTEST_TASK_MINUTES,
  taskMinutesError,
} from '@veltrana/shared/planner/drafts';
import { formatDuration } from '@veltrana/shared/planner/formats';
import type { PlannerTask } from '@veltrana/shared/planner/view';

import { NumberInput } from '../kit/NumberInput';
import { useLernplanerActions } from '../kit/useLernplanerActions';
import { useTypedValue } from '../kit/useTypedValue';

const ID = 'lernplaner-task-minutes';

export function TaskDurationField({ task }: { task: PlannerTask }) {
  const { setTaskMinutes } = useLernplanerActions();
  const { typed: minutes, setTyped: setMinutes, save } = useTypedValue(task.minutes);
  const error = taskMinutesError(minutes);
  const note = error ? `${ID}-error` : task.estimated ? `${ID}-hint` : undefined;

  return (
    <Field data-invalid={error !== null || undefined}>
      <FieldLabel htmlFor={ID}>Dauer</FieldLabel>
      <NumberInput
        id={ID}
        className="max-w-40"
        suffix="min"
        min={SHORTEST_TASK_MINUTES}
        max={LONGEST_TASK_MINUTES}
        step={5}
        value={minutes}
        aria-invalid={error !== null}
        aria-describedby={note}
        onChange={setMinutes}
        onKeyDown={(event) => event.key === 'Enter' && event.currentTarget.blur()}
        // Also when it was right before: whoever leaves an estimate as it is makes it their own.
        onBlur={() => isTaskMinutes(minutes) && void save((typed) => setTaskMinutes(task.id, typed))}
      />
      {error ? (
        <FieldError id={note}>{error}</FieldError>
      ) : (
        task.estimated && <FieldDescription id={note}>≈ geschätzt</FieldDescription>
      )}
    </Field>
  );
}

export function isTaskMinutes(minutes: number) {
  return minutes >= SHORTEST_TASK_MINUTES && minutes <= LONGEST_TASK_MINUTES; // and a number, so
}

export function AppointmentDurationReadout({ minutes }: { minutes: number }) {
  return (
    <Field>
      <FieldTitle>Dauer: {formatDuration(minutes)}</FieldTitle>
      <FieldDescription>Ergibt sich aus Beginn und Ende.</FieldDescription>
    </Field>
  );
}
