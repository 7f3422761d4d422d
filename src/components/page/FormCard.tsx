/*
 * Joins a heading and a form into one card. `FormCard` keeps the title and description for the
 * heading and passes the rest to `CardForm`, which can also stand in a card of its own making.
 * Field values and validation stay with the caller.
 */
import { Button } from '@veltrana/design-system/button';
import { Card, CardContent, CardFooter } from '@veltrana/design-system/card';
import { FieldGroup } from '@veltrana/design-system/field';
import type { ReactNode, SubmitEventHandler } from 'react';

import { CardHeading } from './CardHeading';

type CardFormProps = {
  submitLabel: string;
  /** Nothing to send yet. */
  disabled: boolean;
  loading: boolean;
  onSubmit: SubmitEventHandler<HTMLFormElement>;
  children: ReactNode;
};

/** The fields of a card with the button that sends them. */
export function CardForm({ submitLabel, disabled, loading, onSubmit, children }: CardFormProps) {
  // `noValidate` turns off the browser's own checks, so `onSubmit` also runs with invalid fields
  // and has to deal with them.
  return (
    <form noValidate onSubmit={onSubmit} className="flex flex-col gap-5">
      <CardContent>
        <FieldGroup>{children}</FieldGroup>
      </CardContent>
      <CardFooter className="justify-end border-t">
        <Button type="submit" disabled={disabled} loading={loading}>
          {submitLabel}
        </Button>
      </CardFooter>
    </form>
  );
}

export function FormCard({
  title,
  description,
  ...form
}: CardFormProps & { title: string; description?: ReactNode }) {
  return (
    <Card>
      <CardHeading divided title={title}>
        {description}
      </CardHeading>
      <CardForm {...form} />
    </Card>
  );
}
