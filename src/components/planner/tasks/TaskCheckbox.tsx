import { Checkbox } from '@veltrana/design-system/checkbox';
import { toggleDoneLabel } from '@veltrana/shared/planner/texts';
import { useRef } from 'react';

type TaskCheckboxProps = {
  done: boolean;
  title: string;
  onClick: (checkbox: HTMLElement) => void;
};

/** Shows how the task stands; a press asks for the opposite. */
export function TaskCheckbox({ done, title, onClick }: TaskCheckboxProps) {
  const ref = useRef<HTMLButtonElement>(null);
  return (
    <Checkbox
      ref={ref}
      checked={done}
      aria-label={toggleDoneLabel(done, title)}
      onCheckedChange={() => ref.current && onClick(ref.current)}
    />
  );
}
