import { useQuery } from '@tanstack/react-query';
import { getRouteApi } from '@tanstack/react-router';
import { Badge } from '@veltrana/design-system/badge';
import { Button } from '@veltrana/design-system/button';
import { FieldGroup } from '@veltrana/design-system/field';
import { AS_TYPED } from '@veltrana/design-system/input';
import {
  newEmailSchema,
  optionalShortTextSchema,
  passwordSchema,
  USERNAME_HINT,
  usernameSchema,
} from '@veltrana/shared/account/userData.validation';
import { Gift } from 'lucide-react';
import { useEffect } from 'react';
import { z } from 'zod';

import { trackSignupStep } from '@/lib/analytics/productAnalytics';
import { captureAttributionOnNavigation } from '@/lib/attribution/capture';
import { isSameEmail } from '@/lib/auth/isSameEmail';
import { useRegisterMutation } from '@/lib/auth/mutations';
import { authQueries } from '@/lib/auth/queries';
import { claimConsent } from '@/lib/consent/consentOwner';
import { environment, isDeploymentEnvironment, isLocalhost } from '@/lib/environment';
import { getClientError } from '@/lib/errorHandling/clientError';
import { showErrorToast, toast } from '@/lib/errorHandling/toast';
import { logger } from '@/lib/logger';
import { sendTagManagerEventOnce, signupCompletedEventKey } from '@/lib/tagManager';
import { authEntriesActions, useAuthEntriesStore } from '@/stores/authEntries.store';

import { PasswordField } from '../kit/PasswordField';
import { PasswordStrengthBar } from '../kit/PasswordStrengthBar';
import { useTextForm } from '../kit/useTextForm';

/** A registration that waits for the code from the e-mail. */
export type PendingRegistration = {
  email: string;
  handle: string;
  releaseToken: string; // proves that a correction comes from whoever registered
};

const registerFormSchema = z.object({
  email: newEmailSchema,
  handle: usernameSchema,
  password: passwordSchema,
});

type RegisterFormProps = {
  pendingRegistration?: PendingRegistration;
  onEmailConfirmationRequired: (registration: PendingRegistration) => void;
};

export function RegisterForm({ pendingRegistration, onEmailConfirmationRequired }: RegisterFormProps) {
  const { ref_code } = getRouteApi('/_not-authed/register').useSearch();
  // An invitation code that can't be one must not keep anybody from registering.
  const refCode = optionalShortTextSchema.safeParse(ref_code).data;
  const { field, handleSubmit, refuse, values } = useTextForm(registerFormSchema, initialEntries());
  useEffect(() => authEntriesActions.rememberRegistration(values), [values]);

  const registration = useRegisterMutation({
    hideToast: true,
    onSuccess(answer, submitted) {
      claimConsent(answer.userId);
      sendTagManagerEventOnce(
        { name: 'sign_up', params: { method: 'email' } },
        { userDataType: 'gtmUserData', email: submitted.email, user_id: answer.userId },
        signupCompletedEventKey(answer.userId),
      );
      if (answer.resultType !== 'emailConfirmationRequired') return;
      authEntriesActions.rememberSentCode(submitted.email);
      const { releaseToken } = answer;
      onEmailConfirmationRequired({ email: submitted.email, handle: submitted.handle, releaseToken });
    },
    onError(error, submitted) {
      const { identifier, message } = getClientError(error) ?? {};
      const isOwnAddress = pendingRegistration && isSameEmail(pendingRegistration.email, submitted.email);
      if (identifier === 'email-already-taken' && isOwnAddress) {
        toast.info('Für diese Adresse läuft schon eine Registrierung.', {
          description: 'Gib den Code ein oder fordere einen neuen an.',
        });
        return onEmailConfirmationRequired(pendingRegistration);
      }
      if (identifier === 'email-already-taken' && message) return refuse('email', message.text);
      if (identifier === 'handle-already-taken' && message) return refuse('handle', message.text);
      showErrorToast(error, {
        fallbackTitle: 'Oops!',
        fallbackText: 'Das Konto konnte nicht erstellt werden. Bitte versuche es nochmal.',
      });
    },
  });

  function register(entries: typeof values) {
    captureAttributionOnNavigation();
    registration.mutate({ ...entries, refCode, releaseToken: pendingRegistration?.releaseToken });
  }

  function noteInvalid(names: string[]) {
    logger.info({ count: names.length, operation: 'registration.submit' }, 'Registration form invalid');
  }

  return (
    <form noValidate onFocus={trackStart} onInput={trackStart} onSubmit={handleSubmit(register, noteInvalid)}>
      <FieldGroup>
        {refCode && <InvitationNotice code={refCode} />}
        <PasswordField
          id="register-handle"
          label="Benutzername"
          type="text"
          autoComplete="off"
          {...AS_TYPED}
          required
          description={USERNAME_HINT}
          {...field('handle')}
        />
        <PasswordField
          id="register-email"
          label="E-Mail"
          type="email"
          inputMode="email"
          autoComplete="email"
          {...AS_TYPED}
          required
          placeholder="erika.mustermann@beispiel.de"
          {...field('email')}
        />
        <PasswordField
          id="register-password"
          label="Passwort"
          type="password"
          autoComplete="new-password"
          enterKeyHint="go"
          required
          after={<PasswordStrengthBar password={values.password} />}
          {...field('password')}
        />
        <Button type="submit" loading={registration.isPending} className="w-full">
          Konto erstellen
        </Button>
      </FieldGroup>
    </form>
  );
}

function trackStart() {
  trackSignupStep({ eventName: 'signup_started', authMethod: 'email' });
}

function InvitationNotice({ code }: { code: string }) {
  const referrer = useQuery(authQueries.referrer(code));
  // Most codes are somebody's: without its room, the notice would push the fields away from whoever is typing.
  if (referrer.isLoading) return <div className="h-7" />;
  if (!referrer.data?.handle) return null;
  return (
    <Badge size="lg" variant="lagoon">
      <Gift aria-hidden />
      Eingeladen von: {referrer.data.handle}
    </Badge>
  );
}

/** Developers register all day; everybody else starts with what they typed before. */
function initialEntries() {
  const { lastEnteredEmail, lastEnteredHandle, lastEnteredPassword } = useAuthEntriesStore.getState();
  const isForDevelopers = isDeploymentEnvironment('localhost', 'development', 'staging');
  const { email = '', handle = '', password = '' } = isForDevelopers ? TEST_ENTRIES : {};
  return {
    email: lastEnteredEmail || email,
    handle: lastEnteredHandle || handle,
    password: lastEnteredPassword || password,
  };
}

const TEST_ENTRIES: { email?: string; handle?: string; password?: string } = {
  email: environment.NEXT_PUBLIC_WEBAPP_SIGN_UP_DEFAULT_EMAIL ?? (isLocalhost ? 'test@example.com' : ''),
  handle: 'test-user-handle',
  password: environment.NEXT_PUBLIC_WEBAPP_SIGN_UP_DEFAULT_PASSWORD,
};
