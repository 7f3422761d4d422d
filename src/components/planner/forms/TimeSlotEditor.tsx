import { DatePicker } from '@veltrana/design-system/DatePicker';
import { Field, FieldDescription, FieldTitle } from '@veltrana/design-system/field';
import { Input } from '@veltrana/design-system/input';
import type { ControlAttributes } from '@veltrana/design-system/LabelledField';
import { NumberInput } from '@veltrana/design-system/NumberInput';
import { Segmented } from '@veltrana/design-system/toggle-group';
import type { Day } from '@veltrana/shared/planner/days';
import { useId } from 'react';
import { type Control, type FieldPathByValue, type FieldValues, useController } from 'react-hook-form';

import type { TimeSlot } from '@/lib/planner/taskForms';

import { PlannerField } from '../kit/PlannerField';

type TimeSlotEditorProps<Values extends FieldValues, Output> = {
  control: Control<Values, unknown, Output>;
  /** Where the form keeps the slot. */
  name: FieldPathByValue<Values, TimeSlot>;
  today: Day;
  /** Says what day and time will do. */
  hint?: boolean;
};

const MODES = [
  { label: 'Dauer', value: 'dauer' },
  { label: 'Uhrzeit', value: 'uhrzeit' },
] as const;

/** A task takes some time on some day, or it is an appointment between two clock times. */
export function TimeSlotEditor<Values extends FieldValues, Output>({
  control: formControl,
  name,
  today,
  hint = false,
}: TimeSlotEditorProps<Values, Output>) {
  // Types can't follow a path into values that are still open; the name's own type has vouched for what is there.
  const control = formControl as unknown as Control<Record<string, TimeSlot>, unknown, Output>;
  const fieldOf = <Key extends keyof TimeSlot>(key: Key) => `${name as string}.${key}` as const;

  const deps = (['day', 'minutes', 'from', 'to'] as const).map(fieldOf);
  const { field: mode } = useController({ control, name: fieldOf('mode'), rules: { deps } });
  const isClock = mode.value === 'uhrzeit';
  const hintId = useId();
  const describedBy = (input: ControlAttributes) =>
    hint && !input['aria-invalid'] ? hintId : input['aria-describedby'];

  return (
    <div className="flex flex-wrap items-start gap-4">
      <PlannerField
        control={control}
        name={fieldOf('day')}
        label="Geplant für"
        mark={isClock ? undefined : 'optional'}
        deps={[fieldOf('from'), fieldOf('to')]}
        className="w-52 max-sm:w-full"
      >
        {(input) => (
          <DatePicker
            min={today}
            placeholder={isClock ? undefined : 'Ohne Datum'}
            {...input}
            aria-describedby={isClock ? input['aria-describedby'] : describedBy(input)}
          />
        )}
      </PlannerField>
      <Field className="w-auto">
        <FieldTitle>Zeit</FieldTitle>
        <Segmented label="Zeit" value={mode.value} options={MODES} onChange={mode.onChange} />
      </Field>
      {isClock ? (
        <div className="flex gap-3 max-sm:w-full">
          <PlannerField
            control={control}
            name={fieldOf('from')}
            label="Von"
            deps={[fieldOf('to')]}
            className="w-32 max-sm:flex-1"
          >
            {(input) => <Input type="time" {...input} aria-describedby={describedBy(input)} />}
          </PlannerField>
          <PlannerField control={control} name={fieldOf('to')} label="Bis" className="w-32 max-sm:flex-1">
            {(input) => <Input type="time" {...input} aria-describedby={describedBy(input)} />}
          </PlannerField>
        </div>
      ) : (
        <PlannerField
          control={control}
          name={fieldOf('minutes')}
          label="Dauer"
          className="w-32 max-sm:w-auto max-sm:flex-1"
        >
          {(input) => <NumberInput min={5} step={5} suffix="min" {...input} />}
        </PlannerField>
      )}
      {hint && (
        <FieldDescription id={hintId} className="w-full">
          {isClock
            ? 'Ein fester Termin, zum Beispiel AG oder Sprechstunde. Er bleibt an Tag und Uhrzeit.'
            : 'Lege fest, wann du deine Aufgabe erledigen möchtest. Ohne Datum bleibt sie ungeplant.'}
        </FieldDescription>
      )}
    </div>
  );
}
