/*
 * Asks how long a finished piece of work really took and can carry the answer over to the
 * package's other open tasks. The pills and the number field edit the same minutes, which start at
 * the planned duration. Both buttons end in marking the question as answered: one stores the
 * entered minutes first, the other keeps the plan and writes only if that was an estimate. A write
 * that reports failure leaves the question open for another try.
 */
import { Button } from '@veltrana/design-system/button';
import { Checkbox } from '@veltrana/design-system/checkbox';
import { Field, FieldContent, FieldDescription, FieldError, FieldLabel } from '@veltrana/design-system/field';
import { NumberInput } from '@veltrana/design-system/NumberInput';
import { ToggleGroup, ToggleGroupItem } from '@veltrana/design-system/toggle-group';
import {
  LONGEST_TASK_MINUTES,
  SHORTEST_TASK_MINUTES,
  taskMinutesError,
} from '@veltrana/shared/planner/drafts';
import { approxPrefix, formatDuration } from '@veltrana/shared/planner/formats';
import { type PlannerTask, siblingTasks } from '@veltrana/shared/planner/view';
import { pluralize } from '@veltrana/utils/pluralize';
import { Timer } from 'lucide-react';
import { useEffect, useRef, useState } from 'react';

import { Notice } from '@/components/page/Notice';
import { useLernplanerView } from '@/lib/planner/queries';
import { useLernplanerUiActions } from '@/stores/lernplanerUi.store';

import { useLernplanerActions } from '../kit/useLernplanerActions';
import { durationChoices } from './durationChoices';
import { isTaskMinutes } from './TaskDurationField';

type ActualDurationPromptProps = {
  task: PlannerTask;
  /** The task was opened to answer this. */
  focus: boolean;
};

/**
 * Fixed ids tie the field to its error and the checkbox to its label, so only one prompt may be on
 * the page at a time.
 */
const ERROR_ID = 'lernplaner-duration-error';
const SIBLINGS_ID = 'lernplaner-duration-siblings';

/** How long own material took tells how long the rest of it will. */
export function ActualDurationPrompt({ task, focus }: ActualDurationPromptProps) {
  const { adjustSiblingMinutes, setTaskMinutes } = useLernplanerActions();
  const { markDurationAnswered } = useLernplanerUiActions();
  // Used for the checkbox and its count only. The write gets just the task's id and the flag.
  const siblings = siblingTasks(useLernplanerView(), task);
  // Frozen at mount, because storing an answer can change `task.minutes`. If 60 were planned and
  // 90 is saved, the sentence, the pills and "Passt so" still refer to 60. Showing a different
  // task therefore needs a fresh mount.
  const [planned] = useState(task.minutes);
  // Shared by pills and number field. A pill sends its minutes as text, and an empty choice is
  // ignored, since `Number('')` would set the duration to 0.
  const [minutes, setMinutes] = useState(planned);
  // On by default. Without siblings the checkbox is hidden, and the flag is still passed along as
  // it stands.
  const [isForSiblings, setIsForSiblings] = useState(true);
  // Names the button whose write is running: that one shows as loading and the other is disabled,
  // so the two answers cannot be sent at once.
  const [pending, setPending] = useState<'duration' | 'planned' | null>(null);
  const input = useRef<HTMLInputElement>(null);
  // `null` means the minutes are acceptable; otherwise the text is shown below the field and marks
  // it as invalid.
  const error = taskMinutesError(minutes);

  useEffect(() => {
    if (!focus) return;
    input.current?.scrollIntoView({ block: 'center' });
    // The line before has already centred the field, and the browser's own scrolling on focus
    // would move it again.
    input.current?.focus({ preventScroll: true });
  }, [focus]);

  // Runs either write and marks the task as answered only when it resolves to true. After false,
  // `pending` is cleared all the same, so both buttons work again and the entered minutes are
  // still there.
  async function answer(kind: NonNullable<typeof pending>, write: () => Promise<boolean>) {
    setPending(kind);
    const isStored = await write();
    setPending(null);
    if (isStored) markDurationAnswered(task.id);
  }

  function keepPlanned() {
    // An estimated duration is written back as the user's own figure, even though the number stays
    // the same. A duration that was no estimate needs no write, so the question is closed at once.
    if (task.estimated) void answer('planned', () => setTaskMinutes(task.id, planned));
    else markDurationAnswered(task.id);
  }

  return (
    <Notice
      variant="slate"
      icon={Timer}
      title="Wie lange hast du gebraucht?"
      actions={
        <div className="flex w-full flex-col gap-3">
          <ToggleGroup
            type="single"
            variant="pill"
            aria-label="Tatsächliche Dauer"
            value={String(minutes)}
            onValueChange={(chosen) => chosen && setMinutes(Number(chosen))}
          >
            {durationChoices(planned).map((choice) => (
              <ToggleGroupItem key={choice.minutes} value={String(choice.minutes)} className="tabular-nums">
                {choice.label}
              </ToggleGroupItem>
            ))}
          </ToggleGroup>
          <Field>
            <NumberInput
              ref={input}
              className="max-w-40"
              aria-label="Tatsächliche Dauer in Minuten"
              suffix="min"
              min={SHORTEST_TASK_MINUTES}
              max={LONGEST_TASK_MINUTES}
              step={5}
              value={minutes}
              aria-invalid={error !== null}
              aria-describedby={error ? ERROR_ID : undefined}
              onChange={setMinutes}
            />
            <FieldError id={ERROR_ID}>{error}</FieldError>
          </Field>
          {siblings.length > 0 && (
            <Field orientation="horizontal">
              <Checkbox
                id={SIBLINGS_ID}
                checked={isForSiblings}
                onCheckedChange={(checked) => setIsForSiblings(checked === true)}
              />
              <FieldContent>
                <FieldLabel htmlFor={SIBLINGS_ID}>
                  Für alle weiteren Aufgaben dieses Lernpakets übernehmen
                </FieldLabel>
                <FieldDescription>
                  {pluralize(siblings.length, 'offene Aufgabe', 'offene Aufgaben')} · Erledigte bleiben
                  unverändert
                </FieldDescription>
              </FieldContent>
            </Field>
          )}
          <div className="flex flex-wrap gap-2">
            <Button
              variant="secondary"
              size="sm"
              disabled={!isTaskMinutes(minutes) || pending === 'planned'}
              loading={pending === 'duration'}
              onClick={() =>
                void answer('duration', () => adjustSiblingMinutes(task.id, minutes, isForSiblings))
              }
            >
              Dauer übernehmen
            </Button>
            <Button
              variant="ghost"
              size="sm"
              disabled={pending === 'duration'}
              loading={pending === 'planned'}
              onClick={keepPlanned}
            >
              Passt so
            </Button>
          </div>
        </div>
      }
    >
      Geplant waren {approxPrefix(task.estimated)}
      {formatDuration(planned)}.
    </Notice>
  );
}
