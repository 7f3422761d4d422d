import { Field, FieldDescription, FieldError, FieldLabel } from '@veltrana/design-system/field';
import { type ComponentProps, type ReactNode, useId, useState } from 'react';
import {
  type Control,
  type ControllerRenderProps,
  type FieldPath,
  type FieldPathByValue,
  type FieldPathValue,
  type FieldValues,
  get,
  useController,
} from 'react-hook-form';

import type { FlashcardFormOutput, FlashcardFormValues } from '@/lib/flashcards/cardForm';

export type FlashcardFormControl = Control<FlashcardFormValues, unknown, FlashcardFormOutput>;
export type FlashcardTextName = FieldPathByValue<FlashcardFormValues, string | undefined>;

type FieldBinding<Values extends FieldValues, Name extends FieldPath<Values>> = Omit<
  ControllerRenderProps<Values, Name>,
  'disabled' | 'onChange' | 'value'
> & {
  id: string;
  value: FieldPathValue<Values, Name>;
  onChange: (value: unknown) => void;
  'aria-invalid'?: boolean;
  'aria-describedby'?: string;
  'aria-required'?: boolean;
};

type ControlledFormFieldProps<Values extends FieldValues, Name extends FieldPath<Values>, Output> = {
  control: Control<Values, unknown, Output>;
  name: Name;
  label?: ReactNode;
  mark?: ComponentProps<typeof FieldLabel>['mark'];
  description?: ReactNode;
  className?: string;
  children: (field: FieldBinding<Values, Name>) => ReactNode;
};

/** A field with its label and what is wrong with it, once somebody has written in it or tried to save. */
export function ControlledFormField<Values extends FieldValues, Name extends FieldPath<Values>, Output>({
  control,
  name,
  label,
  mark,
  description,
  className,
  children,
}: ControlledFormFieldProps<Values, Name, Output>) {
  const id = useId();
  const [hasChanged, setHasChanged] = useState(false);
  const { field, fieldState, formState } = useController({ control, name });
  const { disabled: _disabled, onChange, ...binding } = field;

  const { error, isDirty, isTouched } = fieldState;
  const message = error?.message ?? (error as { root?: { message?: string } } | undefined)?.root?.message;
  const isNew = isDirty || get(formState.defaultValues, name) === undefined; // a note was added, for one
  const isShown = message && (hasChanged || formState.isSubmitted || (isNew && isTouched));
  const hint = isShown ? `${id}-error` : description ? `${id}-description` : undefined;

  return (
    <Field data-invalid={isShown ? true : undefined} className={className}>
      {/* A press on a label only reaches controls that HTML knows, and a text editor is none. */}
      {label && (
        <FieldLabel htmlFor={id} mark={mark} onClick={() => document.getElementById(id)?.focus()}>
          {label}
        </FieldLabel>
      )}
      {children({
        ...binding,
        id,
        'aria-invalid': isShown ? true : undefined,
        'aria-describedby': hint,
        'aria-required': mark === 'required' || undefined,
        onChange(value) {
          setHasChanged(true);
          onChange(value);
        },
      })}
      {isShown ? (
        <FieldError id={hint}>{message}</FieldError>
      ) : (
        description && <FieldDescription id={hint}>{description}</FieldDescription>
      )}
    </Field>
  );
}
