import { useMutation } from '@tanstack/react-query';
import { Button } from '@veltrana/design-system/button';
import { FieldGroup } from '@veltrana/design-system/field';
import { passwordSchema } from '@veltrana/shared/account/userData.validation';
import { z } from 'zod';

import { parseAuthError } from '@/lib/auth/parseAuthError';
import { webAuthClient } from '@/lib/auth/webAuthClient';

import { AuthErrorAlert } from '../kit/AuthErrorAlert';
import { NewPasswordFields } from '../kit/NewPasswordFields';
import { useTextForm } from '../kit/useTextForm';

const resetPasswordSchema = z
  .object({ password: passwordSchema, passwordConfirm: z.string() })
  .refine(({ password, passwordConfirm }) => password === passwordConfirm, {
    path: ['passwordConfirm'],
    message: 'Die Passwörter stimmen nicht überein',
  });

type ResetPasswordFormProps = {
  token: string;
  onSuccess: () => void;
  /** No password can be set by this link any more. */
  onExpired: () => void;
};

export function ResetPasswordForm({ token, onSuccess, onExpired }: ResetPasswordFormProps) {
  const { field, handleSubmit } = useTextForm(resetPasswordSchema, {
    password: '',
    passwordConfirm: '',
  });
  const reset = useMutation({
    mutationFn: async (newPassword: string) => {
      const { error } = await webAuthClient.resetPassword({ newPassword, token });
      if (error) throw error;
    },
    onSuccess,
    onError: (error) => parseAuthError(error).identifier === 'INVALID_TOKEN' && onExpired(),
  });

  return (
    <>
      <AuthErrorAlert error={reset.error} />
      <form noValidate onSubmit={handleSubmit(({ password }) => reset.mutate(password))}>
        <FieldGroup>
          <NewPasswordFields
            id="update-password"
            label="Neues Passwort"
            required
            password={field('password')}
            confirmation={field('passwordConfirm')}
          />
          <Button type="submit" loading={reset.isPending} className="w-full">
            Passwort zurücksetzen
          </Button>
        </FieldGroup>
      </form>
    </>
  );
}
