import { Field, FieldDescription, FieldError, FieldLabel } from '@veltrana/design-system/field';
import { type ComponentProps, type ReactNode, useId } from 'react';
import {
  type Control,
  type ControllerRenderProps,
  type FieldPath,
  type FieldValues,
  useController,
} from 'react-hook-form';

type PlannerFieldProps<Values extends FieldValues, Name extends FieldPath<Values>, Output> = {
  /** Of the `useForm` around the field. */
  control: Control<Values, unknown, Output>;
  name: Name;
  label: ReactNode;
  mark?: ComponentProps<typeof FieldLabel>['mark'];
  /** Gives way to what is wrong with the value. */
  hint?: ReactNode;
  /** Fields whose rules look at this one, and which are checked again when it changes. */
  deps?: FieldPath<Values>[];
  className?: string;
  children: (input: FieldInput<Values, Name>) => ReactNode;
};

/** What an input needs to belong to its form, its label and what is said about it. */
type FieldInput<Values extends FieldValues, Name extends FieldPath<Values>> = ControllerRenderProps<
  Values,
  Name
> & { id: string; 'aria-invalid': boolean; 'aria-describedby': string | undefined };

/**
 * @example
 * <PlannerField control={form.control} name="minutes" label="Dauer" hint="Ungefähr reicht.">
 *   {(input) => <NumberInput min={5} suffix="min" {...input} />}
 * </PlannerField>
 */
export function PlannerField<Values extends FieldValues, Name extends FieldPath<Values>, Output>({
  control,
  name,
  label,
  mark,
  hint,
  deps,
  className,
  children,
}: PlannerFieldProps<Values, Name, Output>) {
  const { field, fieldState } = useController({ control, name, rules: { deps } });
  const id = useId();
  const { error } = fieldState;
  const isInvalid = error !== undefined;
  const note = isInvalid ? `${id}-error` : hint ? `${id}-hint` : undefined;

  return (
    <Field data-invalid={isInvalid || undefined} className={className}>
      <FieldLabel htmlFor={id} mark={mark}>
        {label}
      </FieldLabel>
      {children({ ...field, id, 'aria-invalid': isInvalid, 'aria-describedby': note })}
      {isInvalid ? (
        <FieldError id={note} errors={[error]} />
      ) : (
        hint && <FieldDescription id={note}>{hint}</FieldDescription>
      )}
    </Field>
  );
}
