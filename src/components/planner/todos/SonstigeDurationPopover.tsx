import { Button } from '@veltrana/design-system/button';
import { FieldDescription, FieldError } from '@veltrana/design-system/field';
import { NumberInput } from '@veltrana/design-system/NumberInput';
import { PopoverTitle } from '@veltrana/design-system/popover';
import { taskMinutesError } from '@veltrana/shared/planner/drafts';
import type { PlannerTask } from '@veltrana/shared/planner/view';
import { Clock } from 'lucide-react';
import { type SubmitEvent, useState } from 'react';

import { useSubmission } from '../frame/useOpening';
import { useLernplanerActions } from '../kit/useLernplanerActions';
import { RowPopover } from './RowPopover';

export function SonstigeDurationPopover({ task }: { task: PlannerTask }) {
  return (
    <RowPopover
      icon={<Clock aria-hidden />}
      name={`Dauer für „${task.title}“`}
      tooltip="Dauer"
      className="w-60"
    >
      {(close) => <DurationForm task={task} onDone={close} />}
    </RowPopover>
  );
}

function DurationForm({ task, onDone }: { task: PlannerTask; onDone: () => void }) {
  const { setTaskMinutes } = useLernplanerActions();
  const [minutes, setMinutes] = useState(task.minutes);
  const { isSubmitting, submit } = useSubmission(true, onDone);
  const error = taskMinutesError(minutes);
  const noteId = `dauer-${error ? 'fehler' : 'hinweis'}-${task.id}`;

  function save(event: SubmitEvent) {
    event.preventDefault();
    if (error) return;
    if (minutes >= 0) void submit(() => setTaskMinutes(task.id, Math.round(minutes)));
    else onDone();
  }
  return (
    <form noValidate className="flex flex-col gap-3" onSubmit={save}>
      <PopoverTitle>Dauer</PopoverTitle>
      <NumberInput
        aria-label="Dauer in Minuten"
        aria-invalid={error !== null}
        aria-describedby={noteId}
        suffix="min"
        min={0}
        max={600}
        step={5}
        value={minutes}
        onChange={setMinutes}
      />
      {error ? (
        <FieldError id={noteId}>{error}</FieldError>
      ) : (
        <FieldDescription id={noteId}>0 min heißt: ohne Dauer.</FieldDescription>
      )}
      <Button type="submit" size="sm" className="w-full" disabled={error !== null} loading={isSubmitting}>
        Übernehmen
      </Button>
    </form>
  );
}
