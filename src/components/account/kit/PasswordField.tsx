/*
 * Wraps an input with its label, description, error and extras, and ties them together by ids
 * derived from `id`. The caller's remaining props flow through one shared object into either a
 * plain input or, for type `password`, one with a button that toggles visibility. Only that
 * visibility is state here; value and error come from outside.
 */
import { Field, FieldDescription, FieldError, FieldLabel, FieldMark } from '@veltrana/design-system/field';
import { Input } from '@veltrana/design-system/input';
import {
  InputGroup,
  InputGroupAddon,
  InputGroupButton,
  InputGroupInput,
} from '@veltrana/design-system/input-group';
import { Eye, EyeOff } from 'lucide-react';
import { type ComponentProps, type ReactNode, useState } from 'react';

export type PasswordFieldProps = ComponentProps<'input'> & {
  id: string;
  label: ReactNode;
  description?: ReactNode;
  error?: string;
  /** Stands at the end of the label's line. */
  labelAction?: ReactNode;
  /** Between the input and its error. */
  after?: ReactNode;
};

/** A field for credentials. One of type `password` can show what was typed. */
export function PasswordField({
  id,
  label,
  type,
  required = false,
  description,
  error,
  labelAction,
  after,
  ...props
}: PasswordFieldProps) {
  // Lists only hints that are really rendered. With id `pw` and just an error the result is
  // `pw-error`; with neither, the attribute is left out.
  const hints = [description && `${id}-description`, error && `${id}-error`].filter(Boolean);
  // Stands after the spread so that these ids and states win over the caller's. `required` arrives
  // only as `aria-required`, so it doesn't set off the browser's own validation.
  const input = {
    ...props,
    id,
    'aria-describedby': hints.join(' ') || undefined,
    'aria-invalid': error ? true : undefined,
    'aria-required': required || undefined,
  };

  return (
    <Field data-invalid={error ? true : undefined} className="relative">
      <div className="flex gap-2 text-sm">
        <FieldLabel htmlFor={id}>{label}</FieldLabel>
        {required && <FieldMark mark="required" />}
      </div>
      {description && <FieldDescription id={`${id}-description`}>{description}</FieldDescription>}
      {type === 'password' ? <SecretInput {...input} /> : <Input type={type} {...input} />}
      {after}
      {error && <FieldError id={`${id}-error`}>{error}</FieldError>}
      {/* Beside the label, yet after the input: the tab key leads from one input to the next. */}
      {labelAction && <div className="absolute top-0 right-0 flex">{labelAction}</div>}
    </Field>
  );
}

/**
 * The spread comes after `type` and would override it, so `props` must not contain one.
 * PasswordField takes it out beforehand.
 */
function SecretInput(props: ComponentProps<'input'>) {
  const [isShown, setIsShown] = useState(false);
  const Icon = isShown ? EyeOff : Eye;

  return (
    <InputGroup>
      <InputGroupInput type={isShown ? 'text' : 'password'} {...props} />
      <InputGroupAddon align="inline-end">
        <InputGroupButton
          aria-label={isShown ? 'Passwort verbergen' : 'Passwort anzeigen'}
          aria-pressed={isShown}
          onClick={() => setIsShown(!isShown)}
        >
          <Icon />
        </InputGroupButton>
      </InputGroupAddon>
    </InputGroup>
  );
}
