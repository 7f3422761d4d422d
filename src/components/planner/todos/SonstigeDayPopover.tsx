import { DatePickerPopover } from '@veltrana/design-system/DatePicker';
import type { Day } from '@veltrana/shared/planner/days';
import type { PlannerTask } from '@veltrana/shared/planner/view';
import { Calendar } from 'lucide-react';
import { useRef, useState } from 'react';

import { useLernplanerActions } from '@/hooks/useLernplanerActions';

import { RowPopover } from './RowPopover';

export function SonstigeDayPopover({ task, today }: { task: PlannerTask; today: Day }) {
  const { clearTaskDay, setTaskDay } = useLernplanerActions();
  const [isOpen, setIsOpen] = useState(false);
  const isPending = useRef(false);

  /** The day that it has, chosen again, takes it away. */
  async function choose(day: Day) {
    if (isPending.current) return;
    if (!day && !task.day) return setIsOpen(false);
    isPending.current = true;
    const isSaved = await (day ? setTaskDay(task.id, day) : clearTaskDay(task.id));
    isPending.current = false;
    if (isSaved) setIsOpen(false);
  }
  return (
    <RowPopover
      open={isOpen}
      onOpenChange={setIsOpen}
      icon={<Calendar aria-hidden />}
      name={`Datum für „${task.title}“`}
      tooltip="Datum"
      className="w-auto p-0"
    >
      <DatePickerPopover value={task.day ?? ''} min={today} onSelect={(day) => void choose(day)} />
    </RowPopover>
  );
}
