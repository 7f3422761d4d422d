import { Checkbox } from '@veltrana/design-system/checkbox';
import { toggleDoneLabel } from '@veltrana/shared/planner/texts';
import type { PlannerTask } from '@veltrana/shared/planner/view';
import { useRef, useState } from 'react';

import { afterPaint } from '@/utils/afterPaint';

import { keepTaskListFocus } from '../frame/focusReturn';
import { useToggleTaskDone } from './useToggleTaskDone';

type TaskCheckboxProps = {
  done: boolean;
  title: string;
  onClick: (checkbox: HTMLElement) => void;
};

/** Ticks off the task of a row, which stays in the same place for the keyboard. */
export function TaskRowCheckbox({ task }: { task: PlannerTask }) {
  const toggleDone = useToggleTaskDone();
  return (
    <TaskCheckbox
      done={task.status === 'erledigt'}
      title={task.title}
      onClick={(checkbox) => {
        keepTaskListFocus(checkbox, task.id);
        toggleDone(task);
      }}
    />
  );
}

/** Shows how the task stands; a press asks for the opposite. */
function TaskCheckbox({ done, title, onClick }: TaskCheckboxProps) {
  const ref = useRef<HTMLButtonElement>(null);
  const [pressed, setPressed] = useState<boolean | null>(null);
  const isChecked = pressed ?? done;

  // What follows may redraw a whole week. The box answers before that, and then shows what the plan says.
  function press() {
    const checkbox = ref.current!;
    setPressed(!isChecked);
    afterPaint(() => {
      onClick(checkbox);
      afterPaint(() => setPressed(null));
    });
  }
  return (
    <Checkbox
      ref={ref}
      checked={isChecked}
      aria-label={toggleDoneLabel(done, title)}
      onCheckedChange={press}
    />
  );
}
