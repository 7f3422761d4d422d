import type { ComponentProps, ReactNode } from 'react';

import { Field, FieldDescription, FieldError, FieldLabel } from './field';
import { Input } from './input';

type TextFieldProps = ComponentProps<typeof Input> & {
  id: string;
  label: ReactNode;
  description?: ReactNode;
  /** Takes the description's place. */
  error?: string;
} & Pick<ComponentProps<typeof FieldLabel>, 'mark'>;

export function TextField({ id, label, description, error, mark, ...props }: TextFieldProps) {
  const hint = error ? `${id}-error` : description ? `${id}-description` : undefined;

  return (
    <Field data-invalid={error ? true : undefined}>
      <FieldLabel htmlFor={id} mark={mark}>
        {label}
      </FieldLabel>
      <Input
        id={id}
        aria-invalid={error ? true : undefined}
        aria-required={mark === 'required' || undefined}
        aria-describedby={hint}
        {...props}
      />
      {error ? (
        <FieldError id={hint}>{error}</FieldError>
      ) : (
        description && <FieldDescription id={hint}>{description}</FieldDescription>
      )}
    </Field>
  );
}
