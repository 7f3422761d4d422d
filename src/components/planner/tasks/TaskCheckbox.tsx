import { Checkbox } from '@veltrana/design-system/checkbox';
import { toggleDoneLabel } from '@veltrana/shared/planner/texts';
import { useRef, useState } from 'react';

import { afterPaint } from '@/utils/afterPaint';

type TaskCheckboxProps = {
  done: boolean;
  title: string;
  onClick: (checkbox: HTMLElement) => void;
};

/**
 * Shows how the task stands; a press asks for the opposite. What follows from that may redraw a whole week, so the box
 * itself answers before, and then shows what the plan says.
 */
export function TaskCheckbox({ done, title, onClick }: TaskCheckboxProps) {
  const ref = useRef<HTMLButtonElement>(null);
  const [shown, setShown] = useState({ done, isChecked: done });
  if (shown.done !== done) setShown({ done, isChecked: done });

  function press() {
    const checkbox = ref.current!;
    setShown({ done, isChecked: !shown.isChecked });
    afterPaint(() => onClick(checkbox));
  }
  return (
    <Checkbox
      ref={ref}
      checked={shown.isChecked}
      aria-label={toggleDoneLabel(done, title)}
      onCheckedChange={press}
    />
  );
}
