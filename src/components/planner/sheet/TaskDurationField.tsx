/*
 * Shows how long a task takes, as an input for ordinary tasks and as plain text for appointments.
 * The input works on a typed value that is apart from the stored one and is sent when the field is
 * left.
 */
import { Field, FieldDescription, FieldTitle } from '@veltrana/design-system/field';
import { LabelledField } from '@veltrana/design-system/LabelledField';
import { NumberInput } from '@veltrana/design-system/NumberInput';
import {
  LONGEST_TASK_MINUTES,
  SHORTEST_TASK_MINUTES,
  taskMinutesError,
} from '@veltrana/shared/planner/drafts';
import { formatDuration } from '@veltrana/shared/planner/formats';
import type { PlannerTask } from '@veltrana/shared/planner/view';

import { useLernplanerActions } from '../kit/useLernplanerActions';
import { useTypedValue } from '../kit/useTypedValue';

export function TaskDurationField({ task }: { task: PlannerTask }) {
  const { setTaskMinutes } = useLernplanerActions();
  // `minutes` is what stands in the field, `task.minutes` what is stored; the error below is
  // worked out from the typed value.
  const { typed: minutes, setTyped: setMinutes, save } = useTypedValue(task.minutes);

  // Enter only blurs the field, so saving has a single path, through `onBlur`. A value outside the
  // limits stays in the field with its error and is not sent.
  return (
    <LabelledField
      id="lernplaner-task-minutes"
      label="Dauer"
      description={task.estimated && '≈ geschätzt'}
      error={taskMinutesError(minutes) ?? undefined}
    >
      {(control) => (
        <NumberInput
          {...control}
          className="max-w-40"
          suffix="min"
          min={SHORTEST_TASK_MINUTES}
          max={LONGEST_TASK_MINUTES}
          step={5}
          value={minutes}
          onChange={setMinutes}
          onKeyDown={(event) => event.key === 'Enter' && event.currentTarget.blur()}
          // Also when it was right before: whoever leaves an estimate as it is makes it their own.
          onBlur={() => isTaskMinutes(minutes) && void save((typed) => setTaskMinutes(task.id, typed))}
        />
      )}
    </LabelledField>
  );
}

/**
 * Both limits count as valid. `NaN` compares false with either of them and is therefore refused
 * without a check of its own.
 */
export function isTaskMinutes(minutes: number) {
  return minutes >= SHORTEST_TASK_MINUTES && minutes <= LONGEST_TASK_MINUTES; // and a number, so
}

/**
 * No input here, since the length of an appointment follows from its two times; it changes through
 * the time fields.
 */
export function AppointmentDurationReadout({ minutes }: { minutes: number }) {
  return (
    <Field>
      <FieldTitle>Dauer: {formatDuration(minutes)}</FieldTitle>
      <FieldDescription>Ergibt sich aus Beginn und Ende.</FieldDescription>
    </Field>
  );
}
