/*
 * Edits the beginning and end of an appointment as one value. Both fields write into the same
 * typed pair, which is validated as a whole on each render and saved when either field is left.
 * Faults stay hidden until a field is left, and times with a fault are not sent.
 */
import { FieldDescription } from '@veltrana/design-system/field';
import { Input } from '@veltrana/design-system/input';
import { LabelledField } from '@veltrana/design-system/LabelledField';
import type { Day } from '@veltrana/shared/planner/days';
import type { TimeWindow } from '@veltrana/shared/planner/records';
import { type ComponentProps, useState } from 'react';

import type { ClockTimes } from '@/lib/planner/clockTimes';

import { useLernplanerActions } from '../kit/useLernplanerActions';
import { useTypedValue } from '../kit/useTypedValue';
import { isSameTime, validateTimeWindow } from './validateTimeWindow';

type TaskTimeWindowEditorProps = {
  taskId: string;
  day: Day | null;
  timeWindow: TimeWindow;
  planZone: string;
  /** The times hold in another zone than the plan's, until they are changed here. */
  hasForeignZone: boolean;
};

/**
 * Joins the hint about the time zone to both inputs through `aria-describedby`.
 */
const ZONE_HINT_ID = 'lernplaner-task-zone-hint';

/** When an appointment begins and ends. */
export function TaskTimeWindowEditor({
  taskId,
  day,
  timeWindow,
  planZone,
  hasForeignZone,
}: TaskTimeWindowEditorProps) {
  const { setTaskTimeWindow } = useLernplanerActions();
  const { typed, setTyped, save } = useTypedValue<ClockTimes>(timeWindow, isSameTime);
  const [showsFaults, setShowsFaults] = useState(false); // not before a field was left
  // Worked out anew from the typed times, so a message disappears as soon as they are right. The
  // day matters because a time may not exist on it when the clocks change.
  const fault = validateTimeWindow(typed, day, planZone);

  // With 09:00 to 10:00 stored, an end of 08:00 turns the faults on and nothing is sent; 11:00
  // turns them off and saves both times. Leaving a field without a change sends nothing, so times
  // from another zone stay as they are.
  function saveValid() {
    setShowsFaults(fault !== null);
    if (fault || isSameTime(typed, timeWindow)) return;
    void save(({ from, to }) => setTaskTimeWindow(taskId, from, to));
  }

  // Builds the props for one end. A fault belongs to one field, so the message appears at that
  // field even if the other one was left.
  const fieldOf = (end: keyof ClockTimes) => ({
    id: `lernplaner-task-${end}`,
    value: typed[end],
    error: showsFaults && fault?.field === end ? fault.message : undefined,
    describedBy: hasForeignZone ? ZONE_HINT_ID : undefined,
    // Updates from the previous pair, which keeps the other end as it was typed.
    onChange: (time: string) => setTyped((times) => ({ ...times, [end]: time })),
    onBlur: saveValid,
  });

  return (
    <div className="grid grid-cols-2 gap-x-3 gap-y-2">
      <TimeField label="Beginn" {...fieldOf('from')} />
      <TimeField label="Ende" {...fieldOf('to')} />
      {hasForeignZone && (
        <FieldDescription id={ZONE_HINT_ID} className="col-span-2">
          Beim Speichern gilt deine Lernplan-Zeitzone ({planZone}).
        </FieldDescription>
      )}
    </div>
  );
}

/**
 * `onChange` is replaced by one that takes the bare time, so the editor does not deal with events.
 */
type TimeFieldProps = Omit<ComponentProps<typeof Input>, 'onChange'> & {
  id: string;
  label: string;
  error: string | undefined;
  describedBy: string | undefined;
  onChange: (time: string) => void;
};

/**
 * `aria-describedby` is taken out of `control` because the spread further down would otherwise
 * overwrite the joined value. It names the error, the zone hint or both, and is left off entirely
 * when there is neither. The remaining props, such as `value` and `onBlur`, go to the input last.
 */
function TimeField({ id, label, error, describedBy, onChange, ...input }: TimeFieldProps) {
  return (
    <LabelledField id={id} label={label} error={error}>
      {({ 'aria-describedby': errorId, ...control }) => (
        <Input
          type="time"
          className="tabular-nums"
          aria-describedby={[errorId, describedBy].filter(Boolean).join(' ') || undefined}
          onChange={(event) => onChange(event.target.value)}
          {...control}
          {...input}
        />
      )}
    </LabelledField>
  );
}
