/*
 * Shows the form for changing a password or the one for setting a first password, depending on
 * whether the account has a password login. The status query decides on title and form, and a
 * failed status shows an error with a retry above the form.
 */
import { useQuery } from '@tanstack/react-query';
import { useState } from 'react';

import { Notice } from '@/components/page/Notice';
import { PageError } from '@/components/page/PageError';
import { PageLoading } from '@/components/page/PageLoading';
import { useUserDetails } from '@/hooks/useUserDetails';
import { accountQueries } from '@/lib/account/queries';
import { isMissing, retryOf } from '@/lib/api/loadable';

import { ChangePasswordForm } from './credentials/ChangePasswordForm';
import { SetPasswordForm } from './credentials/SetPasswordForm';
import { ProfileScreen } from './frame/ProfileScreen';

/** Whoever came with Google or Apple has no password yet and sets the first one here. */
export function ChangePasswordPage() {
  const { userDetails } = useUserDetails();
  const status = useQuery(accountQueries.passwordLoginStatus());
  const isStatusMissing = isMissing(status);
  // Unknown counts as having a password. The title therefore starts as `Passwort ändern`, and if
  // the status can't be loaded, the form for changing it still appears below the error.
  const hasPasswordLogin = status.data?.hasPasswordLogin ?? true;
  // Lives on the page so that the notice outlasts SetPasswordForm, which gives way to the other
  // form as soon as the status reports a password login.
  const [isPasswordSet, setIsPasswordSet] = useState(false);

  return (
    <ProfileScreen
      title={hasPasswordLogin ? 'Passwort ändern' : 'Passwort festlegen'}
      description="Dein Passwort für die Anmeldung mit E-Mail-Adresse."
    >
      {isStatusMissing && <PageError {...retryOf(status)} />}
      {isPasswordSet && (
        <Notice answer variant="clover">
          Dein Passwort wurde erfolgreich festgelegt
        </Notice>
      )}
      {status.isPending && !isStatusMissing ? (
        <PageLoading />
      ) : hasPasswordLogin ? (
        <ChangePasswordForm />
      ) : (
        <SetPasswordForm email={userDetails?.email ?? ''} onPasswordSet={() => setIsPasswordSet(true)} />
      )}
    </ProfileScreen>
  );
}
