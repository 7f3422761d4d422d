import { getRouteApi, useSearch } from '@tanstack/react-router';
import { Button } from '@veltrana/design-system/button';
import { FieldGroup } from '@veltrana/design-system/field';
import { AS_TYPED } from '@veltrana/design-system/input';
import { emailSchema } from '@veltrana/shared/account/userData.validation';
import { useEffect, useState } from 'react';
import { z } from 'zod';

import { ErrorBoundary } from '@/components/errors/ErrorBoundary';
import { awaitedPart } from '@/components/page/awaitedPart';
import { Notice } from '@/components/page/Notice';
import { QUERY_PARAMS } from '@/lib/appPaths';
import type { DesktopHandOffContext } from '@/lib/auth/desktopHandOff';
import { authEntriesActions, useAuthEntriesStore } from '@/stores/authEntries.store';

import { AuthErrorAlert } from '../kit/AuthErrorAlert';
import { PasswordField } from '../kit/PasswordField';
import { useTextForm } from '../kit/useTextForm';
import { LAST_USED_BUTTON_CLASSES, LastUsedLabel } from './LastUsedLabel';
import { useSignIn } from './useSignIn';

// Few forget their password, and a dialog would be a tenth of this page.
const ResetPasswordDialog = awaitedPart(() =>
  import('./ResetPasswordDialog').then(({ ResetPasswordDialog: part }) => part),
);

const loginFormSchema = z.object({
  identifier: z
    .string()
    .trim()
    .min(1, 'Bitte gib deine E-Mail oder deinen Benutzernamen ein')
    .superRefine((identifier, context) => {
      if (!identifier.includes('@')) return;
      for (const { message } of emailSchema.safeParse(identifier).error?.issues ?? [])
        context.addIssue(message);
    }),
  password: z.string().min(1, 'Bitte gib dein Passwort ein'),
});

type LoginFormProps = {
  desktop?: DesktopHandOffContext;
  /** The password led in last time. */
  isLastUsed: boolean;
  onEmailConfirmationRequired: (email: string, isCodeSent: boolean) => void;
};

export function LoginForm({ desktop, isLastUsed, onEmailConfirmationRequired }: LoginFormProps) {
  const { 'redirected-from': redirectedFrom } = getRouteApi('/_not-authed').useSearch();
  const { [QUERY_PARAMS.passwordResetSuccess]: isPasswordReset } = useSearch({ strict: false });
  const [isResetDialogOpen, setIsResetDialogOpen] = useState<boolean>(); // undefined until it is wanted
  const { error, isSubmitting, signIn } = useSignIn({ desktop, onEmailConfirmationRequired, redirectedFrom });
  const { field, handleSubmit, values } = useTextForm(loginFormSchema, readLastEntries());
  const { identifier, password } = values;
  useEffect(() => authEntriesActions.rememberLogin(identifier, password), [identifier, password]);

  return (
    <div className="flex flex-col gap-6">
      <AuthErrorAlert error={error} />
      {isPasswordReset && (
        <Notice variant="clover">
          Dein Passwort wurde erfolgreich geändert. Du kannst dich jetzt mit deinem neuen Passwort anmelden.
        </Notice>
      )}
      <form noValidate onSubmit={handleSubmit(signIn)}>
        <FieldGroup>
          <PasswordField
            id="login-identifier"
            label="E-Mail oder Benutzername"
            type="text"
            autoComplete="username"
            {...AS_TYPED}
            required
            {...field('identifier')}
          />
          <PasswordField
            id="login-password"
            label="Passwort"
            type="password"
            autoComplete="current-password"
            enterKeyHint="go"
            required
            labelAction={
              <Button type="button" variant="link" size="sm" onClick={() => setIsResetDialogOpen(true)}>
                Passwort vergessen?
              </Button>
            }
            {...field('password')}
          />
          <Button
            type="submit"
            loading={isSubmitting}
            aria-describedby={isLastUsed ? 'login-last-used-hint' : undefined}
            className={isLastUsed ? `w-full ${LAST_USED_BUTTON_CLASSES}` : 'w-full'}
          >
            <LastUsedLabel hintId="login-last-used-hint" isLastUsed={isLastUsed}>
              Anmelden
            </LastUsedLabel>
          </Button>
        </FieldGroup>
      </form>
      {isResetDialogOpen !== undefined && (
        <ErrorBoundary name="reset-password">
          <ResetPasswordDialog
            open={isResetDialogOpen}
            onOpenChange={setIsResetDialogOpen}
            redirectedFrom={redirectedFrom}
          />
        </ErrorBoundary>
      )}
    </div>
  );
}

function readLastEntries() {
  const { lastEnteredEmail, lastEnteredLoginIdentifier, lastEnteredPassword } =
    useAuthEntriesStore.getState();
  return { identifier: lastEnteredEmail || lastEnteredLoginIdentifier, password: lastEnteredPassword };
}
