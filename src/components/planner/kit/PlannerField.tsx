import {
  type ControlAttributes,
  LabelledField,
  type LabelledFieldProps,
} from '@veltrana/design-system/LabelledField';
import { type ReactNode, useId } from 'react';
import {
  type Control,
  type ControllerRenderProps,
  type FieldPath,
  type FieldValues,
  useController,
} from 'react-hook-form';

type PlannerFieldProps<Values extends FieldValues, Name extends FieldPath<Values>, Output> = Pick<
  LabelledFieldProps,
  'className' | 'label' | 'mark'
> & {
  /** Of the `useForm` around the field. */
  control: Control<Values, unknown, Output>;
  name: Name;
  /** Gives way to what is wrong with the value. */
  hint?: ReactNode;
  /** Fields whose rules look at this one, and which are checked again when it changes. */
  deps?: FieldPath<Values>[];
  children: (input: FieldInput<Values, Name>) => ReactNode;
};

type FieldInput<Values extends FieldValues, Name extends FieldPath<Values>> = ControllerRenderProps<
  Values,
  Name
> &
  ControlAttributes;

/**
 * @example
 * <PlannerField control={form.control} name="minutes" label="Dauer" hint="Ungefähr reicht.">
 *   {(input) => <NumberInput min={5} suffix="min" {...input} />}
 * </PlannerField>
 */
export function PlannerField<Values extends FieldValues, Name extends FieldPath<Values>, Output>({
  control,
  name,
  hint,
  deps,
  children,
  ...labelled
}: PlannerFieldProps<Values, Name, Output>) {
  const { field, fieldState } = useController({ control, name, rules: { deps } });
  return (
    <LabelledField id={useId()} description={hint} error={fieldState.error?.message} {...labelled}>
      {(control) => children({ ...field, ...control })}
    </LabelledField>
  );
}
