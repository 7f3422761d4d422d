import { Field, FieldError, FieldLabel } from '@veltrana/design-system/field';
import type { AskedQuestion } from '@veltrana/shared/forum/askQuestion';
import { type ReactNode, useId } from 'react';
import { type Control, type ControllerRenderProps, useController } from 'react-hook-form';

import type { AskQuestionValues } from './askQuestionForm';

export type AskQuestionControl = Control<AskQuestionValues, unknown, AskedQuestion>;

type FieldName = keyof AskQuestionValues;
type ControlProps<Name extends FieldName> = ControllerRenderProps<AskQuestionValues, Name> & {
  id: string;
  'aria-invalid': boolean;
  'aria-describedby': string | undefined;
  'aria-required': boolean | undefined;
};

type AskQuestionFormFieldProps<Name extends FieldName> = {
  control: AskQuestionControl;
  name: Name;
  label: string;
  /** At the end of the label's line. */
  labelAside?: ReactNode;
  isRequired?: boolean;
  isOptional?: boolean;
  /** Says more than the field's own message, and takes its place. */
  problem?: { message: string };
  /** Gets the label's id, too, for controls that HTML doesn't know. */
  children: (control: ControlProps<Name>, labelId: string) => ReactNode;
};

export function AskQuestionFormField<Name extends FieldName>({
  control,
  name,
  label,
  labelAside,
  isRequired = false,
  isOptional = false,
  problem,
  children,
}: AskQuestionFormFieldProps<Name>) {
  const { field, fieldState } = useController({ control, name });
  const id = useId();
  const labelId = `${id}-label`;
  const errorId = `${id}-error`;
  const message = (problem ?? fieldState.error)?.message;
  const isInvalid = message !== undefined;

  return (
    <Field data-invalid={isInvalid || undefined}>
      <div className="flex items-baseline justify-between gap-3">
        {/* A press on a label reaches only controls that HTML knows, and a text editor is none. */}
        <FieldLabel
          id={labelId}
          htmlFor={id}
          mark={isRequired ? 'required' : isOptional ? 'optional' : undefined}
          onClick={() => focusIn(id)}
        >
          {label}
        </FieldLabel>
        {labelAside}
      </div>
      {children(
        {
          ...field,
          id,
          'aria-invalid': isInvalid,
          'aria-describedby': isInvalid ? errorId : undefined,
          'aria-required': isRequired || undefined,
        },
        labelId,
      )}
      <FieldError id={errorId}>{message}</FieldError>
    </Field>
  );
}

/** The text field inside an element that stands for it. */
export function focusIn(id: string) {
  document.getElementById(id)?.querySelector<HTMLElement>('[contenteditable="true"]')?.focus();
}
