import type { ComponentProps, ReactNode } from 'react';

import { Field, FieldDescription, FieldError, FieldLabel } from './field';

export type LabelledFieldProps = Pick<ComponentProps<typeof FieldLabel>, 'mark'> & {
  id: string;
  label?: ReactNode;
  description?: ReactNode;
  /** Takes the description's place. */
  error?: string;
  className?: string;
  children: (control: ControlAttributes) => ReactNode;
};

/** What a control needs to belong to its label, and to what is said about it. */
export type ControlAttributes = {
  id: string;
  'aria-invalid': true | undefined;
  'aria-required': true | undefined;
  'aria-describedby': string | undefined;
};

/** Ties a control to its label, and to what is said below it. `TextField` is one with an input. */
export function LabelledField({
  id,
  label,
  mark,
  description,
  error,
  className,
  children,
}: LabelledFieldProps) {
  const isInvalid = error ? true : undefined;
  const hint = error ? `${id}-error` : description ? `${id}-description` : undefined;

  return (
    <Field data-invalid={isInvalid} className={className}>
      {label && (
        // By itself, a press on a label reaches only controls that HTML knows, and a text editor is none.
        <FieldLabel htmlFor={id} mark={mark} onClick={() => document.getElementById(id)?.focus()}>
          {label}
        </FieldLabel>
      )}
      {children({
        id,
        'aria-invalid': isInvalid,
        'aria-required': mark === 'required' || undefined,
        'aria-describedby': hint,
      })}
      {error ? (
        <FieldError id={hint}>{error}</FieldError>
      ) : (
        description && <FieldDescription id={hint}>{description}</FieldDescription>
      )}
    </Field>
  );
}
