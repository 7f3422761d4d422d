/*
 * Lays out a form for use in a card, with the fields on top and the submit button in the footer.
 * ProfileFormCard adds the card and its heading and passes the remaining props on to ProfileForm,
 * which on its own expects a card around it. Values and submit state belong to the caller.
 */
import { Button } from '@veltrana/design-system/button';
import { Card, CardContent, CardFooter } from '@veltrana/design-system/card';
import { FieldGroup } from '@veltrana/design-system/field';
import type { ReactNode, SubmitEventHandler } from 'react';

import { ProfileCardHeader } from './ProfileCardHeader';

type ProfileFormProps = {
  submitLabel: string;
  /** Nothing to send yet. */
  disabled: boolean;
  loading: boolean;
  onSubmit: SubmitEventHandler<HTMLFormElement>;
  children: ReactNode;
};

/** The fields of a card with the button that sends them. */
export function ProfileForm({ submitLabel, disabled, loading, onSubmit, children }: ProfileFormProps) {
  // noValidate switches off the browser's own checks, so onSubmit also runs with invalid input and
  // the caller has to validate it.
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

export function ProfileFormCard({
  title,
  description,
  ...form
}: ProfileFormProps & { title: string; description?: ReactNode }) {
  return (
    <Card>
      <ProfileCardHeader divided title={title}>
        {description}
      </ProfileCardHeader>
      <ProfileForm {...form} />
    </Card>
  );
}
