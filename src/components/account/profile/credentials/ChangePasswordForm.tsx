/*
 * Lets a user replace the current password by a new one, entered twice. The outer component owns
 * the mutation and shows its result, while the inner form owns the typed values and is replaced by
 * a fresh one after each success. That split lets the success notice stay on screen while the
 * inputs start out empty again. A failed change leaves the form as it is, so the entries can be
 * corrected.
 */
import { useMutation } from '@tanstack/react-query';
import { useState } from 'react';
import { z } from 'zod';

import { FormCard } from '@/components/page/FormCard';
import { Notice } from '@/components/page/Notice';
import { webAuthClient } from '@/lib/auth/webAuthClient';

import { AuthErrorAlert } from '../../kit/AuthErrorAlert';
import { NewPasswordFields } from '../../kit/NewPasswordFields';
import { PasswordField } from '../../kit/PasswordField';
import { useTextForm } from '../../kit/useTextForm';
import { setPasswordSchema } from './setPasswordSchema';

/**
 * safeExtend keeps the refinement of setPasswordSchema, so the two new entries are still compared
 * here. The current password only has to be non-empty, as the rules for new passwords need not
 * hold for an old one.
 */
const changePasswordSchema = setPasswordSchema.safeExtend({
  currentPassword: z.string().min(1, 'Bitte gib dein aktuelles Passwort ein'),
});

export function ChangePasswordForm() {
  const [changeCount, setChangeCount] = useState(0);
  const change = useMutation({
    mutationFn: changePassword,
    // Serves only as the key of the form: going from 0 to 1 mounts a new one with empty values.
    onSuccess: () => setChangeCount((count) => count + 1),
  });

  return (
    <>
      {change.isSuccess && (
        <Notice answer variant="clover">
          Dein Passwort wurde erfolgreich geändert
        </Notice>
      )}
      <AuthErrorAlert error={change.error} />
      {/* Begins anew after each change: emptied fields would complain as soon as somebody leaves them. */}
      <Fields key={changeCount} isPending={change.isPending} onSubmit={change.mutate} />
    </>
  );
}

type Passwords = z.output<typeof changePasswordSchema>;

async function changePassword({ currentPassword, newPassword }: Passwords) {
  const changeFrom = async (password: string) => {
    const passwords = { currentPassword: password, newPassword };
    // The client returns its error instead of throwing it, so null or undefined means that the
    // change went through. Other sessions stay signed in.
    return (await webAuthClient.changePassword({ ...passwords, revokeOtherSessions: false })).error;
  };
  // A second call is made only after INVALID_PASSWORD, now with the new password as the current
  // one. If that passes, the new password is already in force and the change counts as done;
  // otherwise the first error is thrown, not the second.
  const error = await changeFrom(currentPassword);
  // An earlier try, whose answer was lost, may have made the new one the current one.
  const isChanged = error?.code === 'INVALID_PASSWORD' && !(await changeFrom(newPassword));
  if (error && !isChanged) throw error;
}

type FieldsProps = {
  isPending: boolean;
  onSubmit: (passwords: Passwords) => void;
};

function Fields({ isPending, onSubmit }: FieldsProps) {
  const { field, handleSubmit, isChanged } = useTextForm(changePasswordSchema, {
    currentPassword: '',
    newPassword: '',
    newPasswordConfirm: '',
  });

  return (
    <FormCard
      title="Neues Passwort"
      description="Um dein Konto zu schützen, fragen wir zuerst dein aktuelles Passwort ab."
      submitLabel="Passwort ändern"
      disabled={!isChanged}
      loading={isPending}
      onSubmit={handleSubmit(onSubmit)}
    >
      <PasswordField
        id="profile-current-password"
        label="Aktuelles Passwort"
        type="password"
        autoComplete="current-password"
        {...field('currentPassword')}
      />
      <NewPasswordFields
        id="profile-new-password"
        label="Neues Passwort"
        password={field('newPassword')}
        confirmation={field('newPasswordConfirm')}
      />
    </FormCard>
  );
}
