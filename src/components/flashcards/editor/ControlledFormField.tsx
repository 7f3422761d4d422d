import {
  type ControlAttributes,
  LabelledField,
  type LabelledFieldProps,
} from '@veltrana/design-system/LabelledField';
import { type ReactNode, useId, useState } from 'react';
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
> &
  ControlAttributes & {
    value: FieldPathValue<Values, Name>;
    onChange: (value: unknown) => void;
  };

type ControlledFormFieldProps<Values extends FieldValues, Name extends FieldPath<Values>, Output> = Omit<
  LabelledFieldProps,
  'children' | 'error' | 'id'
> & {
  control: Control<Values, unknown, Output>;
  name: Name;
  children: (field: FieldBinding<Values, Name>) => ReactNode;
};

/** A field with its label and what is wrong with it, once somebody has written in it or tried to save. */
export function ControlledFormField<Values extends FieldValues, Name extends FieldPath<Values>, Output>({
  control,
  name,
  children,
  ...labelled
}: ControlledFormFieldProps<Values, Name, Output>) {
  const [hasChanged, setHasChanged] = useState(false);
  const { field, fieldState, formState } = useController({ control, name });
  const { disabled: _disabled, onChange, ...binding } = field;

  const { error, isDirty, isTouched } = fieldState;
  const message = error?.message ?? (error as { root?: { message?: string } } | undefined)?.root?.message;
  const isNew = isDirty || get(formState.defaultValues, name) === undefined; // a note was added, for one
  const isShown = hasChanged || formState.isSubmitted || (isNew && isTouched);

  return (
    <LabelledField id={useId()} error={isShown ? message : undefined} {...labelled}>
      {(attributes) =>
        children({
          ...binding,
          ...attributes,
          onChange(value) {
            setHasChanged(true);
            onChange(value);
          },
        })
      }
    </LabelledField>
  );
}
