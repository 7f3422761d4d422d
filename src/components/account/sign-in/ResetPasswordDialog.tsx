/*
 * Lets somebody ask for a link to a new password, in a dialog whose open state belongs to the
 * caller. The form's entries go to a mutation, which builds the address for the link and hands it
 * to the auth client with the e-mail. The mutation's state decides what shows: the form with a
 * busy button while it runs, an alert above the field when it has failed, and a closing note once
 * it has succeeded.
 */
import { useMutation } from '@tanstack/react-query';
import { Button } from '@veltrana/design-system/button';
import {
  Dialog,
  DialogBody,
  DialogClose,
  DialogContent,
  DialogFooter,
  DialogIntro,
  DialogOutro,
} from '@veltrana/design-system/dialog';
import { AS_TYPED } from '@veltrana/design-system/input';
import { emailSchema } from '@veltrana/shared/account/userData.validation';
import { z } from 'zod';

import { AUTH_PATHS, QUERY_PARAMS } from '@/lib/appPaths';
import { webAuthClient } from '@/lib/auth/webAuthClient';
import { environment } from '@/lib/environment';

import { AuthErrorAlert } from '../kit/AuthErrorAlert';
import { PasswordField } from '../kit/PasswordField';
import { useTextForm } from '../kit/useTextForm';

type ResetPasswordDialogProps = {
  open: boolean;
  onOpenChange: (open: boolean) => void;
  /** Where the visitor was going. The link in the e-mail still leads there. */
  redirectedFrom?: string;
};

export function ResetPasswordDialog({ open, onOpenChange, redirectedFrom }: ResetPasswordDialogProps) {
  return (
    <Dialog open={open} onOpenChange={onOpenChange}>
      <DialogContent size="sm">
        <ResetPasswordRequest redirectedFrom={redirectedFrom} />
      </DialogContent>
    </Dialog>
  );
}

const resetPasswordFormSchema = z.object({ email: emailSchema });

/** Lives inside the dialog's content, so that closing it forgets everything. */
function ResetPasswordRequest({ redirectedFrom }: Pick<ResetPasswordDialogProps, 'redirectedFrom'>) {
  const { field, handleSubmit, values } = useTextForm(resetPasswordFormSchema, { email: '' });
  const request = useMutation({
    mutationFn: async ({ email }: { email: string }) => {
      const redirectTo = buildResetAddress(redirectedFrom);
      const { error } = await webAuthClient.requestPasswordReset({ email, redirectTo });
      // The client can answer with a refusal instead of throwing it. Without this throw the
      // mutation would count as a success, and the note about a sent link would replace the form.
      if (error) throw error;
    },
  });

  // Once sent, the form does not come back in the same opening, as nothing here resets the
  // mutation.
  if (request.isSuccess) return <RequestSent />;
  return (
    <form noValidate className="contents" onSubmit={handleSubmit((entries) => request.mutate(entries))}>
      <DialogIntro title="Passwort zurücksetzen">
        Wir senden dir eine E-Mail mit einem Link. Über diesen Link kannst du ein neues Passwort festlegen.
      </DialogIntro>
      <DialogBody className="flex flex-col gap-4">
        <AuthErrorAlert error={request.error} />
        <PasswordField
          id="reset-password-email"
          label="E-Mail"
          type="email"
          inputMode="email"
          autoComplete="email"
          {...AS_TYPED}
          enterKeyHint="send"
          {...field('email')}
        />
      </DialogBody>
      <DialogOutro>
        <Button type="submit" disabled={!values.email} loading={request.isPending}>
          Zurücksetzen
        </Button>
      </DialogOutro>
    </form>
  );
}

/**
 * The wording leaves open whether the address belongs to an account, so it fits every request that
 * went through.
 */
function RequestSent() {
  return (
    <>
      <DialogIntro title="Der Link wurde versendet">
        Sofern deine E-Mail-Adresse in unserem System hinterlegt ist, haben wir dir einen Link zum
        Zurücksetzen deines Passworts zugesendet. Bitte prüfe dein E-Mail-Postfach und deinen Spam-Ordner.
      </DialogIntro>
      <DialogFooter>
        <DialogClose asChild>
          <Button type="button">Schließen</Button>
        </DialogClose>
      </DialogFooter>
    </>
  );
}

/**
 * Setting the target through searchParams escapes it, so that its own query stays part of the one
 * value: '/search?q=a&b=1' ends up as '%2Fsearch%3Fq%3Da%26b%3D1'. Undefined and an empty string
 * both leave the parameter out.
 */
function buildResetAddress(redirectedFrom: string | undefined) {
  const address = new URL(AUTH_PATHS.resetPassword, environment.NEXT_PUBLIC_SHARED_WEBAPP_URL);
  if (redirectedFrom) address.searchParams.set(QUERY_PARAMS.redirectedFrom, redirectedFrom);
  return address.href;
}
