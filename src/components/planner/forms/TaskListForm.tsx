import { Button } from '@veltrana/design-system/button';
import { FieldDescription, FieldGroup } from '@veltrana/design-system/field';
import { Input } from '@veltrana/design-system/input';
import { Separator } from '@veltrana/design-system/separator';
import type { Day } from '@veltrana/shared/planner/days';
import { formatDuration } from '@veltrana/shared/planner/formats';
import { MAX_TASKS_PER_LERNPAKET } from '@veltrana/shared/planner/material';
import { pluralize } from '@veltrana/utils/pluralize';
import { Plus, Trash2 } from 'lucide-react';
import { memo, type MouseEvent, useMemo } from 'react';
import { type Control, useFieldArray, useWatch } from 'react-hook-form';

import { useForm } from '@/hooks/useForm';
import { usePlanTimeZone } from '@/lib/planner/queries';
import {
  defaultTimeSlot,
  TASK_LIST_DEFAULT_MINUTES,
  type TaskListFormValues,
  taskListSchema,
  timeSlotMinutes,
  toTaskListDraft,
} from '@/lib/planner/taskForms';

import { keepTaskListFocus } from '../frame/focusReturn';
import { PlannerField } from '../kit/PlannerField';
import type { PackageFormProps } from './MaterialForm';
import { PackageFormFooter } from './PackageFormFooter';
import { TimeSlotEditor } from './TimeSlotEditor';

const newTask = () => ({ title: '', zeit: defaultTimeSlot(TASK_LIST_DEFAULT_MINUTES) });

type TaskListFormProps = PackageFormProps & { today: Day };

export function TaskListForm({ place, onSubmit, onCancel, pending, today }: TaskListFormProps) {
  const timeZone = usePlanTimeZone();
  const { control, submit } = useForm({
    schema: useMemo(() => taskListSchema(today, timeZone), [today, timeZone]),
    mode: 'onSubmit',
    place,
    defaultValues: { name: '', items: [newTask()] },
    isProtected: true,
  });
  const { fields, append, remove } = useFieldArray({ control, name: 'items' });

  return (
    <form noValidate onSubmit={submit(async (list) => onSubmit(toTaskListDraft(list)))}>
      <FieldGroup>
        <PlannerField control={control} name="name" label="Name">
          {(input) => <Input autoFocus placeholder="z. B. Vorbereitung auf die AG" {...input} />}
        </PlannerField>
        <FieldDescription>
          Lege fest, wann du deine Aufgaben erledigen möchtest. Ohne Datum bleiben sie flexibel planbar. Mit
          einer festen Uhrzeit erscheinen sie als Termin in deinem Kalender.
        </FieldDescription>
        <div data-task-list tabIndex={-1} className="flex flex-col gap-6 outline-none">
          {fields.map(({ id }, index) => (
            <TaskFields
              key={id}
              id={id}
              control={control}
              index={index}
              today={today}
              isOnly={fields.length === 1}
              onRemove={remove}
            />
          ))}
        </div>
        <Button
          type="button"
          variant="ghost"
          className="-ml-4 self-start"
          disabled={fields.length >= MAX_TASKS_PER_LERNPAKET}
          onClick={() => append(newTask())}
        >
          <Plus />
          Weitere Aufgabe
        </Button>
        <PackageFormFooter onCancel={onCancel} pending={pending}>
          <TaskListSummary control={control} />
        </PackageFormFooter>
      </FieldGroup>
    </form>
  );
}

type ListControl = Control<TaskListFormValues, unknown, TaskListFormValues>;

type TaskFieldsProps = {
  id: string;
  control: ListControl;
  index: number;
  today: Day;
  isOnly: boolean;
  onRemove: (index: number) => void;
};

/** One of up to 1500 tasks: it renders anew only for what is typed into itself. */
const TaskFields = memo(function TaskFields({
  id,
  control,
  index,
  today,
  isOnly,
  onRemove,
}: TaskFieldsProps) {
  const label = `Aufgabe ${index + 1}`;

  function removeTask(event: MouseEvent<HTMLButtonElement>) {
    keepTaskListFocus(event.currentTarget, id);
    onRemove(index);
  }

  return (
    <div
      data-task-row={id}
      // Out of sight it costs no layout. What it draws has to stay inside: hence the room at its edges.
      className="-mx-3 -mb-1 flex flex-col gap-4 px-3 pb-1 [contain-intrinsic-size:auto_12rem] [content-visibility:auto]"
    >
      {index > 0 && <Separator className="mb-2" />}
      <PlannerField control={control} name={`items.${index}.title`} label={label}>
        {(input) => (
          <div className="flex items-center gap-2">
            <Input placeholder="z. B. Fall 3 lösen" {...input} />
            <Button
              type="button"
              variant="ghost"
              size="icon-sm"
              className="text-icon -mr-2"
              aria-label={`${label} entfernen`}
              disabled={isOnly}
              onClick={removeTask}
            >
              <Trash2 />
            </Button>
          </div>
        )}
      </PlannerField>
      <TimeSlotEditor control={control} name={`items.${index}.zeit`} today={today} />
    </div>
  );
});

function TaskListSummary({ control }: { control: ListControl }) {
  return useWatch({
    control,
    name: 'items',
    compute: (items: TaskListFormValues['items']) => {
      const minutes = items.reduce((sum, { zeit }) => sum + timeSlotMinutes(zeit), 0);
      return `${pluralize(items.length, 'Aufgabe', 'Aufgaben')} · ${formatDuration(minutes)}`;
    },
  });
}
