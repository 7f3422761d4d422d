import { DatePickerPopover } from '@veltrana/design-system/DatePicker';
import type { Day } from '@veltrana/shared/planner/days';
import type { PlannerTask } from '@veltrana/shared/planner/view';
import { Calendar } from 'lucide-react';

import { useSubmission } from '../frame/useOpening';
import { useLernplanerActions } from '../kit/useLernplanerActions';
import { RowPopover } from './RowPopover';

type SonstigeDayProps = { task: PlannerTask; today: Day };

export function SonstigeDayPopover({ task, today }: SonstigeDayProps) {
  return (
    <RowPopover
      icon={<Calendar aria-hidden />}
      name={`Datum für „${task.title}“`}
      tooltip="Datum"
      className="w-auto p-0"
    >
      {(close) => <DayChoice task={task} today={today} onDone={close} />}
    </RowPopover>
  );
}

function DayChoice({ task, today, onDone }: SonstigeDayProps & { onDone: () => void }) {
  const { clearTaskDay, setTaskDay } = useLernplanerActions();
  const { submit } = useSubmission(true, onDone);

  /** The day that it has, chosen again, takes it away. */
  function choose(day: Day) {
    if (!day && !task.day) return onDone();
    void submit(() => (day ? setTaskDay(task.id, day) : clearTaskDay(task.id)));
  }
  return <DatePickerPopover value={task.day ?? ''} min={today} onSelect={choose} />;
}
