/*
 * Collects a title and a time slot for one event and hands them on as a package draft. The schema
 * checks the entries on submit, then toSingleTaskDraft converts them and onSubmit gets the result.
 * Meanwhile the slot is watched to show its length in the footer.
 */
import { FieldGroup } from '@veltrana/design-system/field';
import { Input } from '@veltrana/design-system/input';
import type { Day } from '@veltrana/shared/planner/days';
import { formatDuration } from '@veltrana/shared/planner/formats';
import { useWatch } from 'react-hook-form';

import { useForm } from '@/hooks/useForm';
import { usePlanTimeZone } from '@/lib/planner/queries';
import {
  defaultTimeSlot,
  singleTaskSchema,
  type TimeSlot,
  timeSlotMinutes,
  toSingleTaskDraft,
} from '@/lib/planner/taskForms';

import { PlannerField } from '../kit/PlannerField';
import type { PackageFormProps } from './MaterialForm';
import { PackageFormFooter } from './PackageFormFooter';
import { TimeSlotEditor } from './TimeSlotEditor';

type SingleTaskFormProps = PackageFormProps & { today: Day; initialZeitModus?: TimeSlot['mode'] };

export function SingleTaskForm({
  place,
  onSubmit,
  onCancel,
  pending,
  today,
  initialZeitModus = 'dauer',
}: SingleTaskFormProps) {
  // Two different modes meet here: the outer one says when to validate, the one in zeit whether
  // the slot is given by duration or clock times. The latter comes after the spread, so it
  // replaces the mode of the default slot.
  const { control, submit } = useForm({
    schema: singleTaskSchema(today, usePlanTimeZone()),
    place,
    mode: 'onSubmit',
    defaultValues: { title: '', zeit: { ...defaultTimeSlot(60), mode: initialZeitModus } },
    isProtected: true,
  });
  // Only the slot is watched, as the title has no part in the summary.
  const minutes = timeSlotMinutes(useWatch({ control, name: 'zeit' }));

  // Without a length above zero, as with an unfinished slot, the footer names just the task. 90
  // minutes would add their duration after the dot.
  return (
    <form noValidate onSubmit={submit(async (task) => onSubmit(toSingleTaskDraft(task)))}>
      <FieldGroup>
        <PlannerField control={control} name="title" label="Was möchtest du erledigen?">
          {(input) => <Input autoFocus placeholder="z. B. Probeklausur schreiben" {...input} />}
        </PlannerField>
        <TimeSlotEditor control={control} name="zeit" today={today} hint />
        <PackageFormFooter onCancel={onCancel} pending={pending}>
          {minutes > 0 ? `1 Aufgabe · ${formatDuration(minutes)}` : '1 Aufgabe'}
        </PackageFormFooter>
      </FieldGroup>
    </form>
  );
}
