import { Card, CardContent } from '@veltrana/design-system/card';
import { DatePicker } from '@veltrana/design-system/DatePicker';
import { FieldGroup } from '@veltrana/design-system/field';
import { Input } from '@veltrana/design-system/input';
import { Separator } from '@veltrana/design-system/separator';
import { addDays, type Day } from '@veltrana/shared/planner/days';
import { type Control, useWatch } from 'react-hook-form';

import type { LernzielFormValues } from '@/lib/planner/lernzielForm';

import { PlannerField } from '../kit/PlannerField';
import { BufferInput } from './BufferInput';
import { LernphasePreview } from './LernphasePreview';

type LernzielFormProps<Values extends LernzielFormValues, Output> = {
  /** Of `useForm`, with the caller's defaults and rules. It may hold more than the goal. */
  form: { control: Control<Values, unknown, Output> };
  today: Day;
  /** For a goal whose days are over. */
  allowPast?: boolean;
  className?: string;
};

/** The days are checked against one another. */
const deps: (keyof LernzielFormValues)[] = ['bufferDays', 'startFrom', 'targetDate'];

/** The fields of a goal, and what they make of the time until its day. Whoever shows them sends them. */
export function LernzielForm<Values extends LernzielFormValues, Output>({
  form,
  today,
  allowPast = false,
  className,
}: LernzielFormProps<Values, Output>) {
  // Types can't see that a name of these values is one of the larger form's, too.
  const control = form.control as unknown as Control<LernzielFormValues, unknown, Output>;
  const [bufferDays, startFrom, targetDate] = useWatch({
    control,
    name: ['bufferDays', 'startFrom', 'targetDate'],
  });
  return (
    <FieldGroup className={className}>
      <PlannerField control={control} name="name" label="Name deines Lernziels">
        {(input) => <Input autoFocus placeholder="z. B. Klausur Staatsorganisationsrecht" {...input} />}
      </PlannerField>
      <div className="grid items-start gap-x-4 gap-y-6 sm:grid-cols-2">
        <PlannerField control={control} name="targetDate" label="Zieldatum" deps={deps}>
          {(input) => <DatePicker min={allowPast ? undefined : addDays(today, 1)} {...input} />}
        </PlannerField>
        <PlannerField
          control={control}
          name="startFrom"
          label="Lernbeginn"
          hint="Ab diesem Tag lernst du für dieses Lernziel."
          deps={deps}
        >
          {(input) => <DatePicker min={allowPast ? undefined : today} {...input} />}
        </PlannerField>
      </div>
      <PlannerField
        control={control}
        name="bufferDays"
        label="Zeitpuffer"
        hint="Plane etwas zusätzliche Zeit für Wiederholungen, offene Aufgaben oder Unvorhergesehenes ein."
        deps={deps}
      >
        {(input) => <BufferInput {...input} />}
      </PlannerField>
      <Separator />
      <LernphasePreview bufferDays={bufferDays} startFrom={startFrom} targetDate={targetDate} />
    </FieldGroup>
  );
}

export function LernzielFormCard<Values extends LernzielFormValues, Output>({
  form,
  today,
}: Pick<LernzielFormProps<Values, Output>, 'form' | 'today'>) {
  return (
    <Card>
      <CardContent>
        <LernzielForm form={form} today={today} />
      </CardContent>
    </Card>
  );
}
